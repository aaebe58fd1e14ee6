namespace Duskmere.Server;

/// <summary>
/// A row of content/server/feature_goods.json: something that a feature lives on, which victories or one of the chapter
/// chests pay from the chapter at which it opens.
/// </summary>
/// <param name="Chest">Its place among the chapter's chests, from 1; <see cref="Victory"/> for none.</param>
/// <param name="InTurn">
/// Each chapter pays the next of these lines, and so does each further victory in one. Nothing is drawn, since a chest
/// shows what it holds.
/// </param>
public sealed record FeatureGoods(GameFeatureUnlock Feature, int Chest, List<BaseRewardData> InTurn)
{
    public const int Victory = 0;

    public static IEnumerable<BaseRewardData> Of(GameTables tables, int stageId, int chest, int winsBefore = 0) =>
        from goods in All(tables)
        let chaptersOpen = StageIds.ChapterOf(stageId)
            - tables.FeatureChapters.GetValueOrDefault(goods.Feature, int.MaxValue)
        where goods.Chest == chest && chaptersOpen >= 0
        select goods.InTurn[(chaptersOpen + winsBefore) % goods.InTurn.Count];

    private static List<FeatureGoods> All(GameTables tables) => tables.Get<List<FeatureGoods>>("feature_goods");

    [TableRule("feature_goods", "rewards that a player can hold, none of them drawn")]
    private static bool AreSound(GameTables tables) =>
        tables.Each(
            All(tables),
            goods =>
                goods?.InTurn is [_, ..]
                && tables.CanGrant(goods.InTurn)
                && goods.InTurn.TrueForAll(line => line.itemType != EquipmentType.All)
        );
}
