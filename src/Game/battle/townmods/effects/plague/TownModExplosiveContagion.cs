namespace kwb.RuneSystem;

/// <summary>A plagued enemy may burst as it dies. X is a damage factor and Y a chance of 0..1, not percentages.</summary>
public sealed class TownModExplosiveContagion : TownModRune
{
    /// <summary>The radius of a burst.</summary>
    public float explosion_area = 3;

    protected override void Init(float x, float y)
    {
        Set(() => ref Plague.explosion_percent, y);
        Set(() => ref Plague.explosion_damage, x);
        Set(() => ref Plague.explosion_area, explosion_area);
    }
}
