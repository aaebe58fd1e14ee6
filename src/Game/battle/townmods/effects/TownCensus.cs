namespace kwb.RuneSystem;

/// <summary>
/// What belongs to the town, as the town mods count it. A ruin still does: by the morning it stands again, and a mod picked
/// in between is to be worth no less. Active buildings are not in ruins.
/// </summary>
public static class TownCensus
{
    public static IEnumerable<BuildingTower> Towers => LevelManager.Current.listBuilding.OfType<BuildingTower>();
    public static IEnumerable<BuildingTower> BuiltTowers => Towers.Where(tower => tower.current_buildding_level > 0);
    public static IEnumerable<BuildingDojo> BuiltDojos =>
        LevelManager.Current.listBuilding.OfType<BuildingDojo>().Where(dojo => dojo.current_buildding_level > 0);

    /// <summary>Some building has yet to reach its last level.</summary>
    public static bool CanGrow =>
        LevelManager.Current.listBuilding.Prepend(LevelManager.Current.mainBuilding).Any(BuildingUtils.CanUpgrade);
    public static int ActiveTowers => Towers.Count(tower => tower.IsActive);

    /// <summary>The crews that the dojos are entitled to, alive or not.</summary>
    public static int Crews => BuiltDojos.Sum(dojo => BuildingDojoUtils.GetNumberOfCrews(dojo));

    public static int DojoKinds => BuiltDojos.Select(dojo => dojo.currentSkill?.id).OfType<int>().Distinct().Count();
}
