namespace Duskmere.Server;

/// <summary>Which cards a player holds, and what they do for him.</summary>
internal static class Cards
{
    public const string Videos = "card_video";

    /// <summary>What the running cards add together.</summary>
    public static int Bonus(this PlayerCall call, CardBonus bonus) =>
        call.RunningCards().Sum(card => card.Bonuses.GetValueOrDefault(bonus));

    public static bool SkipsVideos(this PlayerCall call) => call.RunningCards().Any(card => card.SkipsVideos);

    public static int CardVideosLeft(this PlayerCall call) =>
        call.IsOpen(GameFeatureUnlock.UNLOCK_MONTHLYCARD)
            ? call.Player.Daily.Left(Videos, CardTable.Of(call.Tables).VideosPerDay, call.Today)
            : 0;

    /// <summary>A day that has begun counts. A card that never ends always has one, and one that is not held has none.</summary>
    public static int DaysLeft(this PlayerCall call, CardRow card) =>
        !call.Player.CardEnds.TryGetValue(card.Id, out long end) ? 0
        : card.Days == 0 ? 1
        : (int)Math.Max(0, (end - call.Now + Period.DaySeconds - 1) / Period.DaySeconds);

    public static string DailyClaim(CardRow card) => $"card/{card.Id}";

    public static IAPMonthlyCardData Describe(this PlayerCall call, CardRow card) =>
        new()
        {
            iapID = card.Product,
            default_sku = card.FullProduct ?? card.Product,
            packID = card.Id,
            packName = card.Name,
            discount = card.Discount,
            expiryDate = (int)Math.Min(call.Player.CardEnds.GetValueOrDefault(card.Id), int.MaxValue),
            price = new() { id = card.Product, priceType = nameof(CostType.IAP) },
            itemList = Rewards.Shown(card.Rewards),
            dailyReward = Rewards.Shown(card.Daily),
            bonus =
            [
                .. card.Bonuses.Select(bonus => new Bonus
                {
                    bonusID = (int)bonus.Key,
                    bonusContent = $"{bonus.Key}",
                    value = bonus.Value,
                }),
            ],
            timeLeftIAP = call.DaysLeft(card),
            isClaim = call.Player.Daily.Used(DailyClaim(card), call.Today) > 0,
        };

    private static IEnumerable<CardRow> RunningCards(this PlayerCall call) =>
        CardTable.Of(call.Tables).Cards.Where(card => call.DaysLeft(card) > 0);

    [ProfileShare]
    private static void Share(PlayerCall call, LoginData profile)
    {
        profile.skipADS = call.SkipsVideos();
        profile.subscriptions = [.. call.RunningCards().Select(call.Describe)];
        profile.limit_record.limit_ads_monthly_card_shop = call.CardVideosLeft();
    }
}

public sealed partial class Player
{
    /// <summary>By the id of each card that was ever bought; 0 for one that never ends.</summary>
    public Dictionary<int, long> CardEnds = [];
}
