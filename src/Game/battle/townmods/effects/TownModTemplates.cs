/*
 * Pairs the id of each town mod with a way to create its effect, and offers each pair as a
 * template path with a builder for its node. The table is the single source: a row gives both the
 * path, through PathOf, and the effect that Build puts on a new node. Building applies nothing to
 * the battle. The changes come only when Attach hands the effect its row and calls Init.
 */
namespace kwb.RuneSystem;

/// <summary>Which effect each town mod has. Its numbers, rarity and tags are in content/data/townmod.json.</summary>
public static class TownModTemplates
{
    /// <summary>
    /// Each entry holds a factory and not an instance, since an effect keeps state of its own
    /// battle, such as its wave and what it has to undo. Ids must stay unique, as two equal ones
    /// would yield the same path twice. The ids have gaps, so an entry can't be found by its offset
    /// from the first. One class may serve several ids: TownModePlayerStatRune does so with a
    /// different stat each time.
    /// </summary>
    private static readonly (int Id, Func<TownModRune> Create)[] Kinds =
    [
        (14100001, () => new TownModAllCrewHPRune()),
        (14100002, () => new TownModBarrackDamageRune()),
        (14100003, () => new TownModBarrackNumCrewPerTowerRune()),
        (14100004, () => new TownModBarrackNumCrewRune()),
        (14100005, () => new TownModBarrackSpawnRune()),
        (14100006, () => new TownModeAllTowerDamageRune()),
        (14100007, () => new TownModeAllTowerHPRune()),
        (14100008, () => new TownModGlobalCDRune()),
        (14100009, () => new TownModGlobalProjectileRune()),
        (14100010, () => new TownModGlobalRangeRune()),
        (14100011, () => new TownModePlayerStatRune { stat = StatType.BulletDamage }),
        (14100012, () => new TownModDamageHPPerCrewRune()),
        (14100013, () => new TownModePlayerStatRune { stat = StatType.MoveSpeed }),
        (14100014, () => new TownModPlayerDamageOnHPRune()),
        (14100015, () => new TownModGlobalDmgPerUpgradeRune()),
        (14100016, () => new TownModPlayerRevivalTimeRune()),
        (14100017, () => new TownModeWoodEarnRune()),
        (14100018, () => new TownModGlobalHPPerWave()),
        (14100019, () => new TownModFragileFortuneRune()),
        (14100020, () => new TownModFreeBuildRune()),
        (14100021, () => new TownModInstantGratificationRune()),
        (14100022, () => new TownModWoodGainRune()),
        (14100023, () => new TownModReduceCostRune()),
        (14100024, () => new TownModWoodGainPerWaveRune()),
        (14100025, () => new TownModRune_14100025()),
        (14100026, () => new TownModRune_14100026()),
        (14100027, () => new TownModRune_14100027()),
        (14100028, () => new TownModRune_14100028()),
        (14100029, () => new TownModRune_14100029()),
        (14100030, () => new TownModRune_14100030()),
        (14100031, () => new TownModRune_14100031()),
        (14100032, () => new TownModRune_14100032()),
        (14100033, () => new TownModRune_14100033()),
        (14100034, () => new TownModEnhancedPlague()),
        (14100035, () => new TownModExplosiveContagion()),
        (14100036, () => new TownModInstantEpidemic()),
        (14100037, TownModPlagueInfrastructure.WithAura),
        (14100038, () => new TownModPlagueSheriff()),
        (14100039, () => new TownModPlagueWeakness()),
        (14100040, () => new TownModStackedInfection()),
        (14100041, () => new TownModRune_14100041()),
        (14100042, () => new TownModRune_14100042()),
        (14100043, () => new TownModRune_14100043()),
        (14100044, () => new TownModRune_14100044()),
        (14100045, () => new TownModRune_14100045()),
        (14100046, () => new TownModRune_14100046()),
        (14100047, () => new TownModRune_14100047()),
        (14100048, () => new TownModRune_14100048()),
        (14100049, () => new TownModRune_14100049()),
        (14100050, () => new TownModRune_14100050()),
        (14100051, () => new TownModRune_14100051()),
        (14100052, () => new TownModRune_14100052()),
        (14100053, () => new TownModRune_14100053()),
        (14100054, () => new TownModRune_14100054()),
        (14100055, () => new TownModRune_14100055()),
        (14100056, () => new TownModRune_14100056()),
        (14100057, () => new TownModRune_14100057()),
        (14100058, () => new TownModRune_14100058()),
        (14100059, () => new TownModRune_14100059()),
        (14100060, () => new TownModRune_14100060()),
        (14100061, () => new TownModRune_14100061()),
        (14100062, () => new TownModRune_14100062()),
        (14100063, () => new TownModRune_14100063()),
        (14100065, () => new TownModRune_14100065()),
        (14100066, () => new TownModRune_14100066()),
        (14100067, () => new TownModRune_14100067()),
        (14100068, () => new TownModRune_14100068()),
        (14100089, () => new TownModRune_14100089()),
        (14100090, () => new TownModRune_14100090()),
        (14100091, () => new TownModRune_14100091()),
        (14100092, () => new TownModRune_14100092()),
        (14100093, () => new TownModRune_14100093()),
    ];

    /// <summary>
    /// The id goes in unpadded: 14100011 gives PF_TownMod_14100011.
    /// </summary>
    public static string PathOf(int id) => $"PF_TownMod_{id}";

    /// <summary>
    /// Listing the family creates no effect. Each call of a returned Build runs the factory again,
    /// so two nodes from one path share no effect.
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string Path, Func<Node> Build)> All() =>
        Kinds.Select(kind => (PathOf(kind.Id), (Func<Node>)(() => Build(kind.Create()))));

    /// <summary>
    /// The node is named after the effect's class, so kinds that share a class share a node name,
    /// and only the path tells them apart. The aura exists only for TownModPlagueInfrastructure
    /// made by WithAura; for other kinds the cast gives null, which With has to accept.
    /// </summary>
    private static Node Build(TownModRune effect) =>
        new Node(effect.GetType().Name).With((effect as TownModPlagueInfrastructure)?.go_ura).With(effect);
}
