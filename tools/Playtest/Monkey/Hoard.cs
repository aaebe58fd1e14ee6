using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>What a long-time player has lying about and behind him. Without it an hour is too short to get to the merges and downgrades.</summary>
internal static class Hoard
{
    private const int Copies = 4,
        ChoiceChest = 2400060;

    public static void Give(Player player, GameTables tables, Random random)
    {
        var gear = tables.Get<ItemInfoDatas>("item_info").listItemInfo.FindAll(row => tables.Gear(row.item_id) != null);
        foreach (var kinds in gear.GroupBy(row => row.item_super))
        {
            var id = kinds.ElementAt(random.Next(kinds.Count())).item_id;
            for (var copy = 0; copy < Copies; copy++)
                player.Inventory.Add(id, kinds.Key ? Rarity.Excellent : Rarity.Normal).Level = 1 + copy;
        }
        foreach (var kind in TechPartKind.All(tables).Take(2))
            for (var copy = 0; copy < 2 * Copies; copy++)
                player.TechParts.Add(kind.Id, Rarity.Normal);
        for (var mount = 0; mount < ItemIds.MountKinds; mount++)
            player.MountShards.Earn(ItemIds.FirstMount + mount, 100);
        player.Inventory.ChoiceChests.Earn(ChoiceChest, 3);
        player.Wallet.Earn(Currency.SidekickKey, 30);
        // Half of them have seen the last of the three-day packs, and so get to the single one.
        if (random.Next(2) == 0)
            player.ThreeDayOfferEnd = 1;
    }
}
