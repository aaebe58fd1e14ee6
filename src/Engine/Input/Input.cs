namespace Duskmere.Engine;

/// <summary>The player's input. The platform feeds it reports, and the next frame begins by acting on them in order.</summary>
public static class Input
{
    /// <summary>The tilt below which a gamepad's stick counts as let go.</summary>
    private const float DeadZone = 0.2f;

    /// <summary>Real seconds until a held direction or Tab steps again, and between its further steps.</summary>
    private const float RepeatDelay = 0.4f,
        RepeatTime = 0.12f;
    private const Key DirectionPad = Key.PadUp | Key.PadDown | Key.PadLeft | Key.PadRight;
    private const Key WalkKeys = Key.W | Key.A | Key.S | Key.D | Key.Up | Key.Left | Key.Down | Key.Right;
    private const Key PadKeys = DirectionPad | Key.PadSouth | Key.PadEast | Key.PadWest | Key.PadNorth | Key.PadStart;

    /// <summary>Escape counts too, where there is nothing to go back from.</summary>
    public static readonly InputAction Pause = new(Key.P | Key.PadStart);
    public static readonly InputAction Submit = new(Key.Enter | Key.PadSouth);
    public static readonly InputAction Back = new(Key.Escape | Key.PadEast);
    public static readonly InputAction Step = new(DirectionPad);
    public static readonly InputAction Next = new(Key.Tab);
    public static readonly InputAction Click = new(Key.Pointer);
    public static readonly InputAction Ultimate = new(Key.Space | Key.PadEast);

    /// <summary>Goes on where <see cref="Submit"/> does nothing else, since there is no use for the ultimate there.</summary>
    public static readonly InputAction GoOn = new(Key.Space);

    /// <summary>What the hero can do himself, and what his mount can.</summary>
    public static readonly InputAction Skill = new(Key.E | Key.RightButton | Key.PadWest),
        MountSkill = new(Key.Q | Key.PadNorth);

    /// <summary>No key is bound to these: the hero aims, fires and reloads unaided.</summary>
    public static readonly InputAction Fire = new(Key.None),
        Reload = new(Key.None);

    private static readonly InputAction[] Actions =
    [
        Pause,
        Submit,
        Back,
        Step,
        Next,
        Click,
        Ultimate,
        GoOn,
        Skill,
        MountSkill,
        Fire,
        Reload,
    ];
    private static readonly Queue<InputState> Reports = [];
    private static InputState state;

    /// <summary>Held since they chose a control. They do not walk, and those that walk do not choose.</summary>
    private static Key stepping;
    private static float stepAgainAt,
        turnAgainAt;

    /// <summary>A tap made for the focus. For its two frames it stands in for the mouse.</summary>
    private static InputState? touch;

    /// <summary>
    /// Set by the window: what stands on the player's key, where the system tells. Keys are taken by their place, and named as
    /// on a US keyboard.
    /// </summary>
    public static Func<Key, char?> Keycap { get; set; } = static _ => null;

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
    public static bool IsStickTilted => state.Stick.Length() >= DeadZone;

    /// <summary>The gamepad's stick drives the <see cref="Cursor"/>, and nothing else.</summary>
    public static bool IsPointing => UsingGamepad && Cursor.Virtual != null;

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

    /// <summary>The pointer stands for a tap of the focus.</summary>
    internal static bool IsTouched => touch is { PointerDown: true };

    /// <summary>Keys that choose a control do nothing more until they are struck again.</summary>
    internal static void StopRepeating() => stepAgainAt = turnAgainAt = float.PositiveInfinity;

    /// <summary>
    /// Puts the pointer down at a point of screen space for this frame, and lifts it in the next. One that is held, as by who
    /// steers, stays where it is.
    /// </summary>
    internal static void Touch(Vector2 point)
    {
        if (state.PointerDown)
        {
            Engine.Pointer.TapBeside(point);
            return;
        }
        touch = state with { Pointer = Viewport.ScreenToPixel(point), PointerDown = true, Wheel = 0 };
        Apply(touch.Value);
    }

    internal static void BeginFrame()
    {
        foreach (var action in Actions)
            action.BeginFrame();
        touch = touch is { PointerDown: true } down ? down with { PointerDown = false } : null;
        if (touch != null)
            Apply(state with { PointerDown = false, Wheel = 0 });
        // The cursor moves while the devices have nothing new to say.
        if (IsPointing && Reports.Count == 0)
            Feed(Latest);
        var steps = Key.None;
        for (int left = Reports.Count; left > 0; left--)
            steps |= Read(Reports.Dequeue());
        Engine.Pointer.Frame();
        Focus.Frame(StepOf(steps), TurnOf());
    }

    /// <returns>The keys that went down to choose a control.</returns>
    private static Key Read(InputState report)
    {
        var struck = report.Keys & ~state.Keys;
        var steps = StepsAmong(struck);
        stepping = (stepping & report.Keys) | steps;
        NoteDevice(report, struck);
        if (touch is { } lifted && !report.PointerDown)
            report = report with { Pointer = lifted.Pointer };
        else if (IsPointing)
            report = report with { Pointer = Cursor.Virtual!.Value, PointerDown = report.Keys.HasFlag(Key.PadSouth) };
        Apply(report);
        return steps;
    }

    private static void Apply(InputState report)
    {
        state = report;
        var keys = Way(report.Keys & WalkKeys & ~stepping);
        var move = keys != Vector2.Zero || !IsStickTilted || IsPointing ? keys : report.Stick;
        Move = move / MathF.Max(move.Length(), 1);
        foreach (var action in Actions)
            action.Read(report.Keys | (report.PointerDown ? Key.Pointer : Key.None));
        Engine.Pointer.Read(Pointer, report.PointerDown, report.Wheel);
    }

    /// <summary>Where the direction pad or a free key points, when struck and again and again while it is held.</summary>
    private static Vector2 StepOf(Key steps)
    {
        bool isNew = steps != Key.None;
        if (!Repeats(isNew, stepping != Key.None, ref stepAgainAt))
            return Vector2.Zero;
        var way = Way(isNew ? steps : stepping);
        return way.Y == 0 ? way : way with { X = 0 };
    }

    /// <summary>1 where Tab leads on through the controls, when struck and again and again while it is held; with Shift, -1.</summary>
    private static int TurnOf() =>
        !Repeats(Next.WasPressed, Next.IsHeld, ref turnAgainAt) ? 0
        : state.Keys.HasFlag(Key.Shift) ? -1
        : 1;

    private static bool Repeats(bool isNew, bool isHeld, ref float againAt)
    {
        if (!isNew && (!isHeld || Clock.RealTime < againAt))
            return false;
        Focus.Survey();
        // What it went through may be covered by now.
        if (!isNew && Clock.RealTime < againAt)
            return false;
        againAt = Clock.RealTime + (isNew ? RepeatDelay : RepeatTime);
        return true;
    }

    private static Key StepsAmong(Key struck) =>
        (struck & WalkKeys) != 0 && Focus.Habits is { AreWalkKeysFree: true }
            ? struck & (DirectionPad | WalkKeys)
            : struck & DirectionPad;

    private static void NoteDevice(InputState report, Key struck)
    {
        bool pad = (struck & PadKeys) != 0 || (report.Stick.Length() >= DeadZone && !IsStickTilted);
        bool desk =
            (struck & ~PadKeys) != 0 || report.Pointer != Cursor.Mouse || (report.PointerDown && !state.PointerDown);
        Cursor.Mouse = report.Pointer;
        if (!pad && !desk)
            return;
        DeviceUsed.Invoke(UsingGamepad = pad);
        // These act on the focus and do not change who sees it.
        if ((struck & (Key.Enter | Key.Space | Key.Escape | Key.Shift)) == 0)
            Focus.IsShown = pad || (struck & (Key.Tab | stepping)) != 0;
    }

    private static Vector2 Way(Key held)
    {
        return new Vector2(
            Count(Key.D | Key.Right | Key.PadRight) - Count(Key.A | Key.Left | Key.PadLeft),
            Count(Key.W | Key.Up | Key.PadUp) - Count(Key.S | Key.Down | Key.PadDown)
        );

        int Count(Key keys) => (held & keys) != 0 ? 1 : 0;
    }
}
