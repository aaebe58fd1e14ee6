namespace Duskmere.Server;

/// <summary>Draws what a crate holds.</summary>
internal static class Crates
{
    public static BaseRewardData Draw(this PlayerCall call, ShopOffer crate, PackRecord record)
    {
        var rarest = crate.Loot[^1];
        var loot =
            ++record.DrawsSinceRarest >= crate.RarestWithin && crate.RarestWithin > 0 ? rarest : Roll(call, crate.Loot);
        if (loot == rarest)
            record.DrawsSinceRarest = 0;

        if (loot.Reward is { } line)
            return line;
        var buildings = call.Tables.Buildings.ToLookup(row => call.Player.Inventory.Owns(row.Id), row => row.Id);
        var isNew = loot.NewBuilding && buildings[false].Any();
        int building = call.AnyOf([.. buildings[!isNew]]);
        return loot.Fragments > 0
            ? ItemLines.Fragments(building, loot.Fragments, loot.Rarity)
            : call.Tables.Item(building, loot.Rarity);
    }

    private static CrateLoot Roll(PlayerCall call, List<CrateLoot> table) =>
        call.AnyOf(table.FindAll(loot => call.Meets(loot.Feature)), loot => loot.Weight);
}
