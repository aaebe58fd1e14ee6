namespace kwb.RuneSystem;

/// <summary>The EMP tower's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class EmpTowerBuildingRune : BuildingRune
{
    public EMPTowerBonus bonus = new();

    protected override void Init() => Bonus.EMP_Tower_Bonus = bonus;
}
