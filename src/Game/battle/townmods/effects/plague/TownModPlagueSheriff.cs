namespace kwb.RuneSystem;

/// <summary>The hero's hits plague. X is kept as a chance, but no hit rolls for it.</summary>
public sealed class TownModPlagueSheriff : TownModRune
{
    /// <summary>The plague's damage as a share of the hero's.</summary>
    public float damage_percent = 0.5f;

    protected override void Init(float x, float y)
    {
        Set(() => ref Plague.active_projectile, true);
        (Plague.percent_projectile, Plague.damage_percent_projectile) = (x / 100, damage_percent);
    }
}
