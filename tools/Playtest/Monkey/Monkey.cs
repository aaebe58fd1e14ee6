namespace Duskmere.Playtest;

/// <summary>Random input: what a child, a cat or an impatient player might do.</summary>
internal sealed class Monkey(DrivenGame game, Journal journal, Random random)
{
    private static readonly Key[] Keys = [.. Enum.GetValues<Key>().Except([Key.None, Key.Pointer])];

    private readonly HashSet<string> tried = [];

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
            < 81 => TurnWheel,
            < 94 => PressKeys,
            < 97 => Resize,
            _ => Minimise,
        };
        deed();
        game.RunFor(1.5f * MathF.Pow(random.NextSingle(), 2));
    }

    private void Note(string deed) => journal.Write(Entry.Did, $"{Clock.RealTime:0.00} {deed}");

    private Vector2 AnyPoint() =>
        (new Vector2(random.NextSingle(), random.NextSingle()) - new Vector2(0.5f)) * Viewport.Size;

    /// <summary>Rather one that it has not tried, so that it gets to the screens behind the screens.</summary>
    private Vector2 AnyControl()
    {
        var controls = game.Controls.Where(DrivenGame.IsUncovered).ToList();
        if (controls.FindAll(control => !tried.Contains(control.Path)) is [_, ..] fresh && random.Next(3) > 0)
            controls = fresh;
        if (controls.Count == 0)
            return AnyPoint();
        var chosen = controls[random.Next(controls.Count)];
        tried.Add(chosen.Path);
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

    private void TurnWheel()
    {
        Note("wheel");
        Input.FeedPointer(AnyPoint(), down: false);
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

    /// <summary>No frame runs in a minimised window; only the date moves on, by up to two months.</summary>
    private void Minimise()
    {
        var away = TimeSpan.FromDays(60 * Math.Pow(random.NextDouble(), 12));
        Note($"minimise for {away}");
        Loop.SetAppPaused(true);
        game.Calendar.Skip(away);
        Loop.SetAppPaused(false);
    }
}
