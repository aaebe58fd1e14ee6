/*
 * Copies the ice-shatter crew's two switches and three numbers into the shared bonus record
 * without conversion, so an unset switch writes false over an earlier true.
 */
namespace kwb.RuneSystem;

/// <summary>The ice-shatter crew's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class IceshatterCrewRune : BuildingRune
{
    public bool ICESHATTER_CREW_Accept_Elite,
        ICESHATTER_CREW_Accept_Slow_Boss;
    /// <summary>
    /// The last value starts at 1 and gets nothing added, unlike the slow values, which start at 0.
    /// </summary>
    public float ICESHATTER_CREW_Slow_Percent,
        ICESHATTER_CREW_Slow_Timer,
        ICESHATTER_CREW_Apply_Increase_ReciveDamage = 1;

    protected override void Init()
    {
        Bonus.ICESHATTER_CREW_Accept_Elite = ICESHATTER_CREW_Accept_Elite;
        Bonus.ICESHATTER_CREW_Accept_Slow_Boss = ICESHATTER_CREW_Accept_Slow_Boss;
        Bonus.ICESHATTER_CREW_Slow_Percent = ICESHATTER_CREW_Slow_Percent;
        Bonus.ICESHATTER_CREW_Slow_Timer = ICESHATTER_CREW_Slow_Timer;
        Bonus.ICESHATTER_CREW_Apply_Increase_ReciveDamage = ICESHATTER_CREW_Apply_Increase_ReciveDamage;
    }
}
