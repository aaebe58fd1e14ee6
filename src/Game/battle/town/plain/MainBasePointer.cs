namespace kwb;

/// <summary>While the main base is being hit, its bar grows, or the screen's edge points at it if the bar is out of view.</summary>
public sealed class MainBasePointer : Component
{
    private const float AlertSeconds = 1.5f;

    /// <summary>Canvas units at the screen's edges within which the bar does not count as seen.</summary>
    private const float Rim = 40;

    /// <summary>The same at the top, where the wave's plate and the balances lie.</summary>
    private const float TopRim = 270;

    /// <summary>The pointer's distance from the top, in those from the other edges.</summary>
    private const float TopMargins = 3.5f;
    private const float ArrowDistance = 2.5f;

    /// <summary>The bar's growth while the base is hit, and the rate at which it gets there.</summary>
    private const float Growth = 1.9f,
        GrowthRate = 12;

    public Node indicatorMain = null!;
    public Node arraw_indicator = null!;
    public Node bar = null!;

    /// <summary>Canvas units from the screen's edges.</summary>
    public float distance = 120;

    private float alertUntil = float.MinValue;
    private Vector2 barSize;
    private float growth = 1;

    public void Alert() => alertUntil = Clock.Time + AlertSeconds;

    protected override void OnCreate() => barSize = bar.LocalScale;

    protected override void OnLateFrame()
    {
        var isHit = Clock.Time < alertUntil;
        growth = Maths.MoveTowards(growth, isHit ? Growth : 1, GrowthRate * Clock.Delta);
        bar.LocalScale = barSize * growth;
        if (!isHit || Camera.Main is not { } camera || Sees(camera, bar.Position))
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

    private static bool Sees(Camera camera, Vector2 point)
    {
        var half = Viewport.Size / 2;
        return Rect.Between(new Vector2(Rim) - half, half - new Vector2(Rim, TopRim))
            .Contains(camera.WorldToScreen(point));
    }
}
