/*
 * Shows one Trader as a row and sells it. TradingPanel calls SetupTrader, which chooses the
 * buttons from the trader's state. Each button leads through its own method to Buy, which applies
 * the trader and has the parent panel set up its rows again. SetupTrader has to run before a
 * button is pressed, since trader is null until then.
 */
namespace kwb.UI;

/// <summary>One day trader's row: free the first time, then for gems or a video.</summary>
public sealed class TraderEntryUI : Component
{
    public Button btn_gem = null!,
        btn_ads = null!,
        btn_free = null!;
    public Label txt_gem_price = null!,
        txt_name = null!,
        txt_description = null!;
    public Image img_preview = null!;
    public Node img_gem_lock = null!,
        go_active = null!;

    public Trader trader { get; private set; } = null!;

    /// <summary>
    /// Read afresh at each use; a balance of exactly 30 is enough.
    /// </summary>
    private static bool HasGems => GameDataManager.LoginData.gem >= Trader.gem_price;

    public static Node Build() =>
        Ui.Piece<TraderEntryUI>(row =>
            Ui.Card(
                    Ui.Row(
                        Ui.IconFrame(out row.img_preview, Tone.Teal),
                        Ui.Column(
                                Ui.Heading(out row.txt_name).TextScale(0.87f).Left(),
                                Ui.Small(out row.txt_description).Left()
                            )
                            .Gap(4),
                        // What is free comes where the free video does later, and never where gems are asked.
                        Ui.Stack(
                            Theme.SmallButtonSize.X,
                            2 * Theme.SmallButtonSize.Y + 8,
                            Ui.PriceButton(out row.btn_gem, out row.txt_gem_price, Theme.IconOf(ResourceType.Gem))
                                .Compact()
                                .With(row.img_gem_lock = Ui.Icon("Icons/Lock", 56).On(Spot.TopRight, -14, -14))
                                .At(Spot.Top),
                            Ui.Button(out row.btn_ads, "TRADER_WATCH", "Icons/Video").Compact().At(Spot.Bottom),
                            Ui.Button(out row.btn_free, "TRADER_FREE", Tone.Confirm)
                                .Takes(Payment.Nothing)
                                .Compact()
                                .At(Spot.Bottom)
                        )
                    )
                )
                .With(row.go_active = TownModTraderEntry.Stamp("TRADER_IN_FORCE").Hidden())
        );

    public void SetupTrader(Trader trader)
    {
        this.trader = trader;
        img_preview.Sprite = trader.trader_preview;
        txt_name.Text = LOCHelper.GetLOCText(trader.trader_name);
        txt_description.Text = trader.GetDescription();
        txt_gem_price.Text = $"{Trader.gem_price}";
        go_active.SetActive(trader.active);
        // With FreeUse at 0 only the free button shows, and from 1 on the gem and video buttons
        // take its place. A running service shows none of them, only the stamp.
        btn_free.Node.SetActive(!trader.active && trader.IsFree);
        btn_gem.Node.SetActive(!trader.active && !trader.IsFree);
        btn_ads.Node.SetActive(!trader.active && !trader.IsFree);
        btn_gem.ShowAffordable(HasGems);
        txt_gem_price.Color = HasGems ? Color.White : Theme.ColorOf(Tone.Pink);
        img_gem_lock.SetActive(!HasGems);
    }

    public void FreeActive() => Buy(usegem: false, SoundName.Trader_Service_Purchase_Free);

    public void ActiveByGem()
    {
        if (trader.active)
            return;
        // Checked again at the press, as the balance may have changed since the row was set up.
        // With 12 gems the button explains that 30 - 12 = 18 are lacking.
        if (HasGems)
            Buy(usegem: true, SoundName.Trader_Service_Purchase_Gem);
        else
            btn_gem.Explain("YOU_NEED_MORE_Gem", Trader.gem_price - GameDataManager.LoginData.gem);
    }

    public void ActiveByAds()
    {
        // The trader is read again when the callback runs, and Apply then ignores it if it has
        // come into force meanwhile.
        if (!trader.active)
            Town.Game.PauseForVideo(trader.event_name, () => Buy(usegem: false, SoundName.Trader_Service_Purchase_Ads));
    }

    protected override void OnCreate()
    {
        // Hooked up once here and not in SetupTrader, which runs again after each purchase and
        // would add the listeners anew.
        btn_free.AddListener(FreeActive);
        btn_gem.AddListener(ActiveByGem);
        btn_ads.AddListener(ActiveByAds);
    }

    private void Buy(bool usegem, SoundName sound)
    {
        Town.Play(sound);
        // Takes no gems itself: it queues the price with BattleGemController. It also raises
        // FreeUse and sets active, so the panels are refreshed only afterwards, or they would show
        // the old state.
        trader.Apply(usegem);
        // The others stay on offer.
        Node.GetInParents<TradingPanel>()?.SetupTradersElementUI();
        // Its prices show what the hero's wood covers.
        if (UIUtils.SharedInstance.isPopupActive<TownModTraderPanel>())
            UIUtils.SharedInstance.GetPopup<TownModTraderPanel>().SetupUIElement();
    }

    // Nothing in the game calls what follows.

    /// <summary>Does nothing: a free use that is spent stays spent.</summary>
    public void ResetFree() { }
}
