using System.Diagnostics;

namespace Duskmere.Engine;

/// <summary>
/// The game's first scene, played out of sight on a thread of its own while the main thread waits for the system to make a
/// window. The scene after it leaves its first frame to the window.
/// </summary>
public sealed class Overture : IDisposable
{
    /// <summary>While a game starts, its requests follow one another, so each answer is taken up soon.</summary>
    public const int FramesPerSecond = 240;

    private readonly Task playing;
    private volatile bool isOver;

    /// <param name="begin">Loads the scene.</param>
    public Overture(Action begin) =>
        // The pool's threads are for the jobs that the scene waits for.
        playing = Task.Factory.StartNew(
            () => Play(begin),
            CancellationToken.None,
            TaskCreationOptions.LongRunning,
            TaskScheduler.Default
        );

    /// <summary>Hands the game over to the caller's thread, or throws what has stopped it.</summary>
    public void End()
    {
        Dispose();
        playing.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        isOver = true;
        ((IAsyncResult)playing).AsyncWaitHandle.WaitOne();
    }

    private void Play(Action begin)
    {
        begin();
        Loop.Frame(0);
        string scene = Scene.Name;
        long began = Stopwatch.GetTimestamp();
        while (!isOver && !Loop.QuitRequested && Scene.Name == scene)
        {
            Thread.Sleep(1000 / FramesPerSecond);
            long now = Stopwatch.GetTimestamp();
            Loop.Frame((float)Stopwatch.GetElapsedTime(began, now).TotalSeconds);
            began = now;
        }
    }
}
