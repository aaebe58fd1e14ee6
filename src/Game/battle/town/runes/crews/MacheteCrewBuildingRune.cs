namespace kwb.RuneSystem;

/// <summary>The machete crew's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class MacheteCrewBuildingRune : BuildingRune
{
    public float MACHETTE_CREW_Immortal_Percent,
        MACHETTE_CREW_Immortal_Timer = 0.5f;

    protected override void Init()
    {
        Bonus.MACHETTE_CREW_Immortal_Percent = MACHETTE_CREW_Immortal_Percent;
        Bonus.MACHETTE_CREW_Immortal_Timer = MACHETTE_CREW_Immortal_Timer;
    }
}
