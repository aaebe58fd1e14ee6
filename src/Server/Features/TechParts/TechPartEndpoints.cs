/*
 * Lists the tech part kinds, fills and empties slots, and merges parts. Both merge requests note
 * the slots in use, pass groups from Triples to Merge, and then call Refill, since several worn
 * parts may become one and leave slots empty. Worn maps slot keys to part ids, and the order of
 * SlotKeys ties those keys to slot types and to the profile's fields.
 */
using static kwb.Data.TechPartRules;

namespace Duskmere.Server;

/// <summary>Wearing tech parts, and merging three alike into one of the next rarity.</summary>
internal static class TechPartEndpoints
{
    private sealed record Placing(string? slot, string? id);

    private sealed record Choice(string? id);

    /// <summary>
    /// Each kind appears once for each of its bonuses, from Normal upward, so four bonuses give
    /// four entries. They carry an empty owned id.
    /// </summary>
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
        // An unknown slot has index -1 and is refused before TypeOfSlot is asked about it.
        if (slot < 0 || TypeOf(call, part) != TypeOfSlot(slot))
            throw Refusal.Invalid("That part does not fit that slot.");
        // Taken off first, or a part moved from another slot would be worn twice. The part that
        // held the target slot stays in Parts.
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
        // Distinct stops one part named three times from passing as three. The length is checked
        // too, because four alike would still yield a triple and all four would be used up for one
        // part.
        if (group.Length != PartsInAMerge || Triples(call, group.Distinct()) is [])
            throw Refusal.Invalid("A merge takes three parts of one kind and rarity, below Excellent.");
        // Noted before the merge, which takes its parts off and so loses track of the slots that
        // were in use.
        string[] slots = [.. owned.Worn.Keys];
        var made = Merge(call, [group]);
        Refill(call, slots);
        return Answer(call, made);
    }

    /// <summary>Goes on until nothing is left to merge. Worn parts go first, since what they make is worn too.</summary>
    [Post("merge_all_gadget")]
    private static MergeGadgetsDataResponse MergeAll(PlayerCall call)
    {
        var owned = OwnedBy(call);
        string[] slots = [.. owned.Worn.Keys];
        List<OwnedPart> made = [];
        // The groups are worked out again each round, since new parts can form new triples: nine
        // alike make three, and those make one if still below the finest rarity. Each merge leaves
        // two parts fewer, so the loop ends.
        while (Triples(call, owned.Parts.OrderByDescending(owned.IsWorn)) is [_, ..] groups)
            made.AddRange(Merge(call, groups));
        Refill(call, slots);
        // Parts made in one round and used up in a later one are dropped from the answer. Of the
        // four made from nine alike, only the last is reported.
        return made is [_, ..]
            ? Answer(call, [.. made.Intersect(owned.Parts)])
            : throw Refusal.NotNow("There is nothing to merge.");
    }

    [ProfileShare]
    private static void Share(PlayerCall call, LoginData profile)
    {
        var owned = call.Player.TechParts;
        // Follows the order of SlotKeys, three attack slots and then three defense slots. An empty
        // slot becomes an empty string.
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

    /// <summary>Null for a part whose kind the table lacks.</summary>
    private static int? TypeOf(PlayerCall call, OwnedPart part) => TechPartKind.Find(call.Tables, part.ItemId)?.Type;

    /// <summary>
    /// Grouping and chunking keep the order given, so the caller decides which parts go first.
    /// Seven alike give two triples, and the short chunk of one is dropped. The result is a
    /// finished list, so Parts may change while it is being merged.
    /// </summary>
    private static List<OwnedPart[]> Triples(PlayerCall call, IEnumerable<OwnedPart> parts) =>
        [
            .. parts
                .Where(part => part.Rarity < Finest && TypeOf(call, part) != null)
                .GroupBy(part => (part.ItemId, part.Rarity))
                .SelectMany(alike => alike.Chunk(PartsInAMerge))
                .Where(group => group.Length == PartsInAMerge),
        ];

    private static List<OwnedPart> Merge(PlayerCall call, List<OwnedPart[]> groups)
    {
        call.Record(Deed.TechPartMerged, groups.Count);
        return groups.ConvertAll(call.Player.TechParts.Merge);
    }

    /// <summary>
    /// Several worn parts make one, which takes a single slot. The finest spares take the others, and of these a kind that is
    /// not worn yet: an effect counts once.
    /// </summary>
    /// <param name="slots">Those that were in use before the merge.</param>
    private static void Refill(PlayerCall call, string[] slots)
    {
        var owned = call.Player.TechParts;
        foreach (var (index, slot) in SlotKeys.Index())
        {
            // A slot that was empty before the merge stays empty, and one that is still filled
            // keeps its part.
            if (!slots.Contains(slot) || owned.Worn.ContainsKey(slot))
                continue;
            // Looked up again for each slot, because the one before may just have put a spare on.
            var worn = owned.Parts.FindAll(owned.IsWorn);
            // Rarity is compared first, and a kind not yet worn only breaks a tie. A finer part of
            // a worn kind therefore beats a lesser one of a new kind. With no fitting spare the
            // result is null and the slot stays empty.
            var finest = owned
                .Parts.Except(worn)
                .Where(part => TypeOf(call, part) == TypeOfSlot(index))
                .MaxBy(part => (part.Rarity, !worn.Exists(other => other.ItemId == part.ItemId)));
            if (finest != null)
                owned.Worn[slot] = finest.Id;
        }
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
