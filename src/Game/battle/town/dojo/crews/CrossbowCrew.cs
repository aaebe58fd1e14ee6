/*
 * Decides at a killing blow whether the crew lives on, and at a bolt's impact what befalls the
 * enemy; both roll chances read from Town.Bonus at that moment.
 */
namespace kwb;

/// <summary>A crossbowman; with its runes, bolts may kill outright or expose, and it may outlast a killing blow once a life.</summary>
public sealed class CrossbowCrew : CrewController
{
    public override void AcceptInvisible(Action<bool> callback)
    {
        // With no stack left the roll is skipped, and a failed roll costs no stack.
        var survives = stack_invincible > 0 && Chance.Roll(Town.Bonus.MACHETTE_CREW_Immortal_Percent);
        if (survives)
        {
            stack_invincible--;
            Town.MakeLastStand(health, Town.Bonus.MACHETTE_CREW_Immortal_Timer);
        }
        callback(survives);
    }

    public override void ProjectileImpactEnemyEvent(AIComponent target)
    {
        var bonus = Town.Bonus;
        // A won first roll on a type outside the list still goes on to the second roll. One hit
        // executes or exposes, not both.
        if (
            Chance.Roll(bonus.CROSSBOW_CREW_Impact_AutoKill_Percent)
            && bonus.CROSSBOW_CREW_Impact_AutoKill_Types.Contains(target.enemyType)
        )
            target.Execute(this);
        else if (Chance.Roll(bonus.CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Percent))
            target.ApplyIncreaseReciveDamage(
                bonus.CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Value,
                bonus.CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Timer,
                false
            );
    }
}
