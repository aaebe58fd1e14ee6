/*
 * Copies the burial bot's three perk values into the shared bonus record when Init runs, replacing
 * what was there.
 */
namespace kwb.RuneSystem;

/// <summary>The burial bot's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class BurialBotCrewBuildingRune : BuildingRune
{
    public float Enemy_Recive_Damage_Percent,
        BURIAL_CREW_Apply_Instant_Kill_Timer;
    public bool BURIAL_CREW_Apply_Instant_Kill_Elite;

    protected override void Init()
    {
        // The target has another name than the field, and no 1 is added.
        Bonus.BURIAL_CREW_Apply_Increase_ReciveDamage = Enemy_Recive_Damage_Percent;
        Bonus.BURIAL_CREW_Apply_Instant_Kill_Timer = BURIAL_CREW_Apply_Instant_Kill_Timer;
        Bonus.BURIAL_CREW_Apply_Instant_Kill_Elite = BURIAL_CREW_Apply_Instant_Kill_Elite;
    }
}
