/*
 * Writes the plasma tower's growing-damage values and its second damage into the shared bonus
 * record.
 */
namespace kwb.RuneSystem;

/// <summary>The plasma tower's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class PlasmaTowerRune : BuildingRune
{
    public float PLASMA_TOWER_Increase_Damage_Timer = 2,
        PLASMA_TOWER_Increase_Damage_Percent = 0.02f,
        PLASMA_TOWER_Increase_Damage_Max = 0.2f,
        PLASMA_TOWER_SecondDamage;

    protected override void Init()
    {
        Bonus.PLASMA_TOWER_Increase_Damage_Timer = PLASMA_TOWER_Increase_Damage_Timer;
        Bonus.PLASMA_TOWER_Increase_Damage_Percent = PLASMA_TOWER_Increase_Damage_Percent;
        // The default 0.2 is written as 1.2, whereas the step of 0.02 is copied unchanged, so the
        // two differ in scale.
        Bonus.PLASMA_TOWER_Increase_Damage_Max = PLASMA_TOWER_Increase_Damage_Max + 1;
        Bonus.PLASMA_TOWER_SecondDamage = PLASMA_TOWER_SecondDamage;
    }
}
