namespace Duskmere.Engine;

/// <summary>Looks at the world from its node, and holds the light that the world is seen in.</summary>
public sealed class Camera : Component
{
    /// <summary>World units from the middle of the window to its top. Smaller zooms in.</summary>
    public float HalfHeight = 30.5f;

    /// <summary>What shows where nothing is drawn. It darkens at night like the ground.</summary>
    public Color Background = Color.Hex(0x1b1430);

    /// <summary>From 0 by day to 1 in the dead of night.</summary>
    public float Night;

    /// <summary>What shaded things are multiplied by in the dead of night.</summary>
    public Color NightTint = new(0.58f, 0.58f, 0.92f, 1);

    private float shakeStrength,
        shakeDegrees,
        shakeSeconds,
        shakeLeft;

    public static Camera? Main => Scene.Sole<Camera>();

    public Color Ambient => Color.Lerp(Color.White, NightTint, Night);

    /// <summary>Canvas units per world unit.</summary>
    public float Zoom => Viewport.Size.Y / (2 * HalfHeight);

    /// <summary>The part of the world that the window shows.</summary>
    public Rect View => Rect.Around(Node.Position, Viewport.Size / Zoom);

    /// <summary>From world to screen space as it is drawn. The conversions leave the shake out.</summary>
    public Matrix3x2 ViewMatrix =>
        Matrix3x2.CreateTranslation(ShakeOffset - Node.Position)
        * Matrix3x2.CreateRotation(ShakeTurn)
        * Matrix3x2.CreateScale(Zoom);

    private float ShakeNow => shakeLeft > 0 ? shakeStrength * shakeLeft / shakeSeconds : 0;
    private float ShakeTurn =>
        shakeLeft > 0
            ? float.DegreesToRadians(shakeDegrees) * MathF.Sin(shakeLeft * 59 + 2) * shakeLeft / shakeSeconds
            : 0;
    private Vector2 ShakeOffset => new Vector2(MathF.Sin(shakeLeft * 83), MathF.Sin(shakeLeft * 67 + 1)) * ShakeNow;

    public Vector2 WorldToScreen(Vector2 point) => (point - Node.Position) * Zoom;

    public Vector2 ScreenToWorld(Vector2 point) => point / Zoom + Node.Position;

    /// <summary>To shares of the window: (0,0) is its bottom left and (1,1) its top right.</summary>
    public Vector2 WorldToViewport(Vector2 point) => WorldToScreen(point) / Viewport.Size + new Vector2(0.5f);

    public Vector2 ViewportToWorld(Vector2 point) => ScreenToWorld((point - new Vector2(0.5f)) * Viewport.Size);

    /// <summary>Whether a point is in view, or within <paramref name="margin"/> world units of it.</summary>
    public bool Sees(Vector2 point, float margin = 0) => View.Grown(margin).Contains(point);

    /// <summary>Shakes the picture by up to <paramref name="strength"/> world units and a turn, unless it already shakes harder.</summary>
    public void Shake(float strength, float seconds, float degrees = 0)
    {
        if (strength >= ShakeNow)
            (shakeStrength, shakeDegrees, shakeSeconds, shakeLeft) = (strength, degrees, seconds, seconds);
    }

    protected override void OnLateFrame() => shakeLeft = MathF.Max(shakeLeft - Clock.RealDelta, 0);
}
