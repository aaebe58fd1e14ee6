/*
 * Splits its values by where they are read: the burst settings go onto this tower's own summon
 * through TuneSummon, while the leap and on-kill values go into the shared Bonus.
 */
namespace kwb.RuneSystem;

/// <summary>Makes a lightning tower's bolts leap further, burst, and charge the ground where they kill.</summary>
public sealed class BuildingLightningRune : TowerSummonRune
{
    public float chanceToExplosion,
        multipleDamageExplosion = 1,
        radiusExplosion = 1;
    public float OnKill_Spawn_Molotov_Percent,
        OnKill_Spawn_Molotov_AOE,
        OnKill_Spawn_Molotov_Time = 5;

    /// <summary>The share above the tower's own damage.</summary>
    public float OnKill_Spawn_Molotov_Damage;
    public int LIGHTNING_TOWER_Piece;

    protected override void Init()
    {
        // Bonus is not per building, so a building with another skill, or none yet, must leave
        // before writing to it.
        if (!IsOn(BuildingSkillId.LightningTower))
            return;
        TuneSummon<LightningAttackSummon>(summon =>
        {
            summon.rateExplosionDischarge = chanceToExplosion;
            summon.damageMultipleExplosionDischarge = multipleDamageExplosion;
            summon.radiusExplosionDischarge = radiusExplosion;
        });
        // These are plain assignments, so a field left at its default still overwrites what Bonus
        // held.
        Bonus.LIGHTNING_TOWER_Piece = LIGHTNING_TOWER_Piece;
        Bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_Percent = OnKill_Spawn_Molotov_Percent;
        Bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_Time = OnKill_Spawn_Molotov_Time;
        Bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_AOE = OnKill_Spawn_Molotov_AOE;
        // Stored as a whole factor: 0.5 becomes 1.5, and an unset 0 becomes 1.
        Bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_Damage = OnKill_Spawn_Molotov_Damage + 1;
    }
}
