namespace kwb;

/// <summary>A beam that sweeps back and forth between two limits.</summary>
public class LaserGoldProjectile : LaserProjectile
{
    public float minX,
        maxX;

    /// <summary>It is heading right.</summary>
    public bool checkDirection;

    protected override void OnFrame()
    {
        if (checkDirection ? Position.X <= maxX : Position.X >= minX)
            return;
        checkDirection = !checkDirection;
        vector = vector.WithX(-vector.X);
    }
}
