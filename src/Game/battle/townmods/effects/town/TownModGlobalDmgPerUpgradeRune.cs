namespace kwb.RuneSystem;

/// <summary>Hero and buildings deal X % more damage for each building level raised since the pick.</summary>
public sealed class TownModGlobalDmgPerUpgradeRune : TownModRune
{
    /// <summary>Saved with the battle.</summary>
    public static int upgradeCount;

    private float damagePerUpgrade,
        lastBonus;

    protected override void Init(float x, float y)
    {
        damagePerUpgrade = x / 100;
        SetCount(IsRestoring ? Level._saveBattleData!.townModData.countUpgraded : 0);
        Listen(Notifications.BuildingLevelUp, () => SetCount(upgradeCount + 1));
        Undo(() => SetCount(0));
    }

    private void SetCount(int count)
    {
        upgradeCount = count;
        var change = damagePerUpgrade * count - lastBonus;
        lastBonus += change;
        foreach (var stat in BuildingStats(BuildingStatType.Damage).Append(player.stats[StatType.BulletDamage]))
            stat.AddBuffBonus(change);
    }
}
