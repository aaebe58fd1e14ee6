namespace kwb.RuneSystem;

/// <summary>A plagued enemy may burst as it dies. X is a damage factor and Y a chance of 0..1, not percentages.</summary>
public sealed class TownModExplosiveContagion : TownModRune
{
    /// <summary>The radius of a burst.</summary>
    public float explosion_area = 3;

    protected override void Init(float x, float y)
    {
        Set(y, chance => Plague.explosion_percent = chance);
        Set(x, factor => Plague.explosion_damage = factor);
        Set(explosion_area, radius => Plague.explosion_area = radius);
    }
}
