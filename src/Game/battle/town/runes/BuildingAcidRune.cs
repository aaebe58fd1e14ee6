namespace kwb.RuneSystem;

/// <summary>Makes acid slow its victims and leave them open to more damage.</summary>
public sealed class BuildingAcidRune : TowerSummonRune
{
    public float debuffReceiveAddonDamage,
        slow_enemy;

    protected override void Init()
    {
        Bonus.ACID_TOWER_SlowEnemy_Value = slow_enemy;
        TuneSummon<AcidTowerSkillSummon>(summon => summon.addonDamageReceivebyAcid = debuffReceiveAddonDamage);
    }
}
