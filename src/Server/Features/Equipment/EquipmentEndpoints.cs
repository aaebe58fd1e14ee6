/*
 * Changes the levels, rarity and slots of the items a player owns. Level and downgrade requests
 * find their item through ItemToChange, which also checks that the feature for its kind is
 * unlocked. Both level-up routes pay through BuyLevel, and refunds use the same CostOfLevels that
 * sets the price. Downgraded works out a downgrade without touching the item, so the preview and
 * the real request share one calculation.
 */
namespace Duskmere.Server;

/// <summary>Items' levels, their refunds, and what is equipped.</summary>
internal static class EquipmentEndpoints
{
    private sealed record ItemChoice(string? id);

    /// <summary>The player's item, if the screens for its kind are open.</summary>
    public static OwnedItem ItemToChange(this PlayerCall call, string? id)
    {
        // A null or unknown id is refused here, before the item's kind decides which feature must
        // be open.
        var item = call.Player.Inventory.Get(id);
        call.RequireItems(call.Tables.IsBuilding(item));
        return item;
    }

    public static void RequireItems(this PlayerCall call, bool buildings) =>
        call.Require(buildings ? GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT : GameFeatureUnlock.UNLOCK_EQUIPMENT);

    [Post("level_up_equipment")]
    private static LoginDataResponse LevelUp(PlayerCall call, ItemChoice choice)
    {
        BuyLevel(call, call.ItemToChange(choice.id));
        return call.ProfileAnswer();
    }

    [Post("level_up_max_equipment")]
    private static LoginDataResponse LevelUpToMax(PlayerCall call, ItemChoice choice)
    {
        var item = call.ItemToChange(choice.id);
        // The first purchase is made without checking the stock, so a player who cannot afford
        // even one level is refused instead of getting an unchanged profile. Later rounds stop
        // quietly at the cap or when any line of the next price is not covered.
        do BuyLevel(call, item);
        while (item.Level < call.Tables.MaxLevelOf(item) && NextLevel(call, item).All(line => Holds(call, line)));
        return call.ProfileAnswer();
    }

    [Post("level_down_equipment")]
    private static LoginDataResponse LevelDown(PlayerCall call, ItemChoice choice)
    {
        var item = call.ItemToChange(choice.id);
        if (item.Level == 1)
            throw Refusal.NotNow("This item has no levels to give back.");
        // The refund must be worked out before LowerTo resets the level: at level 5 it covers
        // leaving levels 1 to 4.
        call.Grant(call.Tables.CostOfLevels(item, 1, item.Level));
        item.LowerTo(1);
        return call.ProfileAnswer();
    }

    [Post("pre_downgrade_equipment")]
    private static GetDowngradeResponse PreviewDowngrade(PlayerCall call, ItemChoice choice)
    {
        var (result, refunds) = Downgraded(call.Tables, call.ItemToChange(choice.id));
        return new() { data = new() { listReward = [call.Tables.Item(result), .. refunds] } };
    }

    [Post("downgrade_equipment")]
    private static DowngradeResponse Downgrade(PlayerCall call, ItemChoice choice)
    {
        var item = call.ItemToChange(choice.id);
        // The result and refunds are taken from the item as it stands, so this has to come before
        // both LowerTo calls.
        var (result, refunds) = Downgraded(call.Tables, item);
        item.LowerTo(result.Rarity);
        item.LowerTo(result.Level);
        var given = call.Grant(refunds);
        return new()
        {
            data = new() { listReward = given, user = call.Profile() },
        };
    }

    [Post("equip_by_slot")]
    private static LoginDataResponse Equip(PlayerCall call, EquipedData chosen)
    {
        var inventory = call.Player.Inventory;
        HashSet<int> equipped = [];
        // The request replaces the whole loadout: a slot that it leaves null or empty ends up with
        // no entry.
        inventory.Slots = [];
        foreach (var slot in Enum.GetValues<EquipmentEquipSlot>())
        {
            if (chosen.In(slot) is not { Length: > 0 } id)
                continue;
            int itemId = inventory.Get(id).ItemId;
            // The set holds item ids, not instance ids, so two copies of the same item cannot fill
            // two slots.
            if (call.Tables.KindOf(itemId) != KindOf(slot) || !equipped.Add(itemId))
                throw Refusal.Invalid("That item does not go there.");
            inventory.Slots[slot] = id;
        }
        return call.ProfileAnswer();
    }

    private static List<BaseRewardData> NextLevel(PlayerCall call, OwnedItem item) =>
        call.Tables.CostOfLevels(item, item.Level, item.Level + 1);

    private static bool Holds(PlayerCall call, BaseRewardData line) =>
        line.value
        <= line.type switch
        {
            ResourceType.Gold => call.Wallet[Currency.Gold],
            ResourceType.Design => call.Player.Inventory.Designs.Of(line.itemType),
            _ => call.Player.Inventory.Fragments.Of(line.itemId),
        };

    private static void BuyLevel(PlayerCall call, OwnedItem item)
    {
        if (item.Level >= call.Tables.MaxLevelOf(item))
            throw Refusal.NotNow("This item has no next level.");
        foreach (var line in NextLevel(call, item))
        {
            if (line.type == ResourceType.Gold)
                call.Wallet.Spend(Currency.Gold, line.value);
            else if (line.type == ResourceType.Design)
                call.Player.Inventory.Designs.Spend(line.itemType, line.value);
            else
                call.Player.Inventory.Fragments.Spend(line.itemId, line.value);
        }
        // The level rises inside the argument, after payment. An item lowered from 12 to 1 has
        // LevelsCounted 12, so buying levels 2 to 12 again is not new, and 13 is.
        call.RecordRepeatable(
            call.Tables.IsBuilding(item) ? Deed.BuildingLevelled : Deed.GearLevelled,
            isNew: ++item.Level > item.LevelsCounted
        );
    }

    /// <summary>The item at its grade's plain rarity, and what the steps and the levels above the new cap give back.</summary>
    private static (OwnedItem Result, List<BaseRewardData> Refunds) Downgraded(GameTables tables, OwnedItem item)
    {
        if (tables.MergeRuleOf(item) is not { canDowngrade: true } rule)
            throw Refusal.NotNow("This item cannot be downgraded.");
        var result = new OwnedItem { ItemId = item.ItemId, Rarity = (Rarity)rule.rarityTargetDowngrade };
        // The level is cut only if it exceeds the lower rarity's cap: with a cap of 30, an item at
        // 34 drops to 30 and gets back the cost of leaving levels 30 to 33. At or below the cap,
        // CostOfLevels returns an empty list.
        result.Level = Math.Min(item.Level, tables.MaxLevelOf(result));
        var refunds = tables.CostOfLevels(item, result.Level, item.Level);
        if (Material.For(tables, item, result.Rarity) is { } material)
            refunds.Insert(0, material.Line(rule.rewardDowngrade));
        return (result, refunds);
    }

    /// <summary>
    /// The dojo test must stay first, since dojo slots also pass the tower test. Lower slots are
    /// cast directly, so their numbers must match those of the gear kinds in EquipmentType.
    /// </summary>
    private static EquipmentType KindOf(EquipmentEquipSlot slot) =>
        slot switch
        {
            >= EquipmentEquipSlot.Dojo1 => EquipmentType.Addon_dojo,
            >= EquipmentEquipSlot.Tower1 => EquipmentType.Addon_tower,
            _ => (EquipmentType)slot,
        };
}
