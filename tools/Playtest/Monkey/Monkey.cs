namespace Duskmere.Playtest;

/// <summary>Random input: what a child, a cat or an impatient player might do.</summary>
internal sealed class Monkey(DrivenGame game, Journal journal, Random random)
{
    private static readonly Key[] Keys = [.. Enum.GetValues<Key>().Except([Key.None, Key.Pointer])];

    private readonly HashSet<Node> tried = [];
    private readonly HashSet<ScrollView> scrolled = [];
    private List<Node> lastInReach = [];

    /// <summary>Does one thing, and waits for anything from a frame to a second or two.</summary>
    public void Act()
    {
        Action deed = random.Next(100) switch
        {
            < 45 => () => Tap(AnyControl()),
            < 57 => DoubleTap,
            < 63 => TapTwoAtOnce,
            < 69 => () => Tap(AnyPoint()),
            < 78 => Drag,
            < 81 => () => TurnWheel(AnyPoint()),
            < 94 => PressKeys,
            < 97 => Resize,
            _ => Minimise,
        };
        deed();
        game.RunFor(1.5f * MathF.Pow(random.NextSingle(), 2));
    }

    /// <summary>
    /// Taps a control that it has not tried, rather one that the last tap brought up, or else scrolls a list on.
    /// False when there is nothing left to try.
    /// </summary>
    public bool TryExplore()
    {
        var controls = game.Controls.Except(tried).Except(WaysOut()).Where(DrivenGame.IsUncovered).ToList();
        // Another tab comes last, for the same reason that the ways out never do.
        if (controls.FindAll(control => control.GetInParents<BottomTabGroup>() is null) is [_, ..] onThisTab)
            controls = onThisTab;
        var newcomers = controls.Except(lastInReach).ToList();
        lastInReach = controls;
        if (controls.Count == 0)
            return TryScroll();
        Input.Feed(Input.Latest with { Keys = Key.None });
        Tap(Choose(newcomers.Count > 0 ? newcomers : controls));
        game.RunFor(0.3f + random.NextSingle());
        return true;
    }

    /// <summary>Sets the machine's clock forwards or back: by hours, to just before midnight, or by up to six weeks.</summary>
    public void JumpCalendar()
    {
        var jump = random.Next(10) switch
        {
            < 5 => TimeSpan.FromHours(random.Next(1, 30)),
            < 7 => game.UntilTomorrow - TimeSpan.FromSeconds(60 + random.Next(20)),
            _ => TimeSpan.FromDays(7 + 35 * Math.Pow(random.NextDouble(), 3)),
        };
        if (random.Next(5) < 2)
            jump = -jump;
        journal.Write(Entry.Jump, $"{jump}");
        game.Calendar.Skip(jump);
    }

    public void ForgetWhatWasTried()
    {
        tried.Clear();
        scrolled.Clear();
    }

    /// <summary>These are left to the bot, or a screen would often be gone before its other controls were tried.</summary>
    private static IEnumerable<Node> WaysOut()
    {
        var battle = Scene.Sole<GameController>();
        return Scene
            .FindAll<Panel>()
            .SelectMany(panel => new[] { panel.closeButton, panel.defaultCloseBtn })
            .Concat([battle?.startWaveButton, battle?.pauseResumeButton, Scene.Find<SelectStageUI>()?.backBtn])
            .OfType<Button>()
            .Select(button => button.Node);
    }

    private bool TryScroll()
    {
        if (Pointer.HitAt(Vector2.Zero)?.GetInParents<ScrollView>() is not { } list || !scrolled.Add(list))
            return false;
        TurnWheel(Vector2.Zero);
        game.RunFor(0.5f);
        return true;
    }

    private void Note(string deed) => journal.Write(Entry.Did, $"{Clock.RealTime:0.00} {deed}");

    private Vector2 AnyPoint() =>
        (new Vector2(random.NextSingle(), random.NextSingle()) - new Vector2(0.5f)) * Viewport.Size;

    /// <summary>Rather one that it has not tried, so that it gets to the screens behind the screens.</summary>
    private Vector2 AnyControl()
    {
        var controls = game.Controls.Where(DrivenGame.IsUncovered).ToList();
        if (controls.Except(tried).ToList() is [_, ..] fresh && random.Next(3) > 0)
            controls = fresh;
        return controls.Count == 0 ? AnyPoint() : Choose(controls);
    }

    private Vector2 Choose(List<Node> controls)
    {
        var chosen = controls[random.Next(controls.Count)];
        // Some get another go: a purchase that is repeated ends in a shortfall.
        if (random.Next(4) > 0)
            tried.Add(chosen);
        return chosen.Box().ScreenBounds.Center;
    }

    private static string Describe(Vector2 point) => Pointer.PressTargetAt(point)?.Path ?? "nothing";

    private void Tap(Vector2 point)
    {
        Note($"tap {Describe(point)}");
        game.Tap(point);
    }

    private void DoubleTap()
    {
        var point = AnyControl();
        Tap(point);
        game.RunFrames(random.Next(12));
        Tap(point);
    }

    /// <summary>Within one frame, as after a hitch.</summary>
    private void TapTwoAtOnce()
    {
        var first = AnyControl();
        var second = random.Next(2) == 0 ? first : AnyControl();
        Note($"tap {Describe(first)} and at once {Describe(second)}");
        Input.Tap(first);
        Input.Tap(second);
        game.RunFrames();
    }

    private void Drag()
    {
        var from = random.Next(2) == 0 ? AnyControl() : AnyPoint();
        Note($"drag from {Describe(from)}");
        game.Drag(from, AnyPoint(), random.NextSingle());
    }

    private void TurnWheel(Vector2 point)
    {
        Note("wheel");
        Input.FeedPointer(point, down: false);
        Input.Feed(Input.Latest with { Wheel = random.Next(-20, 21) });
        game.RunFrames();
    }

    private void PressKeys()
    {
        var keys = random.GetItems(Keys, random.Next(1, 4)).Aggregate((all, key) => all | key);
        Note($"keys {keys}");
        Input.Feed(Input.Latest with { GamepadConnected = keys >= Key.PadUp });
        game.Hold(keys, random.NextSingle() * random.NextSingle());
    }

    private void Resize()
    {
        Viewport.Pixels =
            random.Next(10) == 0 ? Vector2.One : new Vector2(random.Next(100, 3840), random.Next(100, 2160));
        Note($"resize to {Viewport.Pixels}");
    }

    /// <summary>No frame runs in a minimised window; only the date moves on, by up to three hours.</summary>
    private void Minimise()
    {
        var away = TimeSpan.FromHours(3 * Math.Pow(random.NextDouble(), 4));
        Note($"minimise for {away}");
        Loop.SetAppPaused(true);
        game.Calendar.Skip(away);
        Loop.SetAppPaused(false);
    }
}
