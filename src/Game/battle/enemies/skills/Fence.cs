namespace kwb;

/// <summary>The rectangle that the hero is held in, by an arena or by the map's shape. Most open maps have none.</summary>
public static class Fence
{
    private const float Margin = 0.15f;

    public static Rect? Area => Battlefield.Hero.Arena ?? BlockPlayerMovement.ShareInstance?.fence;

    /// <summary>The map's origin when there is no fence.</summary>
    public static Vector2 RandomPositionInFence() =>
        Area is { } area ? area.Min + area.Size * new Vector2(Chance.Value, Chance.Value) : Vector2.Zero;

    /// <summary>
    /// A point at the radius from the caster, pulled inside the fence if he is; without one, anywhere within the radius.
    /// </summary>
    public static Vector2 RandomPositionByRadius(AIComponent caster, float radius, float margin = Margin)
    {
        if (Area is not { } area)
            return caster.Position + radius * Chance.InCircle;
        var point = caster.Position + radius * caster.Position.DirectionTo(RandomPositionInFence());
        if (!area.Contains(caster.Position))
            return point;
        return new Vector2(Inside(point.X, area.Min.X, area.Max.X), Inside(point.Y, area.Min.Y, area.Max.Y));

        float Inside(float value, float min, float max) =>
            value < min ? min + margin
            : value > max ? max - margin
            : value;
    }
}
