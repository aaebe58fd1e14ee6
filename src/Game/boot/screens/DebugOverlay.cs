/*
 * Prints the frame rate, the managed heap and the newest log lines on a canvas sorted two above
 * the connection one. Log.Written calls Remember, perhaps on a server thread, so that method
 * touches only the concurrent queue. Refresh, a routine started on enable, reads the queue and
 * writes the labels. The subscription lasts from OnCreate to OnDestroy.
 */
using System.Collections.Concurrent;

namespace kwb.UI;

/// <summary>The frame rate, the memory in use and the log's last lines, over everything. Once shown, it stays for the run.</summary>
public sealed class DebugOverlay : Component
{
    private const int LogLines = 6;
    private const int LongestLine = 70;

    /// <summary>Real seconds.</summary>
    private const float RefreshEvery = 0.5f;

    public Label monitor = null!;
    public Label logViewer = null!;

    // The embedded server logs from its own threads.
    private readonly ConcurrentQueue<string> lines = new();

    public static Node Build()
    {
        var overlay = new DebugOverlay();
        var texts = Ui.Column(
            Ui.Small(out overlay.monitor).Light().Left(),
            Ui.Small(out overlay.logViewer).Light().Left().TextScale(0.7f)
        );
        return Canvas
            .Create("Debug", CanvasOrder.Connection + 2)
            .Node.With(overlay)
            .With(texts.Gap(4).Width(1040).At(Spot.TopLeft, 20, -130));
    }

    protected override void OnCreate()
    {
        Log.Written += Remember;
        Scene.Keep(Node);
    }

    protected override void OnEnable() => Run(Refresh());

    protected override void OnDestroy() => Log.Written -= Remember;

    private void Remember(LogLevel level, string message)
    {
        // A line break becomes a space, so that one message fills one row; of 200 characters the
        // first 70 stay.
        lines.Enqueue(message[..Math.Min(message.Length, LongestLine)].ReplaceLineEndings(" "));
        // Each call adds one and drops at most one: the seventh message pushes out the first.
        if (lines.Count > LogLines)
            lines.TryDequeue(out _);
    }

    private IEnumerator<Wait> Refresh()
    {
        while (true)
        {
            // Read before the wait, so the rate is averaged over the time that really passed: 30
            // frames in 0.5 s give 60 fps.
            var (frame, time) = (Clock.Frame, Clock.RealTime);
            yield return Wait.RealSeconds(RefreshEvery);
            monitor.Text =
                $"{(Clock.Frame - frame) / (Clock.RealTime - time):F0} fps   {GC.GetTotalMemory(false) >> 20} MB";
            logViewer.Text = string.Join('\n', lines);
        }
    }
}
