/*
 * Scales incoming damage by the ReduceDamage stat and then, with the rune, lowers it further for
 * the drones within reach of this one.
 */
namespace kwb;

/// <summary>A healing drone; with its rune, drones that fly together shield each other.</summary>
public sealed class ForcefieldCrew : CrewController
{
    public override float ModifyReciveDamage(float base_value)
    {
        var bonus = Town.Bonus;
        var damage = base_value * Stats.Factor(BuildingStatType.ReduceDamage);
        if (bonus.reduce_damage_forfield_range <= 0)
            return damage;
        // With 0.1 a drone, a cap of 3 and 5 drones near, the factor is 1 - 0.1 * 3 = 0.7.
        return damage
            * (
                1
                - bonus.reduce_damage_forfield_range
                    * Math.Min(CountDronesNearby(), bonus.stack_reduce_damage_forfield_range)
            );
    }

    private int CountDronesNearby()
    {
        // Without a skill the reach is 0, which leaves only drones on the very same spot.
        var reach = skillAttackingSummon is { } summon ? AttackSkillUtility.GetAreaSize(summon) : 0;
        var count = 0;
        foreach (var crew in AIController.SharedInstance.listCrews)
        {
            if (
                crew != this
                && crew is { IsActive: true, dojo_type: ACTIVE_BUILDING_TYPE.SOUNDWAVE_DOJO }
                && Position.DistanceTo(crew.Position) <= reach
            )
                count++;
        }
        return count;
    }
}
