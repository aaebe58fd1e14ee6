namespace kwb.RuneSystem;

/// <summary>The hero's shots may burn and, by a second roll, may freeze.</summary>
public class BurnFreezeOnHitRune : Rune
{
    public float chancePerLevel;
    public int burnDamge;

    /// <summary>Seconds.</summary>
    public float freezeDuration;

    protected override void Init() => WhenHeroShotHits(OnImpact);

    private void OnImpact(Projectile _, AIComponent enemy)
    {
        if (Chance.Roll(chancePerLevel * level))
            BurnSystem.SharedInstance.Burn(enemy.Node, burnDamge, BurnSystem.UsualInterval);
        if (Chance.Roll(chancePerLevel * level))
            FreezeSystem.SharedInstance.Freeze(enemy, freezeDuration);
    }
}
