namespace kwb.RuneSystem;

/// <summary>Towers gain X % damage and health for each crew of the town.</summary>
public sealed class TownModDamageHPPerCrewRune : TownModRune
{
    private float addDmgTowerPerCrew,
        lastBonus;

    public override void Rollback() => After(RestoreDelay, ResetTowerBonus);

    protected override void Init(float x, float y)
    {
        addDmgTowerPerCrew = MathF.Floor(x) / 100;
        Listen(Notifications.AddCrew, ResetTowerBonus);
        WhenSettled(ResetTowerBonus);
        Undo(() => SetBonus(0));
    }

    private void ResetTowerBonus() => SetBonus(addDmgTowerPerCrew * TownCensus.Crews);

    private void SetBonus(float bonus)
    {
        ShiftBuildings(BuildingStatType.Damage, bonus - lastBonus, BUILDING_TYPE.TOWER);
        ShiftBuildings(BuildingStatType.MaxHP, bonus - lastBonus, BUILDING_TYPE.TOWER);
        lastBonus = bonus;
        // Houses and walls have a share of it.
        foreach (var building in Level.listBuilding)
            building.UpgradeMaxHP();
    }
}
