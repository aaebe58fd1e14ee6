/*
 * Announces the coupon shop with a clock that ticks down each second, and leads the player there.
 * Show works out the seconds left from the login data and starts the countdown, which then counts
 * by itself. The button closes the sibling panels and opens the gem section of the shop.
 */
namespace kwb.UI;

/// <summary>Tells the player that the coupon shop is open, and for how long.</summary>
public sealed class CongratsPopup : Panel
{
    public Button claimBtn = null!;
    public Label timeText = null!;

    private int timeLeft;
    private Routine? timerCoroutine;

    public override void Show()
    {
        base.Show();
        timeLeft = (int)(GameDataManager.LoginData.couponShopExpiry - Clock.UnixSeconds);
        timeText.Text = LOCHelper.Format("SHOP_EXPIRES_IN", CouponCountdown.Text(timeLeft));
        // Showing the popup again must not leave two countdowns writing to the same label.
        timerCoroutine?.Stop();
        timerCoroutine = Run(countTime());
    }

    /// <summary>
    /// Starts from timeLeft as it stands at the call, so Show sets it first. From 3 it shows 2 and
    /// 1 within the sentence, then 0 as the bare clock.
    /// </summary>
    public IEnumerator<Wait> countTime() =>
        CouponCountdown.Run(
            timeLeft,
            (seconds, clock) =>
                (timeLeft, timeText.Text) = (seconds, seconds > 0 ? LOCHelper.Format("SHOP_EXPIRES_IN", clock) : clock)
        );

    public void ClaimCongrats()
    {
        // Loops over a copy, in case hiding a panel changes the list of children. This popup is
        // among them, so it closes too.
        foreach (var popup in Node.Parent!.Children.ToList())
            popup.Get<Panel>()?.Hide();
        Lobby.ShowpanelByType(ScreenType.MainScreen);
        Lobby.ShowpanelByType(ScreenType.GemPackShop);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        claimBtn.AddListener(ClaimCongrats);
    }

    [Template("Popups/CongratsPopup")]
    private static Node Build() =>
        Ui.Popup<CongratsPopup>(
            "MENU_SHOP_CONGRATS",
            popup =>
                Ui.Column(
                    Ui.Stack(420, 300, Ui.Rays(400), Ui.Icon("Home/Coupon", 260).Bobbing()),
                    Ui.Body("MENU_SHOP_COUPON"),
                    Ui.TimeCapsule(out popup.timeText),
                    Ui.Button(out popup.claimBtn, "MENU_SHOP_GO_NOW", Tone.Confirm)
                )
        );
}
