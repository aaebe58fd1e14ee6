/*
 * Shows one offer and takes the player's payment for it. SetTownModData must come first: it fills
 * the card and shows the one button that fits costType, or the sold-out stamp. The buttons share
 * OnPickUp, which settles the price by costType and leads to OnSelected, at once or after a video.
 * OnSelected hands the mod to TownModManager and has the panel redraw its cards, which brings
 * SetTownModData round again.
 */
using static kwb.TownModManager;

namespace kwb.UI;

/// <summary>One offer of the trader: a town mod with the button that pays for it.</summary>
public sealed class TownModTraderEntry : TownModCard
{
    private const string PurchasesKey = "SkillTraderInGame";
    private static readonly Color Affordable = Color.Hex(0xfff1c9),
        TooDear = Theme.ColorOf(Tone.Pink);

    public Button btn_ads = null!,
        btn_free = null!,
        btn_bio = null!;
    public Label bioCostText = null!,
        originalCostText = null!,
        discountValueText = null!;
    public Node saleObject = null!,
        img_soldout = null!;

    public TOWNMOD_TRADER_COST_TYPE costType { get; private set; }

    /// <summary>The wood to pay, after any discount.</summary>
    public float cost { get; private set; }

    protected override float PopTime => 0.15f;

    private static PlayerWood Wood => Town.Game.playerWood;
    /// <summary>
    /// Looked up in the manager and not stored here, so a mod picked by any other route, such as a
    /// loaded save, also counts as sold.
    /// </summary>
    private bool IsSold => ShareInstance.pickedDict.ContainsKey(data);

    public static Node Build() =>
        Ui.Piece<TownModTraderEntry>(card =>
            card.Face(
                    150,
                    Ui.Stack(
                        210,
                        96,
                        Ui.Button(out card.btn_free, "TRADER_FREE", Tone.Confirm)
                            .Takes(Payment.Nothing)
                            .Compact()
                            .Width(210),
                        Ui.Button(out card.btn_ads, "TRADER_WATCH", "Icons/Video").Compact().Width(210),
                        Ui.PriceButton(out card.btn_bio, out card.bioCostText, Payment.Wood).Compact().Width(210),
                        card.saleObject = Ui.Row(
                                Ui.CrossedOut(out card.originalCostText).TextScale(0.9f),
                                Ui.Chip(out card.discountValueText)
                            )
                            .Gap(14)
                            .On(Spot.Top, 0, 22)
                    )
                )
                .With(card.img_soldout = Stamp("TRADER_SOLD_OUT"))
        );

    /// <summary>Dims a card that is bought, with a word in the place of its buttons.</summary>
    public static Node Stamp(string key) =>
        Ui.Surface("Stamp", "Ui/Plate", Theme.Night.WithAlpha(0.3f))
            .Fill()
            .With(Ui.Title(key).TextScale(0.85f).Width(205).On(Spot.Right, -125).Turned(8));

    public void SetTownModData(TownModData dt, TOWNMOD_TRADER_COST_TYPE costType, Action? onSelectCallback)
    {
        // Goes first because IsSold below reads data, and nothing else in this method sets it.
        Display(dt, onSelectCallback);
        this.costType = costType;
        // A fraction of the price. At 0.5 a mod of 25 comes to 12.5, which MathF.Round takes to
        // the even 12, and the chip gets 50.
        var discount = dt.isDiscount ? ShareInstance.discountValueThisWave : 0;
        // Wood comes in whole pieces.
        cost = MathF.Round((1 - discount) * dt.cost);

        saleObject.SetActive(!IsSold && dt.isDiscount);
        img_soldout.SetActive(IsSold);
        btn_free.Node.SetActive(!IsSold && costType == TOWNMOD_TRADER_COST_TYPE.FREE);
        btn_ads.Node.SetActive(!IsSold && costType == TOWNMOD_TRADER_COST_TYPE.ADS);
        btn_bio.Node.SetActive(!IsSold && costType == TOWNMOD_TRADER_COST_TYPE.BIO_FUEL);
        discountValueText.Text = LOCHelper.Format("OFFER_PERCENT", MathF.Round(discount * 100));
        (bioCostText.Text, bioCostText.Color) = ($"{cost}", cost <= Wood.totalWood ? Affordable : TooDear);
        btn_bio.ShowAffordable(cost <= Wood.totalWood);
        originalCostText.Text = $"{dt.cost}";
    }

    public void OnPickUp()
    {
        // A mod that is already picked must not be paid for again.
        if (!onSetuped || IsSold)
            return;
        switch (costType)
        {
            case TOWNMOD_TRADER_COST_TYPE.FREE:
                OnSelected();
                HalvoTracking.Instance.Track_Funnel_Custom("tut_trader_claim_c1_w5");
                break;
            // The wood is compared again at the press, since it may have changed after the card
            // was drawn.
            case TOWNMOD_TRADER_COST_TYPE.BIO_FUEL when cost <= Wood.totalWood:
                // Paid before OnSelected, because PickTownMod saves the battle from in there.
                Wood.GainWood(-cost);
                OnSelected();
                OnSelectCallback?.Invoke();
                break;
            // Reached only when the guard above fails, so the player is told why and nothing is
            // spent.
            case TOWNMOD_TRADER_COST_TYPE.BIO_FUEL:
                btn_bio.Explain("INGAME_NEED_MORE_WOOD");
                break;
            case TOWNMOD_TRADER_COST_TYPE.ADS:
                // The mod is granted by the callback, not here, so OnSelected has to make its own
                // checks.
                AdsManager.Instance.ShowRewardAds(OnSelected, "trader_entry");
                break;
        }
    }

    public void OnSelected()
    {
        // A video takes time: by its end the card may be destroyed or the mod picked in another
        // way.
        if (IsDestroyed || IsSold)
            return;
        var panel = UIUtils.SharedInstance.GetPopup<TownModTraderPanel>();
        panel.DisableArrowTut();
        // Has to come before the redraw at the end, which finds the mod in pickedDict and so
        // stamps this card as sold out.
        ShareInstance.PickTownMod(data, LevelManager.Current.currentWave);
        panel.ShowTowmodPicked(iconMod.Sprite, nameModTxt.Text, descriptionModText.Text);
        Prefs.Player.SetInt(PurchasesKey, Prefs.Player.GetInt(PurchasesKey) + 1);
        Prefs.Save();
        MonthlyCards.Fetch(this);
        panel.SetupUIElement();
    }

    protected override void OnCreate()
    {
        // One handler is enough, as costType and not the button decides how to pay.
        foreach (var button in (Button[])[btn_ads, btn_free, btn_bio])
            button.AddListener(OnPickUp);
    }
}
