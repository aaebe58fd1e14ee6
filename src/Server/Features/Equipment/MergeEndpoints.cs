/*
 * Raises an item's rarity by one step in exchange for other items or materials, either for one
 * named target or for spare copies across the inventory. Both routes go through Merge, which
 * checks the rule and the number of ingredients, uses them up one by one and then raises the
 * target. UseUp removes an owned item and returns what its levels cost; Answer sums those costs
 * and grants them back.
 */
namespace Duskmere.Server;

/// <summary>Merges, which raise an item by one rarity and use others up.</summary>
internal static class MergeEndpoints
{
    private sealed record Kind(int is_building);

    [Post("merge_equipment")]
    private static MergeSuccessDataResponse MergeOne(PlayerCall call, MergeEquipmentRequestData request)
    {
        var target = call.ItemToChange(request.id);
        return Answer(call, [target], Merge(call, target, request.sacrifice ?? []));
    }

    /// <summary>
    /// From the lowest rarity up, so that what one merge makes can go into the next. The equipped copy comes first,
    /// since it is the one in use.
    /// </summary>
    [Post("merge_all_equipment")]
    private static MergeSuccessDataResponse MergeAll(PlayerCall call, Kind kind)
    {
        var (inventory, tables, ofBuildings) = (call.Player.Inventory, call.Tables, kind.is_building != 0);
        call.RequireItems(ofBuildings);
        List<OwnedItem> merged = [];
        List<BaseRewardData> refunds = [];
        foreach (var rule in tables.MergeRules.Where(rule => rule.rarity <= Rarity.Better).OrderBy(rule => rule.rarity))
        {
            // The lookup is built anew for each rule, so it sees what the rule before has just
            // raised. ToLookup reads the inventory at once, which lets Merge remove items while
            // the sets are walked.
            var sets = inventory
                .Items.Where(item => item.Rarity == rule.rarity && tables.HasItem(item.ItemId))
                .Where(item => tables.IsBuilding(item) == ofBuildings)
                .OrderByDescending(item => (inventory.IsEquipped(item), item.Level))
                .ToLookup(item => item.ItemId);
            foreach (var set in sets)
            {
                // The count must exceed the requirement, because the target is a copy too. With
                // two ingredients and six copies, the first takes the last two, three remain, and
                // the next merge uses those up. With five copies, two remain and the loop ends.
                for (
                    var copies = set.ToList();
                    copies.Count > rule.requireItemCount;
                    copies = copies[1..^rule.requireItemCount]
                )
                {
                    refunds.AddRange(
                        Merge(call, copies[0], [.. copies[^rule.requireItemCount..].Select(item => item.Id)])
                    );
                    merged.Add(copies[0]);
                }
            }
        }
        // A copy raised under one rule may be used up under a later one, so only items still held
        // are reported. Intersect also names a copy once if it was raised twice.
        return Answer(call, merged.Intersect(inventory.Items), refunds);
    }

    private static MergeSuccessDataResponse Answer(
        PlayerCall call,
        IEnumerable<OwnedItem> results,
        List<BaseRewardData> refunds
    ) =>
        new()
        {
            data = new()
            {
                rewards = [.. results.Select(item => call.Tables.Item(item))],
                downRewards = call.Grant(refunds.Summed()),
                user = call.Profile(),
            },
        };

    /// <returns>What the ingredients' levels have cost.</returns>
    private static List<BaseRewardData> Merge(PlayerCall call, OwnedItem target, string?[] ingredients)
    {
        var isBuilding = call.Tables.IsBuilding(target);
        if (
            call.Tables.MergeRuleOf(target) is not { canUpgrade: true } rule
            || (isBuilding && target.Rarity >= Rarity.Epic_3)
        )
            throw Refusal.NotNow("This item has no next rarity.");
        if (ingredients.Length != rule.requireItemCount)
            throw Refusal.Invalid($"This merge takes {rule.requireItemCount} ingredients.");

        List<BaseRewardData> refunds = [];
        // The leading ingredients are the strict ones. If numberItemRequire is 1 and two are
        // needed, the first must be a copy of the target's own item, while the second may be
        // another of its kind and role, or a material. An id that parses as a number is taken for
        // a material.
        foreach (var (index, id) in ingredients.Index())
        {
            var mustBeAlike = index < rule.numberItemRequire;
            if (!int.TryParse(id, out int materialId))
                refunds.AddRange(UseUp(call, call.Player.Inventory.Get(id), target, rule, mustBeAlike));
            else if (!mustBeAlike && Material.For(call.Tables, target, rule.itemRariryRequire)?.Id == materialId)
                call.Player.Inventory.Materials.Spend(materialId, 1);
            else
                throw Refusal.Invalid("That material does not go into this merge.");
        }
        // The rarity goes up here, inside the argument, so this call cannot be dropped or moved
        // above the loop, which compares ingredients with the target as it was.
        call.RecordRepeatable(
            isBuilding ? Deed.BuildingMerged : Deed.GearMerged,
            isNew: ++target.Rarity > target.RarityCounted
        );
        return refunds;
    }

    private static List<BaseRewardData> UseUp(
        PlayerCall call,
        OwnedItem item,
        OwnedItem target,
        ConfigMergeRule rule,
        bool mustBeAlike
    )
    {
        var (inventory, tables) = (call.Player.Inventory, call.Tables);
        if (
            item == target
            || item.Rarity != rule.itemRariryRequire
            || tables.KindOf(item.ItemId) != tables.KindOf(target.ItemId)
            || tables.RoleOf(item) != tables.RoleOf(target)
            || (mustBeAlike && item.ItemId != target.ItemId)
        )
            throw Refusal.Invalid("That item does not go into this merge.");
        if (tables.IsBuilding(item) && inventory.IsEquipped(item))
            throw Refusal.NotNow("An equipped building cannot be used up.");
        inventory.Remove(item, heir: target);
        return tables.CostOfLevels(item, 1, item.Level);
    }
}
