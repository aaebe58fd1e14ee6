using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>
/// Finds the longest frame as a screen first opens. It taps every kind of control that it can reach from the town, depth
/// first, and then brings up the screens of a battle. Frames are made ready for the window, but not drawn.
/// </summary>
internal sealed class ScreenTour(DrivenGame game)
{
    /// <summary>In the window first, as the start and a first look at the town would take.</summary>
    private const float LookSeconds = 8;
    private const float SettleSeconds = 0.6f;

    /// <summary>Where going back so often does not lead home, the town is loaded again.</summary>
    private const int MostRetreats = 6;

    /// <summary>For each kind of control that was met, the taps from the town that end with its own.</summary>
    private readonly Dictionary<string, string[]> routes = [];
    private readonly List<string> untried = [];
    private readonly HashSet<string> seen = [];
    private readonly List<(double Ms, string What, bool IsFirstOpening)> taps = [];

    public static void Measure(Arguments arguments, Report report)
    {
        using var game = PlaytestGame.Create(arguments);
        var window = PlaytestGame.Window;
        LatePlayer.Create(game);
        game.StartBattle(LatePlayer.Stage);
        Alarm.After(LookSeconds, Loop.Quit);
        window.Run();

        var tour = new ScreenTour(game);
        tour.WalkTheLobby();
        tour.SeeTheBattle();
        foreach (var (ms, what, _) in tour.taps.OrderDescending())
            Log.Info($"{ms:F1} ms: {what}");
        Log.Info(
            $"Not opened: {string.Join(", ", Screens.All.Except(tour.seen).Where(name => !Screens.IsUnused(name)))}"
        );
        (report["worst_screen_ms"], report["worst_screen"], _) = tour.taps.Where(tap => tap.IsFirstOpening).Max();
        report["worst_tap_ms"] = tour.taps.Max().Ms;
        report["screens_opened"] = tour.seen.Count;
    }

    /// <summary>The rows of a list share a path, so one stands for all. A home button is the same in the tray.</summary>
    private static string KindOf(Selectable control) =>
        control.Get<HomeButton>() is null ? control.Node.Path : control.Node.Name;

    /// <summary>What a tap would reach, and what can be scrolled there.</summary>
    private static List<Selectable> Controls()
    {
        var reached = Canvas.Visible().OfType<Selectable>().Where(control => Reach.PointOn(control) != null).ToList();
        var lists = reached.Select(control => control.Node.GetInParents<ScrollView>()).OfType<ScrollView>().Distinct();
        return [.. reached.Union(lists.SelectMany(list => list.Node.GetAllInChildren<Selectable>()))];
    }

    private void WalkTheLobby()
    {
        Retreat();
        Note([]);
        while (untried.Count > 0)
        {
            var shown = Controls().Select(KindOf).ToHashSet();
            string kind = untried.FindLast(shown.Contains) ?? untried[^1];
            untried.Remove(kind);
            if (shown.Contains(kind) ? TryTap(kind) : TryFollow(routes[kind]))
                Note(routes[kind]);
        }
    }

    private void Note(string[] route)
    {
        var controls = Controls();
        controls.Remove(game.Battle.startWaveButton);
        controls.Remove(new ScreenDefaults().BackAmong(controls)!);
        foreach (string kind in controls.Select(KindOf))
            if (routes.TryAdd(kind, [.. route, kind]))
                untried.Add(kind);
    }

    /// <summary>Goes back only as far as it must to get onto the route, and failing that begins again in a fresh town.</summary>
    private bool TryFollow(string[] route)
    {
        for (int retreats = 0; retreats < MostRetreats; retreats++)
        {
            int step = Array.FindLastIndex(route, Controls().Select(KindOf).ToHashSet().Contains);
            if (step >= 0 && route[step..].All(TryTap))
                return true;
            if (ScreenDefaults.IsTownOpen || (step >= 0 && retreats > 0))
                break;
            Retreat();
        }
        GoHome();
        return route.All(TryTap);
    }

    private bool TryTap(string kind)
    {
        if (Controls().Find(control => KindOf(control) == kind) is not { } control)
            return false;
        if (Reach.PointOn(control) is null)
            Open("scrolling", () => control.Node.GetInParents<ScrollView>()?.FocusOnItem(control.Box), 0.1f);
        Open(control.Node.Name, () => Tap(control));
        if (!GameDataManager.IsCampaign)
            GoHome();
        return true;
    }

    private void Retreat()
    {
        var (controls, habits) = (Reach.Controls(), new ScreenDefaults());
        if ((habits.BackAmong(controls) ?? habits.DefaultAmong(controls)) is { } way)
            Open(way.Node.Name, () => Tap(way));
        else
            Open("waiting", () => { });
    }

    private void GoHome()
    {
        ControlMoveScene.MoveToTitleScreen();
        AwaitNextTown();
        for (int retreats = 0; retreats < MostRetreats && !ScreenDefaults.IsTownOpen; retreats++)
            Retreat();
    }

    private void SeeTheBattle()
    {
        GoHome();
        var plot = game.BuildPlot<BuildingTower>();
        Open("a plot", () => game.Hero.Position = CameraMap.instance.Position = plot.upgradeZone.Position, 2);
        game.Hero.Position += new Vector2(0, 6);
        Open("nightfall", game.Battle.onStartWave, 3);
        Open("a chest", () => ObjectPooler.SharedInstance.Spawn(nameof(SkillChest), game.Hero.Position), 2);
        Open("its roll", () => Tap(UIUtils.SharedInstance.GetPopup<SkillRollUI>().nextBtn), 18);
        Open("its end", () => Tap(new ScreenDefaults().DefaultAmong(Reach.Controls())!));
        Open("dawn", game.Level.EndCurrentWave, 5);
        game.PlayUntil(() => !game.Level.nightMode && !game.Battle.IsChoosingTownMod);
        game.RunFor(2);
        game.PlayUntil(() => !game.Battle.IsChoosingTownMod);
        game.StartNight();
        Open("defeat", () => game.Level.mainBuilding.health.AutoKill(), 8);
    }

    private static void Tap(Selectable control)
    {
        var point = Reach.PointOn(control) ?? control.Box.ScreenBounds.Center;
        Input.Tap(point);
    }

    /// <summary>Loading a town is not a screen's opening, and is hidden by the cover.</summary>
    private void Open(string cause, Action act, float seconds = SettleSeconds)
    {
        var (battle, longest) = (game.Battle, (Ms: 0.0, Play: 0.0, Collecting: 0.0));
        for (int frame = 0; frame < seconds / EngineTest.FrameTime; frame++)
        {
            var (before, paused) = (FrameCosts.ThreadMs, GC.GetTotalPauseDuration());
            if (frame == 0)
                act();
            game.RunFrames();
            double play = FrameCosts.ThreadMs - before;
            if (battle.IsDestroyed)
            {
                AwaitNextTown();
                return;
            }
            // By the wall, since other threads help to paint.
            long start = Stopwatch.GetTimestamp();
            PlaytestGame.Window.Prepare();
            double ms = play + Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            longest = ms > longest.Ms ? (ms, play, (GC.GetTotalPauseDuration() - paused).TotalMilliseconds) : longest;
        }
        string shown = string.Join(" ", Screens.Open().Where(seen.Add));
        taps.Add(
            (
                longest.Ms,
                $"{cause}: {shown} ({longest.Play:F0} ms before painting, {longest.Collecting:F0} ms collecting)",
                shown != ""
            )
        );
    }

    private void AwaitNextTown()
    {
        game.RunFor(2);
        game.PlayUntil(() => DrivenGame.IsTownOpen && !game.Battle.IsChoosingTownMod);
        PlaytestGame.Window.Prepare();
    }
}
