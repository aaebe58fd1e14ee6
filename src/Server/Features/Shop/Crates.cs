/*
 * Picks one loot row, by weight or by the promise of the rarest, and turns it into a reward line.
 * It updates the count in the PackRecord but grants nothing, so the caller must grant each line
 * before drawing again.
 */
namespace Duskmere.Server;

/// <summary>Draws what a crate holds.</summary>
internal static class Crates
{
    public static BaseRewardData Draw(this PlayerCall call, ShopOffer crate, PackRecord record)
    {
        var rarest = crate.Loot[^1];
        // The count rises before the test: with RarestWithin at 10, nine draws without the rarest
        // make the tenth certain. A lucky roll of the rarest restarts the count too.
        var loot =
            ++record.DrawsSinceRarest >= crate.RarestWithin && crate.RarestWithin > 0 ? rarest : Roll(call, crate.Loot);
        if (loot == rarest)
            record.DrawsSinceRarest = 0;

        if (loot.Reward is { } line)
            return line;
        var inventory = call.Player.Inventory;
        var buildings = call.Tables.Buildings.ConvertAll(row => row.Id);
        var owned = buildings.FindAll(id => inventory.Owns(id));
        var wanted =
            loot.NewBuilding ? buildings.Except(owned).ToList()
            // A poorer copy only helps its building to become Excellent.
            : loot is { Fragments: 0, Rarity: < Rarity.Excellent }
                ? owned.FindAll(id => !inventory.Owns(id, Rarity.Excellent))
            : [];
        // With nothing wanted left, an owned building is drawn instead.
        int building = call.AnyOf(wanted is [] ? owned : wanted);
        return loot.Fragments > 0
            ? ItemLines.Fragments(building, loot.Fragments, loot.Rarity)
            : call.Tables.Item(building, loot.Rarity);
    }

    private static CrateLoot Roll(PlayerCall call, List<CrateLoot> table) =>
        call.AnyOf(
            table.FindAll(loot => call.Meets(loot.Feature) && (loot.Reward is null || call.CanUse(loot.Reward))),
            loot => loot.Weight
        );
}
