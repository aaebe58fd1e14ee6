/*
 * Copies the explosive bot's values into the shared bonus record, unconverted.
 */
namespace kwb.RuneSystem;

/// <summary>The explosive bot's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class ExplosiveBotRune : BuildingRune
{
    /// <summary>
    /// The values that start at 1 are full factors, since Init adds nothing: write 1.2, not 0.2,
    /// for a fifth more.
    /// </summary>
    public float EXPLOSIVE_CREW_MoveSpeed = 1,
        EXPLOSIVE_CREW_Spawn_Percent,
        EXPLOSIVE_CREW_AOE_Min_Percent = 1,
        EXPLOSIVE_CREW_AOE_Max_Percent = 1;

    protected override void Init()
    {
        Bonus.EXPLOSIVE_CREW_MoveSpeed = EXPLOSIVE_CREW_MoveSpeed;
        Bonus.EXPLOSIVE_CREW_Spawn_Percent = EXPLOSIVE_CREW_Spawn_Percent;
        Bonus.EXPLOSIVE_CREW_AOE_Min_Percent = EXPLOSIVE_CREW_AOE_Min_Percent;
        Bonus.EXPLOSIVE_CREW_AOE_Max_Percent = EXPLOSIVE_CREW_AOE_Max_Percent;
    }
}
