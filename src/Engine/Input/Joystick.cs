namespace Duskmere.Engine;

/// <summary>
/// An on-screen stick that appears where its box is pressed. Left alone, it passes on the keys and the gamepad's stick.
/// </summary>
public sealed class Joystick : Widget, IPressListener, IDragListener
{
    /// <summary>A child of the joystick, shown while it is held.</summary>
    public Box Pad = null!;

    /// <summary>A child of the pad.</summary>
    public Box Knob = null!;

    /// <summary>Canvas units from the pad's centre to full tilt.</summary>
    public float Radius = 110;

    /// <summary>Catches presses anywhere in the window, also beside the canvas.</summary>
    public bool CoversWindow;

    private Vector2 tilt;

    public bool IsHeld { get; private set; }

    /// <summary>At most 1 long, y up.</summary>
    public Vector2 Direction => IsHeld ? tilt : Input.Move;

    /// <summary>Lets go, as if the player had.</summary>
    public void Release()
    {
        (IsHeld, tilt, Knob.Offset) = (false, Vector2.Zero, Vector2.Zero);
        Pad.Node.SetActive(false);
    }

    void IPressListener.OnPointerDown(PointerEvent e)
    {
        IsHeld = true;
        Pad.Node.LocalPosition = Box.ScreenToLocal(e.Position);
        Pad.Node.SetActive(true);
    }

    void IDragListener.OnDrag(PointerEvent e)
    {
        if (!IsHeld)
            return;
        var pull = Box.ScreenToLocal(e.Position) - Pad.Node.LocalPosition;
        tilt = pull / MathF.Max(pull.Length(), Radius);
        Knob.Offset = tilt * Radius;
    }

    void IPressListener.OnPointerUp(PointerEvent e) => Release();

    protected override void OnDisable() => Release();

    protected internal override bool Catches(Vector2 point) => CoversWindow || Box.Contains(point);
}
