/*
 * Sells cards and pays out their daily rewards and the video gems. What is held lives in the
 * player's CardEnds, and what was claimed today in his Daily counters. Buy and Claim look the card
 * up, check it, record the change and only then grant, so that Answer describes the cards as they
 * now stand.
 */
namespace Duskmere.Server;

/// <summary>Buying a card, claiming its daily reward, and the card screen's gems for a video.</summary>
internal static class CardEndpoints
{
    [Get("monthly_card")]
    private static IAPMonthlyCardDataResponse Read(PlayerCall call) => new() { data = All(call) };

    [Post("monthly_card")]
    private static MonthlyCardRewardResponse Buy(PlayerCall call, PackOrder order)
    {
        var card = Find(call, order);
        if (card.Needs is { } gate)
            call.Require(gate);
        int left = call.DaysLeft(card);
        // A held card without an end counts as one day left, so its limit of 0 refuses a second
        // purchase. With RenewalDays at 3, a dated card can be renewed at 3 days left, but not at
        // 4.
        if (left > (card.Days == 0 ? 0 : CardTable.Of(call.Tables).RenewalDays))
            throw Refusal.NotNow("That card is held already.");
        // Counts from the start of today, which is itself a day, and adds the days still left. A
        // 30-day card bought with 2 left ends 32 days after today began. The 0 of an endless card
        // still marks it as held, because DaysLeft looks for the key first.
        call.Player.CardEnds[card.Id] = card.Days == 0 ? 0 : call.Today.Start + (left + card.Days) * Period.DaySeconds;
        call.SpendAllowance(Allowance.PriceOf(call.Tables, card.Product));
        return Answer(call, call.Grant(card.Rewards));
    }

    [Post("claim_monthly_card")]
    private static MonthlyCardRewardResponse Claim(PlayerCall call, PackOrder order)
    {
        var card = Find(call, order);
        if (call.DaysLeft(card) == 0 || card.Daily is [])
            throw Refusal.NotNow("That card has nothing to claim.");
        // The key holds the card's id, so cards are claimed independently. Describe reads the same
        // key for isClaim.
        call.Player.Daily.Use(Cards.DailyClaim(card), 1, call.Today);
        return Answer(call, call.Grant(card.Daily));
    }

    [Post("claim_ads_reward")]
    private static GemRewardMonthlyCardDataResponse ClaimForVideo(PlayerCall call)
    {
        var table = CardTable.Of(call.Tables);
        call.Require(GameFeatureUnlock.UNLOCK_MONTHLYCARD);
        call.Player.Daily.Use(Cards.Videos, table.VideosPerDay, call.Today);
        // Initializers run in written order: the grant comes first, so the gem count after it
        // includes the reward.
        return new()
        {
            data = new()
            {
                gemRewardItemList = call.Grant(table.VideoReward),
                user = new() { gemRewardUser = call.Wallet[Currency.Gem], limitAdsMonthlyCard = call.CardVideosLeft() },
            },
        };
    }

    private static CardRow Find(PlayerCall call, PackOrder order) =>
        CardTable.Of(call.Tables).Cards.Find(card => card.Id == order.pack_id) ?? throw Refusal.Unknown("card");

    private static List<IAPMonthlyCardData> All(PlayerCall call) =>
        CardTable.Of(call.Tables).Cards.ConvertAll(call.Describe);

    private static MonthlyCardRewardResponse Answer(PlayerCall call, List<BaseRewardData> granted)
    {
        var energy = call.EnergyAnswer().data;
        return new()
        {
            data = new()
            {
                itemList = granted,
                monthlyCardData = All(call),
                user = new()
                {
                    gem = energy.gem,
                    skipAds = call.SkipsVideos(),
                    energy = energy.energy,
                    energy_ads_remain = energy.energyAdsRemain,
                    energy_gem_remain = energy.energyGemRemain,
                    last_energy_regen_date = energy.timeLastDay,
                    max_energy_amount = energy.maxEnergy,
                    next_energy_regen_date = energy.timeNextDay,
                },
            },
        };
    }
}
