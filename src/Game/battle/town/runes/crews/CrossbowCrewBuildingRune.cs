/*
 * Copies the crossbow crew's automatic-kill and received-damage values into the shared bonus
 * record when Init runs, all without conversion.
 */
namespace kwb.RuneSystem;

/// <summary>The crossbow crew's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class CrossbowCrewBuildingRune : BuildingRune
{
    public float AutoKill_Percent;
    public List<EnemyType> accpet_type = [];
    public float Enemy_Recive_Damage_Percent,
        Enemy_Recive_Damage_Value,
        Enemy_Recive_Damage_Timer;

    protected override void Init()
    {
        Bonus.CROSSBOW_CREW_Impact_AutoKill_Percent = AutoKill_Percent;
        // Assigns the list itself, which is empty when unset, so fill it before Init runs.
        Bonus.CROSSBOW_CREW_Impact_AutoKill_Types = accpet_type;
        Bonus.CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Percent = Enemy_Recive_Damage_Percent;
        Bonus.CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Value = Enemy_Recive_Damage_Value;
        Bonus.CROSSBOW_CREW_Increase_Enemy_Recive_Damage_Timer = Enemy_Recive_Damage_Timer;
    }
}
