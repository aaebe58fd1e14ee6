namespace kwb;

/// <summary>
/// Shows what the south button or Enter would press: a ring round the focus, or the cursor. The stick moves the hero
/// while the town is open, and the cursor on any other screen.
/// </summary>
public sealed class GamepadOverlay : Component
{
    /// <summary>Canvas units: the cursor's speed a second, and the ring's distance from its control.</summary>
    private const float CursorSpeed = 1300,
        RingMargin = 16;

    /// <summary>The rate, per real second, at which the ring follows the focus.</summary>
    private const float Briskness = 30;

    public InputDetector detector = null!;
    public GamepadCursor cursor = null!;
    public Box ring = null!;

    /// <summary>A stick that walked the hero until a screen opened must not throw the cursor across it.</summary>
    private bool isStickFree;

    /// <summary>Lasts for the whole run, through its detector.</summary>
    public static Node Build()
    {
        var overlay = new GamepadOverlay();
        var ring = Ui.Surface("Ring", "Ui/Outline", Theme.Focus).As(out overlay.ring).Hidden();
        var hand = Ui.Stack(0, 0, Ui.Icon("Icons/Hand", 120).At(Spot.Centre, 24, -48)).Hidden();
        return Canvas
            .Create("Gamepad", CanvasOrder.Gamepad)
            .Node.With(new InputDetector(), out overlay.detector)
            .With(new GamepadCursor { cursorTransform = hand, Enabled = false }, out overlay.cursor)
            .With(overlay)
            .With(ring, hand);
    }

    protected override void OnCreate() => Focus.Habits = new ScreenDefaults();

    protected override void OnLateFrame()
    {
        if (detector.usingGamepad)
            ShareStick();
        else
            PutCursorAway();
        if (Input.Move != Vector2.Zero && ScreenDefaults.IsTownOpen)
            Focus.Forget();
        Cursor.Visible = !detector.usingGamepad;
        ShowRing(Focus.IsShown && Focus.IsReady ? Focus.Place : null);
    }

    private void ShareStick()
    {
        bool isTilted = Input.IsStickTilted;
        if (ScreenDefaults.IsTownOpen)
        {
            PutCursorAway();
            isStickFree = !isTilted;
        }
        else if (!isTilted)
        {
            isStickFree = true;
            if (Input.Step.WasPressed || Input.Submit.WasReleased || Input.Back.WasPressed)
                PutCursorAway();
        }
        else if (isStickFree && !cursor.Enabled)
            TakeCursorOut();
    }

    private void TakeCursorOut()
    {
        (cursor.Enabled, cursor.cursorSpeed) = (true, CursorSpeed * Viewport.Scale);
        if (Focus.Place is { } place)
            cursor.AnchorCursor(Viewport.ScreenToPixel(place.Center));
    }

    private void PutCursorAway()
    {
        cursor.Enabled = false;
        cursor.cursorTransform.Hide();
    }

    private void ShowRing(Rect? place)
    {
        if (place?.Grown(RingMargin) is { } goal)
        {
            float lag = ring.Node.ActiveSelf ? MathF.Exp(-Briskness * Clock.RealDelta) : 0;
            ring.Size = Vector2.Lerp(goal.Size, ring.Size, lag);
            ring.Offset = Vector2.Lerp(goal.Center, ring.Offset, lag);
        }
        ring.Node.SetActive(place is not null);
    }
}
