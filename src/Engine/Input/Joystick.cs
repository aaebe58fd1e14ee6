namespace Duskmere.Engine;

/// <summary>
/// An on-screen stick that appears where its box is pressed, and also where a drag begins on a control that has no use for
/// it. Left alone, it passes on the keys and the gamepad's stick.
/// </summary>
public sealed class Joystick : Widget, IPressListener, IDragListener
{
    /// <summary>Canvas units from the pad's centre within which a hand at rest may tremble.</summary>
    private const float RestRadius = 16;

    /// <summary>A child of the joystick, shown while it is held.</summary>
    public Box Pad = null!;

    /// <summary>A child of the pad.</summary>
    public Box Knob = null!;

    /// <summary>Canvas units from the pad's centre to full tilt.</summary>
    public float Radius = 110;

    /// <summary>Catches presses anywhere in the window, also beside the canvas.</summary>
    public bool CoversWindow;

    private Vector2 tilt;

    /// <summary>The scene's stick, unless a screen covers it.</summary>
    public static Joystick? InReach => Scene.Sole<Joystick>() is { } stick && Reach.IsOpen(stick) ? stick : null;

    public bool IsHeld { get; private set; }

    /// <summary>At most 1 long, y up.</summary>
    public Vector2 Direction => tilt != Vector2.Zero ? tilt : Input.Move;

    /// <summary>Lets go, as if the player had.</summary>
    public void Release()
    {
        (IsHeld, tilt, Knob.Offset) = (false, Vector2.Zero, Vector2.Zero);
        Pad.Node.SetActive(false);
    }

    void IPressListener.OnPointerDown(PointerEvent e) => Hold(e);

    void IDragListener.OnDragBegin(PointerEvent e)
    {
        if (!IsHeld)
            Hold(e);
    }

    void IDragListener.OnDrag(PointerEvent e)
    {
        if (!IsHeld)
            return;
        var pull = Box.ScreenToLocal(e.Position) - Pad.Node.LocalPosition;
        // Past full tilt the pad comes along, so that turning round takes no longer after a long way.
        Pad.Node.LocalPosition += pull - pull.Limited(Radius);
        Knob.Offset = pull.Limited(Radius);
        tilt = pull.Length() > RestRadius ? Knob.Offset / Radius : Vector2.Zero;
    }

    void IDragListener.OnDragEnd(PointerEvent e) => Release();

    void IPressListener.OnPointerUp(PointerEvent e) => Release();

    protected override void OnDisable() => Release();

    protected internal override bool Catches(Vector2 point) => CoversWindow || Box.Contains(point);

    private void Hold(PointerEvent e)
    {
        IsHeld = true;
        Pad.Node.LocalPosition = Box.ScreenToLocal(e.PressedAt);
        Pad.Node.SetActive(true);
    }
}
