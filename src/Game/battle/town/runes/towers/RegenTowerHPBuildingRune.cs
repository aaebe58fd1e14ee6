namespace kwb.RuneSystem;

/// <summary>Mends its tower through the night. A higher tier takes the place of a lower one.</summary>
public sealed class RegenTowerHPBuildingRune : BuildingRune
{
    /// <summary>The share of the maximum that is mended every <see cref="regen_time"/> seconds.</summary>
    public float regen_rate = 0.04f;
    public float regen_time = 4;

    protected override void Init()
    {
        if (buildingBase is not BuildingTower)
            return;
        foreach (var other in buildingBase.Node.GetAllInChildren<RegenTowerHPBuildingRune>())
            other.active = other == this;

        // An alarm, because it must go on after the tower has fallen and been restored.
        Alarm.Every(0, regen_time, Mend);
    }

    private void Mend()
    {
        if (active && Battlefield.IsNight && buildingBase.IsActive)
            buildingBase.RegenHP(regen_rate);
    }
}
