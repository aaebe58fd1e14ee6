namespace kwb.RuneSystem;

/// <summary>What the town has, as the town mods count it. Active buildings are built and not in ruins.</summary>
public static class TownCensus
{
    public static IEnumerable<BuildingTower> Towers => LevelManager.Current.listBuilding.OfType<BuildingTower>();
    public static IEnumerable<BuildingTower> BuiltTowers => Towers.Where(tower => tower.current_buildding_level > 0);
    public static IEnumerable<BuildingDojo> BuiltDojos =>
        LevelManager.Current.listBuilding.OfType<BuildingDojo>().Where(dojo => dojo.current_buildding_level > 0);
    public static IEnumerable<BuildingDojo> ActiveDojos => BuiltDojos.Where(dojo => dojo.IsActive);

    /// <summary>One of the kinds with these skills can be built in this town, or stands there.</summary>
    public static bool Offers(List<int> skills) =>
        LevelManager.Current is { } level
        && level
            .listBuilding.OfType<EquippedBuilding>()
            .Any(plot => plot.Offers.Exists(kind => skills.Contains(kind.id)));

    /// <summary>Towers pay wood at dawn.</summary>
    public static bool TakesTolls => GameController.instance is { gainWoodForAliveTower: > 0 };

    /// <summary>Some building has yet to reach its last level, and is worth one more.</summary>
    public static bool CanGrow =>
        LevelManager
            .Current.listBuilding.Prepend(LevelManager.Current.mainBuilding)
            .Any(building => BuildingUtils.CanUpgrade(building) && !building.IsTooLate);

    /// <summary>Some house stands, or would still earn its price.</summary>
    public static bool HasUseForHouses =>
        LevelManager.Current.listBuilding.Exists(building =>
            building
                is BuildingHouse { IsUnlocked: true, IsTooLate: false }
                    or BuildingHouse { current_buildding_level: > 0 }
        );

    /// <param name="orSoon">One that the next day can have counts as well.</param>
    public static bool HasTower(bool orSoon) =>
        Has<BuildingTower>(orSoon, BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_BUILD_TOWER);

    /// <param name="orSoon">One that the next day can have counts as well.</param>
    public static bool HasDojo(bool orSoon) => Has<BuildingDojo>(orSoon, BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_BUILD_DOJO);

    public static int ActiveTowers => Towers.Count(tower => tower.IsActive);

    /// <summary>The crews that the active dojos are entitled to, alive or not.</summary>
    public static int Crews => ActiveDojos.Sum(dojo => BuildingDojoUtils.GetNumberOfCrews(dojo));

    public static int DojoKinds => KindsOf(ActiveDojos).Count;

    /// <summary>How many more kinds of dojo the town has once this one is of a kind.</summary>
    public static int DojoKindsGained(BuildingDojo dojo, int kind) =>
        KindsOf(ActiveDojos.Where(other => other != dojo)).Append(kind).Distinct().Count() - DojoKinds;

    /// <param name="lesson">Until then, the first chapter keeps the plots closed.</param>
    private static bool Has<T>(bool orSoon, BATTLE_TUTORIAL lesson)
        where T : BuildingBase
    {
        orSoon &= PlayerDataPrefabs.NumberTutBattle >= (int)lesson;
        return LevelManager.Current.listBuilding.Exists(building =>
            building is T && (building.current_buildding_level > 0 || (orSoon && building.IsUnlocked))
        );
    }

    private static HashSet<int> KindsOf(IEnumerable<BuildingDojo> dojos) =>
        [.. dojos.Select(dojo => dojo.currentSkill?.id).OfType<int>()];
}
