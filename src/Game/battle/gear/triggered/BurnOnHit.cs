namespace kwb;

/// <summary>The whip's lashes may set an enemy on fire.</summary>
public class BurnOnHit : Rune
{
    public float chanceToHit;

    /// <summary>Seconds between the burn's ticks.</summary>
    public float interval;

    /// <summary>A tick, as a multiple of the hero's attack.</summary>
    public float burnDamge;
    public float slow_on_mob;

    protected override void Init()
    {
        if (IsTier(GunId.Whip, GearId.ExcellentTier))
            Replace<BurnOnHit>(GunId.Whip, GearId.ExcellentTier - 1);
        WhenHeroShotHits(OnImpact);
    }

    private void OnImpact(Projectile shot, AIComponent enemy)
    {
        if (Chance.Roll(chanceToHit) && shot.Node.Tag == GAME_TAGE.Whip)
            BurnSystem.SharedInstance.WhipBurn(enemy.Node, (int)Attack(burnDamge), interval, slow_on_mob);
    }
}
