namespace kwb;

/// <summary>May stun what hits it and, from the item's first perk on, explodes when it falls.</summary>
public sealed class SpikeTower : PrivateTower
{
    public const string ExplosionPool = "SpikeTower_Explosion";
    private static readonly Vector2 ExplosionOffset = new(0, 3);

    public override void OnHurtByCollistion(BuildingTower tower, AIComponent enemy)
    {
        if (Chance.Roll(Town.Bonus.SPIKE_TOWER_Stun_Rate))
            StunSystem.SharedInstance.Stun(enemy, 0, Town.Bonus.SPIKE_TOWER_Stun_Timer);
    }

    public override void OnDeath(BuildingTower tower, IAI? killer)
    {
        if (
            tower.buildingStats[BuildingStatType.CurrentRarity].Bvalue() < 1
            || tower.currentSkill is not ActiveSkill skill
        )
            return;

        // The blast reads one entry further than the tower's own attack does.
        var index = tower.current_buildding_level;
        var damage = Battlefield
            .Hero.stats[StatType.BulletDamage]
            .ModifyMultiplier(
                skill.listDamageMultiplier.AtLevel(index) * skill.listNumberOfProjecttiles.AtLevel(index)
            );
        Town.Explode(
            ExplosionPool,
            Position + ExplosionOffset,
            tower.ModifyProjectileSize(skill.listBulletSize.AtLevel(index)),
            damage,
            tower,
            skill.id
        );
    }
}
