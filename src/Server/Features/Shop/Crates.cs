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
        int building = Pick(call, [.. buildings[!isNew]]);
        return loot.Fragments > 0
            ? ItemLines.Fragments(building, loot.Fragments, loot.Rarity)
            : call.Tables.Item(building, loot.Rarity);
    }

    private static CrateLoot Roll(PlayerCall call, List<CrateLoot> table)
    {
        table = table.FindAll(loot => loot.Feature is not { } feature || call.IsOpen(feature));
        var roll = call.World.Random.Next(table.Sum(loot => loot.Weight));
        return table.First(loot => (roll -= loot.Weight) < 0);
    }

    private static T Pick<T>(PlayerCall call, List<T> choices) => choices[call.World.Random.Next(choices.Count)];
}
