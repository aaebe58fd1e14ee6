using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>
/// Finds the longest frame as a screen first opens. It taps every kind of control that it can reach from the town, depth
/// first, and brings up the screens of a battle. Then the bot plays on, for what only play leads to. Frames are made ready for
/// the window, but not drawn.
/// </summary>
internal sealed class ScreenTour(DrivenGame game)
{
    /// <summary>In the window first, as the start and a first look at the town would take.</summary>
    private const float LookSeconds = 8;
    private const float SettleSeconds = 0.6f;

    /// <summary>The bot's share. His last battle may well outlast it.</summary>
    private const float PlaySeconds = 900;

    /// <summary>While the bot plays, so often is it noted what has opened.</summary>
    private const int FramesPerGlance = 20;

    /// <summary>Where going back so often does not lead home, the town is loaded again.</summary>
    private const int MostRetreats = 6;

    /// <summary>For each kind of control that was met, the taps from the town that end with its own.</summary>
    private readonly Dictionary<string, string[]> routes = [];
    private readonly List<string> untried = [];
    private readonly HashSet<string> seen = [];
    private readonly List<(double Ms, string What, bool IsFirstOpening)> taps = [];

    public static void Measure(Arguments arguments, Report report)
    {
        using var game = new PlaytestGame(arguments);
        var window = PlaytestGame.Window;
        LatePlayer.Create(game);
        // Short nights, so that the bot comes to the victory.
        game.StartBattle(LatePlayer.Stage, DrivenGame.Row(1), DrivenGame.Row(2), DrivenGame.Row(3));
        Alarm.After(LookSeconds, Loop.Quit);
        window.Run();

        var tour = new ScreenTour(game);
        tour.WalkTheLobby();
        tour.SeeTheBattle();
        tour.PlayOn();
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
        Open("a pause", () => Tap(game.Battle.topUI.btn_pause));
        Open("the way out", () => Tap(Scene.Find<PausePopup>()!.homeBtn));
        Retreat();
        Retreat();
        Open("a chest", () => ObjectPooler.SharedInstance.Spawn(nameof(SkillChest), game.Hero.Position), 2);
        Open("its roll", () => Tap(UIUtils.SharedInstance.GetPopup<SkillRollUI>().nextBtn), 18);
        Open("its end", () => Tap(new ScreenDefaults().DefaultAmong(Reach.Controls())!));
        Open("dawn", game.Level.EndCurrentWave, 5);
        game.PlayUntil(() => !game.Level.nightMode && !game.Battle.IsChoosingTownMod);
        game.RunFor(2);
        game.PlayUntil(() => !game.Battle.IsChoosingTownMod);
        game.StartNight();
        Open("a fall", () => game.Hero.playerHealth.AutoKill(), 2);
        Open("defeat", () => game.Level.mainBuilding.health.AutoKill(), 8);
    }

    /// <summary>Also through the day's modes. A screen is charged with the longest frame from the glance before to the one after.</summary>
    private void PlayOn()
    {
        var bot = new Bot(game) { Modes = { IsDaily = true } };
        var (frames, before, now, news) = (0, default(FrameTimes), default(FrameTimes), "");
        game.RunFrame = () =>
        {
            var battle = Scene.Sole<GameController>();
            var frame = Time();
            bool isLoading =
                battle is null || battle.IsDestroyed || game.Lobby is not { loadingScenePanel.active: false };
            now = isLoading || frame.Ms < now.Ms ? now : frame;
            if (++frames % FramesPerGlance != 0)
                return;
            if (news != "")
                Add(now.Ms > before.Ms ? now : before, "play", news);
            news = string.Join(" ", Screens.Open().Where(seen.Add));
            (before, now) = (now, default);
        };
        float end = Clock.RealTime + PlaySeconds;
        try
        {
            bot.PlayUntil(() => bot.ChapterWon > 0 || Clock.RealTime > end);
            bot.PlayUntil(() => DrivenGame.IsTownOpen || Clock.RealTime > end);
            bot.DoTheRounds();
        }
        catch (TimeoutException stuck)
        {
            Log.Warning(stuck.Message);
        }
        game.RunFrame = static () => Loop.Frame(EngineTest.FrameTime);
    }

    private static void Tap(Selectable control)
    {
        var point = Reach.PointOn(control) ?? control.Box.ScreenBounds.Center;
        Input.Tap(point);
    }

    /// <summary>Loading a town is not a screen's opening, and is hidden by the cover.</summary>
    private void Open(string cause, Action act, float seconds = SettleSeconds)
    {
        var (battle, longest) = (game.Battle, default(FrameTimes));
        for (int frame = 0; frame < seconds / EngineTest.FrameTime; frame++)
        {
            var times = Time(frame == 0 ? act : null);
            if (battle.IsDestroyed)
            {
                AwaitNextTown();
                return;
            }
            longest = times.Ms > longest.Ms ? times : longest;
        }
        Add(longest, cause, string.Join(" ", Screens.Open().Where(seen.Add)));
    }

    private FrameTimes Time(Action? first = null)
    {
        // Each keeps the town alive from which it was sent, and the collector would walk them all.
        game.Requests.Clear();
        var (before, paused) = (FrameCosts.ThreadMs, GC.GetTotalPauseDuration());
        first?.Invoke();
        Loop.Frame(EngineTest.FrameTime);
        double play = FrameCosts.ThreadMs - before;
        // By the wall, since other threads help to paint.
        long start = Stopwatch.GetTimestamp();
        PlaytestGame.Window.Prepare();
        double painting = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        return new(play + painting, play, (GC.GetTotalPauseDuration() - paused).TotalMilliseconds);
    }

    private void Add(FrameTimes longest, string cause, string shown) =>
        taps.Add(
            (
                longest.Ms,
                $"{cause}: {shown} ({longest.Play:F0} ms before painting, {longest.Collecting:F0} ms collecting)",
                shown != ""
            )
        );

    private void AwaitNextTown()
    {
        game.RunFor(2);
        game.PlayUntil(() => DrivenGame.IsTownOpen && !game.Battle.IsChoosingTownMod);
        PlaytestGame.Window.Prepare();
    }

    private readonly record struct FrameTimes(double Ms, double Play, double Collecting);
}
