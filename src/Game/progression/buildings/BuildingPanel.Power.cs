namespace kwb.UI;

// The two totals: the combat power of the whole loadout, and the buildings' hit points.
public sealed partial class BuildingPanel
{
    /// <summary>The first totals are only noted: they rise as the side-kicks and the mount arrive from the server.</summary>
    private const int QuietCounts = 3;

    public Label combatPowerText = null!,
        hpText = null!;

    private int count_showed;

    /// <summary>The power of a side-kick or a mount.</summary>
    /// <param name="steps">Rarities or evolutions above the lowest.</param>
    public static int PowerOf(float attack, float hp, int steps) =>
        Maths.Round(MathF.Pow(1.15f, steps) * (Maths.Round(attack * 0.5f) + Maths.Round(hp * 0.25f))) * 27;

    public void RefeshCombat(bool init)
    {
        var buildings = BuildingMetaHelper.BuildingsEquipmentSlot.Values;
        var power = Maths.Floor(
            buildings.Sum(item => item.BuildingCombatPower)
                + EquipmentDataHelper.BasicEquipmentSlot.Values.Sum(item => item?.ItemCombatPower ?? 0)
                + MountPower()
                + SideKickPower()
        );
        var hp = buildings.Sum(item => item.levelBonus.Find(line => line.type == StatType.MaxHP)?.value ?? 0);
        var mainBase = GameDataManager.buildingDatas.listBuilding.Find(row =>
            row is { buildingID: 1, buildingTier: 1 }
        );
        combatPowerText.Text = $"{power}";
        hpText.Text = $"{Maths.Floor(hp * (mainBase?.buildingHP ?? 1))}";

        if (!GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_SIDEKICK))
            count_showed++;
        if (count_showed < QuietCounts)
            (SaveSystem.data.combat_power, count_showed) = (power, count_showed + 1);
        else
            Lobby.ShowCombatPowerEffect(power);
    }
}
