namespace Duskmere.Engine;

/// <summary>
/// An on-screen stick under the hand that steers, wherever its box was pressed, and also where a drag begins on a control that
/// has no use for it. Left alone, it passes on the keys and the gamepad's stick.
/// </summary>
public sealed class Joystick : Widget, IPressListener, IDragListener
{
    /// <summary>Canvas units from the pad's centre within which a hand at rest may tremble.</summary>
    private const float RestRadius = 16;

    /// <summary>A child of the joystick. It is seen from the first tilt until it is let go.</summary>
    public Box Pad = null!;

    /// <summary>A child of the pad.</summary>
    public Box Knob = null!;

    /// <summary>Canvas units from the pad's centre to full tilt.</summary>
    public float Radius = 110;

    /// <summary>Catches presses anywhere in the window, also beside the canvas.</summary>
    public bool CoversWindow;

    /// <summary>Where the pad lies once it is seen.</summary>
    private Vector2 centre;
    private Vector2 tilt;

    /// <summary>The scene's stick, unless a screen covers it.</summary>
    public static Joystick? InReach => Scene.Sole<Joystick>() is { } stick && Reach.IsOpen(stick) ? stick : null;

    public bool IsHeld { get; private set; }

    /// <summary>At most 1 long, y up.</summary>
    public Vector2 Direction => tilt != Vector2.Zero ? tilt : Input.Move;

    /// <summary>Lets go, as if the player had.</summary>
    public void Release()
    {
        (IsHeld, tilt) = (false, Vector2.Zero);
        Pad.Node.Hide();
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
        var pull = Box.ScreenToLocal(e.Position) - centre;
        var reach = pull.Limited(Radius);
        // Past full tilt the pad comes along, so that turning round takes no longer after a long way.
        centre += pull - reach;
        tilt = pull.Length() > RestRadius ? reach / Radius : Vector2.Zero;
        if (tilt != Vector2.Zero)
            Pad.Node.Show();
        if (Pad.Node.ActiveSelf)
            (Pad.Node.LocalPosition, Knob.Offset) = (centre, reach);
    }

    void IDragListener.OnDragEnd(PointerEvent e) => Release();

    void IPressListener.OnPointerUp(PointerEvent e) => Release();

    protected override void OnDisable() => Release();

    protected internal override bool Catches(Vector2 point) => CoversWindow || Box.Contains(point);

    private void Hold(PointerEvent e)
    {
        IsHeld = true;
        centre = Box.ScreenToLocal(e.PressedAt);
    }
}
