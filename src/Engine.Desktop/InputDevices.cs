using Raylib_cs;

namespace Duskmere.Engine.Desktop;

/// <summary>Reports the mouse, the keyboard and the gamepads to <see cref="Input"/>.</summary>
internal sealed class InputDevices
{
    /// <summary>As many as the library reads. Whatever the system takes for a joystick has a place, so any may be the gamepad's.</summary>
    private const int Gamepads = 4;

    private static readonly (KeyboardKey From, Key To)[] Keyboard =
    [
        (KeyboardKey.W, Key.W),
        (KeyboardKey.A, Key.A),
        (KeyboardKey.S, Key.S),
        (KeyboardKey.D, Key.D),
        (KeyboardKey.Up, Key.Up),
        (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Space, Key.Space),
        (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Escape, Key.Escape),
        (KeyboardKey.P, Key.P),
        (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.LeftShift, Key.Shift),
        (KeyboardKey.RightShift, Key.Shift),
        (KeyboardKey.E, Key.E),
        (KeyboardKey.Q, Key.Q),
    ];

    private static readonly (GamepadButton From, Key To)[] Buttons =
    [
        (GamepadButton.LeftFaceUp, Key.PadUp),
        (GamepadButton.LeftFaceDown, Key.PadDown),
        (GamepadButton.LeftFaceLeft, Key.PadLeft),
        (GamepadButton.LeftFaceRight, Key.PadRight),
        (GamepadButton.RightFaceDown, Key.PadSouth),
        (GamepadButton.RightFaceRight, Key.PadEast),
        (GamepadButton.RightFaceLeft, Key.PadWest),
        (GamepadButton.RightFaceUp, Key.PadNorth),
        (GamepadButton.MiddleRight, Key.PadStart),
    ];

    /// <summary>They were held as the window lost the focus, which counts as their release. The real one is then no click.</summary>
    private readonly HashSet<MouseButton> abandoned = [];

    /// <summary>An Enter that went to the window is none of the game's until it is let go.</summary>
    private bool isEnterTaken;

    public InputDevices() => SetTripwires(true);

    /// <summary>F11 or Alt+Enter was struck in this frame.</summary>
    public bool AskedForFullScreen { get; private set; }

    public void Feed()
    {
        ApplyCursor();
        bool clicked = TookClickBetweenFrames(MouseButton.Left, Input.Latest.PointerDown);
        bool rightClicked = TookClickBetweenFrames(MouseButton.Right, Input.Latest.Keys.HasFlag(Key.RightButton));
        SetTripwires(false);
        abandoned.RemoveWhere(static button => Raylib.IsMouseButtonDown(button));
        if (clicked)
            Input.Feed(Input.Latest with { Pointer = Pointer(), PointerDown = true });
        var report = new InputState
        {
            Pointer = Pointer(),
            PointerDown = Raylib.IsMouseButtonDown(MouseButton.Left),
            Wheel = Raylib.GetMouseWheelMove(),
            Keys = HeldKeys(),
        };
        if (rightClicked || Raylib.IsMouseButtonDown(MouseButton.Right))
            report.Keys |= Key.RightButton;
        for (int gamepad = 0; gamepad < Gamepads; gamepad++)
            if (Raylib.IsGamepadAvailable(gamepad))
                Add(gamepad, ref report);
        Input.Feed(report);
        SetTripwires(true);
    }

    private static void Add(int gamepad, ref InputState report)
    {
        report.GamepadConnected = true;
        // It is heard in every window, but meant for one.
        if (!Loop.IsAppFocused)
            return;
        var stick = new Vector2(
            Raylib.GetGamepadAxisMovement(gamepad, GamepadAxis.LeftX),
            -Raylib.GetGamepadAxisMovement(gamepad, GamepadAxis.LeftY)
        );
        if (stick.LengthSquared() > report.Stick.LengthSquared())
            report.Stick = stick;
        foreach (var (button, key) in Buttons)
            if (Raylib.IsGamepadButtonDown(gamepad, button))
                report.Keys |= key;
    }

    /// <summary>
    /// The buttons can only be polled, which misses a touchpad's tap that begins and ends between two frames. But a release
    /// also lifts the touch that counts as the same button; so that is left down between frames as a tripwire.
    /// </summary>
    private bool TookClickBetweenFrames(MouseButton button, bool wasDown)
    {
        if (Raylib.IsMouseButtonDown(button))
            return false;
        if (wasDown && !Loop.IsAppFocused)
            abandoned.Add(button);
        return !wasDown && !abandoned.Remove(button);
    }

    private static unsafe void SetTripwires(bool down)
    {
        const uint TouchUp = 14,
            TouchDown = 15;
        foreach (var button in (ReadOnlySpan<MouseButton>)[MouseButton.Left, MouseButton.Right])
        {
            var change = new AutomationEvent { Type = down ? TouchDown : TouchUp };
            change.Params[0] = (int)button;
            Raylib.PlayAutomationEvent(change);
        }
    }

    private static void ApplyCursor()
    {
        if (Cursor.Visible == (bool)Raylib.IsCursorHidden())
        {
            if (Cursor.Visible)
                Raylib.ShowCursor();
            else
                Raylib.HideCursor();
        }
        if (Cursor.WarpRequest * Raylib.GetScreenHeight() / Viewport.Pixels.Y is { } point)
            Raylib.SetMousePosition((int)point.X, (int)point.Y);
        Cursor.WarpRequest = null;
    }

    /// <summary>On a dense display the mouse is measured in points, which are larger than pixels.</summary>
    private static Vector2 Pointer() =>
        Raylib.GetMousePosition() * Viewport.Pixels.Y / Math.Max(Raylib.GetScreenHeight(), 1);

    /// <summary>A key that went down and up between two frames counts as held for one.</summary>
    private Key HeldKeys()
    {
        bool isAltHeld = Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt);
        var held = Key.None;
        int struck;
        AskedForFullScreen = false;
        do
        {
            struck = Raylib.GetKeyPressed();
            isAltHeld |= (KeyboardKey)struck is KeyboardKey.LeftAlt or KeyboardKey.RightAlt;
            bool isAltEnter = isAltHeld && struck == (int)KeyboardKey.Enter;
            isEnterTaken |= isAltEnter;
            AskedForFullScreen |= isAltEnter || struck == (int)KeyboardKey.F11;
            foreach (var (from, to) in Keyboard)
                if ((int)from == struck || Raylib.IsKeyDown(from))
                    held |= to;
        } while (struck != 0);
        isEnterTaken &= held.HasFlag(Key.Enter);
        return isEnterTaken ? held & ~Key.Enter : held;
    }
}
