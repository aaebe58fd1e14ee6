/*
 * Opens the build menu by standing the hero at a plot, then works it by taps, keys, pointer moves
 * and elapsed game time, and reads the outcome from building levels, wood and active panels. Most
 * tests begin with OpenTower, which leaves the menu open with a chosen surplus or shortage of
 * wood. Many then press on past the purchase, because the start button for the night becomes
 * reachable once the menu has closed; IsStarting tells whether such a press went through. Timing
 * is part of what is tested, so the RunFor lengths between presses matter as much as the presses.
 */
namespace Duskmere.Game.Tests;

/// <summary>The building menu, through the pointer.</summary>
public class BuildMenuTests : DrivenGame
{
    private static readonly Vector2 Clearing = new(12, -16);

    private PowerupMenu Menu => Battle.powerupMenu;

    /// <summary>
    /// Pairs the price colour with the button image of card 2, so that one comparison shows whether
    /// the card was repainted.
    /// </summary>
    private (Color, Sprite?) Face =>
        (Menu.GetPowerupIcon(2).description!.priceText.Color, Menu.GetPowerupIcon(2).btn_price!.Image!.Sprite);

    /// <summary>
    /// Wood is set relative to the tower's own price: woodToSpare 0 means exactly enough and -1
    /// means one short. SetWood adds its argument, which is why the wood already in hand is
    /// subtracted. The plot must exist before its price can be asked, and the wood must be there
    /// before the menu opens.
    /// </summary>
    private BuildingBase OpenTower(int woodToSpare, bool byVideo = false)
    {
        OwnEveryBuilding();
        StartEmptyTown();
        var tower = AddPlot("tower", Clearing);
        tower.IsRVBulding = byVideo;
        Hero.playerWood.SetWood(tower.GetCurrentPrice() + woodToSpare - Hero.playerWood.totalWood);
        OpenMenuOf(tower);
        return tower;
    }

    [Fact]
    public void TooLittleWoodSaysSoAndTheExactPriceBuysTheCardThatWasTapped()
    {
        var tower = OpenTower(woodToSpare: -1);
        Assert.False(Shows("Not enough wood"));
        Tap("Entry1/Card/Row/btn_price");
        Assert.True(Shows("Not enough wood"));
        Assert.NotNull(AudioManager.Instance.GetAudioSource(SoundName.Refusal));
        Assert.Equal(0, tower.current_buildding_level);

        // Supplies the one missing wood, so that the purchase below must end at exactly 0.
        Hero.playerWood.SetWood(1);
        // Taken once the price is covered but before the tap, since the tap spends the wood and
        // closes the menu.
        var (tapped, face) = (Menu.GetPowerupIcon(2).data!.id, Face);
        Tap("Entry2/Card/Row/btn_price");
        Assert.Equal(
            (1, tapped, 0),
            (tower.current_buildding_level, tower.currentSkill!.id, Hero.playerWood.totalWood)
        );
        Assert.False(Battle.powerupMenuPanel.active);
        // The wood is gone by now, yet the card must look as it did while it could be paid for: a
        // closing menu does not change its face.
        Assert.Equal(face, Face);
    }

    /// <summary>
    /// The tower is 20 short and 5 wood comes in, yet the build succeeds and leaves 0. The picked
    /// mod therefore has to make up the other 15 while the menu is already open.
    /// </summary>
    [Fact]
    public void WhatTheTraderSellsMeanwhileCountsAtOnce()
    {
        var tower = OpenTower(woodToSpare: -20);
        TownModManager.Instance.PickTownMod(14100023, Level.currentWave);
        Hero.playerWood.GainWood(5);
        Tap("Entry1/Card/Row/btn_price");
        Assert.Equal((1, 0), (tower.current_buildding_level, Hero.playerWood.totalWood));
    }

    [Fact]
    public void TheTraderOverAnOpenMenuClosesFirstAndHisWoodBringsTheMenuBack()
    {
        // The trader's button lies beside the menu only in a wide window.
        Viewport.Pixels = new(1280, 800);
        OpenTower(woodToSpare: 0);
        Level.mainBuilding.LoadData(1, skillID: 0);
        Battle.btn_trader.Node.Show();
        VisitTrader(wood: 0);
        // The visit brought no wood, but the exact price is still in hand, so the menu must return
        // by itself.
        Assert.True(Battle.powerupMenuPanel.active);

        // Spends that price. The menu then stays away until the second visit brings 1000 wood.
        Tap("btn_price");
        RunFor(1);
        Assert.False(Battle.powerupMenuPanel.active);
        VisitTrader(wood: 1000);
        Assert.True(Battle.powerupMenuPanel.active);

        // Wood is gained while the trader's panel is up, so the menu has to react when the panel
        // closes. A single Escape must be enough to close it.
        void VisitTrader(int wood)
        {
            Tap("btn_trader");
            RunFor(1);
            Hero.playerWood.GainWood(wood);
            PushKey(Key.Escape);
            RunFor(1);
            Assert.False(UIUtils.SharedInstance.isPopupActive<TownModTraderPanel>());
        }
    }

    /// <summary>
    /// The view is pushed ahead by 8 and given a second to settle; the first sight on screen, the
    /// hero's, must still be clear of the menu.
    /// </summary>
    [Fact]
    public void TheHeroIsInViewAboveTheMenuWhereverTheDayLooks()
    {
        OpenTower(woodToSpare: 0);
        Level.lookAhead = 8;
        RunFor(1);
        Assert.False(Menu.LiesOver(TownSights.OnScreen()[0]));
    }

    [Fact]
    public void TheCardsLieInARowForAsLongAsTheWindowIsWide()
    {
        OpenTower(woodToSpare: 0);
        var (window, diamond) = (Viewport.Pixels, Places());
        Resize(new(1280, 800));
        // One distinct height among cards and page arrows together means a single row.
        Assert.Single(Places().Select(place => place.Y).Distinct());

        // The page is turned in the wide window and turned back in the first one, so the old
        // places must come back even though the layout changed between the two turns.
        Tap("PageRight");
        Resize(window);
        Tap("PageLeft");
        Assert.Equal(diamond, Places());

        Vector2[] Places() =>
            [
                .. Scene.FindAll<PowerupIcon>().Select(card => card.Node.Position),
                .. Menu.pager.GetAllInChildren<Button>().Select(arrow => arrow.Position),
            ];

        // The places are read after three frames, since a new window size reaches the layout when
        // frames run.
        void Resize(Vector2 pixels)
        {
            Viewport.Pixels = pixels;
            RunFrames(3);
        }
    }

    /// <summary>
    /// The reward panel opens over the menu, and one tap away from the centre dismisses it. That
    /// same tap must not reach through and close the menu as well.
    /// </summary>
    [Fact]
    public void ARewardThatIsClaimedMeanwhileLeavesTheMenuOpen()
    {
        OpenTower(woodToSpare: 0);
        var rewards = UIUtils.SharedInstance.GetPopup<ShowRewardItemsPanel>();
        rewards.SetData([new BaseRewardData { type = ResourceType.Gem, value = 5 }], "test");
        RunFor(1);
        Assert.True(rewards.active);
        Tap(new Vector2(0, -700));
        RunFor(1);
        Assert.Equal((false, true), (rewards.active, Battle.powerupMenuPanel.active));
    }

    [Fact]
    public void OnAPadAtDawnTheMenuWaitsForTheMorningsChoiceAndHoldsUpTheNews()
    {
        OffersDailyTownMod = true;
        OpenTower(woodToSpare: 0);
        StartNight();
        Level.EndCurrentWave();
        RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        RunFor(0.6f);
        Tap("Collect");
        // Waits until the curtain is fully opaque, so the check that the menu is closed falls in
        // the middle of the choice and not before it.
        RunUntil(() => Battle.levelUpUI.curtain.Alpha == 1 && Battle.IsChoosingTownMod);
        Assert.False(Battle.powerupMenuPanel.active);

        // The queued popup has its turn while the menu is open. It must still be held back two
        // seconds later and come up after the hero has walked 12 units off the pad.
        var news = Lobby.myBagPopup;
        Lobby.popupQueue.Enqueue(PopupTurn.LevelUp, news.Show);
        Tap(Battle.levelUpUI.listTownModEntry[0].selectButton.Box.ScreenBounds.Center);
        RunUntil(() => Battle.powerupMenuPanel.active);
        RunFor(2);
        Assert.False(news.active);
        Hero.Position += new Vector2(0, 12);
        RunUntil(() => news.active);
    }

    /// <summary>
    /// The offer is already queued when the tower is bought. It must still be waiting 2.5 seconds
    /// after the purchase and have opened by 4 seconds, which leaves the player a pause to carry on
    /// building.
    /// </summary>
    [Fact]
    public void AnOfferLeavesWhoHasJustBuiltTheTimeToGoOn()
    {
        OpenTower(woodToSpare: 0);
        var isOpen = false;
        Lobby.popupQueue.Enqueue(PopupTurn.Offers, () => isOpen = true);
        Tap("Entry1/Card/Row/btn_price");
        Assert.False(Battle.powerupMenuPanel.active);
        RunFor(2.5f);
        Assert.False(isOpen);
        RunFor(1.5f);
        Assert.True(isOpen);
    }

    [Fact]
    public void TheCardUnderTheMouseIsTheOneThatIsExplainedUnlessItSteersTheHero()
    {
        OpenTower(woodToSpare: 0);
        Point(2, isHeld: false);
        Assert.Equal(2, Menu.selectedItem);

        // The button goes down at the centre before the pointer moves on to card 0. The held
        // pointer then arrives as a drag that steers the hero, and the selection must stay at 2.
        Input.FeedPointer(Vector2.Zero, down: true);
        RunFrames();
        Point(0, isHeld: true);
        Assert.Equal(2, Menu.selectedItem);

        void Point(int card, bool isHeld)
        {
            Input.FeedPointer(Menu.GetPowerupIcon(card).Node.Box().ScreenBounds.Center, isHeld);
            RunFrames();
        }
    }

    /// <summary>
    /// The second Enter follows the buying one directly and the third comes 0.6 seconds later; both
    /// must be swallowed, leaving level 1 and no night. A further second on, the same key may begin
    /// it. In the true case the mouse is held down throughout, which must make no difference.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EnterBuildsOnAPadAndBeginsNoNightRightAfter(bool isMouseOnStick)
    {
        var tower = OpenTower(woodToSpare: 0);
        Input.FeedPointer(new(0, -500), isMouseOnStick);
        PushKey(Key.Enter);
        PushKey(Key.Enter);
        RunFor(0.6f);
        PushKey(Key.Enter);
        Assert.Equal((1, false), (tower.current_buildding_level, IsStarting));

        // The menu stays away, since no tower outgrows the main base, and the key is free for the night.
        RunFor(1);
        PushKey(Key.Enter);
        Assert.True(IsStarting);
    }

    [Theory]
    [InlineData("Enter")]
    [InlineData("double click")]
    [InlineData("pad")]
    public void WhileSomethingCanBeBuiltOnlyAnAnswerBeginsTheNight(string way)
    {
        var pad = OpenTower(woodToSpare: 0).upgradeZone.Position;
        // Five units beside the pad's centre, and long enough there for the menu to settle.
        Hero.Position = pad + new Vector2(5, 0);
        RunFor(1.5f);
        var fight = Battle.startWaveButton.Box.ScreenBounds.Center;
        if (way == "pad")
        {
            // The zone is laid at pad + (5, -8). The hero stands at pad + (5, 0), so the step of
            // (0, -8) below puts him exactly on it.
            Templates.Get("Map/NextWaveZone").Copy(pad + new Vector2(5, -8));
            RunFor(1.1f);
            Hero.Position += new Vector2(0, -8);
        }
        // For the pad nothing is pressed: the loop merely lets 5 × 1.1 seconds pass while the hero
        // stands in the zone. The clicks come 0.2 seconds apart, so they also test a hurried run
        // of presses.
        for (var press = 0; press < 5; press++)
        {
            if (way == "Enter")
                PushKey(Key.Enter);
            else if (way == "double click")
                Drag(fight, fight, 0);
            RunFor(way == "double click" ? 0.2f : 1.1f);
            Assert.False(IsStarting);
        }

        if (way == "pad")
        {
            // Who has said no may go on standing there.
            Tap("Keep building");
            RunFor(3);
            Assert.False(IsStarting || UIUtils.SharedInstance.isPopupActive<NightQuestion>());
        }
        // After a refusal on the pad the question is closed and has to be raised by the start
        // button; where it is still open, its own fight button can be tapped directly.
        if (!UIUtils.SharedInstance.isPopupActive<NightQuestion>())
            Tap("startWaveButton");
        RunFor(1);
        Tap("fightBtn");
        Assert.True(IsStarting);
    }

    [Fact]
    public void APlotThatCostsAVideoIsNoReasonToAsk()
    {
        OpenTower(woodToSpare: 0, byVideo: true);
        // Gaining the negative of what is in hand empties the purse, so the video remains the one
        // way to pay for this plot. Enter then begins the night without a question.
        Hero.playerWood.GainWood(-Hero.playerWood.totalWood);
        Hero.Position += new Vector2(0, -12);
        RunFor(1.5f);
        PushKey(Key.Enter);
        Assert.True(IsStarting);
    }

    /// <summary>
    /// Walking away and back reopens the menu, and Enter is pressed in the moment it becomes
    /// active. That press must neither buy nor begin the night, while one made 0.3 seconds later
    /// buys.
    /// </summary>
    [Fact]
    public void EnterBuysNothingInAMenuThatNobodyCanHaveSeenYet()
    {
        var tower = OpenTower(woodToSpare: 0);
        Hero.Position += new Vector2(0, -12);
        RunUntil(() => !Battle.powerupMenuPanel.active);
        Hero.Position = tower.upgradeZone.Position;
        RunUntil(() => Battle.powerupMenuPanel.active);
        PushKey(Key.Enter);
        Assert.Equal((0, false), (tower.current_buildding_level, IsStarting));
        RunFor(0.3f);
        PushKey(Key.Enter);
        RunFor(0.1f);
        Assert.Equal(1, tower.current_buildding_level);
    }

    [Fact]
    public void TheChosenCardHasNoRimWhileAKeyWouldPressSomethingElse()
    {
        OpenTower(woodToSpare: 0);
        var rim = Menu.GetPowerupIcon(1).rim!;
        PushKey(Key.Tab);
        RunFor(0.5f);
        Assert.Equal((Menu.Offered, 1), (Focus.Current, rim.Alpha));
        // Two more steps move the focus on from the offered card. The half second lets the rim's
        // fade finish before its alpha is compared with 0.
        PushKey(Key.Tab);
        PushKey(Key.Tab);
        RunFor(0.5f);
        Assert.Equal(0, rim.Alpha);
    }

    [Fact]
    public void ALessonThatTheMenuHasCoveredDoesNotComeBackOnceItIsDone()
    {
        OpenTower(woodToSpare: 0);
        Level.ShowTextTut("Build Dojo for more support");
        // The lesson is ended from the menu's own confirm event, while its banner is covered. If
        // closing the menu simply restored what it had hidden, the finished banner would be active
        // at the end.
        Menu.ConfirmEvent.Add((_, _) => Level.HideTut(true));
        RunFor(0.5f);
        PushKey(Key.Enter);
        RunFor(0.1f);
        Assert.Equal((false, false), (Battle.powerupMenuPanel.active, Battle.WaveNotiUI.Node.IsActive));
    }

    [Fact]
    public void WhoPressesOnThroughADialogBeginsNoNight()
    {
        OpenTower(woodToSpare: 0);
        Hero.playerWood.GainWood(-Hero.playerWood.totalWood);
        Hero.Position += new Vector2(0, -12);
        Battle.npcTutorialPanel.ShowDialog(1, null);
        // Presses are counted from the one that leaves the panel closed, so the loop runs on for
        // five presses after the dialog, 0.2 seconds apart. As long as they follow one another so
        // quickly they belong to the dialog; after a rest of 0.35 seconds more, Enter begins the
        // night.
        for (var pressesAfter = 0; pressesAfter < 5; pressesAfter += Battle.npcTutorialPanel.active ? 0 : 1)
        {
            RunFor(0.2f);
            PushKey(Key.Enter);
        }
        Assert.False(IsStarting);
        RunFor(0.35f);
        PushKey(Key.Enter);
        Assert.True(IsStarting);
    }

    [Theory]
    [InlineData("Enter")]
    [InlineData("tap")]
    public void AMenuThatWasPutAwayComesBackWhenThePlayerAsksForIt(string way)
    {
        var pad = OpenTower(woodToSpare: 0).upgradeZone;
        // The pad's own price and the menu exclude one another: the price is hidden while the menu
        // is open and returns when it is put away.
        Assert.False(pad.txt_price.Node.IsActive);
        PushKey(Key.Escape);
        RunFor(1);
        Assert.True(pad.txt_price.Node.IsActive && !Battle.powerupMenuPanel.active);

        if (way == "tap")
            Tap(Camera.Main!.WorldToScreen(Hero.Position));
        else
            PushKey(Key.Enter);
        RunFor(0.1f);
        Assert.True(Battle.powerupMenuPanel.active && !pad.txt_price.Node.IsActive && !IsStarting);

        // Who closes it once more means the night.
        PushKey(Key.Escape);
        // After the second Escape, Enter must leave the menu closed, with the focus on the start
        // button.
        RunFor(1);
        PushKey(Key.Enter);
        Assert.True(!Battle.powerupMenuPanel.active && Focus.Current == Battle.startWaveButton);
    }

    /// <summary>
    /// Reads the beginning of the night off the start button, which disappears as soon as the start
    /// is accepted.
    /// </summary>
    private bool IsStarting => !Battle.startWaveButton.Node.IsActive;

    [Fact]
    public void EveryOwnedKindCanBeReachedAndNoneLingersInTheNextMenu()
    {
        OpenTower(woodToSpare: 100);
        // A set, so a card met again on a later page counts once, and the final number is that of
        // the distinct kinds.
        HashSet<int> seen = [];
        for (var page = 0; page < 3; page++)
        {
            seen.UnionWith(Scene.FindAll<PowerupIcon>().Select(entry => entry.data!.id));
            Tap("PageRight");
        }
        Assert.Equal(TowerKind.Towers.Length, seen.Count);

        // Twelve units off the pad closes the tower's menu. The house then has a single card, so a
        // tower card left over from the earlier pages would break the count.
        Hero.Position = Clearing - new Vector2(0, 12);
        RunUntil(() => !Battle.powerupMenuPanel.active);
        var house = AddPlot("house", Clearing.WithX(-12));
        OpenMenuOf(house);
        Assert.Single(Scene.FindAll<PowerupIcon>());
        Tap("btn_price");
        Assert.Equal(1, house.current_buildding_level);
    }

    /// <summary>
    /// The tower is grown as far as it may go, once by the main base's level and once by the
    /// maximum. Enter must leave the reason standing, because switching the tower takes a
    /// deliberate tap on its own button.
    /// </summary>
    [Theory]
    [InlineData(1, "Upgrade the Main Base first", "Fires 2 rockets")]
    [InlineData(BuildingUtils.MAX_BUILDING_LEVEL, "Max level", "Fires 3 rockets")]
    public void ATowerThatCannotGrowSaysWhyAndIsNotSwitchedBlindly(int level, string reason, string description)
    {
        OpenMenuOfGrownTower(level);
        PushKey(Key.Enter);
        RunFor(0.6f);
        Assert.True(Shows(reason) && Shows(description));
        Tap("btn_switch");
        Assert.False(Shows(reason));
    }

    /// <summary>The menu closes, and what it has hidden lies under the second press.</summary>
    [Theory]
    [InlineData(Key.Pointer)]
    [InlineData(Key.Enter)]
    public void ASlowDoubleClickOnTheLastWoodBeginsNoNight(Key device)
    {
        OpenTower(woodToSpare: 0);
        RunFor(1);
        // Remembered while the menu still covers the button, so that the pointer presses the same
        // spot before and after the menu closes.
        var fight = Battle.startWaveButton.Position;
        Press();
        RunFor(0.35f);
        Press();
        RunFor(0.2f);
        // The first press has spent the wood, and the second, about 0.35 seconds later, must have
        // had no effect. The third, after more than a second of rest, begins the night.
        Assert.Equal((0, true), (Hero.playerWood.totalWood, Level.CanStartNight));
        RunFor(1);
        Press();
        Assert.False(Level.CanStartNight);

        void Press()
        {
            if (device == Key.Pointer)
                Drag(fight, fight, 0.07f);
            else
                PushKey(device);
        }
    }

    [Fact]
    public void AFreeBuildTakesNoWoodAndIsUsedUp()
    {
        var tower = OpenTower(woodToSpare: -5);
        (TownModFreeBuildRune.Active, TownModFreeBuildRune.Used) = (true, false);
        var wood = Hero.playerWood.totalWood;
        Tap("btn_price");
        Assert.Equal(
            (1, wood, true),
            (tower.current_buildding_level, Hero.playerWood.totalWood, TownModFreeBuildRune.Used)
        );
    }

    [Theory]
    [InlineData("watched", 1)]
    [InlineData("closed early", 0)]
    [InlineData("none ready", 0)]
    public void NoOutcomeOfAVideoLeavesTheGamePaused(string outcome, int level)
    {
        var tower = OpenTower(0, byVideo: true);
        if (outcome == "none ready")
            AdsManager.Instance.Service = new StandInVideoService();
        Tap("btn_ads");
        RunFor(1);
        // The game stands still while a video plays, but must not be paused when none could be
        // started.
        Assert.Equal(outcome != "none ready", PauseController.isPaused);
        if (outcome == "closed early")
            Tap("Close");
        RunFor(5);
        // Whatever the outcome, the clock runs at 1 again; the level rises in the watched case and
        // stays 0 otherwise.
        Assert.Equal((level, 1, false), (tower.current_buildding_level, Clock.Scale, PauseController.isPaused));
    }
}
