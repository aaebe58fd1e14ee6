/*
 * Plays the Autumn, Lottery and Turkey seasons through the lobby: sign-in, missions, play,
 * exchange and shop, on into the days after play has ended. Tests read the client through the
 * static Hub, which changes with the season, and the server through ReadPlayer and SeasonOf. Hub
 * is null until a fetch has succeeded, so tests that reopen the game wait for it. Several tests
 * edit the player on the server and then call SeasonWatch.Instance.Fetch to bring the change to
 * the client.
 */
using Duskmere.Server;
using static kwb.Data.EventLiveOpsType;

namespace Duskmere.Game.Tests;

public sealed class SeasonTests : DrivenGame
{
    [Theory]
    [InlineData(Autumn, "Festival", "Market")]
    [InlineData(Lottery, "Bingo", "Stall")]
    [InlineData(Turkey, "Hunt", "Lodge")]
    public void AMissionADayAVideoAndAnExchangeArePaidByPlayAndOutlastARestart(
        EventLiveOpsType kind,
        string door,
        string shopDoor
    )
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.StartSeason(kind, null, Row(1, count: 30), Row(2));
        // The goal is set to the 30 enemies of the first row, so one won night meets the mission.
        // It is changed in each season of the cycle, whichever kind is running.
        game.Server.Tables.Get<SeasonTable>("seasons")
            .Cycle.ForEach(season => season.Missions[4] = season.Missions[4] with { Goal = 30 });
        game.WinNight();
        game.PlayUntil(() => Hub.currentData.HasMissionToClaim && Bot.CanTap(game.Battle.startWaveButton));

        game.OpenSeasonMissions();
        Assert.True(game.Shows("Defeat 30 enemies"));
        game.Collect(Hub.mission.items[0].claim.button);
        game.OpenSignIn();
        game.Collect(Hub.login.items[0].freeClaim);
        game.OpenHub(2);
        // This exchange costs 20 tokens, so it comes after the mission and the sign-in. In the
        // Lottery and Turkey seasons just 20 are gathered, and it takes them all.
        game.Collect(Hub.exChange.items[^1].Exchange.button);
        game.Press(Hub.closeBtn);
        game.OpenSeasonShop();
        game.Collect(game.Lobby.liveOpsShop.itemList[1].card.price.button);
        var doors = new[] { game.Lobby.eventsPanel.LiveOpsBtn, game.Lobby.mainGameUI.liveOpsShopBtn };
        Assert.Equal([door, shopDoor], doors.Select(button => button.Door.caption.Text));

        // In tokens and tickets, Autumn ends with 60 + 40 - 20 + 15 = 95 and 0, the others with 0
        // and 3 + 2 + 1 = 6.
        var expected = kind == Autumn ? (60 + 40 - 20 + 15, 0) : (20 - 20, 3 + 2 + 1);
        AssertHoldings(game);
        using var next = game.Reopen();
        next.RunUntil(() => SeasonWatch.Instance?.Hub is not null);
        AssertHoldings(next);

        // Compares client and server within one run. It is called before and after the restart, so
        // a gain held only in memory would be found out.
        void AssertHoldings(DrivenGame run)
        {
            var wallet = run.Server.ReadPlayer().Wallet;
            Assert.Equal(expected, (Hub.totalToken, Hub.totalTicket));
            Assert.Equal(
                (wallet[Currency.Gold], wallet[Currency.Gem]),
                (GameDataManager.LoginData.gold, GameDataManager.LoginData.gem)
            );
            Assert.Equal(1, Hub.currentData.LiveOpsShop[1].PackPurchaseChance);
        }
    }

    [Fact]
    public void ThreeLinesLeaveOnlyTheResetAndARestartShowsTheSameCards()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        // The gems pay for exactly 23 tickets at 120 each, so dragging the slider to its far end
        // must stop at 23.
        game.StartSeason(Lottery, player => player.Wallet[Currency.Gem] = 23 * 120);
        game.OpenHub();
        var board = Hub.lottery!;
        game.Press(board.buyTicket);
        var slider = Hub.buyManyItemPopup.customSlider;
        game.Drag(slider.itemDrag.Position, slider.add.Position, 0.5f);
        game.Collect(Hub.buyManyItemPopup.buy.button);
        Assert.Equal(23, Hub.totalTicket);

        while (Hub.totalReward < 3)
            game.Collect(board.buyBtn);
        Assert.False(board.buyBtn.Node.IsActive);
        game.Press(board.resetBtn);
        // Hiding is asked for while the reset still plays, and the hub must stay open. The next
        // draw waits for that animation to end.
        Hub.Hide();
        Assert.True(Hub.active);
        game.RunUntil(() => !board.isPlayAnim);
        game.Collect(board.buyBtn);
        var cards = Faces();
        Assert.Single(cards, card => card.isOpen);

        using var next = game.Reopen();
        next.RunUntil(() => SeasonWatch.Instance?.Hub is not null);
        Assert.Equal(cards, Faces());

        static List<(bool isOpen, bool, int, int)> Faces() =>
            [
                .. Hub.lottery!.Cards.Select(card =>
                    (card.isOpen, card.cardImg.ActiveSelf, card.rewardItem.Data!.itemId, card.rewardItem.Data.value)
                ),
            ];
    }

    [Fact]
    public void TheMorningsFetchOfTheHuntCoversNoTown()
    {
        StartSeason(Turkey);
        // The lag keeps the request under way for a while. The assertion sits inside the wait's
        // condition, so the loading panel is checked at each look and not just at the end.
        Http.Lag = call => call.Url.Contains("get_turkey") ? 2 : 0;
        var fetched = Hunts();
        SeasonWatch.Instance!.Fetch();
        RunUntil(
            () =>
            {
                Assert.False(Lobby.loadingPanel.Node.IsActive);
                return Hunts() > fetched;
            },
            10
        );

        int Hunts() => Requests.Count(call => call.Url.Contains("get_turkey"));
    }

    [Fact]
    public void PagesShowBesideEachOtherWhereTheyHaveRoomAndWaitForWhatABoardTells()
    {
        var narrow = Viewport.Pixels;
        StartSeason(Lottery);
        Server.EditPlayer(player => SeasonOf(player).Bingo.Opened = [.. Enumerable.Range(0, 25)]);
        OpenHub(2);
        AssertPages(narrow, [false, false, true]);
        AssertPages(new(1440, 1080), [true, false, true]);
        AssertPages(new(1920, 1080), [true, true, true]);

        var (bingo, today) = (Hub.lottery!, Hub.login.items[0]);
        Tap(bingo.resetBtn.Node);
        // The claim is tapped once the reset is sent but while the cards are still moving, so it
        // has to wait. Until they stop, the gift stays open and a narrow window shows the bingo
        // page instead of the exchange.
        RunUntil(() => !Hub.IsSending);
        Tap(today.freeClaim.Node);
        AssertPages(narrow, [true, false, false]);
        AssertPages(new(1920, 1080), [true, true, true]);
        Assert.True(bingo.isPlayAnim && today.HasClaim);
        RunUntil(() => !bingo.isPlayAnim);
        TakeRewards();
        Assert.Equal((false, 2), (today.HasClaim, Hub.totalTicket));
        AssertPages(narrow, [false, false, true]);

        void AssertPages(Vector2 window, bool[] shown)
        {
            Viewport.Pixels = window;
            RunFrames(1);
            Assert.Equal(shown, Hub.panelTab.Select(page => page.IsActive));
        }
    }

    [Theory]
    [InlineData(Autumn)]
    [InlineData(Lottery)]
    [InlineData(Turkey)]
    public void TheExchangeBesideTheOtherPagesCountsItsTimeOnceTheyHaveEnded(EventLiveOpsType kind)
    {
        Viewport.Pixels = new(1920, 1080);
        StartSeason(kind);
        OpenHub();
        var (play, exchange) = (Hub.tab1Header.timer, Hub.tab3Header.timer);
        Assert.Equal((true, false), (play.Node.IsActive, exchange.Node.IsActive));
        // During play the exchange's own timer is hidden. It has to appear with the clock exactly
        // on PlayEnd.
        SkipTime(TimeSpan.FromSeconds(Hub.currentData.PlayEnd - Clock.UnixSeconds));
        Assert.Equal((true, true), (play.Node.IsActive, exchange.Node.IsActive));
    }

    [Fact]
    public void ClosingTheHubWhileTheLightRunsToTheTurkeyPaysOnce()
    {
        StartSeason(Turkey);
        // Six days' tickets are enough for every card of the first field.
        for (var day = 0; day < 6; day++)
        {
            if (day > 0)
                SkipTime(UntilTomorrow);
            OpenSignIn();
            Collect(Hub.login.items[day].freeClaim);
        }
        OpenHub();
        var hunt = Hub.huntingTurkeyController!;
        // Each turn presses play, and the body waits for the light to stop. The server already
        // counts the turkey when it answers, so the condition ends the loop before that wait, with
        // the light of the winning press still running.
        for (Press(hunt.playBtn); SeasonOf(Server.ReadPlayer()).Hunt.Turkeys == 0; Press(hunt.playBtn))
            RunUntil(() => !hunt.IsSpinning);
        Assert.True(hunt.IsSpinning);
        Assert.All(hunt.layers[0].cards, card => Assert.True(card.isOpen));

        // Closing pays for the catch that the light had not yet reached, and no second reward may
        // follow. The 70 tokens and the count of 1 confirm a single payment.
        Collect(Hub.closeBtn);
        RunFor(5);
        Assert.False(Lobby.showRewardItemsPanel.active);
        OpenHub();
        Assert.Equal(70, Hub.totalToken);
        Assert.True(Shows("Turkeys caught: 1"));
        Assert.DoesNotContain(hunt.layers.SelectMany(layer => layer.cards), card => card.isOpen);

        var claim = hunt.huntungTurkeyMileStone.Stones[0].claimRewardBtn;
        Collect(claim);
        Assert.False(claim.Node.IsActive);
    }

    [Fact]
    public void AHuntsGiftIsMarkedOnTheWayToItUntilItIsClaimed()
    {
        StartSeason(Turkey);
        var entry = Lobby.eventsPanel.LiveOpsNoti;
        Server.EditPlayer(player =>
        {
            // The free day is set as claimed, so that the milestone for one turkey is the gift
            // that marks the entry.
            var season = SeasonOf(player);
            (season.FreeDaysClaimed, season.Hunt.Turkeys) = ([1], 1);
        });
        SeasonWatch.Instance!.Fetch();
        RunFor(1);
        Assert.Equal(News.Gift, entry.News);

        OpenHub();
        Collect(Hub.huntingTurkeyController!.huntungTurkeyMileStone.Stones[0].claimRewardBtn);
        Press(Hub.closeBtn);
        RunFor(1);
        Assert.Equal(News.None, entry.News);
    }

    [Theory]
    [InlineData(Deed.CrateOpened, 5)]
    [InlineData(Deed.QuickPatrolClaimed, 4)]
    public void AMissionThatIsMetInTheLobbyIsMarkedTheSameDay(Deed deed, int goal)
    {
        StartSeason(Autumn, player => player.Wallet[Currency.SilverKey] = 1);
        Server.EditPlayer(player =>
        {
            // The deed starts one short, for example at 4 of 5 crates, so doing it once below
            // meets the mission. The free day is set as claimed because its gift would mark the
            // entry beforehand.
            var season = SeasonOf(player);
            (season.FreeDaysClaimed, season.Deeds[deed]) = ([1], goal - 1);
        });
        SeasonWatch.Instance!.Fetch();
        RunFor(1);
        Assert.NotEqual(News.Gift, Lobby.eventsPanel.LiveOpsNoti.News);

        if (deed == Deed.CrateOpened)
        {
            SelectTab(BottomTabGroup.Shop);
            Press(Lobby.shopPanel._supplyCratePack.supplyCrateItems[0].keyBtn);
            while (!IsUncovered(Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Home).Node))
            {
                TapAway();
                RunFor(1);
            }
            SelectTab(BottomTabGroup.Home);
        }
        else
        {
            var patrol = OpenFromHome<PatrolPanel>(Lobby.mainGameUI.patrolBtn);
            Press(patrol.quickEarningsBtn);
            Collect(patrol.popupQuickPatrol.EnergyBtn);
        }
        RunFor(1);
        // The test calls no Fetch after the deed, so the mark has to follow from the deed itself.
        Assert.Equal(News.Gift, Lobby.eventsPanel.LiveOpsNoti.News);
    }

    [Fact]
    public void ALateAnswerOffersNoGiftThatHasBeenClaimedMeanwhile()
    {
        StartSeason(Autumn);
        OpenSeasonShop();
        // The lag is asked for as the request leaves, and again for its answer.
        var asked = 0;
        // The counter rises only for addresses ending in live_ops. The first look gives 0 and
        // later ones 6, so the request leaves at once, while its answer is still on the way when
        // the gift is claimed.
        Http.Lag = call => call.Url.EndsWith("live_ops") && asked++ > 0 ? 6 : 0;
        SeasonWatch.Instance!.Fetch();
        Collect(Lobby.liveOpsShop.itemList[0].card.price.button);
        RunFor(6);
        Assert.Equal(0, Hub.currentData.LiveOpsShop[0].PackPurchaseChance);
    }

    [Theory]
    [InlineData(Autumn, "Time left: 02d 03h", "Time left: 01d 23h", 5)]
    [InlineData(Lottery, "Time left: 03h 29m", "Claim within 01d 23h", 1)]
    [InlineData(Turkey, "Time left: 03h 29m", "Claim within 01d 23h", 1)]
    public void TheDoorsCountTheTimeOfPlayAndThenTheShopKeepsItsGift(
        EventLiveOpsType kind,
        string onTheLastDay,
        string afterPlay,
        int packsAfterPlay
    )
    {
        StartSeason(kind);
        // 3.5 hours before the end, less the moments that pass, reads 03h 29m. Autumn's shop runs
        // two days longer, 51.5 hours, and so reads 02d 03h.
        SkipTime(TimeSpan.FromSeconds(Hub.currentData.PlayEnd - Clock.UnixSeconds - 3.5 * 3600));
        OpenSeasonShop();
        var (shop, door) = (Lobby.liveOpsShop, Lobby.mainGameUI.liveOpsShopBtn.Door);
        var entry = Lobby.eventsPanel.LiveOpsBtn.Door.countdown.label;
        Assert.Equal("03h 29m", entry.Text);
        Assert.Equal(onTheLastDay, shop.timeLeft.timeLeftTxt.Text);
        Assert.EndsWith(door.countdown.label.Text, onTheLastDay);
        Assert.Equal(5, Hub.currentData.LiveOpsShop.Count);

        // Half an hour past the end of play, 48 - 0.5 = 47.5 hours remain, shown as 01d 23h.
        // Autumn keeps its five packs, the other two seasons just one, which is the gift.
        SkipTime(TimeSpan.FromHours(4));
        Assert.Equal("01d 23h", entry.Text);
        Assert.Equal(afterPlay, shop.timeLeft.timeLeftTxt.Text);
        Assert.EndsWith(door.countdown.label.Text, afterPlay);
        Assert.Equal((packsAfterPlay, News.Gift), (Hub.currentData.LiveOpsShop.Count, door.badge.News));
        Collect(shop.itemList[0].card.price.button);
        Assert.NotEqual(News.Gift, door.badge.News);

        // The last 47.5 hours are over as well, and the shop has to close though nobody pressed
        // anything.
        SkipTime(TimeSpan.FromDays(2));
        Assert.False(shop.active);
    }

    [Theory]
    [InlineData(Lottery, Turkey)]
    [InlineData(Turkey, Autumn)]
    public void ALobbyLeftOpenFollowsTheCalendar(EventLiveOpsType first, EventLiveOpsType second)
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.StartSeason(first);
        game.Server.EditPlayer(player => SeasonOf(player).Purse[ResourceType.EventToken] = 100);
        game.OpenSignIn();
        game.Collect(Hub.login.items[0].freeClaim);
        Assert.False(Hub.login.items[1].HasClaim);
        game.SkipTime(game.UntilTomorrow);
        game.Collect(Hub.login.items[1].freeClaim);

        game.SkipTime(game.UntilTomorrow);
        Assert.True(Hub.login.items[2].HasClaim);

        // The tickets of the third day would be of no use by now, so that gems stand for them.
        game.SkipTime(TimeSpan.FromDays(10));
        game.OpenSignIn();
        game.Collect(Hub.login.items[2].freeClaim);
        game.OpenHub();
        Assert.True(game.Shows("Claim within 01d 23h"));
        Assert.False(Bot.CanTap(Hub.lottery?.buyBtn ?? Hub.huntingTurkeyController!.playBtn));
        Assert.False(Hub.lottery?.skip.IsActive ?? false);
        game.OpenHub(2);
        Assert.True(game.Shows("Time left: 01d 23h"));
        game.Collect(Hub.exChange.items[^1].Exchange.button);
        // The exchange takes 20 of the 100 tokens. The 4 tickets come from the first two days, and
        // the third day's claim adds none because play is over.
        Assert.Equal((80, 4), (Hub.totalToken, Hub.totalTicket));

        // Hub moves on to the next season, so the old one is held here to check that it has been
        // closed.
        var old = Hub;
        game.SkipTime(TimeSpan.FromDays(2));
        game.OpenHub();
        Assert.Equal((second, false), (Hub.eventType, old.active));

        using var later = game.Reopen(TimeSpan.FromDays(28));
        later.RunUntil(() => SeasonWatch.Instance?.Hub is not null);
        // The first kind returns with nothing carried over: no tokens, no tickets, the first
        // sign-in day open again and the second not yet.
        Assert.Equal((first, 0, 0), (Hub.eventType, Hub.totalToken, Hub.totalTicket));
        Assert.Equal([true, false], Hub.login.items[..2].Select(day => day.HasClaim));
    }

    [Fact]
    public void WhoCannotPayIsToldWhatHeLacks()
    {
        // With 20 gems in hand, the purchase in the hunt lacks 100 of 120, and the sign-in unlock
        // lacks 180 of 200.
        StartSeason(Turkey, player => player.Wallet[Currency.Gem] = 20);
        OpenHub(2);
        Press(Hub.exChange.items[0].Exchange.button);
        Assert.True(Shows("You need 400 more"));

        OpenHub();
        Press(Hub.huntingTurkeyController!.purchaseBtn);
        Press(Hub.buyManyItemPopup.buy.button);
        Assert.True(Shows("You need 100 more gems"));
        Press(Lobby.shopInsufficientPopup.closeButton!);
        Press(Hub.buyManyItemPopup.closeButton!);

        OpenSignIn();
        Press(Hub.login.items[1].unlockNow.unlockBtn);
        Press(Hub.confirmUnlockLogin.unlockBtn.button);
        Assert.True(Shows("You need 180 more gems"));
    }

    [Fact]
    public void AFailedFetchHoldsNothingUpAndTheNextMorningAsksAgain()
    {
        Server.Fail("live_ops", times: 99, errorCode: 409);
        StartBattle(SeasonsStage, Row(1), Row(2));
        RunFor(1);
        Assert.Null(SeasonWatch.Instance!.Hub);

        // Nothing here calls Fetch. The morning after the won night has to ask again and fill Hub.
        Server.StopFailing();
        WinNight();
        PlayUntil(() => SeasonWatch.Instance.Hub is not null, 10);
    }

    [Theory]
    [InlineData(Autumn)]
    [InlineData(Lottery)]
    [InlineData(Turkey)]
    public void TheBotTakesAllThatIsFreeAndEveryPackHasAPrice(EventLiveOpsType kind)
    {
        StartSeason(kind);
        // Twelve days played open twelve sign-in gifts at once, and the bot must take them all.
        Server.EditPlayer(player => SeasonOf(player).Deeds[Deed.DayPlayed] = 12);
        new Bot(this).PlayUntil(() => Bot.IsInBattle && IsNight);

        var progress = SeasonOf(Server.ReadPlayer());
        Assert.Equal((12, 0), (progress.FreeDaysClaimed.Count, progress.Purse.Of(ResourceType.EventTicket)));
        // Fewer than 20 tokens may remain, since 20 would still pay for the last item of the
        // exchange.
        Assert.InRange(progress.Purse.Of(ResourceType.EventToken), 0, 19);
        Assert.Equal(kind == Turkey, progress.Hunt.MilestonesClaimed.Contains(1));
        Assert.False(Lobby.liveOpsShop.HasGift);

        // The sign-in unlock is appended because it is not among the shop's packs, yet needs a
        // matching store price too.
        var paid = Hub.currentData.LiveOpsShop.Where(pack => pack.PackPrice.priceType == CostType.IAP);
        foreach (
            var (id, price) in paid.Select(pack => (pack.PackId, pack.PackPrice))
                .Append((Hub.currentData.LiveOpsSignIn!.PackId, Hub.currentData.LiveOpsSignIn.Price))
        )
            Assert.Equal($"${price.priceValue}", IAPManager.Instance.FindIapPack_Price(id));
    }

    [Fact]
    public void ADayIsShownWheneverOneIsLeft()
    {
        Prepare();
        // 86400 + 1815 seconds are a day and some 30 minutes, yet read 01d 00h, as just the two
        // largest units are shown. 5 * 3600 + 420 gives 05h 07m, seconds appear under an hour, and
        // 0 gives Ended.
        long[] seconds = [86400 + 1815, 5 * 3600 + 420, 59, 0];
        Assert.Equal(
            ["Time left: 01d 00h", "Time left: 05h 07m", "Time left: 00m 59s", "Ended"],
            seconds.Select(left => SeasonTimer.Text(left))
        );
    }
}
