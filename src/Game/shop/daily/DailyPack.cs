namespace kwb.UI;

/// <summary>The shop's section of goods that are drawn anew each day.</summary>
public sealed class DailyPack : ShopPack
{
    private const int Shelves = 6;

    public List<DailyShopItem> _dailyShopItems = [];
    public Countdown countdown = null!;

    public override void SetData(GroupData? data)
    {
        // A video price is only drawn while it is in view.
        SetShown(true);
        Fill(GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_DAILYSHOP) ? data : null, _dailyShopItems);
        countdown.UntilMidnightUtc();
    }

    public static Node Build() =>
        Section<DailyPack>(
            "MENU_SHOP_DAILY",
            Tone.Confirm,
            section =>
            {
                var grid = Ui.Grid(3, 328, 420, [.. Enumerable.Range(0, Shelves).Select(_ => DailyShopItem.Build())]);
                section._dailyShopItems = grid.GetAllInChildren<DailyShopItem>(includeInactive: true);
                return Ui.Column(Ui.Countdown(out section.countdown, "UI_RESETS_IN"), grid).Gap(8);
            }
        );
}
