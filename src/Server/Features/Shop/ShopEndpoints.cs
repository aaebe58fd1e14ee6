/*
 * Lists the shop for a player and carries out a buy. Both paths take their packs from OnSale and
 * their prices from Offered, so a buy is held to the same rules as the list. Buy checks the pack
 * and price, lets Pay take the cost, then grants fixed rewards and crate draws, and last counts
 * the buy and its deeds. The player's PackRecord links the two: it drives doubling, the free
 * opening's wait and the promise of the rarest.
 */
namespace Duskmere.Server;

/// <summary>The shop's sections and their buys. There is no store, so a paid pack is granted without payment.</summary>
internal static class ShopEndpoints
{
    /// <summary>
    /// Names only the price; the section and the pack come from the route.
    /// </summary>
    private sealed record Order(string? price_id);

    [Get("shop")]
    private static ShopDataResponse Shop(PlayerCall call) =>
        new()
        {
            data =
            [
                .. call.Tables.Shop.Select(
                    (group, order) =>
                        new GroupData
                        {
                            groupId = group.Id,
                            groupOrder = order,
                            packItems = call.OnSale(group).ConvertAll(pack => Describe(call, pack)),
                        }
                ),
            ],
        };

    [Post("shop/{group}/{pack}")]
    private static BuyPackDataResponse Buy(PlayerCall call, Order order)
    {
        call.Require(GameFeatureUnlock.UNLOCK_SHOP);
        var (groupId, packId) = ((PackageType)call.NumberSegment("group"), call.NumberSegment("pack"));
        var group = call.Tables.Shop.Find(group => group.Id == groupId);
        var pack = group?.Packs.Find(pack => pack.Id == packId) ?? throw Refusal.Unknown("pack");
        // Knowing a pack's id is not enough: a daily pack that was not drawn today, or a chapter
        // pack already bought, stops here.
        if (!call.OnSale(group).Contains(pack))
            throw Refusal.NotNow("That pack is not on sale.");
        var price =
            pack.Prices.SelectMany(line => new[] { line, line.Otherwise })
                .FirstOrDefault(line => line != null && line.Id == order.price_id)
            ?? throw Refusal.Unknown("price");
        // The shop that the player saw may be older than the keys in his hand.
        if (!pack.Prices.Exists(line => Offered(call, pack, line) == price))
            throw Refusal.NotNow("That price is not on offer.");
        // RecordOf hands out a new record, stored nowhere, on a first buy. This assignment keeps
        // it, or the counts below would be lost.
        var record = call.Player.Packs[pack.Id] = RecordOf(call, pack);

        // Comes before the grants, so that a limit, wait or cost that refuses the buy does so
        // before anything is given.
        Pay(call, pack, price, record);
        // Must come before Buys is raised, since the doubling holds only while it is 0.
        var rewards = call.Grant(Rewards.Shown(pack.Rewards).Select(line => Doubled(line, IsDoubled(pack, record))));
        // One by one, so that a later draw knows the buildings that an earlier one gave.
        for (var draw = 0; draw < price.Draws && pack.Loot.Count > 0; draw++)
            rewards.AddRange(call.Grant([call.Draw(pack, record)]));
        record.Buys++;
        call.Record(Deed.ShopItemBought);
        if (groupId == PackageType.DailyPack)
            call.Record(Deed.DailyShopItemBought);
        // Counts crates, not draws: a price with 10 Draws and 1 Crates adds one.
        if (pack.Loot.Count > 0)
            call.Record(Deed.CrateOpened, price.Crates);

        // The pack is described after the buy, so the client gets the new wait, limit and doubling
        // at once.
        return new()
        {
            data = new()
            {
                rewards = rewards,
                itemData = Describe(call, pack),
                userData = call.Profile(),
            },
        };
    }

    private static void Pay(PlayerCall call, ShopOffer pack, ShopPrice price, PackRecord record)
    {
        if (price.PerDay > 0)
            call.Player.Daily.Use(LimitName(pack, price), price.PerDay, call.Today);
        if (price.Type == CostType.Ads)
        {
            // Tested before AdReadyAt is moved on, or each opening would be refused by its own new
            // wait.
            if (call.Now < ReadyAt(pack, record))
                throw Refusal.NotNow("The next free opening is not due yet.");
            // The full moment is stored, and ReadyAt rounds it when read. With a wait of 86400
            // seconds, an opening at 15:00 stores 15:00 tomorrow, which counts as due from the
            // start of that day.
            record.AdReadyAt = call.Now + pack.AdCooldown;
        }
        call.Pay(price.ToWire(), pack.Id);
    }

    /// <summary>A wait of whole days ends at midnight, or who comes a little earlier than the last time would miss a day.</summary>
    private static long ReadyAt(ShopOffer pack, PackRecord record) =>
        pack.AdCooldown % Period.DaySeconds == 0 ? Period.Day(record.AdReadyAt).Start : record.AdReadyAt;

    private static GroupItemData Describe(PlayerCall call, ShopOffer pack)
    {
        // Looking at a pack stores no record; an unknown one reads as no buys and no draws.
        var record = RecordOf(call, pack);
        // With RarestWithin at 10 and 3 draws since the rarest, upOpen is 7. The floor at 0 covers
        // crates that promise nothing, whose draws are counted all the same.
        return new()
        {
            packId = pack.Id,
            itemName = "",
            discount = pack.Discount,
            upOpen = Math.Max(0, pack.RarestWithin - record.DrawsSinceRarest),
            downOpen = pack.RarestWithin,
            adsCoolDown = pack.AdCooldown,
            timeRemaining = (int)Math.Max(0, ReadyAt(pack, record) - call.Now),
            isX2Value = IsDoubled(pack, record),
            // The client tells a crate of buildings by the item id of its first reward.
            rewards =
                pack.Loot.Count > 0
                    ? Rewards.Shown([pack.Loot[0].Reward ?? ItemLines.Fragments(ItemIds.FirstBuilding, 0)])
                    : Rewards.Shown(pack.Rewards).ConvertAll(line => WithStats(call, line)),
            price = pack.Prices.ConvertAll(price => Describe(call, pack, Offered(call, pack, price))),
        };
    }

    /// <summary>A piece of gear is shown with what it would do, and a tech part with what it adds.</summary>
    private static BaseRewardData WithStats(PlayerCall call, BaseRewardData line)
    {
        // A part shows one stat only: damage if it adds any, otherwise health.
        if (line.type == ResourceType.Gadget && TechPartKind.Find(call.Tables, line.itemId) is { } kind)
        {
            var part = kind.At(line.currentRarity);
            line.baseDatas =
            [
                part.bonusAtk > 0
                    ? new() { type = StatType.BulletDamage, value = part.bonusAtk }
                    : new() { type = StatType.MaxHP, value = part.bonusHP },
            ];
        }
        if (line.type != ResourceType.Equipment || call.Tables.Gear(line.itemId) is null)
            return line;
        // The owned item is made just to be described, so that the shop shows the figures an owned
        // piece of that rarity would have.
        var piece = call.Describe(new OwnedItem { ItemId = line.itemId, Rarity = line.currentRarity });
        (line.currentLevel, line.baseDatas, line.levelBonus) = (piece.currentLevel, piece.baseDatas, piece.levelBonus);
        line.equipmentEffectDescriptions = piece.equipmentEffectDescriptions;
        return line;
    }

    private static PriceData Describe(PlayerCall call, ShopOffer pack, ShopPrice price) =>
        price.ToWire(LeftToday(call, pack, price));

    /// <summary>The price itself, or the one that stands in for it today.</summary>
    private static ShopPrice Offered(PlayerCall call, ShopOffer pack, ShopPrice price)
    {
        // A PerDay of 0 means no limit, so what is left is looked at only for limited prices.
        var isUsedUp = price.PerDay > 0 && LeftToday(call, pack, price) == 0;
        var isTooDear = Currencies.Of(price.ToWire()) is { } currency && call.Wallet[currency] < price.Value;
        return price.Otherwise is { } other && (isUsedUp || isTooDear) ? Offered(call, pack, other) : price;
    }

    private static int LeftToday(PlayerCall call, ShopOffer pack, ShopPrice price) =>
        call.Player.Daily.Left(LimitName(pack, price), price.PerDay, call.Today);

    private static BaseRewardData Doubled(BaseRewardData line, bool isDoubled)
    {
        line.value *= isDoubled ? 2 : 1;
        return line;
    }

    /// <summary>
    /// Buys counts the pack as a whole, so a first buy at one price ends the doubling for the
    /// others.
    /// </summary>
    private static bool IsDoubled(ShopOffer pack, PackRecord record) => pack.FirstBuyDoubled && record.Buys == 0;

    private static PackRecord RecordOf(PlayerCall call, ShopOffer pack) =>
        call.Player.Packs.GetValueOrDefault(pack.Id) ?? new();

    /// <summary>
    /// Pay and LeftToday must use the same name, or the count shown would part from the one
    /// enforced. The price's id gives each price of a pack its own count.
    /// </summary>
    private static string LimitName(ShopOffer pack, ShopPrice price) => $"shop/{pack.Id}/{price.Id}";
}
