/*
 * Serves the side-kick collection, the three battle slots, and the raising and resetting of
 * levels. Equip and Upgrade check and change the player's SideKickCollection, then answer through
 * Collection, which builds the full state anew. Upgrade adds what it spends to TokensPaid and
 * DuplicatesPaid. RefundOf turns those sums into reward lines, which the preview only shows and
 * Downgrade grants before it clears them.
 */
namespace Duskmere.Server;

/// <summary>The player's side-kicks: their slots and their levels.</summary>
internal static class SideKickEndpoints
{
    public static List<SideKickData> SideKicks(this GameTables tables) =>
        tables.Get<SideKickDatas>("sidekick").listSideKick;

    public static SideKickDataRes SideKicks(this PlayerCall call)
    {
        var (owned, chests) = (call.Player.SideKicks, SideKickChestTable.Of(call.Tables));
        // Counts the rows reached, so it is 1 from the start, as the table rule wants a first row
        // from 0, and row level - 1 is the current one. With rows from 0 and 50, 60 draws give
        // level 2 and a totalOpen of 10.
        int level = chests.LevelAfter(owned.Draws);
        return new()
        {
            sideKickSlots = new()
            {
                slot1 = owned.Slots[0],
                slot2 = owned.Slots[1],
                slot3 = owned.Slots[2],
            },
            SideKicks =
            [
                .. owned.Levels.Select(each => new SideKickDataLevel { SideKickid = each.Key, level = each.Value }),
            ],
            SideKickDataDuplicate =
            [
                .. owned.Duplicates.Select(each => new SideKickDataDuplicate
                {
                    SideKickid = each.Key + SideKickRules.DuplicateOffset,
                    value = each.Value,
                }),
            ],
            levelGacha = level,
            totalOpen = owned.Draws - chests.Levels[level - 1].From,
            next_opened = chests.LengthOf(level),
            token = call.Wallet[Currency.SidekickToken],
            sidekick_key = call.Wallet[Currency.SidekickKey],
        };
    }

    [Get("sidekick")]
    private static SideKickDataRespone Collection(PlayerCall call) =>
        new() { data = new() { SideKickData = call.SideKicks() } };

    [Post("equip_sidekick")]
    private static SideKickDataRespone Equip(PlayerCall call, SideKickSlots wanted)
    {
        call.Require(GameFeatureUnlock.UNLOCK_SIDEKICK);
        var owned = call.Player.SideKicks;
        int[] slots = [wanted.slot1, wanted.slot2, wanted.slot3];
        int chestLevel = SideKickChestTable.Of(call.Tables).LevelAfter(owned.Draws);
        // Zeros mean empty slots. They are skipped, so they may repeat and may stand in a locked
        // slot.
        foreach (var (slot, id) in slots.Index().Where(entry => entry.Item != 0))
        {
            if (!owned.Levels.ContainsKey(id))
                throw Refusal.Unknown("side-kick");
            // IndexOf finds the first place of an id, so a later copy fails: in 7, 0, 7 the last
            // entry has index 2 but is found at 0.
            if (Array.IndexOf(slots, id) != slot)
                throw Refusal.Invalid("A side-kick fills one slot at most.");
            if (chestLevel < SideKickRules.SlotLevels[slot])
                throw Refusal.NotNow("That slot is still locked.");
        }
        // Replaced as a whole and only after all checks, so a refusal leaves the old slots as they
        // were.
        owned.Slots = slots;
        return Collection(call);
    }

    [Post("sidekick_upgrade")]
    private static SideKickDataRespone Upgrade(PlayerCall call, SideKickDataId order)
    {
        var (owned, id, level) = (call.Player.SideKicks, order.id, LevelOf(call, order.id));
        int rank = SideKickRules.RankOf(call.Tables.SideKicks().Find(kind => kind.sideKickId == id)?.sideKickRarity);
        var cost =
            call.Tables.Get<DataLevelCostCollectionRarity>(SideKickRules.CostTable).After(level, rank)
            ?? throw Refusal.NotNow("There is no higher level.");
        call.Wallet.Spend(Currency.SidekickToken, cost.token);
        owned.Duplicates.Spend(id, cost.duplicate);
        // The sums grow by exactly what was spent, since RefundOf pays back from them and not from
        // the cost table.
        owned.TokensPaid.Earn(id, cost.token);
        owned.DuplicatesPaid.Earn(id, cost.duplicate);
        // The level goes up inside this argument. After a downgrade from 5, levels 2 to 5 are not
        // new again, but 6 is.
        call.RecordRepeatable(Deed.SideKickLevelled, isNew: ++owned.Levels[id] > owned.LevelsCounted.Of(id));
        return Collection(call);
    }

    [Post("pre_sidekick_downgrade")]
    private static SideKickDataResponeDownGrade PreviewDowngrade(PlayerCall call, SideKickDataId order) =>
        Refunding(call, RefundOf(call, order.id));

    [Post("sidekick_downgrade")]
    private static SideKickDataResponeDownGrade Downgrade(PlayerCall call, SideKickDataId order)
    {
        // Must come before the sums are removed below, as the refund is worked out from them. The
        // side-kick is still owned, so the refunded copies all go to the spares.
        var refund = call.Grant(RefundOf(call, order.id));
        var owned = call.Player.SideKicks;
        // Read before the level falls to 1. The larger value stays: after resets at 5 and then at
        // 3, it is still 5.
        owned.LevelsCounted[order.id] = Math.Max(owned.LevelsCounted.Of(order.id), owned.Levels[order.id]);
        owned.Levels[order.id] = 1;
        owned.TokensPaid.Remove(order.id);
        owned.DuplicatesPaid.Remove(order.id);
        return Refunding(call, refund);
    }

    private static int LevelOf(PlayerCall call, int id)
    {
        call.Require(GameFeatureUnlock.UNLOCK_SIDEKICK);
        return call.Player.SideKicks.Levels.TryGetValue(id, out int level) ? level : throw Refusal.Unknown("side-kick");
    }

    private static List<BaseRewardData> RefundOf(PlayerCall call, int id)
    {
        if (LevelOf(call, id) <= 1)
            throw Refusal.NotNow("There is no lower level.");
        var owned = call.Player.SideKicks;
        List<BaseRewardData> lines =
        [
            Rewards.Line(ResourceType.Sidekick_Currency, owned.TokensPaid.Of(id)),
            SideKickReward.Described(call.Tables, id + SideKickRules.DuplicateOffset, owned.DuplicatesPaid.Of(id)),
        ];
        // A line of 0 must not reach the grant, because SideKickReward.Give raises any value below
        // 1 to one copy.
        return lines.FindAll(line => line.value > 0);
    }

    private static SideKickDataResponeDownGrade Refunding(PlayerCall call, List<BaseRewardData> lines) =>
        new()
        {
            data = new() { item_list = lines, SideKickData = call.SideKicks() },
        };
}
