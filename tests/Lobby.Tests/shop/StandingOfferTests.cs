/*
 * Plays the game's shop and its other paid offers through simulated taps, then checks what the
 * player holds and what the server recorded. The test class is itself a DrivenGame, so plain calls
 * such as Press, Collect and SkipTime act on the inherited game. Tests that need a restart build
 * their own game on a temporary folder and call Reopen, which hands back a second game with the
 * same data. Edits to new players come before the call that starts the game, and balances are read
 * just before the step under test. The starting date, noon UTC on Saturday 30 March, matters: the
 * time until midnight, the new week and the new month are counted from it.
 */
using Duskmere.Server;
using kwb.UI.NewPiggyBank.EventChannel;

namespace Duskmere.Game.Tests;

/// <summary>The daily shop, chapter packs, cards, funds, the piggy bank and the discount shop, by taps.</summary>
public sealed class StandingOfferTests() : DrivenGame(date: new(2030, 3, 30, 12, 0, 0, TimeSpan.Zero))
{
    /// <summary>
    /// Looked up again at each use, so it follows the login data of whichever game is current; a
    /// balance must be copied into a local before the step that changes it.
    /// </summary>
    private static LoginData Profile => GameDataManager.LoginData;

    [Fact]
    public void MidnightRestocksTheDailyShopEvenIfItsOwnReloadFailed()
    {
        var items = OpenDailyShop(gems: 0);
        Collect(items[0].button);
        Collect(items[1].button);
        Assert.Equal(
            (DailyShopItemState.Bought, DailyShopItemState.None, false),
            (items[0].State, items[1].State, items[1].IsGift)
        );
        // With no gems the confirmed purchase must be refused: the count stays at 2, from the two
        // collected items, and the popup about insufficient funds is left to close.
        Press(items[4].button);
        Press(Lobby.shopDailyConfirmPopup._button);
        Assert.Equal(2, Server.ReadPlayer().Deeds.Of(Deed.DailyShopItemBought));
        Press(Lobby.shopInsufficientPopup.closeButton!);

        SelectTab(BottomTabGroup.Home);
        // The shop's requests fail throughout the change of day, so the reload at midnight brings
        // nothing. Opening the tab after StopFailing has to fetch the new stock, which shows as
        // both gifts being back.
        Server.Fail("shop", times: 9, errorCode: 409);
        SkipTime(UntilTomorrow);
        Server.StopFailing();
        SelectTab(BottomTabGroup.Shop);
        Assert.True(items[0].IsGift && items[1].IsGift);
    }

    /// <summary>
    /// Leaves the confirmation open over midnight, when the slot behind it gets new stock. The
    /// popup must stay and say that the offer ended, and its button must then buy nothing.
    /// </summary>
    [Fact]
    public void WhatMidnightPutsInTheConfirmedItemsPlaceIsNotBought()
    {
        var items = OpenDailyShop(gems: 5000);
        Press(items[4].button);
        SkipTime(UntilTomorrow);
        Assert.True(Lobby.shopDailyConfirmPopup.active && Shows("Ended"));
        // Read after midnight, so that the comparison covers the press alone. The second that runs
        // afterwards gives a wrongly sent purchase time to show.
        var gems = Profile.gem;
        Press(Lobby.shopDailyConfirmPopup._button);
        RunFor(1);
        Assert.Equal((gems, 0), (Profile.gem, Server.ReadPlayer().Deeds.Of(Deed.DailyShopItemBought)));
    }

    [Fact]
    public void TheCarouselOpensOnTheLastChapterAndLosesWhatIsBought()
    {
        var section = OpenChapterPacks(2);
        // No right button means that there is no later pack, so the carousel stands at its end;
        // the left button leads to the earlier one.
        Assert.True(Shows("5.94") && !section.rightBtn.Node.IsActive);
        Press(section.leftBtn);
        var gems = Profile.gem;
        Collect(section._chapterPackItems[0].button);
        Assert.Equal(
            (gems + 65, "Chapter 2 pack"),
            (Profile.gem, Assert.Single(section._chapterPackItems).packName.Text)
        );
        // The list has shrunk to one entry, so index 0 is now the other pack. Buying that too
        // empties the section, which then hides itself.
        Collect(section._chapterPackItems[0].button);
        Assert.False(section.Node.IsActive);
    }

    [Fact]
    public void TheAdFreeCardIntroducesItselfOnceAndGoesWhenBought()
    {
        StartEmptyTown();
        // Forgets that the offer was seen, as otherwise it would not introduce itself at the first
        // Show.
        Prefs.Player.Delete(IAPInGameOffer.SeenKey);
        var offer = Battle.iapInGameOffer;
        offer.Show();
        RunUntil(() => Shows("$11.99"), 5);
        RunFor(1);
        Hold(Key.Enter, 0);
        RunFor(1);
        Assert.Null(Scene.Find<IAPInGamePopup>());
        offer.Show();
        // Waits longer than the 5 that the first introduction was allowed, so a popup that was
        // merely slow would still be caught.
        RunFor(6);
        Assert.Null(Scene.Find<IAPInGamePopup>());

        Press(offer.lifeTimeCardPackage.button);
        Collect(Scene.Find<IAPInGamePopup>()!.buySCMBtn.button);
        Assert.Equal(
            (true, 30000101, 1),
            (Profile.skipADS, Assert.Single(Profile.subscriptions).packID, Profile.purchaseCount)
        );
        Assert.Null(Scene.Find<IAPInGameButton>());
        var marks = Scene.FindAll<VideoMark>();
        // Assert.All passes on an empty collection, so the marks must first be shown to exist.
        Assert.NotEmpty(marks);
        Assert.All(marks, mark => Assert.Equal("Icons/Gift", mark.Node.Require<Image>().Sprite!.Id));
    }

    /// <summary>The other cards are nine chapters away.</summary>
    [Fact]
    public void TheAdFreeCardPaysEachDayFromTheChapterThatOffersIt()
    {
        // Ends the inherited game before another takes its place. The folder is declared ahead of
        // the games and is therefore disposed after them, since using declarations unwind in
        // reverse order.
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.SkipToChapter(2);
        first.Start();
        new Bot(first) { IsBare = true }.PlayUntil(() => Bot.CanTap(Scene.Find<IAPInGamePopup>()?.buySCMBtn.button));
        // The door to the cards is still hidden before the purchase; CollectToday finds it
        // afterwards with its badge on.
        Assert.False(first.Lobby.mainGameUI.vipBtn.Node.ActiveSelf);
        first.Collect(Scene.Find<IAPInGamePopup>()!.buySCMBtn.button);
        CollectToday(first);
        first.SkipTime(first.UntilTomorrow);
        CollectToday(first);

        using var second = first.Reopen(away: TimeSpan.FromDays(1));
        new Bot(second) { IsBare = true }.PlayUntil(() => Bot.CanTap(second.Battle.startWaveButton));
        CollectToday(second);

        // Claims one day's pay in the given game: waits for the badge, opens the panel, checks
        // that the ad-free card is the sole one on show, and claims. The balance must be 5 gems
        // higher and the badge off, so a repeat on the same day would fail at the wait.
        static void CollectToday(DrivenGame game)
        {
            var (door, gems) = (game.Lobby.mainGameUI.vipBtn, Profile.gem);
            game.RunUntil(() => door.Door.badge.IsOn, 5);
            var panel = game.OpenFromHome<MonthlyCardPanel>(door);
            Assert.Equal([panel.adFree], panel.Cards.Where(card => card.Node.IsActive));
            Assert.False(panel.ads.Node.IsActive);
            game.Collect(panel.adFree.claim.button);
            game.Press(panel.closeButton!);
            game.RunFor(1);
            Assert.Equal((gems + 5, false), (Profile.gem, door.Door.badge.IsOn));
        }
    }

    [Fact]
    public void AMonthlyCardIsClaimedDailyRenewedAndEnds()
    {
        var card = OpenCards().monthly;
        Collect(card.buy.button);
        Collect(card.claim.button);
        // A freshly bought card offers no renewal; the button appears further down, once the end
        // is near.
        Assert.Equal(
            (50, true, false),
            (GameDataManager.userEnergyData!.maxEnergy, card.claim.claimed.IsActive, card.renewBtn.Node.IsActive)
        );
        SkipTime(UntilTomorrow);
        Collect(card.claim.button);

        // A session does not last for weeks.
        Server.EditPlayer(player => player.CardEnds[30000102] = Clock.UnixSeconds + 2 * Period.DaySeconds);
        SkipTime(UntilTomorrow);
        // The end was set two days ahead and about one day has been skipped, so roughly one day is
        // left when the card is renewed. The label then reads 32d.
        Collect(card.renewBtn);
        Assert.Equal("Time left: 32d", card.timeText.Text);
        // An end one minute away is passed by the skip to midnight. The card must go back to being
        // for sale, and its subscription must leave the profile.
        Server.EditPlayer(player => player.CardEnds[30000102] = Clock.UnixSeconds + 60);
        SkipTime(UntilTomorrow);
        Assert.True(card.buy.Node.IsActive && Profile.subscriptions is []);
    }

    [Fact]
    public void WhatWasBoughtIsStillHeldAfterARestart()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_GROWFUND] = GameFeatureStatus.UNLOCK_SHOWED
        );
        var cards = first.OpenCards();
        first.Collect(cards.adFree.buy.button);
        first.Collect(cards.adFree.claim.button);
        first.Press(cards.closeButton!);
        first.Press(first.OpenFromHome<GrowthFundsPanel>(first.Lobby.mainGameUI.growFundBtn).buyPremium.button);

        using var second = first.Reopen();
        // Cards and funds must both have arrived before they are read, because the assertions
        // below use them without checking for null.
        second.RunUntil(() => GameDataManager.MonthlyCard is not null && GameDataManager.FundsDataRespone is not null);
        // The 305 gems include the 5 claimed before the restart, and isClaim shows that the claim
        // itself was kept, not just the card.
        Assert.Equal((305, true, true), (Profile.gem, Profile.skipADS, MonthlyCards.At(MonthlyCards.AdFree)!.isClaim));
        Assert.True(Fund.Of(TypeTab.growFunds).Owned[1].status);
    }

    [Fact]
    public void WhatIsAskedForOnTheHomeScreenDoesNotOpenOverAnotherTab()
    {
        var panel = OpenFunds(accountLevel: 3);
        Press(panel.closeButton!);
        // Delays each answer by 2, so the tab changes while the panel's data is still on its way.
        // Running for 5 lets the late answer arrive, and it must not open the panel over the shop.
        Http.Lag = _ => 2;
        Press(Lobby.mainGameUI.growFundBtn);
        SelectTab(BottomTabGroup.Shop);
        RunFor(5);
        Assert.False(panel.active);
    }

    [Fact]
    public void PremiumTiersOpenWithTheirTrack()
    {
        var panel = OpenFunds(accountLevel: 3);
        var (tier, gems) = (panel.Rows[0], Profile.gem);
        Collect(tier.free.thisBtn);
        // While the premium track is not bought, its waiting reward must raise no sign, neither on
        // the tier nor on the home button.
        Assert.False(tier.premium.noti.IsActive || Lobby.mainGameUI.growthFundNoti.IsOn);
        Press(panel.buyPremium.button);
        Collect(tier.premium.thisBtn);
        // The balance was taken before both claims, so the 60 gems are the sum of the free and the
        // premium step.
        Assert.Equal((gems + 60, false), (Profile.gem, Fund.AnyHasNews));
    }

    [Fact]
    public void EachFundPaysAllThatIsReadyOnBothTracksAtOnce()
    {
        // Progress far along in digging, challenges and meteors, together with account level 99,
        // makes the tiers of all the funds ready to claim.
        Server.EditNewPlayers(player =>
            (player.Dig.Floor, player.Challenge.Cleared, player.Meteor.BestEver) = (99, 99, 1_000_000_000)
        );
        var panel = OpenFunds(accountLevel: 99);
        foreach (var tab in panel.tabs.tabs)
        {
            Press(tab);
            Press(panel.buyPremium.button);
            // Gathered after the tab is pressed and the premium track bought, so the rows belong
            // to this fund. The cast gives the collection expression a type, without which
            // SelectMany could not infer one.
            var tiers = panel.Rows.SelectMany(row => (GrowthFundsItem[])[row.free, row.premium]).ToList();
            var gems = tiers.Select(tier => tier.item.Data!).Where(line => line.type == ResourceType.Gem);
            var expected = Profile.gem + gems.Sum(line => line.value);
            // A single tap on the first tier has to pay for them all. The sum covers gems alone;
            // rewards of other kinds are checked by the claimed marks.
            Collect(tiers[0].thisBtn);
            Assert.Equal(expected, Profile.gem);
            Assert.All(tiers, tier => Assert.True(tier.item.claimed.ActiveSelf));
        }
    }

    [Fact]
    public void ThePigOfAVictoryLeadsToItsBank()
    {
        Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_PIGGYBANK] = GameFeatureStatus.UNLOCK_SHOWED
        );
        StartBattle(SecondStage, Row(1));
        WinNight();
        AwaitEndScreen();
        var victory = Scene.Find<VictoryPopup>()!;
        RunUntil(() => victory.btn_piggy.IsReachable, 20);
        Press(victory.btn_piggy);
        // On the new chapter's first day, which shows nothing else that nobody has asked for.
        new Bot(this) { IsBare = true }.PlayUntil(() =>
            UIUtils.SharedInstance.isPopupActive<PiggyBankPopup>() || IsNight
        );
        Assert.False(IsNight || PlayerDataPrefabs.OpenPiggyBankEndGame);
    }

    /// <summary>
    /// The pig's button raises a flag so that the bank opens later. If the game is closed before
    /// that, the flag must not carry over into the next session.
    /// </summary>
    [Fact]
    public void ThePigOfAVictoryIsForgottenWithTheGame()
    {
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_PIGGYBANK] = GameFeatureStatus.UNLOCK_SHOWED
        );
        game.StartBattle(SecondStage, Row(1));
        game.WinNight();
        game.AwaitEndScreen();
        var victory = Scene.Find<VictoryPopup>()!;
        game.RunUntil(() => victory.btn_piggy.IsReachable, 20);
        game.Press(victory.btn_piggy);
        Assert.True(PlayerDataPrefabs.OpenPiggyBankEndGame);
        using var next = game.Reopen(away: TimeSpan.FromDays(3));
        // Waits until the bank is loaded, so the flag is checked at a time when there is a bank to
        // open.
        next.RunUntil(() => PiggyBanks.Current is not null, 20);
        Assert.False(PlayerDataPrefabs.OpenPiggyBankEndGame);
    }

    [Fact]
    public void AWonWaveFillsThePiggyBankAndTheNextFollowsItsPurchase()
    {
        Server.EditNewPlayers(player =>
            (player.Features[GameFeatureUnlock.UNLOCK_PIGGYBANK], player.PiggyBank.Saved) = (
                GameFeatureStatus.UNLOCK_SHOWED,
                440
            )
        );
        StartBattle(SecondStage, Row(1), Row(2));
        RunFor(1);
        var home = Lobby.mainGameUI;
        // The label stands 150 above the 440 saved at the start and 10 short of the 600 paid
        // below, so the won night only has to top it up.
        Assert.Equal("590", home.piggyBankUI.piggyBankGemText.Text);
        WinNight();
        RunUntil(() => home.piggyBankBtn.Door.badge.IsOn, 5);
        RunFor(2);

        var (popup, gems) = (OpenFromHome<PiggyBankPopup>(home.piggyBankBtn), Profile.gem);
        Collect(popup._buyBtn.button);
        // The popup stays open and moves on to the next bank, named M, which is not full and so
        // cannot be bought yet.
        Assert.Equal(
            (gems + 600, "Piggy bank M", false),
            (Profile.gem, popup._headerTxt.Text, popup._buyBtn.button.Interactable)
        );
    }

    /// <summary>
    /// The bank is filled by the last win before the player leaves for four days. It must still be
    /// for sale on return, at the full 600 gems.
    /// </summary>
    [Fact]
    public void APiggyBankThatTheLastNightFillsIsForSaleDaysLater()
    {
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.Server.EditNewPlayers(player => player.PiggyBank.Saved = 440);
        game.StartInChapter(9, waves: Row(1));
        game.WinNight();
        game.AwaitEndScreen();
        using var later = game.Reopen(TimeSpan.FromDays(4));
        new Bot(later) { IsBare = true }.PlayUntil(() => Bot.CanTap(Scene.Sole<GameController>()?.startWaveButton));
        // Read after the bot has played, so that what it collected on the way is not counted.
        var gems = Profile.gem;
        later.Collect(later.OpenFromHome<PiggyBankPopup>(later.Lobby.mainGameUI.piggyBankBtn)._buyBtn.button);
        Assert.Equal(gems + 600, Profile.gem);
    }

    [Fact]
    public void AFullPiggyBankIsThereForAsLongAsItsClockSays()
    {
        var expiry = Calendar.GetUtcNow().ToUnixTimeSeconds() + 3600;
        var popup = OpenPiggyBank(new() { Expiry = expiry });
        Label[] clocks = [popup.timer.label, Lobby.mainGameUI.piggyBankUI.timer.label];
        // The bank stays for a day beyond Expiry: 3600 + 86400 seconds, or 25 hours, walked in
        // steps of one hour. At each step both clocks must show the same time left and the
        // purchase must be open; once nothing is left, the button and the timer go.
        while (expiry + Period.DaySeconds - Clock.UnixSeconds is > 0 and var left)
        {
            Assert.All(clocks, clock => Assert.EndsWith(Countdown.Text(left), clock.Text));
            Assert.True(popup._buyBtn.button.Interactable);
            SkipTime(TimeSpan.FromHours(1));
        }
        Assert.False(popup._buyBtn.button.Interactable || popup.timer.Node.ActiveSelf);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheLastPiggyBankTakesItsButtonAlong(bool isBought)
    {
        // With Expiry 80,000 seconds past and a day's grace of 86,400, about 6,400 seconds remain.
        // Skipping two hours, 7,200 seconds, is thus enough to end the offer.
        var popup = OpenPiggyBank(new() { Number = 3, Expiry = Calendar.GetUtcNow().ToUnixTimeSeconds() - 80_000 });
        if (isBought)
            Collect(popup._buyBtn.button);
        else
            SkipTime(TimeSpan.FromHours(2));
        Assert.False(popup.active || Lobby.mainGameUI.piggyBankBtn.Node.ActiveSelf || PiggyBanks.IsOneLeft);
    }

    /// <summary>It is Saturday, 30 March: the Monday is also the first of a month.</summary>
    [Fact]
    public void TheOpenDiscountShopRenewsEachTabInItsTime()
    {
        var panel = OpenDiscounts();
        foreach (var tab in panel.tabs.tabs)
        {
            Press(tab);
            Collect(panel.currentPacks[0].buyBtn);
        }
        Press(panel.tabs.tabs[0]);
        Assert.Equal([false, false, false], Badges());
        // Sunday renews the first tab alone. The next midnight starts Monday, 1 April, which is a
        // new week and a new month, so all three tabs turn at once.
        SkipTime(UntilTomorrow);
        Assert.Equal([true, false, false], Badges());
        SkipTime(UntilTomorrow);
        Assert.Equal([true, true, true], Badges());

        IEnumerable<bool> Badges() => panel.tabs.badges.Select(badge => badge.ActiveSelf);
    }

    [Fact]
    public void TheDiscountShopTurnsWithTheServersMidnightAndNotWithThePlayersOrThatOfTheOtherFeatures()
    {
        Clock.Calendar = new Abroad(Calendar);
        // The server's day now runs ten hours ahead of UTC, so its midnight falls at 14:00 UTC,
        // while the player's clock keeps to UTC.
        Calendar.Zone = TimeZoneInfo.CreateCustomTimeZone("East", TimeSpan.FromHours(10), "East", "East");
        var panel = OpenDiscounts();
        var badge = Lobby.mainGameUI.dailyDiscountBtn.Door.badge;
        foreach (var tab in panel.tabs.tabs)
        {
            Press(tab);
            Collect(panel.currentPacks[0].buyBtn);
        }
        Press(panel.tabs.tabs[0]);
        // Two hours remain until the server's midnight, less what opening and tapping took.
        // Counting to midnight in UTC would give nearly twelve.
        Assert.InRange(panel.countdownDiscount.countdown.SecondsLeft, 3600, 7200);
        Press(panel.closeButton!);
        Assert.False(badge.IsOn);
        // 22:00 there.
        SkipTime(TimeSpan.FromHours(2));
        Assert.True(badge.IsOn);

        panel = OpenFromHome<DailyDiscountPanel>(Lobby.mainGameUI.dailyDiscountBtn);
        // In the server's zone Saturday has just become Sunday, so only the first tab has renewed,
        // and taking its one pack is enough to clear the badge.
        Collect(panel.currentPacks[0].buyBtn);
        Press(panel.closeButton!);
        // Passes midnight UTC, when it is 10:00 in the server's zone. The badge must stay off,
        // since the shop does not turn then.
        SkipTime(TimeSpan.FromHours(10));
        Assert.False(badge.IsOn);
    }

    [Fact]
    public void TheBotTakesWhatIsFreeAndNothingForMoney()
    {
        SkipToChapter(13);
        // Raises the level to at least 2 without lowering a higher one.
        Server.EditNewPlayers(player => player.Level = Math.Max(player.Level, 2));
        Boot();
        new Bot(this).PlayUntil(() => LevelManager.Current is { nightMode: true });
        var player = Server.ReadPlayer();
        // No purchase was recorded, although the daily shop and a fund tier were used, so the bot
        // kept to what costs no money.
        Assert.Equal((0, 1), (player.Deeds.Of(Deed.Purchase), player.Discounts.Days));
        Assert.True(player.Deeds.Of(Deed.DailyShopItemBought) >= 2 && player.FundTiers.ContainsKey(30000201));
        Assert.Equal(News.None, MonthlyCards.CurrentNews);
        // What wears the red sign can be claimed, and then wears it no more.
        Assert.DoesNotContain(Lobby.mainGameUI.buttons.All, door => door.badge.News == News.Gift);
    }

    /// <summary>
    /// A raise goes to the listeners registered when it began, even if one of them clears the
    /// channel meanwhile. So 1 still reaches the list after RemoveAll, 2 reaches nobody, and a null
    /// listener does no harm.
    /// </summary>
    [Fact]
    public void AChannelCallsThoseWhoListenedWhenItWasRaised()
    {
        var (channel, heard) = (new IntEventChannel(), new List<int>());
        channel.Register(null);
        channel.Register(_ => channel.RemoveAll());
        channel.Register(heard.Add);
        channel.RaiseEvent(1);
        channel.RaiseEvent(2);
        Assert.Equal([1], heard);
    }

    /// <summary>The clock of a player who lives in another time zone than his server.</summary>
    private sealed class Abroad(TimeProvider home) : TimeProvider
    {
        /// <summary>
        /// Only the zone differs from the wrapped clock: the instant is passed through, so skipped
        /// time counts for both, while the local time that the base class derives from the two is
        /// UTC.
        /// </summary>
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => home.GetUtcNow();
    }
}
