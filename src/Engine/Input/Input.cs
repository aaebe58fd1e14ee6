namespace Duskmere.Engine;

/// <summary>The player's input. The platform feeds it reports, and the next frame begins by acting on them in order.</summary>
public static class Input
{
    /// <summary>The tilt below which a gamepad's stick counts as let go.</summary>
    private const float DeadZone = 0.2f;
    private const Key PadKeys =
        Key.PadUp | Key.PadDown | Key.PadLeft | Key.PadRight | Key.PadSouth | Key.PadEast | Key.PadStart;

    public static readonly InputAction Pause = new(Key.Escape | Key.P | Key.PadStart);
    public static readonly InputAction Submit = new(Key.Enter | Key.PadSouth);
    public static readonly InputAction Click = new(Key.Pointer);
    public static readonly InputAction Skill = new(Key.Space | Key.PadEast);

    /// <summary>No key is bound to these: the hero aims, fires and reloads unaided.</summary>
    public static readonly InputAction Fire = new(Key.None),
        Reload = new(Key.None);

    private static readonly InputAction[] Actions = [Pause, Submit, Click, Skill, Fire, Reload];
    private static readonly Queue<InputState> Reports = [];
    private static InputState state;

    /// <summary>A key, button or stick was just used; true for the gamepad.</summary>
    public static readonly Signal<bool> DeviceUsed = new();

    /// <summary>The gamepad was used more recently than the keyboard and the mouse.</summary>
    public static bool UsingGamepad { get; private set; }

    /// <summary>The latest report. Feed a changed copy of it to move one thing and leave the rest.</summary>
    public static InputState Latest { get; private set; }

    /// <summary>Where the keys or the stick point: at most 1 long, y up.</summary>
    public static Vector2 Move { get; private set; }

    /// <summary>In screen space.</summary>
    public static Vector2 Pointer => Viewport.PixelToScreen(state.Pointer);
    public static bool IsPointerDown => state.PointerDown;
    public static bool GamepadConnected => state.GamepadConnected;

    public static void Feed(InputState report)
    {
        Reports.Enqueue(report);
        Latest = report with { Wheel = 0 };
    }

    /// <summary>Feeds the pointer at a point of screen space.</summary>
    public static void FeedPointer(Vector2 point, bool down) =>
        Feed(Latest with { Pointer = Viewport.ScreenToPixel(point), PointerDown = down });

    /// <summary>Feeds a press and its release.</summary>
    public static void Tap(Vector2 point)
    {
        FeedPointer(point, down: true);
        FeedPointer(point, down: false);
    }

    internal static void BeginFrame()
    {
        foreach (var action in Actions)
            action.BeginFrame();
        for (int left = Reports.Count; left > 0; left--)
            Read(Reports.Dequeue());
    }

    private static void Read(InputState report)
    {
        var struck = report.Keys & ~state.Keys;
        NoteDevice(report, struck);
        if (UsingGamepad && Cursor.Virtual is { } pixel)
            report = report with { Pointer = pixel, PointerDown = report.Keys.HasFlag(Key.PadSouth) };
        state = report;
        var keys = Way(report.Keys, Key.A | Key.Left, Key.D | Key.Right, Key.S | Key.Down, Key.W | Key.Up);
        var move = keys != Vector2.Zero || report.Stick.Length() < DeadZone ? keys : report.Stick;
        Move = move / MathF.Max(move.Length(), 1);

        bool wasSubmitting = Submit.IsHeld;
        foreach (var action in Actions)
            action.Read(report.Keys | (report.PointerDown ? Key.Pointer : Key.None));
        Engine.Pointer.Read(Pointer, report.PointerDown, report.Wheel);
        var step = Way(struck, Key.PadLeft, Key.PadRight, Key.PadDown, Key.PadUp);
        if (step != Vector2.Zero)
            Focus.Move(Vector2.Normalize(step));
        // Under the virtual pointer the south button is a click already.
        if (Submit.IsHeld && !wasSubmitting && !report.PointerDown)
            Focus.Submit();
    }

    private static void NoteDevice(InputState report, Key struck)
    {
        bool pad = (struck & PadKeys) != 0 || (report.Stick.Length() >= DeadZone && state.Stick.Length() < DeadZone);
        bool desk =
            (struck & ~PadKeys) != 0 || report.Pointer != Cursor.Mouse || (report.PointerDown && !state.PointerDown);
        Cursor.Mouse = report.Pointer;
        if (pad || desk)
            DeviceUsed.Invoke(UsingGamepad = pad);
    }

    private static Vector2 Way(Key held, Key left, Key right, Key down, Key up)
    {
        return new Vector2(Count(right) - Count(left), Count(up) - Count(down));

        int Count(Key keys) => (held & keys) != 0 ? 1 : 0;
    }
}
