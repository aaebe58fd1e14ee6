namespace Duskmere.Testing;

// What a player can see and do. Everything goes through the same input as the window's.
public partial class DrivenGame
{
    /// <summary>The widgets within the window, back to front.</summary>
    public IEnumerable<Widget> OnScreen =>
        Canvas.Visible().Where(widget => widget.Box.ScreenBounds.Grown(1).Overlaps(Viewport.Bounds));

    public IEnumerable<Label> Labels => OnScreen.OfType<Label>().Where(label => label.Text != "" && label.Alpha > 0);

    /// <summary>The texts on the screen and in the world, without their tags.</summary>
    public IEnumerable<string> Texts =>
        Labels
            .Select(label => label.Text)
            .Concat(
                Scene
                    .FindAll<WorldText>()
                    .Where(text => text.Enabled && Camera.Main?.Sees(text.Position) == true)
                    .Select(text => text.Text)
            )
            .Select(RichText.Plain);

    /// <summary>The nodes on the screen that answer to a tap, back to front.</summary>
    public IEnumerable<Node> Controls =>
        OnScreen
            .Where(widget => widget is IPressListener || widget.Get<IPressListener>() != null)
            .Select(widget => widget.Node)
            .Distinct();

    public bool Shows(string text) =>
        Texts.SelectMany(Readings).Any(shown => shown.Contains(text, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whether a tap on the control's centre would reach it.</summary>
    public static bool IsUncovered(Node control)
    {
        var centre = control.Box().ScreenBounds.Center;
        return Viewport.Bounds.Contains(centre) && Pointer.PressTargetAt(centre) == control;
    }

    /// <summary>The text on a control, or "".</summary>
    public static string CaptionOf(Node control) =>
        string.Join(
            " ",
            control.GetAllInChildren<Label>().Select(label => RichText.Plain(label.Text)).Where(text => text != "")
        );

    /// <summary>Taps the control with this name, end of a path or text. Throws if it is hidden, covered or greyed out.</summary>
    public void Tap(string nameOrText)
    {
        var matches = Controls.Where(control => Matches(control, nameOrText)).ToList();
        if (matches.Count == 0)
            throw new InvalidOperationException($"No control \"{nameOrText}\" is shown.");
        var open = matches.FindAll(IsUncovered);
        if (open.Count == 0)
            throw new InvalidOperationException(
                $"{matches[^1]} is covered by {Pointer.HitAt(matches[^1].Box().ScreenBounds.Center)?.Path ?? "nothing that takes the pointer"}."
            );
        var target =
            open.Find(control => control.Get<Selectable>() is not { IsUsable: false })
            ?? throw new InvalidOperationException($"{open[0]} cannot be used now.");
        Tap(target);
    }

    /// <summary>Taps the middle of a control, which may still be on its way to its place.</summary>
    public void Tap(Node control)
    {
        while (!HasOnlyGamepad && Pointer.RefusesPressAt(control.Box().ScreenBounds.Center))
            RunFrames();
        Tap(control.Box().ScreenBounds.Center);
    }

    /// <summary>Presses in place of the patient player who otherwise does, for taps of the bot's too.</summary>
    public Action<Vector2>? Finger { get; set; }

    /// <summary>Presses a point of screen space for a frame.</summary>
    public void Tap(Vector2 point)
    {
        if (Finger is not null)
        {
            Finger(point);
            return;
        }
        if (HasOnlyGamepad)
        {
            TapByGamepad(point);
            return;
        }
        // As a player does: he sees first what has appeared there.
        while (Pointer.RefusesPressAt(point))
            RunFrames();
        Drag(point, point, 0);
    }

    public void Drag(Vector2 from, Vector2 to, float seconds)
    {
        int frames = Math.Max(Maths.Round(seconds / FrameTime), 1);
        Input.FeedPointer(from, down: true);
        for (int frame = 1; frame <= frames; frame++)
        {
            RunFrames();
            Input.FeedPointer(Vector2.Lerp(from, to, frame / (float)frames), down: true);
        }
        Input.FeedPointer(to, down: false);
        RunFrames();
    }

    public void Hold(Key keys, float seconds)
    {
        Input.Feed(Input.Latest with { Keys = keys });
        RunFor(MathF.Max(seconds, FrameTime));
        Input.Feed(Input.Latest with { Keys = Key.None });
        RunFrames();
    }

    private bool Matches(Node control, string nameOrText) =>
        ("/" + control.Path).EndsWith("/" + nameOrText, StringComparison.Ordinal)
        || control
            .GetAllInChildren<Label>()
            .SelectMany(label => Readings(RichText.Plain(label.Text)))
            .Any(text => text.Trim().Equals(nameOrText, StringComparison.OrdinalIgnoreCase));
}
