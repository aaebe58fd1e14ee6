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

        var buildings = call.Tables.Buildings;
        if (loot.NewBuilding && buildings.FindAll(each => !call.Player.Inventory.Owns(each.Id)) is [_, ..] lacking)
        {
            var building = Pick(call, lacking);
            return Line(ResourceType.Equipment, building.Id, building.Type, loot.Rarity, 1);
        }

        // The building list levels up the starting buildings only.
        var starter = Pick(call, buildings.FindAll(each => each.Starter));
        // A fragment line names its building in the place of the item type.
        return Line(ResourceType.Fragment, starter.Id, (EquipmentType)starter.Id, loot.Rarity, loot.Fragments);
    }

    private static CrateLoot Roll(PlayerCall call, List<CrateLoot> table)
    {
        var roll = call.World.Random.Next(table.Sum(loot => loot.Weight));
        return table.First(loot => (roll -= loot.Weight) < 0);
    }

    private static T Pick<T>(PlayerCall call, List<T> choices) => choices[call.World.Random.Next(choices.Count)];

    private static BaseRewardData Line(ResourceType type, int itemId, EquipmentType kind, Rarity rarity, int amount) =>
        new()
        {
            type = type,
            itemId = itemId,
            itemType = kind,
            currentRarity = rarity,
            currentLevel = 1,
            value = amount,
        };
}
