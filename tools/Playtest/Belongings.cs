/*
 * Sums up a player as lines of text, each a title followed by its things with commas between. The
 * lines are made one at a time as the caller goes through them, so each shows the player as they
 * are at that moment.
 */
using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>What a player owns, in a few lines: the figures that the economy and the skip to a chapter are set by.</summary>
internal static class Belongings
{
    public static IEnumerable<string> Of(Player player)
    {
        var (items, team, parts) = (player.Inventory, player.SideKicks, player.TechParts);
        // Only slots below Tower1 count as worn gear, and sorting by slot keeps the order the same
        // from one player to the next.
        var worn = items.Slots.Where(slot => slot.Key < EquipmentEquipSlot.Tower1).OrderBy(slot => slot.Key);
        var buildings = items
            .Items.Where(item => GameHelper.isEquipmentBuilding(item.ItemId))
            .GroupBy(item => item.ItemId);
        // Of several copies of one building only the highest level is named: copies at levels 2
        // and 5 give a single entry, at level 5.
        yield return Line("buildings", buildings.Select(copies => Named(copies.MaxBy(item => item.Level)!)));
        yield return Line("gear", worn.Select(slot => Named(items.Get(slot.Value))));
        // An id of 0 marks an empty slot, which has no level to look up.
        yield return Line("side-kicks", team.Slots.Where(id => id != 0).Select(id => $"{id} {team.Levels[id]}"));
        yield return Line("tech parts", parts.Worn.Values.Select(id => $"{parts.Find(id).Rarity}"));
        // A mount with key 7 at level 3 and step 2 reads "7 3+2".
        yield return Line(
            "mounts",
            player.Mounts.Unlocked.Select(mount => $"{mount.Key} {mount.Value.Level}+{mount.Value.Step}")
        );
        // Currencies that the player has none of are left out, but designs, fragments and shards
        // are shown even at 0.
        yield return Line(
            "unspent",
            [
                .. from currency in Enum.GetValues<Currency>()
                where player.Wallet[currency] > 0
                select $"{player.Wallet[currency]} {currency}",
                $"{items.Designs.Values.Sum()} designs",
                $"{items.Fragments.Values.Sum()} fragments",
                $"{player.MountShards.Values.Sum()} shards",
            ]
        );
        // A player without a main quest record counts as having claimed 0 quests.
        yield return Line(
            "so far",
            [
                $"{player.TalentLevel} talents",
                $"{player.Deeds.Of(Deed.GoldEarned)} gold",
                $"{player.Deeds.Of(Deed.GemsEarned)} gems",
                $"{team.Draws} side-kick draws",
                $"{player.Missions.GetValueOrDefault(EventType.MainQuest)?.Claimed.Count ?? 0} quests",
            ]
        );
    }

    private static string Named(OwnedItem item) => $"{item.ItemId} {item.Rarity} {item.Level}";

    private static string Line(string title, IEnumerable<string> things) => $"{title}: {string.Join(", ", things)}";
}
