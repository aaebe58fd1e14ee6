namespace kwb.RuneSystem;

/// <summary>The nuclear tower's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class NuclearTowerBuildingRune : BuildingRune
{
    public float NUCLEAR_TOWER_Radian_Timer,
        NUCLEAR_TOWER_Radian_Size = 1,
        NUCLEAR_TOWER_Radian_Damage = 1;

    protected override void Init()
    {
        Bonus.NUCLEAR_TOWER_Radian_Timer = NUCLEAR_TOWER_Radian_Timer;
        Bonus.NUCLEAR_TOWER_Radian_Size = NUCLEAR_TOWER_Radian_Size + 1;
        Bonus.NUCLEAR_TOWER_Radian_Damage = NUCLEAR_TOWER_Radian_Damage + 1;
    }
}
