namespace kwb;

/// <summary>An endless idle motion. It is only drawn, so the node stays free to be placed and tweened.</summary>
public sealed class Sway : Widget
{
    /// <summary>Seconds there and back.</summary>
    public float period = 1.1f;

    /// <summary>The fraction that it grows and shrinks by.</summary>
    public float swell;

    /// <summary>How far it moves to either side.</summary>
    public Vector2 reach;

    /// <summary>Degrees a second, clockwise.</summary>
    public float spin;

    /// <summary>The real time at which it last moved.</summary>
    private float time;

    protected override void OnEnable() => Covered.Reconsider();

    protected override void Restyle(ref Brush brush)
    {
        // What lies under a pause stands still, so that the picture need not be drawn anew.
        if (Clock.Scale != 0 || !Covered.Dims(this))
            time = Clock.RealTime;
        var wave = MathF.Sin(time * MathF.Tau / period);
        var centre = Box.ScreenBounds.Center;
        brush.View =
            Matrix3x2.CreateScale(1 + swell * wave, centre)
            * Matrix3x2.CreateRotation(-spin * time * Maths.ToRadians, centre)
            * Matrix3x2.CreateTranslation(reach * wave * Node.Scale)
            * brush.View;
    }
}
