/*
 * Checks the home screen's buttons and tray, the signs and markers that share the screen with
 * them, the queue of popups, countdowns, offer cards and the milestone bar. The layout tests set
 * the window size, start a battle, make the buttons due and compare rectangles on screen, often
 * while an enemy zone is moved round the hero. The others drive the lobby through day, night,
 * modes and skipped time and check what is open afterwards. InView is worked out anew at each use,
 * so it follows the buttons as they come and go.
 */
namespace Duskmere.Game.Tests;

/// <summary>The home screen's buttons, the lobby's moments, and what opens by itself.</summary>
public class HomeTests : DrivenGame
{
    /// <summary>
    /// Room that a sign needs round its centre, in the units of the screen rectangles it is
    /// compared with.
    /// </summary>
    private const float SignRadius = 48;

    private MainGameUI Home => Lobby.mainGameUI;

    private List<HomeButton> InView => [.. Home.buttons.All.Where(door => door.Node.IsActive)];

    private void MakeEveryButtonDue()
    {
        ShowEveryHomeButton();
        // Gives the buttons time to appear and take their places before anything is measured.
        RunFor(0.5f);
    }

    [Fact]
    public void ButtonsBeyondFiveASideFoldIntoATrayThatWearsTheirBadges()
    {
        Viewport.Pixels = new(1280, 800);
        StartBattle();
        Assert.False(Home.buttons.trayBtn.Node.IsActive);
        MakeEveryButtonDue();
        // Five on each side make ten within reach; whatever is due beyond these has gone into the
        // tray.
        Assert.Equal(10, InView.Count(door => door.button.IsReachable));
        Assert.False(Home.buttons.trayBtn.Door.badge.IsOn);

        var taps = 0;
        // Swaps the button's own action for a counter and gives it a badge. The tray must take on
        // the badge, and a tap must still reach the folded button exactly once.
        Home.couponShopBtn.Clicked.RemoveAll();
        Home.couponShopBtn.Door.BadgedWhen(() => true).Opens(() => taps++);
        RunFor(0.5f);
        Assert.True(Home.buttons.trayBtn.Door.badge.IsOn);
        TapHome(Home.couponShopBtn);
        Assert.Equal(1, taps);

        GameDataManager.Instance.playMode = PlayMode.Trials;
        RunFor(0.5f);
        Assert.Empty(InView);
    }

    [Fact]
    public void TheMorningFindsTheButtonsWhereTheyStay()
    {
        StartBattle(StageIds.OfChapter(8));
        StartNight();
        Hero.Position = new Vector2(-8, 8);
        Level.EndCurrentWave();
        // Waits for at least one button, since two empty lists would be equal and prove nothing.
        PlayUntil(() => IsDay && InView.Count > 0);
        var places = PlacesInView();
        RunFor(6);
        Assert.Equal(places, PlacesInView());

        List<Vector2> PlacesInView() => InView.ConvertAll(door => door.button.Box.ScreenBounds.Center);
    }

    /// <summary>A wide window has room for both.</summary>
    [Theory]
    [InlineData(540, 960, new[] { false, true })]
    [InlineData(1920, 1080, new[] { true })]
    public void TheChaptersPlateComesOnceWhenTheMorningsRibbonLeavesItRoom(int width, int height, bool[] expected)
    {
        Viewport.Pixels = new(width, height);
        StartBattle(StageIds.OfChapter(5));
        BuildEverything();
        StartNight();
        Level.EndCurrentWave();
        PlayUntil(() => IsDay);
        var plate = Home.buttons.plates[0].Require<Group>();
        // Holds the first state and then only the changes, so a plate that flickers gives a longer
        // list than expected. The narrow window yields false, true and the wide one true alone.
        List<bool> turns = [plate.BlocksPointer];
        // Measured in real time, which does not depend on the scale of the game's clock.
        for (var end = Clock.RealTime + 4; Clock.RealTime < end; RunFrames())
        {
            if (plate.BlocksPointer != turns[^1])
                turns.Add(plate.BlocksPointer);
        }
        Assert.Equal(expected, turns);
    }

    [Fact]
    public void APlateThatFindsNoRoomBesideTheTownLeavesTheTradersGiftsInReach()
    {
        Viewport.Pixels = new(540, 1170);
        StartBattle(StageIds.OfChapter(11));
        var gifts = Scene.Sole<MorningGifts>()!.takeAllBtn;
        Home.missionDescription.Node.Show();
        RunFor(1);
        // Makes sure that the two really overlap in this window; without that, the gifts being
        // uncovered would show nothing about which of them lies on top.
        Assert.True(Home.missionDescription.Node.Box().ScreenBounds.Overlaps(gifts.Node.Box().ScreenBounds));
        Assert.True(IsUncovered(gifts.Node));
    }

    [Fact]
    public void TheTrayOpensWholeOverABuildingMenu()
    {
        Viewport.Pixels = new(1080, 1080);
        OwnEveryBuilding();
        StartEmptyTown();
        MakeEveryButtonDue();
        OpenMenuOf(Level.listBuilding.OfType<BuildingTower>().First());
        Tap("trayBtn");
        RunFor(1);
        // The building's menu must still be open, so that the tray is truly tested against it.
        Assert.True(Battle.powerupMenuPanel.active);
        var folded = Home.buttons.tray.grid.Children;
        // Guards the check on all the folded buttons against an empty or nearly empty tray.
        Assert.True(folded.Count > 10);
        Assert.All(folded, door => Assert.Equal((1f, true), (door.Require<Group>().Alpha, IsUncovered(door))));
    }

    [Fact]
    public void BadgedButtonsWiggleOneAfterAnother()
    {
        StartBattle();
        MakeEveryButtonDue();
        foreach (var door in InView)
            door.BadgedWhen(() => true);
        RunFor(0.5f);
        var moved = new HashSet<HomeButton>();
        for (var frame = 0; frame < 400; frame++)
        {
            RunFrames(1);
            var moving = InView.FindAll(door => door.badge.icon.LocalRotation != 0);
            // None or one may be turned in any single frame, while the set gathers all that ever
            // moved; 400 frames must be enough for each button to have its turn.
            Assert.InRange(moving.Count, 0, 1);
            moved.UnionWith(moving);
        }
        Assert.Equal(InView.Count, moved.Count);
    }

    [Theory]
    [InlineData(1080, 1920, 40)]
    [InlineData(2560, 1080, 40)]
    [InlineData(2560, 1080, 80)]
    public void NoEnemySignTouchesAButton(int width, int height, float distance)
    {
        const float BadgeRoom = 20;
        Viewport.Pixels = new(width, height);
        StartBattle();
        MakeEveryButtonDue();
        // The first child of a zone is its sign, and only a zone whose sign is showing is of use
        // here.
        var zone = Level.spawn_zones.First(zone => zone.Node.Children[0].IsActive);
        foreach (var degrees in Enumerable.Range(0, 36).Select(step => step * 10))
        {
            // Carries the zone round the hero in 36 steps of 10 degrees; one frame later the sign
            // has found its new place.
            zone.Position = Hero.Position + distance * Maths.Direction(degrees);
            RunFrames(1);
            var sign = Camera.Main!.WorldToScreen(zone.Node.Children[0].Position);
            Assert.DoesNotContain(
                InView,
                door => door.button.Box.ScreenBounds.ClosestPoint(sign).DistanceTo(sign) < SignRadius + BadgeRoom
            );
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void NoBannerHidesTheSignOfAPortalBehindIt(int side)
    {
        StartBattle();
        // The banner is shown low when the portal lies below the hero and high when it lies above,
        // so it is tested on the side where it could cover the sign.
        Level.ShowTextTut("Ready for battle!", isLow: side < 0);
        RunFor(0.5f);
        var banner = Battle.WaveNotiUI.txt_title.Node.Parent!.Box().ScreenBounds;
        var zone = Level.spawn_zones.First(zone => zone.Node.Children[0].IsActive);
        foreach (var distance in new[] { 15, 20, 25, 40 })
        {
            zone.Position = Hero.Position + new Vector2(0, side * distance);
            RunFrames(1);
            var sign = Camera.Main!.WorldToScreen(zone.Node.Children[0].Position);
            Assert.True(banner.ClosestPoint(sign).DistanceTo(sign) > SignRadius, $"{distance}: {sign} {banner}");
        }
    }

    /// <summary>The pads that a sign gives way to lie right up to the buttons there.</summary>
    [Fact]
    public void InANarrowWindowAnEnemySignStaysInViewAndBesideTheButtons()
    {
        Viewport.Pixels = new(420, 890);
        StartBattle(StageIds.First + 5);
        MakeEveryButtonDue();
        // Walks the hero over 75 places: five columns, and 15 rows from 5 to 19 units below the
        // main building.
        foreach (var (x, y) in from x in new[] { -8, -4, 0, 4, 8 } from y in Enumerable.Range(5, 15) select (x, y))
        {
            Hero.Position = Level.mainBuilding.Position + new Vector2(x, -y);
            RunFor(0.3f);
            foreach (var sign in Level.spawn_zones.SelectMany(zone => zone.Node.Children).Where(sign => sign.IsActive))
            {
                var place = Camera.Main!.WorldToScreen(sign.Position);
                Assert.True(Camera.Main.Sees(sign.Position), $"{x} {y}: {place}");
                Assert.DoesNotContain(
                    InView,
                    door => door.button.Box.ScreenBounds.ClosestPoint(place).DistanceTo(place) < SignRadius
                );
            }
        }
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1920, 1080)]
    public void TheMarkerOfAChestThatIsLeftLyingTouchesNoButtonAndNoEnemySign(int width, int height)
    {
        // Both are distances in the world, not on the screen.
        const float Room = 2.6f,
            OutOfView = 70;
        Viewport.Pixels = new(width, height);
        StartBattle();
        MakeEveryButtonDue();
        ChestDropController.Instance.AddSkillChest(default);
        var chest = Scene.Find<SkillChest>()!;
        var zone = Level.spawn_zones.First(zone => zone.Node.Children[0].IsActive);
        foreach (var degrees in Enumerable.Range(0, 36).Select(step => step * 10))
        {
            // Chest and zone share one spot out of view, so their marker and sign would fall on
            // each other unless one gives way.
            chest.Position = zone.Position = Hero.Position + OutOfView * Maths.Direction(degrees);
            RunFor(0.5f);
            var marker = chest.indicator.Position;
            Assert.True(chest.indicator.IsActive);
            Assert.True(zone.Node.Children[0].Position.DistanceTo(marker) > Room, $"{degrees}°");
            Assert.DoesNotContain(
                InView,
                door => door.button.Box.ScreenBounds.Contains(Camera.Main!.WorldToScreen(marker))
            );
        }
    }

    [Fact]
    public void AnOffersButtonLeavesWhenItsTimeRunsOutAtNight()
    {
        StartBattle(SecondStage, Row(1), Row(2));
        var offer = Home.kickStart499MainGameUI;
        // 7300 seconds are 2 hours, 1 minute and 40 seconds, of which the label shows hours and
        // minutes.
        offer.Offer(Clock.UnixSeconds + 7300);
        RunFor(0.5f);
        Assert.Equal((true, "02h 01m"), (offer.Node.ActiveSelf, offer.btn.Door.countdown.label.Text));
        StartNight();
        // Three hours are more than the offer had left, so the button must be gone when the lobby
        // is shown again, although it is night.
        Calendar.Skip(TimeSpan.FromHours(3));
        Lobby.Show();
        RunFrames(1);
        Assert.False(offer.Node.ActiveSelf);
    }

    [Fact]
    public void QueuedPopupsOpenOneAtATimeInTurnAndNeverAtNightOrInAMode()
    {
        StartBattle(SecondStage, Row(1), Row(2));
        var (bag, chapters) = (Lobby.myBagPopup, Lobby.StageUI);
        // The bag is queued twice but may open only once. The chapters are queued later and still
        // come first, so the kind of turn decides and not the order of the calls. The last entry
        // is never due and fails the test if it opens.
        Lobby.popupQueue.Enqueue(PopupTurn.Campaigns, bag.Show);
        Lobby.popupQueue.Enqueue(PopupTurn.Campaigns, bag.Show);
        Lobby.popupQueue.Enqueue(PopupTurn.Offers, () => chapters.ShowStageUI());
        Lobby.popupQueue.Enqueue(PopupTurn.Gifts, () => Assert.Fail("It is not due."), when: () => false);

        GameDataManager.Instance.playMode = PlayMode.Trials;
        AssertOpen(chapters: false, bag: false);
        GameDataManager.Instance.playMode = PlayMode.Normal;
        AssertOpen(chapters: true, bag: false);

        var mornings = 0;
        Lobby.Morning.Add(() => mornings++);
        StartNight();
        // The chapter list was still open when the night began, so the night has to close it as
        // well.
        AssertOpen(chapters: false, bag: false);
        // Makes the morning bring cards to choose from; while they are open the bag must keep
        // waiting.
        Level.on_start_daily_mode_action.Add(Battle.levelUpUI.DayMode);
        new Bot(this).PlayUntil(() => Level.currentWave == 2);
        AssertOpen(chapters: false, bag: false);
        Assert.True(Battle.IsChoosingTownMod);
        new Bot(this).PlayUntil(() => !Battle.IsChoosingTownMod);
        // Off any pad on which the night may have ended, since its menu would come first.
        Hero.Position = Level.startBioPosition.Position;
        AssertOpen(chapters: false, bag: true);
        bag.Hide();
        // Four seconds after the bag is closed nothing has followed, so the second entry for it
        // did not open it again.
        AssertOpen(chapters: false, bag: false);
        Assert.Equal(1, mornings);

        void AssertOpen(bool chapters, bool bag)
        {
            RunFor(4);
            Assert.Equal((chapters, bag), (Lobby.StageUI.active, Lobby.myBagPopup.active));
        }
    }

    [Fact]
    public void TheFirstDayWaitsForALevelUpAndThenBegins()
    {
        PlayerDataPrefabs.NumberTutBattle = 999;
        Boot();
        RunUntil(() => Lobby is not null, 60);
        Lobby.popupQueue.Enqueue(PopupTurn.LevelUp, () => Lobby.myBagPopup.Show());
        RunFor(10);
        // Ten seconds pass with the popup open and the wave stays at 0, so the day is held back
        // until it is closed.
        Assert.Equal((true, 0), (Lobby.myBagPopup.active, Level.currentWave));
        Lobby.myBagPopup.Hide();
        AwaitFirstDay();
    }

    [Fact]
    public void MidnightFetchesAgainWhatIsOpen()
    {
        StartBattle();
        var (open, locked, events) = (0, 0, GameDataManager.eventsDataResponse);
        Lobby.KeepFresh(() => open++, GameFeatureUnlock.UNLOCK_SHOP);
        Lobby.KeepFresh(() => locked++, GameFeatureUnlock.UNLOCK_GROWFUND);
        // Skips to two seconds before midnight in UTC. The first second must fetch nothing, and
        // the three after it cross into the new day.
        Calendar.Skip(Clock.UtcNow.Date.AddDays(1) - Clock.UtcNow - TimeSpan.FromSeconds(2));
        RunFor(1);
        Assert.Equal(0, open);
        RunFor(3);
        // The callback tied to the locked feature must not run, while the open one runs exactly
        // once.
        Assert.Equal((1, 0), (open, locked));
        Assert.NotSame(events, GameDataManager.eventsDataResponse);
    }

    [Fact]
    public void ACountdownEndsOnceEvenIfItWasHiddenAtTheTime()
    {
        StartBattle();
        Home.Node.AddChild(Ui.Countdown(out var countdown));
        var ends = 0;
        countdown.Ended.Add(() =>
        {
            ends++;
            // Sets the same end again, which has already passed; this must not make the countdown
            // report its end a second time.
            countdown.Until(countdown.EndsAt);
        });
        // 90061 seconds are 1 day, 1 hour, 1 minute and 1 second, of which the label shows the two
        // largest units.
        countdown.For(90061);
        Assert.Equal("01d 01h", countdown.label.Text);

        countdown.Hide();
        Calendar.Skip(TimeSpan.FromDays(2));
        countdown.Show();
        RunFor(1);
        // The label stops at zero although the seconds left have gone below it.
        Assert.Equal((1, "00m 00s", true), (ends, countdown.label.Text, countdown.SecondsLeft < 0));
    }

    [Fact]
    public void AListOfOffersGrowsShrinksAndBuysWhatEachCardShowsNow()
    {
        StartBattle();
        var list = Ui.Column(OfferCard.Build(out _)).Width(860);
        UIUtils.SharedInstance.above_header_transform.AddChild(list);
        List<int> bought = [];
        Fill(1, 2, 3);
        // The cards now show 2 and 1 where they showed 1 and 2 before. With the first marked sold,
        // tapping both must buy only 1, and only once, so no action from the earlier filling may
        // remain.
        var cards = Fill(2, 1);
        cards[0].MarkSold();
        RunFrames(2);
        cards.ForEach(card => Tap(card.price.button.Box.ScreenBounds.Center));

        Assert.Equal([1], bought);
        // Two rewards on the one card and one on the other make three; the card for 3 and the
        // surplus items must be out of sight.
        Assert.Equal(3, list.GetAllInChildren<BasicItem>().Count);

        List<OfferCard> Fill(params int[] sizes)
        {
            var shown = list.ShowEach(
                sizes,
                (OfferCard card, int size) =>
                    card.Set("", "Home/Gold", Enumerable.Repeat(new BaseRewardData(), size), () => bought.Add(size))
                        .price.Set(CostType.Free)
            );
            RunFrames(2);
            return shown;
        }
    }

    /// <summary>
    /// With goals at 10 and 100 each chest takes half of the bar. 55 points lie 45 of 90 past the
    /// first goal, which gives 0.5 + 0.25 = 0.75, and points beyond the last goal stop at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0f)]
    [InlineData(10, 0.5f)]
    [InlineData(55, 0.75f)]
    [InlineData(500, 1f)]
    public void ATracksBarReachesEachChestAtItsGoal(int points, float fill) =>
        Assert.Equal(fill, MilestoneTrack.FillOf(points, [10, 100]));
}
