namespace kwb;

/// <summary>
/// A pointer that the left stick moves while the gamepad is in use. It and the mouse take over where the other left
/// off.
/// </summary>
public sealed class GamepadCursor : Component
{
    public Node cursorTransform = null!;

    /// <summary>Window pixels a second, at full tilt.</summary>
    public float cursorSpeed = 1000;

    private bool wasGamepad;

    public void InitCursor()
    {
        wasGamepad = Input.UsingGamepad;
        cursorTransform.SetActive(wasGamepad);
        Cursor.Visible = !wasGamepad;
    }

    public void UpdateMotion()
    {
        if (!Input.GamepadConnected || Cursor.Virtual is not { } pixel)
            return;
        var tilt = Input.IsStickTilted ? Input.Latest.Stick : Vector2.Zero;
        var step = tilt * new Vector2(1, -1) * cursorSpeed * Clock.RealDelta;
        AnchorCursor(Vector2.Clamp(pixel + step, Vector2.Zero, Viewport.Pixels));
    }

    public void AnchorCursor(Vector2 pixel)
    {
        Cursor.Virtual = pixel;
        cursorTransform.Position = Viewport.PixelToScreen(pixel);
    }

    public void OnControlsChanged()
    {
        InitCursor();
        if (wasGamepad)
            AnchorCursor(Cursor.Mouse);
        else
            Cursor.WarpRequest = Cursor.Virtual;
    }

    protected override void OnEnable()
    {
        InitCursor();
        AnchorCursor(Vector2.Truncate(Viewport.Pixels / 2));
    }

    protected override void OnFrame()
    {
        if (wasGamepad != Input.UsingGamepad)
            OnControlsChanged();
        UpdateMotion();
    }

    protected override void OnDisable() => (Cursor.Visible, Cursor.Virtual) = (true, null);
}
