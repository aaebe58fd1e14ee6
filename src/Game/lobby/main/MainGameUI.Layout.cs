/*
 * Builds the home screen's node tree and on the way fills the fields through which the rest of the
 * class and HomeButtons reach its parts. Two lists of buttons become the side columns, the
 * chapter's plate and the mission strip go above the left one, and all of this lies with the tray
 * on one layer that can be switched off as a whole. Whether a button is seen is not decided here:
 * HomeButtons asks its rule for that. The order of the lists and plates matters, since the
 * arranging goes through them from the top.
 */
namespace kwb.UI;

// The screen keeps to the corners round the battle's top bar, so that the town stays in view.
public sealed partial class MainGameUI
{
    /// <summary>Canvas units: the width of the chapter's plate, and of the strip under it.</summary>
    public const float PlateWidth = 316;

    public HomeButtons buttons = null!;

    public MissionDescription missionDescription = null!;

    public PiggyBankUI piggyBankUI = null!;

    /// <summary>
    /// Filled by HomeButton.Build, which also passes the argument's own text on to Clickable, so
    /// renaming one of these fields changes the text that Clickable gets.
    /// </summary>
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
        couponShopBtn = null!,
        liveOpsShopBtn = null!;

    /// <summary>
    /// These offers stand in the same ranked list as the plain buttons, so the node that each one's
    /// Build returns has to carry a HomeButton.
    /// </summary>
    public PurpleGauntletMainGameUI PurpleGauntletMainGameUI = null!,
        outOfGoldMainGameUI = null!,
        kickStart499MainGameUI = null!,
        newbieUpSaleMainGameUI = null!,
        CRMPopupBtn = null!,
        needMoreUpgradeMainGameUI = null!,
        kickStart299MainGameUI = null!,
        starterPackMainGameUI = null!,
        combatCarePack = null!,
        eqptPack = null!,
        adventurePack = null!;

    public static Node Build() =>
        Ui.Piece<MainGameUI>(home =>
        {
            // The columns come first, since the layer below takes them in; building them also
            // fills the button fields of home.
            var buttons = home.buttons = new HomeButtons();
            (buttons.leftColumn, buttons.left) = Side(EventsAndOffers(home));
            (buttons.rightColumn, buttons.right) = Side(Features(home));
            // In the order of the screen, because Arrange hands the distance that one plate has
            // moved down on to the next, and then to the left column. Each needs its Group:
            // HomeButtons requires one on every piece to fade it and to block taps, and gathers
            // the pieces only once.
            buttons.plates =
            [
                ChapterPlate(home).With(new Group()).With(new HudPiece()),
                MissionDescription.Build().As(out home.missionDescription).With(new Group()).With(new HudPiece()),
            ];
            // HomeButtons reckons in this layer's units, dividing screen bounds by
            // WindowLayer.Zoom, so the columns have to stay on it. The tray lies inside too and
            // goes away with the rest outside the campaign.
            buttons.campaignOnly = Ui.WindowLayer(
                Ui.Column([.. buttons.plates, buttons.leftColumn])
                    .Gap(18)
                    .Align(Spot.TopLeft)
                    .Width(PlateWidth)
                    .At(Spot.TopLeft, 16, -154)
                    .InWideWindow(Spot.TopLeft, 16, -124),
                Ui.Column(buttons.rightColumn).Width(HomeButton.Width).At(Spot.TopRight, -10, -16),
                HomeButton
                    .Build(out buttons.trayBtn, "More", Tone.Dark)
                    .With(new Group())
                    .At(Spot.BottomRight, -98, 226)
                    .InWideWindow(Spot.BottomRight, -164, 226),
                HomeTray.Build().As(out buttons.tray)
            );
            // The start button and the guiding hand lie outside campaignOnly, so they are
            // untouched when Arrange switches it off. HomeButtons sits on the panel too, not on
            // the layer that it switches.
            return Ui.Panel<Panel>(_ =>
                    Ui.Layer(
                        buttons.campaignOnly,
                        Ui.Button(out home.startBtn, "LOBBY_TO_TOWN", Tone.Accent).At(Spot.Bottom, 0, 420).Hidden(),
                        HandTutorial.Build().As(out home.handTutorial)
                    )
                )
                .As(out home.MainCampaignPanel)
                .With(buttons);
        });

    /// <summary>
    /// UpdateStageUI fills the picture and the two visible lines. The wave label is hidden but has
    /// to exist, as SetWaveContent writes to it.
    /// </summary>
    private static Node ChapterPlate(MainGameUI home) =>
        Ui.Plate(
                Ui.Row(
                        Ui.Stack(64, 64).With(new StageBGList(), out home.stageBgList),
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
            .Pad(8, 6)
            .Height(104)
            .Clickable(out home.stageBtn);

    /// <summary>
    /// Gap and size have to match what HomeButtons.Fill reckons with: it steps down 160 + 22 = 182
    /// units a button, so five take 5 * 160 + 4 * 22 = 888.
    /// </summary>
    private static (Node Column, List<HomeButton> Buttons) Side(Node[] buttons) =>
        (
            Ui.Column(buttons).Gap(HomeButtons.Gap).Width(HomeButton.Width),
            [.. buttons.Select(node => node.Require<HomeButton>())]
        );

    // A line's place is its button's rank: of those that are due on a side, the first five are in view and the others
    // behind "More". The sample Home/LastChapter shows which.
    private static Node[] Features(MainGameUI home) =>
        [
            HomeButton.Build(out home.chestBtn, "Map", Tone.Neutral),
            HomeButton.Build(out home.myBagBtn, "Bag", Tone.Neutral),
            HomeButton.Build(out home.missionBtn, "Missions", Tone.Neutral),
            HomeButton.Build(out home.dailiesBtn, "Calendar", Tone.Neutral),
            HomeButton.Build(out home.patrolBtn, "Patrol", Tone.Neutral),
            HomeButton.Build(out home.btnMenu, "Menu", Tone.Neutral),
            HomeButton.Build(out home.dailyEventBtn, "Mine", Tone.Neutral),
        ];

    /// <summary>
    /// Ranked in the same way. With seven due, at most five stay and the last ones go to the tray;
    /// with six due, all stay if the column has room. In the tray they follow those folded from the
    /// right side.
    /// </summary>
    private static Node[] EventsAndOffers(MainGameUI home) =>
        [
            HomeButton.Build(out home.eventsBtn, "Events", Tone.Teal),
            HomeButton.Build(out home.rookieGiftBtn, "Rookie", Tone.Teal),
            HomeButton.Build(out home.serverLaunchChallengeBtn, "Launch", Tone.Teal),
            HomeButton.Build(out home.rewardBtn, "FirstGift", Tone.Primary),
            PurpleGauntletMainGameUI.Build(out home.starterPackMainGameUI, "Starter"),
            PurpleGauntletMainGameUI.Build(out home.CRMPopupBtn, "Specials"),
            PurpleGauntletMainGameUI.Build(out home.kickStart299MainGameUI, "KickStart"),
            PurpleGauntletMainGameUI.Build(out home.kickStart499MainGameUI, "BigStart"),
            PurpleGauntletMainGameUI.Build(out home.newbieUpSaleMainGameUI, "Newcomer"),
            PurpleGauntletMainGameUI.Build(out home.PurpleGauntletMainGameUI, "Gauntlet"),
            PurpleGauntletMainGameUI.Build(out home.outOfGoldMainGameUI, "Gold"),
            PurpleGauntletMainGameUI.Build(out home.needMoreUpgradeMainGameUI, "Upgrade"),
            PurpleGauntletMainGameUI.Build(out home.combatCarePack, "Care"),
            PurpleGauntletMainGameUI.Build(out home.eqptPack, "Gear"),
            PurpleGauntletMainGameUI.Build(out home.adventurePack, "Adventure"),
            HomeButton.Build(out home.liveOpsShopBtn, "EventShop", Tone.Teal),
            HomeButton.Build(out home.vipBtn, "Cards", Tone.Primary),
            HomeButton.Build(out home.growFundBtn, "Funds", Tone.Primary),
            HomeButton.Build(out home.dailyDiscountBtn, "Deals", Tone.Primary),
            HomeButton
                .Build(out home.piggyBankBtn, "Piggy", Tone.Primary)
                .With(PiggyBankUI.Build(out home.piggyBankUI)),
            HomeButton.Build(out home.couponShopBtn, "Coupon", Tone.Primary),
        ];
}
