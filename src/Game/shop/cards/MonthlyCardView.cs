/*
 * Shows one card of the shared list and switches its buttons between buying, claiming and
 * renewing. Build sets the place and the parts, the owning screen calls Bind to hand over its buy
 * and claim actions, and Draw fills everything from the card now at that place. The view keeps no
 * copy of the card, so Draw must run again whenever GameDataManager.MonthlyCard changes, or the
 * texts and buttons show the old state.
 */
namespace kwb.UI;

/// <summary>One card as the card screen and the monthly card's popup show it: what it gives, and its buttons.</summary>
public sealed class MonthlyCardView : Component
{
    internal const int RenewalDays = 3;

    private static readonly Color RunningColor = Color.Hex(0x97ff4a);

    /// <summary>By the card's place, the text for each of its bonuses.</summary>
    private static readonly string[][] BonusKeys =
    [
        [],
        ["mc_patrol_earning", "mc_quick_patrols", "mc_max_energy"],
        ["mc_energy_restore_rate", "mc_challenge_chances", "mc_treasure", "mc_meteor_chances"],
    ];

    /// <summary>
    /// Also indexes BonusKeys, which has rows for places 0 to 2, so a view for another place needs
    /// a row there first.
    /// </summary>
    public int place;
    public Label timeText = null!,
        bonusText = null!;
    public BasicItem purchaseReward = null!,
        dailyReward = null!;
    public PriceButton buy = null!,
        renew = null!;
    public ClaimButton claim = null!;

    public IAPMonthlyCardData? Card => MonthlyCards.At(place);
    public Button renewBtn => renew.button;

    /// <summary>
    /// The card is looked up at the tap, so the pack id comes from the newest list. Card! relies on
    /// Draw hiding the view when nothing is listed at its place.
    /// </summary>
    public void Bind(Action<int> onBuy, Action<int> onClaim)
    {
        buy.button.AddListener(() => onBuy(Card!.packID));
        renewBtn.AddListener(() => onBuy(Card!.packID));
        claim.button.AddListener(() => onClaim(Card!.packID));
    }

    public void Draw()
    {
        Node.SetActive(Card is not null);
        if (Card is not { } card)
            return;
        var runsOut = place == MonthlyCards.Monthly;
        // Only the monthly card counts down, so 0 or less puts it back on sale. The others are on
        // sale at exactly 0: with -1 a lifetime card is owned, while a monthly card is for sale.
        var isForSale = runsOut ? card.timeLeftIAP <= 0 : card.timeLeftIAP == 0;
        timeText.Color = isForSale ? Color.White : RunningColor;
        timeText.Text =
            !runsOut ? LOCHelper.GetLOCText("GLOBAL_IAP_MONTHLY_CARD_DESCRIPTION 3")
            : isForSale ? LOCHelper.GetLOCText("CARD_TERM_MONTH")
            : LOCHelper.Format("GLOBAL_IAP_TIME_LEFT", LOCHelper.Format("CARD_DAYS", card.timeLeftIAP));
        // Zip stops at the shorter side: three keys and two bonuses give two lines, and a missing
        // bonus list gives an empty text.
        bonusText.Text =
            place == MonthlyCards.AdFree
                ? LOCHelper.GetLOCText("CARD_AD_FREE_PERK")
                : string.Join(
                    "<br>",
                    BonusKeys[place].Zip(card.bonus ?? [], (key, bonus) => LOCHelper.Format(key, bonus.value))
                );
        ShowFirst(purchaseReward, card.itemList);
        ShowFirst(dailyReward, card.dailyReward);
        buy.SetMoney(MonthlyCards.PriceOf(card));
        buy.Node.SetActive(isForSale);
        claim.Set(isReady: true, card.isClaim);
        claim.Node.SetActive(!isForSale);
        renew.SetMoney(LOCHelper.Format("CARD_RENEW", MonthlyCards.PriceOf(card)));
        // A running monthly card can be renewed early: at 2 days left claim and renew both show,
        // at 4 only claim, and at 0 only buy.
        renew.Node.SetActive(runsOut && card.timeLeftIAP is >= 1 and <= RenewalDays);
    }

    /// <summary>
    /// Shows the first reward and ignores later ones. A null or empty list hides the tile's parent,
    /// the stack made by Reward, so that the caption goes with it.
    /// </summary>
    private static void ShowFirst(BasicItem tile, List<BaseRewardData>? lines)
    {
        tile.Node.Parent!.SetActive(lines is [_, ..]);
        if (lines is not [var line, ..])
            return;
        tile.SetData(line);
        tile.ActiveShowInforReward(line);
    }

    /// <param name="name">Names its picture under "Cards/" and, in capitals, its title after "CARD_".</param>
    public static Node Build(out MonthlyCardView view, int place, string name, Tone tone) =>
        Ui.Piece(
            out view,
            made =>
            {
                made.place = place;
                return Ui.Card(
                        Ui.Surface("Header", "Ui/Plate", Theme.ColorOf(tone))
                            .With(new RowLayout { Padding = new Padding(20, 0), Spacing = 8 })
                            .With(
                                Ui.Number($"CARD_{name.ToUpperInvariant()}"),
                                Ui.Spacer(),
                                Ui.Number(out made.timeText).TextScale(0.8f)
                            )
                            .Height(72)
                            .Wide(),
                        Ui.Row(
                            Ui.Stack(250, 160, Ui.Glow(260), Ui.Icon($"Cards/{name}").Size(216, 162)),
                            Ui.Small(out made.bonusText).Left().Tinted(Theme.Ink)
                        ),
                        Ui.Row(
                                Reward(out made.purchaseReward, "CARD_AT_ONCE"),
                                Reward(out made.dailyReward, "CARD_EVERY_DAY"),
                                Ui.Spacer(),
                                PriceButton.OnCard(out made.renew, 250).Hidden(),
                                ClaimButton.Build(out made.claim).Hidden(),
                                PriceButton.OnCard(out made.buy)
                            )
                            .Gap(16)
                    )
                    .Gap(6)
                    .Pad(new Padding(16, 16, 16, 26));
            }
        );

    /// <summary>
    /// ShowFirst hides the tile through its parent, so tile and caption must share this stack.
    /// </summary>
    private static Node Reward(out BasicItem tile, string captionKey) =>
        Ui.Stack(
            150,
            148,
            BasicItem.Build(108).As(out tile).At(Spot.Bottom),
            Ui.Small(captionKey).TextScale(0.9f).Height(40).At(Spot.Top)
        );
}
