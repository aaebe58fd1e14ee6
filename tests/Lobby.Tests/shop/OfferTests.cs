/*
 * Follows the offers of the home screen from their first showing to their purchase or their end.
 * StartWithOffers sets the chapter and names the offers that are to be there; the tests then open
 * a popup from its home button and buy, wait or move the clock. Purchases are checked against the
 * server's player as well as the game's own profile, since the two are kept apart. The class is
 * itself the running game, so the inherited members act on it directly.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed class OfferTests : DrivenGame
{
    private const string HasEnded = "This offer has just ended.";

    private MainGameUI Home => Lobby.mainGameUI;

    [Theory]
    [InlineData("survivor_pack", 4)]
    [InlineData("purple_gauntlet", 6)]
    [InlineData("kick_start_299", 10)]
    [InlineData("kick_start_499", 10)]
    public void ReachingItsChapterBringsAnOfferThatPaysWhatItShowsAndGoes(string name, int chapter)
    {
        StartWithOffers(chapter, [name]);
        // The cast in the first arm gives the popups a common type, so that the steps below can
        // treat the four alike.
        var (button, popup) = name switch
        {
            "survivor_pack" => (Home.newbieUpSaleMainGameUI, (PopupInterationBase)Lobby.newbieUpSalePopup),
            "purple_gauntlet" => (Home.PurpleGauntletMainGameUI, Lobby.purpleGauntletPopup),
            "kick_start_299" => (Home.kickStart299MainGameUI, Lobby.kickStartPack299Popup),
            _ => (Home.kickStart499MainGameUI, Lobby.kickStartPack499Popup),
        };
        TapHome(button.btn);
        RunFor(1);
        // Shortly after its start, an offer of 48 hours reads "01d 23h" and one of 72 hours "02d
        // 23h". Both lengths occur among these offers.
        Assert.Matches(@"0[12]d 23h", popup.countdown.label.Text);
        BuyWhatIsShown(popup.buyBtn, popup.items);
        Assert.False(popup.active || button.Node.ActiveSelf);

        var isTold = false;
        // Asking for the popup of an offer that is gone must still call back, or whoever waits for
        // it to close would wait for good.
        popup.SetCloseCallBack(() => isTold = true);
        popup.SetUp(true, false);
        RunFor(1);
        Assert.True(isTold && !popup.active);
    }

    [Fact]
    public void AnOffersButtonComesThoughTheServerFirstLeavesAllRequestsUnanswered()
    {
        // While the battle scene is up, GET requests time out. Other calls get null and are not
        // answered from here.
        Http.Intercept = call =>
            call.Method == HttpMethod.Get && Scene.Name == BattleScene.Name ? throw new TimeoutException() : null;
        StartWithOffers(8, ["survivor_pack"], player => BeginOffer(player, "need_more_upgrade"));
        PurpleGauntletMainGameUI[] buttons =
        [
            Lobby.mainGameUI.starterPackMainGameUI,
            Lobby.mainGameUI.newbieUpSaleMainGameUI,
            Lobby.mainGameUI.needMoreUpgradeMainGameUI,
        ];
        Assert.All(buttons, button => Assert.False(button.btn.Door.Refresh()));
        Http.Intercept = null;
        // Nothing in the test asks for the offers again. The game has to do so by itself within
        // this time, now that requests are no longer held up.
        RunFor(32);
        Assert.All(buttons, button => Assert.True(button.btn.Door.Refresh()));
    }

    [Fact]
    public void AnOfferEndsUnderItsOpenPopupAndTheNextTakesItsPlace()
    {
        // Both packs are due, yet the second stays hidden while the first is on offer. It shows
        // once the 72 hours of the first are over.
        StartWithOffers(10, ["kick_start_299", "kick_start_499"]);
        var popup = OpenFromHome<KickStartPack299Control>(Home.kickStart299MainGameUI.btn);
        Assert.False(Home.kickStart499MainGameUI.Node.ActiveSelf);
        SkipTime(TimeSpan.FromHours(72));
        RunFor(2);
        Assert.False(popup.active || Home.kickStart299MainGameUI.Node.ActiveSelf);
        Assert.True(Home.kickStart499MainGameUI.Node.ActiveSelf && Shows(HasEnded));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheWagonIsInTheShopOnceAnotherOfferHasMadeRoom(bool isBought)
    {
        StartWithOffers(12, ["survivor_pack", "purple_gauntlet", "kick_start_shop"]);
        var popup = OpenFromHome<PurpleGauntletPopup>(Home.PurpleGauntletMainGameUI.btn);
        if (isBought)
            Collect(popup.buyBtn);
        else
        {
            Press(popup.closeButton!);
            Press(OpenFromHome<NewbieUpSaleControl>(Home.newbieUpSaleMainGameUI.btn).closeButton!);
            // Not over a midnight, when all offers are fetched.
            SkipTime(TimeSpan.FromHours(47));
            // The first jump stops an hour short of the gauntlet's 48 hours and this one goes an
            // hour past them, so the offer ends in the shorter jump.
            SkipTime(TimeSpan.FromHours(2));
        }
        SelectTab(BottomTabGroup.Shop);
        RunFor(1);
        Assert.True(Lobby.shopPanel.ChapterPack.kickStartShop.Node.IsActive);
    }

    [Fact]
    public void AValuePackLeftOpenPastItsEndSaysSoInPlaceOfItsPrice()
    {
        StartWithValuePacks();
        var popup = OpenFromHome<ValuePackPopup>(Home.adventurePack.btn);
        Assert.True(popup.buyBtn.Interactable);
        SkipTime(TimeSpan.FromHours(48));
        // The popup is not closed by the end of its time, unlike that of a kick start pack. The
        // press on its price must lead to the word "Ended" and leave it open.
        Press(popup.buyBtn);
        Assert.True(popup.active && Shows("Ended"));
        Assert.False(Home.adventurePack.Node.ActiveSelf);
    }

    [Fact]
    public void ThreeDayPacksLeftOpenPastTheirEndSayThatItIsOver()
    {
        StartWithOffers(8, []);
        var panel = OpenFromHome<NewStarterPackPanel>(Home.starterPackMainGameUI.btn);
        SkipTime(TimeSpan.FromDays(4));
        RunFor(2);
        Assert.True(panel.active && Shows("Ended"));
    }

    [Fact]
    public void ABuyThatComesTooLateGrantsNothingAndTakesTheOfferAway()
    {
        StartWithOffers(4, ["survivor_pack"]);
        var popup = OpenFromHome<NewbieUpSaleControl>(Home.newbieUpSaleMainGameUI.btn);
        var gems = GameDataManager.LoginData.gem;
        // The end is moved on the server alone, so the game still shows the price as valid. The
        // refusal therefore has to come from the server's answer, and the popup, the button and
        // the wallet must follow it.
        Server.EditPlayer(player => player.Offers["survivor_pack"].End = Clock.UnixSeconds);
        Press(popup.buyBtn);
        Assert.Equal((gems, gems), (GameDataManager.LoginData.gem, Server.ReadPlayer().Wallet[Currency.Gem]));
        Assert.False(popup.active || Home.newbieUpSaleMainGameUI.Node.ActiveSelf || Lobby.showRewardItemsPanel.active);
        Assert.True(Shows(HasEnded));
    }

    [Fact]
    public void AnOfferPromisesPlayMoneyOnlyIfThatComesBeforeItsEnd()
    {
        Server.AllowancePerDay = 500;
        StartWithOffers(4, ["survivor_pack"]);
        var popup = OpenFromHome<NewbieUpSaleControl>(Home.newbieUpSaleMainGameUI.btn);
        Server.EditPlayer(player => player.Wallet[Currency.Allowance] = 0);
        Press(popup.buyBtn);
        Assert.True(Shows("will pay for it in"));
        Tap("Close");
        // Less than an hour of the offer is left now, too little for the next play money to arrive
        // in time. The wallet is emptied again below, because the days that were skipped may have
        // filled it.
        SkipTime(TimeSpan.FromHours(47));
        Server.EditPlayer(player => player.Wallet[Currency.Allowance] = 0);
        Press(popup.buyBtn);
        Assert.True(Shows("This costs $0.99 more than you have."));
    }

    [Fact]
    public void AnOfferThatBeganWhileTheClockWasAheadEndsInItsTimeOnceThatIsPutRight()
    {
        StartWithOffers(6, ["purple_gauntlet"]);
        var button = Lobby.mainGameUI.PurpleGauntletMainGameUI;
        // After nine days ahead the offer is there anew with 48 hours to run. Once the clock is
        // put back, an end kept from that time would lie 48 + 216 = 264 hours away, but 48 are
        // asked for.
        foreach (var days in (int[])[9, -9])
        {
            SkipTime(TimeSpan.FromDays(days));
            RunUntil(() => button.IsOnOffer);
            RunFor(2);
            Assert.Equal(48, Math.Round((button.Expiry - Clock.UnixSeconds) / 3600f));
        }
    }

    [Fact]
    public void ARestartNeitherRenewsAnOfferNorBringsBackABoughtOne()
    {
        // This test runs two games of its own on one folder, so the inherited one is closed first.
        // xUnit disposes the class again afterwards, so Dispose has to bear a second call.
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.StartWithOffers(6, ["survivor_pack", "purple_gauntlet"]);
        var gauntlet = first.OpenFromHome<PurpleGauntletPopup>(first.Lobby.mainGameUI.PurpleGauntletMainGameUI.btn);
        first.Collect(gauntlet.buyBtn);
        var end = first.Lobby.newbieUpSalePopup.Expiry;

        // Five hours pass between the games. An offer that was renewed by the restart would end
        // some 18000 seconds later than noted, far beyond the 60 allowed below.
        using var second = first.Reopen(TimeSpan.FromHours(5));
        second.RunUntil(() => second.Lobby.mainGameUI.newbieUpSaleMainGameUI.IsOnOffer);
        // Its time began some seconds after it was first drawn, with the town in view.
        Assert.InRange(second.Lobby.newbieUpSalePopup.Expiry - end, 0, 60);
        Assert.False(second.Lobby.mainGameUI.PurpleGauntletMainGameUI.IsOnOffer);
    }

    [Fact]
    public void ALongDefeatBringsTheGauntletAnUpgradeAndTheStarterPack()
    {
        // An end one second into the epoch is long past, so the three-day offer is over. The
        // starter button is thus free to appear later for the pack that the defeat brings.
        StartWithOffers(8, ["purple_gauntlet"], player => player.ThreeDayOfferEnd = 1);
        Assert.False(Home.needMoreUpgradeMainGameUI.Node.ActiveSelf || Home.starterPackMainGameUI.Node.ActiveSelf);
        StartNight();
        // A defeat after 400 seconds lies between the five and fifteen minutes in which the combat
        // care pack may come, so the test need not play that long.
        GameTimer.SharedInstance.timer = 400;
        LoseNight();
        Press(Scene.Find<DefeatPopup>()!.confirmBtn);
        RunUntil(() => Scene.Find<PurpleGauntletPopup>()?.active == true, 30);
        RunFor(1);
        Press(Lobby.purpleGauntletPopup.closeButton!);

        var upgrade = OpenFromHome<NeedMoreUpgradePopup>(Home.needMoreUpgradeMainGameUI.btn);
        BuyWhatIsShown(upgrade.buyBtn, upgrade.items);
        var starter = OpenFromHome<StarterPackPanel>(Home.starterPackMainGameUI.btn);
        BuyWhatIsShown(starter.buyBtn, starter._items);
        var care = OpenFromHome<ValuePackPopup>(Home.combatCarePack.btn);
        BuyWhatIsShown(care.buyBtn, care.items);
        Assert.False(Home.starterPackMainGameUI.Node.ActiveSelf || Home.combatCarePack.Node.ActiveSelf);
    }

    [Fact]
    public void TheSecondChaptersVictoryBringsTheGauntlet()
    {
        StartBattle(StageIds.First + 1, Row(1));
        StartNight();
        new Bot(this).PlayUntil(() => Scene.Find<PurpleGauntletPopup>()?.active == true);
        Assert.Equal(StageIds.First + 2, GameDataManager.LoginData.dataStage.idStageCurrent);
    }

    [Fact]
    public void ATalentThatIsTooDearBringsTheGoldOfferOnce()
    {
        StartWithOffers(4, [], player => player.Wallet[Currency.Gold] = 0);
        SelectTab(BottomTabGroup.Talents);
        var (talents, offer) = (Lobby.talentPanel, Lobby.outOfGoldPopup);
        Press(talents.img_tut!);
        Assert.False(offer.active);
        Press(talents.popupTalentLevelup.upLevelBtn!);
        Assert.True(offer.active);
        Press(offer.closeButton!);
        // The same two presses are made again. This time the plain gold popup must come, since the
        // offer opens by itself just once and is then found at its home button.
        Press(talents.img_tut!);
        Press(talents.popupTalentLevelup.upLevelBtn!);
        Assert.Equal((false, true), (offer.active, talents.popupGold.active));
        Press(talents.popupGold.closeButton!);

        SelectTab(BottomTabGroup.Home);
        var popup = OpenFromHome<OutOfGoldPopup>(Home.outOfGoldMainGameUI.btn);
        BuyWhatIsShown(popup.buyBtn, popup.items);
    }

    [Fact]
    public void TheDaysOfAThreeDayPackComeInARunningGameAndOutlastTheOffer()
    {
        StartWithOffers(8, []);
        var door = Home.starterPackMainGameUI;
        var panel = OpenFromHome<NewStarterPackPanel>(door.btn);
        var days = panel.entry.days;
        Press(panel.btnPackList[1]);
        // The purchase pays out the first day at once, so the tiles of that day are what the
        // wallets are checked against. The second day cannot be claimed yet.
        BuyWhatIsShown(panel.entry.buyBtn, days[0].items);
        Assert.False(days[1].claim.button.Interactable);

        SkipTime(TimeSpan.FromDays(4));
        RunFor(2);
        // Four days on, the offer itself is over, but two paid days are unclaimed, so the button
        // stays and carries its mark. They are claimed out of order, third before second, and the
        // button goes with the last of them.
        Assert.True(door.Node.ActiveSelf && door.btn.Door.badge.IsOn);
        BuyWhatIsShown(days[2].claim.button, days[2].items);
        BuyWhatIsShown(days[1].claim.button, days[1].items);
        Assert.False(door.Node.ActiveSelf);
    }

    [Fact]
    public void TheEndlessGoodiesLeadToAChestThatIsOpenedFromTheBag()
    {
        StartWithOffers(4, []);
        var chain = OpenEndlessGoodies();
        // The third step is tapped before the first is taken. No change may be under way after
        // that.
        Tap(chain.items[2].price.button.Box.ScreenBounds.Center);
        Assert.False(Changes.AreUnderWay);
        // A step that is taken makes way for the next, so the one to buy is at the front each
        // time.
        for (var step = 0; step < 5; step++)
            BuyWhatIsShown(chain.items[0].price.button, chain.items[0].items);
        Press(chain.closeButton!);

        var bag = Lobby.mainGameUI.myBagBtn.Door;
        RunFor(1);
        Assert.True(bag.badge.IsOn);
        var chest = OpenChoiceChest();
        // One choice fills the chest, which locks the other items. It has to be taken back before
        // another can be added.
        Press(chest.items[0].add);
        Assert.False(chest.items[3].add.Interactable);
        Press(chest.items[0].sub);
        Press(chest.items[3].add);
        Press(chest.useButton);
        var gained = Server.ReadPlayer().Inventory.Items[^1];
        Assert.Equal((chest.items[3].currentData.itemId, Rarity.Better), (gained.ItemId, gained.Rarity));
        RunFor(1);
        Assert.False(chest.active || Lobby.myBagPopup.active || bag.badge.IsOn);
    }

    [Fact]
    public void TheBotTakesTheFreeGoodiesAndNoPaidPack()
    {
        StartWithOffers(4, ["survivor_pack"]);
        new Bot(this).PlayUntil(() => IsNight);
        var player = Server.ReadPlayer();
        Assert.Equal(3, player.EndlessGoodies.In(Period.Week(Clock.UnixSeconds)).StepsTaken);
        Assert.Equal(0, player.Deeds.Of(Deed.Purchase));
    }

    /// <summary>
    /// The time must lie above 300 and below 900 seconds. An expiry less than 43200 seconds ahead
    /// does not stand in the way, but one of exactly that does. With no expiry the sum is null and
    /// -1 is stored.
    /// </summary>
    [Theory]
    [InlineData(300, null, false)]
    [InlineData(301, null, true)]
    [InlineData(899, 43199, true)]
    [InlineData(900, null, false)]
    [InlineData(400, 43200, false)]
    public void CombatCareFollowsADefeatOfFiveToFifteenMinutes(int seconds, int? expiresIn, bool isAllowed)
    {
        StartWithOffers(2, [], player => player.Deeds[Deed.Purchase] = 1);
        Prefs.Player.SetInt(ValuePackControl.TIME_END_STAGE, seconds);
        Prefs.Player.SetInt(ValuePackControl.COMBAT_CARE_EXPIRY, (int?)(Clock.UnixSeconds + expiresIn) ?? -1);
        Assert.Equal(isAllowed, ValuePackControl.CanShowCombatCarePack);
    }

    /// <summary>Checks the gold and gems that arrive against the tiles.</summary>
    private void BuyWhatIsShown(Button button, RewardTiles tiles)
    {
        // Tiles and balances are read before the purchase, since the same widgets may show the
        // next step or nothing afterwards. The server's wallet and the game's profile are then
        // each held to the sum, so a reward that reached one of them alone fails.
        var lines = tiles.Items.ConvertAll(tile => tile.Data!);
        var before = GameDataManager.LoginData;
        var expected = (before.gold + Sum(ResourceType.Gold), before.gem + Sum(ResourceType.Gem));
        Collect(button);
        var wallet = Server.ReadPlayer().Wallet;
        Assert.Equal(expected, (wallet[Currency.Gold], wallet[Currency.Gem]));
        Assert.Equal(expected, (GameDataManager.LoginData.gold, GameDataManager.LoginData.gem));

        int Sum(ResourceType type) => lines.Where(line => line.type == type).Sum(line => line.value);
    }
}
