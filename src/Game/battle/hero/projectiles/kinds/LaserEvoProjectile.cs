namespace kwb;

/// <summary>A beam that circles a point and closes in on it.</summary>
public class LaserEvoProjectile : LaserProjectile
{
    /// <summary>Units of radius per second.</summary>
    private const float Closing = 3;
    private const float DegreesPerSpeed = 25;

    public Vector2 center;
    public float rotationSpeed,
        radius;

    protected override void OnFrame()
    {
        radius = MathF.Max(radius - Closing * Clock.Delta, 0);
        var step = rotationSpeed * Clock.Delta;
        var offset = (Position - center).Rotated(-step * DegreesPerSpeed);
        Position = center + offset.MovedTowards(offset.Normalized * radius, step);
        Node.Rotation = 0;
    }
}
