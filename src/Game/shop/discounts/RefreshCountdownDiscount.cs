namespace kwb.UI;

/// <summary>Names a tab of the discount shop, and counts down to the end of its day, week or month.</summary>
public sealed class RefreshCountdownDiscount : Component
{
    public static readonly string[] TitleKeys =
    [
        "GLOBAL_IAP_DAILY_DISCOUNT",
        "IAP_DAILY_DISCOUNT_WEEKLY_DISCCOUNT",
        "IAP_DAILY_DISCOUNT_MONTHLY_DISCOUNT",
    ];

    public Label titleText = null!;
    public Countdown countdown = null!;

    public Signal onFinished => countdown.Ended;

    public void SwitchTabCountdown(TypeDailyDiscount tab)
    {
        LOCHelper.SetLOCTextByKey(titleText, TitleKeys[(int)tab]);
        countdown.Until(DailyDiscountPanel.State!.periodEnds?[(int)tab] ?? 0);
    }

    public static Node Build(out RefreshCountdownDiscount timer) =>
        Ui.Piece(
            out timer,
            made =>
                Ui.Column(Ui.Title(out made.titleText).Wide(), Ui.Countdown(out made.countdown, "UI_RESETS_IN")).Gap(8)
        );
}
