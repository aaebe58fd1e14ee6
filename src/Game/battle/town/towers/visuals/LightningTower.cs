/*
 * On a kill, rolls the rune's chance and, on success, spawns a damaging area at the victim's
 * position, lasting for the rune's time.
 */
namespace kwb;

/// <summary>With its rune, a kill may leave the ground charged.</summary>
public sealed class LightningTower : PrivateTower
{
    public const string ChargedGroundPool = "PF_AOEHarmful_Interval_LightningTower";
    private const float ShockInterval = 0.5f;

    public override void OnKill(BuildingTower tower, IAI victim)
    {
        var bonus = Town.Bonus;
        // The summon supplies the base damage, so without one there is no roll. Damage 40 with a
        // bonus factor of 0.5 gives 20.
        if (
            tower.skillAttackingSummon is not { } summon
            || !Chance.Roll(bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_Percent)
        )
            return;
        HarmfulHelper.Spawn_AOEIntervalHarmful(
            victim.GetHealth().Position,
            AttackSkillUtility.GetDamage(summon) * bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_Damage,
            bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_AOE,
            bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_Time,
            ShockInterval,
            null,
            ChargedGroundPool
        );
    }
}
