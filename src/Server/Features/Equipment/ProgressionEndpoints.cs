/*
 * Spends fragments on a building's level and gold on the next talent, and sets what the player has
 * equipped. Levels and talents rise one step a call, with the price taken before the step. Equip
 * replaces the whole set of slots, so a slot left empty in the request ends up empty.
 */
namespace Duskmere.Server;

/// <summary>Getting stronger between chapters: building levels, talents and what is equipped.</summary>
internal static class ProgressionEndpoints
{
    private sealed record ItemChoice(string? id);

    [Post("level_up_equipment")]
    private static LoginDataResponse LevelUp(PlayerCall call, ItemChoice choice)
    {
        call.Require(GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT);
        var item = call.Player.Inventory.Get(choice.id);
        if (item.Level >= call.Economy.MaxBuildingLevel)
            throw Refusal.NotNow("This item has no next level.");
        // The price depends on the level being left, so it has to be read and paid before the
        // level goes up.
        call.Player.Inventory.Fragments.Spend(item.ItemId, call.Economy.FragmentsToLeave(item.Level));
        item.Level++;
        return call.ProfileAnswer();
    }

    [Patch("evolve/updateEvolve/{talent}")]
    private static LoginDataResponse BuyTalent(PlayerCall call)
    {
        call.Require(GameFeatureUnlock.UNLOCK_EVOLVE);
        // TalentLevel is also the index of the next row: with three talents bought, index 3 is the
        // fourth. Past the last row this gives null, which is refused below, as is a request that
        // names another row.
        var next = call.Tables.Get<EvolveTalentConfig>("evolve").bonusStats.ElementAtOrDefault(call.Player.TalentLevel);
        if (next is null || next.evolveID != call.NumberSegment("talent"))
            throw Refusal.NotNow("Only the next talent can be bought.");
        call.Wallet.Spend(Currency.Gold, next.cost);
        call.Player.TalentLevel++;
        return call.ProfileAnswer();
    }

    [Post("equip_by_slot")]
    private static LoginDataResponse Equip(PlayerCall call, EquipedData slots)
    {
        HashSet<string> taken = [];
        // The new slots are assigned only after each id has passed Fitting, so a refusal leaves
        // the old set in place.
        call.Player.Inventory.Slots = new()
        {
            equipedWeapon = Fitting(slots.equipedWeapon, EquipmentType.Weapon),
            equipedArmor = Fitting(slots.equipedArmor, EquipmentType.Armor),
            equipedNecklace = Fitting(slots.equipedNecklace, EquipmentType.Necklace),
            equipedBelt = Fitting(slots.equipedBelt, EquipmentType.Belt),
            equipedGloves = Fitting(slots.equipedGloves, EquipmentType.Gloves),
            equipedShoes = Fitting(slots.equipedShoes, EquipmentType.Shoes),
            equipedTower_1 = Fitting(slots.equipedTower_1, EquipmentType.Addon_tower),
            equipedTower_2 = Fitting(slots.equipedTower_2, EquipmentType.Addon_tower),
            equipedTower_3 = Fitting(slots.equipedTower_3, EquipmentType.Addon_tower),
            equipedDojo_1 = Fitting(slots.equipedDojo_1, EquipmentType.Addon_dojo),
            equipedDojo_2 = Fitting(slots.equipedDojo_2, EquipmentType.Addon_dojo),
            equipedDojo_3 = Fitting(slots.equipedDojo_3, EquipmentType.Addon_dojo),
        };
        return call.ProfileAnswer();

        // An id counts as taken only once its type fits. Add returns false the second time, so one
        // tower cannot fill both equipedTower_1 and equipedTower_2.
        string Fitting(string? id, EquipmentType slot) =>
            string.IsNullOrEmpty(id) ? ""
            : call.Tables.Building(call.Player.Inventory.Get(id).ItemId).Type == slot && taken.Add(id) ? id
            : throw Refusal.Invalid("That item does not go there.");
    }
}
