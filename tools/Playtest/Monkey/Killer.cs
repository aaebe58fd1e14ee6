using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>Kills the game from another thread, wherever it is: soon, or round about the next change on the server.</summary>
internal sealed class Killer(BadNetwork network, Journal journal, Random random)
{
    private bool isLit;

    /// <summary>Once only.</summary>
    public void LightFuse()
    {
        if (isLit)
            return;
        isLit = true;
        var fuse = TimeSpan.FromMilliseconds(random.Next(3) * random.NextDouble() * 10);
        if (random.Next(2) == 0)
            Task.Delay(fuse).ContinueWith(_ => Kill());
        else
            network.Served += call =>
            {
                if (call.Method == HttpMethod.Get || !call.Url.Contains("/api/"))
                    return;
                if (fuse == TimeSpan.Zero)
                    Kill();
                Task.Delay(fuse).ContinueWith(_ => Kill());
            };
    }

    private void Kill()
    {
        // Held for good, so that no second fuse is counted.
        Monitor.Enter(this);
        journal.Write(Entry.Kill);
        Process.GetCurrentProcess().Kill();
        Thread.Sleep(Timeout.Infinite);
    }
}
