namespace kwb.UI;

// The screen keeps to the corners round the battle's top bar, so that the town stays in view.
public sealed partial class MainGameUI
{
    private const float SideButtonSize = 120;

    // A feature's button stays hidden until the feature has something to show.
    public Button patrolBtn = null!,
        missionBtn = null!,
        dailiesBtn = null!,
        eventsBtn = null!,
        rewardBtn = null!,
        vipBtn = null!,
        growFundBtn = null!,
        dailyDiscountBtn = null!,
        piggyBankBtn = null!,
        dailyEventBtn = null!,
        serverLaunchChallengeBtn = null!,
        rookieGiftBtn = null!,
        couponShopBtn = null!;

    public OfferButton outOfGoldMainGameUI = null!,
        needMoreUpgradeMainGameUI = null!,
        kickStart299MainGameUI = null!,
        starterPackMainGameUI = null!,
        combatCarePack = null!,
        eqptPack = null!,
        adventurePack = null!;

    public ButtonBadge stageChestNoti = null!,
        missionNoti = null!,
        patrolNoti = null!,
        dailyDiscountNoti = null!,
        growthFundNoti = null!,
        firstPurchaseNoti = null!,
        monthlyCardNoti = null!,
        menuNoti = null!,
        rookieGiftNoti = null!,
        serverLaunchNoti = null!;

    public Label tmpRookieCountdown = null!,
        tmpServerLaunchCountdown = null!;

    public static Node Build() =>
        Ui.Piece<MainGameUI>(home =>
            Ui.Panel<Panel>(_ =>
                    Ui.Layer(
                        Ui.Column(ChapterPlate(home), Offers(home))
                            .Align(Spot.TopLeft)
                            .Width(336)
                            .At(Spot.TopLeft, 16, -116),
                        Features(home).At(Spot.TopRight, -18, -16),
                        Ui.Button(out home.startBtn, "LOBBY_TO_TOWN", Tone.Accent).At(Spot.Bottom, 0, 420).Hidden(),
                        HandTutorial.Build().As(out home.handTutorial)
                    )
                )
                .As(out home.MainCampaignPanel)
        );

    private static Node ChapterPlate(MainGameUI home) =>
        Ui.Plate(
                Ui.Row(
                        Ui.Stack(76, 76).With(new StageBGList(), out home.stageBgList),
                        Ui.Column(
                                Ui.Number(out home.nameStageTxt).TextScale(0.7f).Left(),
                                Ui.Number(out home.timeSurviveTxt).TextScale(0.62f).Left(),
                                // The top bar counts the waves; a second counter would only crowd the plate.
                                Ui.Number(out home.txt_current_wave).Hidden()
                            )
                            .Gap(0)
                    )
                    .Gap(8)
            )
            .Pad(12, 6)
            .Height(104)
            .Clickable(out home.stageBtn);

    private static Node Features(MainGameUI home) =>
        Ui.Column(
                SideButton(out home.chestBtn, out home.stageChestNoti, "Lobby/Map", "LOBBY_MAP"),
                SideButton(out home.myBagBtn, out _, "Lobby/Bag", "LOBBY_BAG"),
                SideButton(out home.btnMenu, out home.menuNoti, "Icons/Gear").Hidden(),
                SideButton(out home.missionBtn, out home.missionNoti, "Icons/Scroll"),
                SideButton(out home.dailiesBtn, out _, "Icons/Calendar"),
                SideButton(out home.patrolBtn, out home.patrolNoti, "Icons/Clock"),
                SideButton(out home.eventsBtn, out _, "Icons/Star"),
                SideButton(out home.dailyEventBtn, out _, "Icons/Sun").Hidden(),
                SideButton(out home.serverLaunchChallengeBtn, out home.serverLaunchNoti, "Icons/Trophy")
                    .With(Caption(out home.tmpServerLaunchCountdown)),
                SideButton(out home.rookieGiftBtn, out home.rookieGiftNoti, "Icons/Gift")
                    .With(Caption(out home.tmpRookieCountdown))
            )
            .Width(SideButtonSize);

    private static Node Offers(MainGameUI home) =>
        Ui.Column(
                SideButton(out home.rewardBtn, out home.firstPurchaseNoti, "Icons/Gift").Hidden(),
                SideButton(out home.vipBtn, out home.monthlyCardNoti, "Icons/Calendar"),
                SideButton(out home.growFundBtn, out home.growthFundNoti, Theme.IconOf(ResourceType.Gold)),
                SideButton(out home.dailyDiscountBtn, out home.dailyDiscountNoti, "Icons/Gift"),
                SideButton(out home.piggyBankBtn, out _, Theme.IconOf(ResourceType.Gem)),
                SideButton(out home.couponShopBtn, out _, "Lobby/Shop").Hidden(),
                Offer(out home.starterPackMainGameUI, "Icons/Gift"),
                Offer(out home.kickStart299MainGameUI, "Icons/Chest"),
                Offer(out home.outOfGoldMainGameUI, Theme.IconOf(ResourceType.Gold)),
                Offer(out home.needMoreUpgradeMainGameUI, "Icons/ArrowUp"),
                Offer(out home.combatCarePack, "Icons/Heart"),
                Offer(out home.eqptPack, "Icons/Sword"),
                Offer(out home.adventurePack, "Icons/Shield")
            )
            .Width(SideButtonSize);

    private static Node SideButton(
        out Button button,
        out ButtonBadge badge,
        string icon,
        string? captionKey = null,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(button))] string field = ""
    ) =>
        Ui.Piece(
                out badge,
                news =>
                    Ui.Icon("Ui/RoundButton", SideButtonSize)
                        .Tinted(Tone.Neutral)
                        .With(news.icon = Ui.Icon(icon, 88), Ui.Badge(out news.mark))
            )
            .With(captionKey is null ? null : Caption(out _).Says(captionKey))
            .Clickable(out button, field);

    private static Node Offer(out OfferButton offer, string icon) =>
        Ui.Piece(out offer, timed => SideButton(out timed.btn, out _, icon).With(Caption(out timed.countdown)))
            .Hidden();

    private static Node Caption(out Label label) => Ui.Number(out label).TextScale(0.72f).On(Spot.Bottom, 0, 6);
}
