namespace kwb.UI;

/// <summary>What the screens that sell a pack for money have in common.</summary>
public static class StorePurchases
{
    /// <summary>Sends the purchase and reports it. The profile counts purchases, so it is fetched if the answer lacks it.</summary>
    public static void BuyPack<T>(
        this Component screen,
        int packId,
        Action<int, Action<T>, Action> request,
        Action<T> done,
        Action? failed = null
    )
        where T : class =>
        screen.SendPurchase<T>(
            (success, fail) => request(packId, success, fail),
            answer =>
            {
                var source = screen.GetType().Name;
                HalvoTracking.Instance.Track_Client_IAP_Transaction($"{packId}", "", 0, 0, "success", "", "", source);
                if (Answers.ProfileIn(answer) is null)
                    Protocol_Set.Protocol_GetProfile_Request(
                        GameDataManager.LoginData.token,
                        GameDataManager.ReloadLoginData
                    );
                done(answer);
            },
            failed
        );

    /// <summary>What a pack is said to be worth: six times its price.</summary>
    public static string FullPriceOf(int packId) => $"{6 * IAPManager.Instance.FindIapPack_PriceValue(packId):#,0.##}";

    /// <summary>A price with a red stroke through it.</summary>
    public static Node CrossedOut(out Label price) =>
        Ui.Heading(out price)
            .TextScale(0.85f)
            .Tinted(Theme.SoftInk)
            .With(Ui.Surface("Stroke", "Shop/Stroke", Color.White).Fill(new Padding(-8, 6)));
}
