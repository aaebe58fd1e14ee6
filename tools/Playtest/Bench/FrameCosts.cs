using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Duskmere.Playtest;

/// <summary>
/// What undrawn frames cost, in milliseconds. On Linux that is the thread's processor time, which leaves out the turns
/// of other programs; <paramref name="WallP99"/> is by the clock on the wall everywhere.
/// </summary>
internal sealed record FrameCosts(double Mean, double P99, double WallP99, long BytesPerFrame)
{
    private const int ThreadClock = 3;

    private static double WallMs => Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency;

    public static double ThreadMs =>
        OperatingSystem.IsLinux() && ReadClock(ThreadClock, out var time) == 0
            ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
            : WallMs;

    /// <summary>Runs so many frames.</summary>
    public static FrameCosts Of(int frames)
    {
        var (busy, wall) = (new double[frames], new double[frames]);
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++)
        {
            var (busyBefore, wallBefore) = (ThreadMs, WallMs);
            Loop.Frame(EngineTest.FrameTime);
            (busy[i], wall[i]) = (ThreadMs - busyBefore, WallMs - wallBefore);
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        return new(busy.Average(), Percentile(busy, 99), Percentile(wall, 99), allocated / frames);
    }

    public static double Percentile(IEnumerable<double> values, int percent)
    {
        double[] sorted = [.. values.Order()];
        return sorted[sorted.Length * percent / 100];
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out ClockReading time);

    private readonly record struct ClockReading(long Seconds, long Nanoseconds);
}
