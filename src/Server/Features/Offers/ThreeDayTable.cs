namespace Duskmere.Server;

/// <summary>content/server/three_day_packs.json: the starter packs that are bought once and pay on three days.</summary>
/// <param name="Hours">For which they are on sale, from when the player first sees them.</param>
internal sealed record ThreeDayTable(int Hours, List<ThreeDayTable.Pack> Packs)
{
    /// <param name="Days">The rewards of each.</param>
    public sealed record Pack(List<List<BaseRewardData>> Days) : MoneyPack;

    public static ThreeDayTable Of(GameTables tables) => tables.Get<ThreeDayTable>("three_day_packs");

    [TableRule("three_day_packs", "three days of rewards that a player can hold for each pack")]
    private static bool IsSound(GameTables tables) =>
        tables.Each(
            Of(tables).Packs,
            pack => pack.Days?.Count == NewStarterPackData.DayCount && tables.Each(pack.Days, tables.CanGrant)
        );
}
