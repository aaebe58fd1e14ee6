using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>Times the <see cref="HeaviestNight"/>, without drawing and in the window.</summary>
internal static class NightBench
{
    /// <summary>Of play before anything is measured: pools fill, and the crowd reaches the town.</summary>
    private const float WarmUpSeconds = 60;
    private const int Frames = 3600;
    private const int DrawnFrames = 200;

    public static void Simulate(Arguments arguments, Report report)
    {
        var (costs, hits) = Cost(arguments);
        report["sim_ms_p99"] = costs.P99;
        report["sim_wall_ms_p99"] = costs.WallP99;
        report["alloc_bytes_per_frame"] = costs.BytesPerFrame;
        report["hits_per_frame"] = hits;

        // In the tenfold crowd a shot goes through several enemies, so that night has nearly 50 times the hits of this one,
        // and as many more deaths. It is compared with a night that has a tenth of its hits, which comes last, since the
        // runtime is still optimising the game during the first.
        var (tenfold, tenfoldHits) = Cost(arguments, times: 10);
        var (tenth, tenthHits) = Cost(arguments, hitsWanted: tenfoldHits / 10);
        report["growth_10x"] = tenfold.Mean / tenth.Mean;
        report["tenfold_ms_mean"] = tenfold.Mean;
        report["hits_growth_10x"] = tenfoldHits / tenthHits;
    }

    public static void SimulateAimed(Arguments arguments, Report report)
    {
        var (costs, hits) = Cost(arguments, isAimed: true);
        report["aimed_ms_p99"] = costs.P99;
        report["aimed_ms_mean"] = costs.Mean;
        report["aimed_alloc_bytes"] = costs.BytesPerFrame;
        report["aimed_hits_per_frame"] = hits;
    }

    /// <summary>For comparison: the quiet town by day, under the lobby and its polled buttons.</summary>
    public static void SimulateDay(Arguments arguments, Report report)
    {
        using var game = new PlaytestGame(arguments);
        LatePlayer.Create(game);
        game.StartBattle(LatePlayer.Stage);
        game.RunFor(WarmUpSeconds);
        var costs = FrameCosts.Of(Frames);
        report["day_ms_p99"] = costs.P99;
        report["day_alloc_bytes"] = costs.BytesPerFrame;
    }

    /// <summary>Whole frames alternate with bare redraws of their quads, so that a busy machine slows both alike.</summary>
    public static void Draw(Arguments arguments, Report report)
    {
        var window = PlaytestGame.Window;
        using var game = new PlaytestGame(arguments);
        var night = HeaviestNight.Begin(game);
        Alarm.After(WarmUpSeconds, Loop.Quit);
        window.Run();

        var (whole, bare, calls) = (new List<double>(), new List<double>(), 0);
        for (int i = 0; i < DrawnFrames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            game.RunFrames();
            window.Show();
            long shown = Stopwatch.GetTimestamp();
            window.ShowAgain();
            bare.Add(Stopwatch.GetElapsedTime(shown).TotalMilliseconds);
            whole.Add(Stopwatch.GetElapsedTime(start, shown).TotalMilliseconds);
            calls = Math.Max(calls, window.Cost.DrawCalls);
        }
        night.CheckItWasFought();
        report["frame_ms"] = FrameCosts.Percentile(whole, 50);
        report["frame_vs_bare"] = FrameCosts.Percentile(whole, 50) / FrameCosts.Percentile(bare, 50);
        report["quads"] = window.Cost.Quads;
        report["draw_calls"] = calls;
        report["rss_mb"] = Process.GetCurrentProcess().PeakWorkingSet64 >> 20;
    }

    private static (FrameCosts Costs, double HitsPerFrame) Cost(
        Arguments arguments,
        int times = 1,
        double hitsWanted = 0,
        bool isAimed = false
    )
    {
        using var game = new PlaytestGame(arguments);
        var night = HeaviestNight.Begin(game, times);
        night.HitsWanted = hitsWanted;
        if (isAimed)
            night.Aim(game);
        game.RunFor(WarmUpSeconds);
        var (frames, hitsBefore) = (times == 1 ? Frames : Frames / 4, night.Hits);
        var costs = FrameCosts.Of(frames);
        night.CheckItWasFought();
        return (costs, (double)(night.Hits - hitsBefore) / frames);
    }
}
