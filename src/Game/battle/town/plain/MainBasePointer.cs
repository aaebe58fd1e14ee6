namespace kwb;

/// <summary>Points from the screen's edge at the main base while it is being hit out of sight.</summary>
public sealed class MainBasePointer : Component
{
    private const float AlertSeconds = 1.5f;

    /// <summary>Canvas units beyond the screen within which the base still counts as seen.</summary>
    private const float SightMargin = 150;

    /// <summary>The top bar takes this many margins.</summary>
    private const float TopMargins = 3.5f;
    private const float ArrowDistance = 2.5f;

    public Node indicatorMain = null!;
    public Node arraw_indicator = null!;

    /// <summary>Canvas units from the screen's edges.</summary>
    public float distance = 120;

    private float alertUntil = float.MinValue;

    public void Alert() => alertUntil = Clock.Time + AlertSeconds;

    protected override void OnLateFrame()
    {
        if (
            Clock.Time >= alertUntil
            || Camera.Main is not { } camera
            || camera.Sees(Position, SightMargin / camera.Zoom)
        )
        {
            indicatorMain.Hide();
            return;
        }
        var half = Viewport.Size / 2;
        var onScreen = Vector2.Clamp(
            camera.WorldToScreen(Position),
            new Vector2(distance) - half,
            half - new Vector2(distance, distance * TopMargins)
        );
        var at = camera.ScreenToWorld(onScreen);
        indicatorMain.Show();
        indicatorMain.Position = at;
        arraw_indicator.Position = at + at.DirectionTo(Position) * ArrowDistance;
        arraw_indicator.Up = Position - Battlefield.Hero.Position;
    }
}
