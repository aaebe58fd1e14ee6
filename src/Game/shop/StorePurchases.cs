using System.Globalization;
using System.Text.RegularExpressions;

namespace kwb.UI;

/// <summary>What the screens that sell a pack for money have in common.</summary>
public static partial class StorePurchases
{
    /// <summary>Of the pack that was last asked for.</summary>
    private static long saleEnds = long.MaxValue;

    /// <summary>
    /// Sends the purchase, and reports it once it is granted. The profile counts purchases, so it is fetched if the answer
    /// lacks it.
    /// </summary>
    /// <param name="unheard">
    /// Runs in place of <paramref name="failed"/> when the pack was paid and granted, but no answer has come. The player has
    /// been told.
    /// </param>
    public static void BuyPack<T>(
        this Component screen,
        PurchaseReport report,
        Changes.Request<T> request,
        Action<T> done,
        Action? failed = null,
        Action? unheard = null
    )
        where T : class
    {
        if (screen.IsHeldUp())
            return;
        saleEnds = report.SaleEnds;
        var order = report.Open();
        screen.SendBehindStore(
            request,
            answer =>
            {
                report.Send(order);
                if (Answers.ProfileIn(answer) is null)
                    Protocol_Set.Protocol_GetProfile_Request(
                        GameDataManager.LoginData.token,
                        GameDataManager.ReloadLoginData
                    );
                done(answer);
            },
            failed,
            () =>
            {
                TellUnheard(report, order);
                (unheard ?? failed)?.Invoke();
            },
            order
        );
    }

    /// <summary>In place of whatever else the screen says, such as that the server does not answer.</summary>
    public static void TellUnheard(PurchaseReport report, string order)
    {
        report.Send(order);
        TellUnheard();
    }

    public static void TellUnheard()
    {
        Protocol_Set.Instance.CloseNotice();
        Tell("STORE_UNHEARD");
    }

    /// <summary>
    /// Closes an offer whose time is up, and says so, unless it is being bought. Nothing vanishes under the player's hand
    /// without a word.
    /// </summary>
    public static void CloseEnded(this Panel offer)
    {
        if (!offer.active || offer.IsSending)
            return;
        offer.Hide();
        Tell("STORE_OFFER_ENDED");
    }

    private static void Tell(string textKey) => Protocol_Set.Instance.Say(LOCHelper.GetLOCText(textKey), "STORE_TITLE");

    /// <summary>For a request that names its pack, reported under the screen's own name.</summary>
    public static void BuyPack<T>(
        this Component screen,
        int packId,
        Action<int, Action<T>, Action> request,
        Action<T> done,
        Action? failed = null
    )
        where T : class =>
        screen.BuyPack(
            new PurchaseReport(packId, screen.GetType().Name),
            (success, fail) => request(packId, success, fail),
            done,
            failed
        );

    /// <summary>Sends the change in the way that a pack's price asks for.</summary>
    /// <param name="report">Sent only if the price is money.</param>
    public static void SendAtPrice<T>(
        this Component screen,
        CostType price,
        PurchaseReport report,
        string videoPlacement,
        Changes.Request<T> request,
        Action<T> done,
        Action? failed = null,
        Action? unheard = null
    )
        where T : class
    {
        if (price == CostType.IAP)
            screen.BuyPack(report, request, done, failed, unheard);
        else if (price == CostType.Ads)
            screen.SendChangeAfterVideo(videoPlacement, request, done, failed);
        else
            screen.SendChange(request, done, failed);
    }

    /// <summary>An amount of play money, as the store writes a price, but without cents where there are none.</summary>
    public static string Written(int cents) =>
        "$" + (cents / 100m).ToString(cents % 100 == 0 ? "0" : "0.00", CultureInfo.InvariantCulture);

    /// <summary>Why a pack cannot be had yet, and when it can, if it is still on sale then.</summary>
    public static string Explain(Shortage shortage) =>
        shortage.seconds > 0 && Clock.UnixSeconds + shortage.seconds < saleEnds
            ? LOCHelper.Format("STORE_TOO_DEAR", Written(shortage.cents), Countdown.Text(shortage.seconds))
            : LOCHelper.Format("STORE_OUT_OF_REACH", Written(shortage.cents));

    [GeneratedRegex(@"[\d.,]+")]
    private static partial Regex Figure { get; }

    /// <summary>What a pack is said to be worth: six times its price.</summary>
    public static string FullPriceOf(int packId) =>
        WrittenLike(
            IAPManager.Instance.FindIapPack_Price(packId),
            6 * IAPManager.Instance.FindIapPack_PriceValue(packId)
        );

    /// <summary>0 for a text without a figure.</summary>
    public static int CentsIn(string price) =>
        decimal.TryParse(Figure.Match(price).Value, CultureInfo.InvariantCulture, out decimal dollars)
            ? (int)(100 * dollars)
            : 0;

    /// <summary>Another amount, written as the store writes a price.</summary>
    public static string WrittenLike(string price, decimal amount) => Figure.Replace(price, $"{amount:#,0.##}");
}
