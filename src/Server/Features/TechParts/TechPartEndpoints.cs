using static kwb.Data.TechPartRules;

namespace Duskmere.Server;

/// <summary>Wearing tech parts, and merging three alike into one of the next rarity.</summary>
internal static class TechPartEndpoints
{
    private sealed record Placing(string? slot, string? id);

    private sealed record Choice(string? id);

    [Get("gadgets")]
    private static GadgetDataResponse Catalogue(PlayerCall call) =>
        new()
        {
            data = new()
            {
                gadgetsData =
                [
                    .. from kind in TechPartKind.All(call.Tables)
                    from rarity in Enumerable.Range((int)Rarity.Normal, kind.Bonuses.Count)
                    select kind.At((Rarity)rarity),
                ],
            },
        };

    [Post("equip_gadget")]
    private static LoginDataResponse Equip(PlayerCall call, Placing placing)
    {
        var owned = OwnedBy(call);
        var part = owned.Find(placing.id);
        int slot = SlotKeys.ToList().IndexOf(placing.slot ?? "");
        if (slot < 0 || TechPartKind.Find(call.Tables, part.ItemId)?.Type != TypeOfSlot(slot))
            throw Refusal.Invalid("That part does not fit that slot.");
        owned.TakeOff(part);
        owned.Worn[SlotKeys[slot]] = part.Id;
        return call.ProfileAnswer();
    }

    [Post("un_equip_gadget")]
    private static LoginDataResponse Unequip(PlayerCall call, Choice choice)
    {
        var owned = OwnedBy(call);
        owned.TakeOff(owned.Find(choice.id));
        return call.ProfileAnswer();
    }

    [Post("merge_gadget")]
    private static MergeGadgetsDataResponse Merge(PlayerCall call, MergeEquipmentRequestData order)
    {
        var owned = OwnedBy(call);
        OwnedPart[] group = [.. (order.sacrifice ?? []).Prepend(order.id).Select(owned.Find)];
        if (group.Length != PartsInAMerge || Triples(call, group.Distinct()) is [])
            throw Refusal.Invalid("A merge takes three parts of one kind and rarity, below Excellent.");
        return Answer(call, Merge(call, [group]));
    }

    /// <summary>Goes on until nothing is left to merge.</summary>
    [Post("merge_all_gadget")]
    private static MergeGadgetsDataResponse MergeAll(PlayerCall call)
    {
        var owned = OwnedBy(call);
        List<OwnedPart> made = [];
        while (Triples(call, owned.Parts) is [_, ..] groups)
            made.AddRange(Merge(call, groups));
        return made is [_, ..]
            ? Answer(call, [.. made.Intersect(owned.Parts)])
            : throw Refusal.NotNow("There is nothing to merge.");
    }

    [ProfileShare]
    private static void Share(PlayerCall call, LoginData profile)
    {
        var owned = call.Player.TechParts;
        string[] worn = [.. SlotKeys.Select(slot => owned.Worn.GetValueOrDefault(slot, ""))];
        profile.equipmentDataResponse.gadgets = Described(call, owned.Parts);
        profile.equipmentDataResponse.gadgetSlots = new()
        {
            attack_1 = worn[0],
            attack_2 = worn[1],
            attack_3 = worn[2],
            defense_1 = worn[3],
            defense_2 = worn[4],
            defense_3 = worn[5],
        };
    }

    private static TechPartCollection OwnedBy(PlayerCall call)
    {
        call.Require(GameFeatureUnlock.UNLOCK_TECHPART);
        return call.Player.TechParts;
    }

    private static List<OwnedPart[]> Triples(PlayerCall call, IEnumerable<OwnedPart> parts) =>
        [
            .. parts
                .Where(part => part.Rarity < Finest && TechPartKind.Find(call.Tables, part.ItemId) != null)
                .GroupBy(part => (part.ItemId, part.Rarity))
                .SelectMany(alike => alike.Chunk(PartsInAMerge))
                .Where(group => group.Length == PartsInAMerge),
        ];

    private static List<OwnedPart> Merge(PlayerCall call, List<OwnedPart[]> groups)
    {
        call.Record(Deed.TechPartMerged, groups.Count);
        return groups.ConvertAll(call.Player.TechParts.Merge);
    }

    private static MergeGadgetsDataResponse Answer(PlayerCall call, List<OwnedPart> made) =>
        new()
        {
            data = new() { gadgetsData = Described(call, made), loginData = call.Profile() },
        };

    /// <summary>A part whose kind the table lacks is kept, but not shown.</summary>
    private static List<Gadget> Described(PlayerCall call, List<OwnedPart> parts) =>
        [
            .. parts
                .Select(part => TechPartKind.Find(call.Tables, part.ItemId)?.At(part.Rarity, part.Id))
                .OfType<Gadget>(),
        ];
}
