/*
 * Serves a weekly chain of steps that starts over when its table runs out, tracked by one counter
 * for each player and week. Reading lists the steps from the counter onward. Taking accepts only
 * the step at the counter, pays its price, moves the counter and then grants the rewards. Both
 * find their steps through StepAt, which wraps the counter around the table.
 */
namespace Duskmere.Server;

/// <summary>
/// The endless goodies: the steps of content/server/endless_goodies.json, round and round, from the first each Monday. A
/// step for money holds them up until the allowance pays for it.
/// </summary>
internal static class EndlessEndpoints
{
    private const string Table = "endless_goodies";

    private sealed record Step(int PackId, CostType Cost, List<BaseRewardData> Rewards)
    {
        public PriceData Price => new() { priceType = Cost };
    }

    [Get("shop_live_ops")]
    private static EndlessGoodiesDataResponse Read(PlayerCall call) =>
        new()
        {
            data = call.IsOpen(EndlessGoodiesData.Gate)
                ? new() { Expiry = call.ThisWeek.End, packs = Ahead(call) }
                : new() { packs = [] },
        };

    [Post("shop_live_ops")]
    private static BuyEndlessDataResponse Take(PlayerCall call, PackOrder order)
    {
        call.Require(EndlessGoodiesData.Gate);
        var head = StepAt(call, 0);
        // An order made from an outdated list is refused here, unless its pack id happens to match
        // the step that is now first.
        if (order.pack_id != head.PackId)
            throw Refusal.NotNow("Only the first step of the chain can be taken.");
        call.Pay(head.Price, head.PackId, call.ThisWeek.End);
        // Counted only after Pay, so a payment that throws does not move the chain, and before
        // Ahead, so the reply already starts at the next step. The head was read earlier, so the
        // grant is still that of the step just paid for.
        call.Player.EndlessGoodies.In(call.ThisWeek).StepsTaken++;
        return new()
        {
            data = new()
            {
                rewardData = call.Grant(Contents(call, head)),
                Expiry = call.ThisWeek.End,
                packs = Ahead(call),
                user = call.Profile(),
            },
        };
    }

    private static Step StepAt(PlayerCall call, int place)
    {
        var steps = call.Tables.Get<List<Step>>(Table);
        // With 5 steps and 7 taken, place 0 gives index 2 and place 3 gives index 0. The division
        // needs a table that is not empty, which IsSound ensures by asking for a step that costs
        // money.
        return steps[(call.Player.EndlessGoodies.In(call.ThisWeek).StepsTaken + place) % steps.Count];
    }

    /// <summary>
    /// Used for the list and for the grant alike, so both treat a step's rewards by the same rule.
    /// </summary>
    private static List<BaseRewardData> Contents(PlayerCall call, Step step) =>
        step.Cost == CostType.IAP ? Rewards.Shown(step.Rewards) : call.InStep(step.Rewards);

    private static List<IapEndlessGoodies> Ahead(PlayerCall call) =>
        [
            .. from place in Enumerable.Range(0, EndlessGoodiesData.PacksAhead)
            let step = StepAt(call, place)
            select new IapEndlessGoodies
            {
                packId = step.PackId,
                price = step.Price,
                ItemDatas = Contents(call, step),
            },
        ];

    /// <summary>A round without a price would pay without end.</summary>
    [TableRule(Table, "a step that costs money, and rewards that a player can hold")]
    private static bool IsSound(GameTables tables) =>
        tables.Get<List<Step>>(Table) is var steps
        && steps.Exists(step => step.Cost == CostType.IAP)
        && tables.Each(steps, step => tables.CanGrant(step.Rewards));
}
