namespace kwb;

/// <summary>How a building's stats bear on the attacks of its tower or crews.</summary>
public static class BuildingStatRules
{
    extension(BuildingStatsHolder stats)
    {
        /// <summary>1 plus what the item's runes add to the stat.</summary>
        public float Factor(BuildingStatType stat) => stats[stat].GetEquipmentBonusValue();

        public float BaseDamage => stats[BuildingStatType.Damage].ModifyMultiplier(1);

        public float DamageFactorOn(AIComponent enemy) =>
            enemy.enemyType switch
            {
                EnemyType.Mob => stats.Factor(BuildingStatType.DamageOnMob),
                EnemyType.Elite => stats.Factor(BuildingStatType.DamageOnElite),
                EnemyType.Boss => stats.Factor(BuildingStatType.DamageOnBoss),
                _ => 1,
            };

        /// <summary>The cool-down of an attacker standing at a position. The stat's flat part is in milliseconds.</summary>
        public float Cooldown(float seconds, Vector2 position) =>
            stats.Factor(BuildingStatType.Cooldown)
                * seconds
                * Town.Bonus.ModifyCooldownCrewAndTowerByRangeWithPlayer(position.X, position.Y)
            + stats[BuildingStatType.Cooldown].Fvalue() / 1000;
    }
}
