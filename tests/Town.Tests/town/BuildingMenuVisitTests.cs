/*
 * Drives the building menu through walking, taps, keys and gamepad, and checks what is built, what
 * it costs and when the menu shows. WalkOnto brings the hero onto a pad and waits for the menu,
 * and Press taps a button of the selected card. Much here hangs on time: after a purchase the menu
 * needs a short rest before it takes the next one, and the waits of 0.6 seconds are there to
 * outlast it. Tests that expect no menu often give plenty of wood, so that poverty cannot be the
 * reason.
 */
namespace Duskmere.Game.Tests;

/// <summary>Building as a player does: on foot, and with the menu's own buttons.</summary>
public class BuildingMenuVisitTests : TownTest
{
    private bool IsMenuOpen => Battle.powerupMenuPanel.active;

    /// <summary>
    /// Starts 3.5 below the pad, where the menu has to be shut, and walks up in steps of 0.05
    /// seconds, for 2 seconds at most. It stops at the first step that sets off the pad, so the
    /// hero ends at its lower edge and not beyond it. A caller whose menu is still open must step
    /// off first.
    /// </summary>
    private void WalkOnto(BuildingBase building)
    {
        Hero.Position = building.upgradeZone.Position - new Vector2(0, 3.5f);
        RunFor(0.3f);
        Assert.False(IsMenuOpen);
        for (var step = 0; step < 40 && !building.isTrigger; step++)
            Hold(Key.W, 0.05f);
        RunFor(0.6f);
        Assert.True(IsMenuOpen);
    }

    /// <summary>
    /// The card is looked up at the moment of the tap, so a page turned or a card selected before
    /// counts. The caller picks which button of it is meant, and that button must exist on the
    /// card.
    /// </summary>
    private void Press(Func<PowerupIcon, Button?> button)
    {
        Tap(button(Menu.GetPowerupIcon(Menu.selectedItem))!.Node.Box().ScreenBounds.Center);
        RunFor(0.6f);
    }

    [Theory]
    [InlineData("keep", 250)]
    [InlineData("tower", 60)]
    [InlineData("dojo", 70)]
    [InlineData("house", 30)]
    [InlineData("research", 90)]
    [InlineData("wall", 50)]
    public void APadOpensTheMenuWhichBuildsOnceForThePriceAndNotForLess(string kind, int price)
    {
        StartTown(keepLevel: 1);
        var building = kind switch
        {
            "keep" => Level.mainBuilding,
            "wall" => AddWall(Field, halfWidth: 8),
            _ => AddPlot(kind, Field),
        };
        // The main base already stands at level 1 here while the plots are still empty, so results
        // are measured against the level found and not against 0.
        var level = building.current_buildding_level;

        // One wood short: a tower at 60 is tried with 59, and neither the level nor the wood may
        // change.
        Wood = price - 1;
        WalkOnto(building);
        Press(card => card.btn_price);
        Assert.Equal((level, price - 1), (building.current_buildding_level, Wood));
        Assert.True(IsMenuOpen && Menu.shortOfWood.IsActive);
        // Off this pad, and not as far as the next plot.
        Hold(Key.S, 0.6f);
        Assert.False(IsMenuOpen);

        // Enough for three levels, so an unwanted second purchase would go through and be noticed.
        // A tower starts with 180 and must end with 120.
        Wood = 3 * price;
        WalkOnto(building);
        // A click too many, while the menu is coming back.
        var button = Menu.GetPowerupIcon(Menu.selectedItem).btn_price!.Node.Box().ScreenBounds.Center;
        Tap(button);
        // These four clicks fall within 0.4 seconds of the purchase, inside the menu's rest, and
        // must buy nothing.
        for (var click = 0; click < 4; click++)
        {
            RunFor(0.1f);
            Drag(button, button, 0);
        }
        Assert.Equal((level + 1, 2 * price), (building.current_buildding_level, Wood));
        Assert.True(building.IsActive && Clock.Scale == 1);
        // It comes back only for a level that can be had.
        Assert.Equal(building.HasNextLevel && building.GetCurrentPrice() <= Wood, IsMenuOpen);
    }

    [Fact]
    public void WhoStaysIsOfferedEachNextLevelAsSoonAsHeCanPay()
    {
        StartTown();
        var tower = AddPlot("tower", Field);
        WalkOnto(tower);
        for (var level = 1; level <= BuildingUtils.MAX_BUILDING_LEVEL; level++)
        {
            Assert.True(IsMenuOpen);
            // Exactly the price, so the purchase leaves 0 and the menu has to go. The 500 given
            // afterwards must bring it back without a step by the hero, which the check at the top
            // of the next turn shows.
            Wood = tower.GetCurrentPrice();
            RunFor(0.6f);
            Press(card => card.btn_price);
            Assert.Equal((level, 0, false), (tower.current_buildding_level, Wood, IsMenuOpen));
            Wood = 500;
            RunFor(0.6f);
        }
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadSouth)]
    public void TheKeyThatHasBuiltALevelBuildsTheNextOnceItHasRested(Key key)
    {
        StartTown(keepLevel: 3);
        var tower = AddPlot("tower", Field);
        Wood = 1000;
        WalkOnto(tower);
        // The gamepad is taken up after the walk, because WalkOnto uses a key of the keyboard.
        if (key == Key.PadSouth)
            TakeUpGamepad();
        // Ten presses over 2 seconds give a single level, although the rest alone is far shorter.
        // Pressing on therefore has to keep the next level back, until the key is left alone for a
        // while.
        for (var press = 0; press < 10; press++)
        {
            PushKey(key);
            RunFor(0.2f);
        }
        Assert.Equal((1, true), (tower.current_buildding_level, IsMenuOpen));
        for (var level = 2; level <= 3; level++)
        {
            RunFor(0.6f);
            PushKey(key);
            Assert.Equal(level, tower.current_buildding_level);
        }
    }

    /// <summary>Nor does the button for the night look out from behind the menu between two levels.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void WhoClicksOnWhereHeHasBuiltRaisesThatTowerInAMenuThatStays(int slot)
    {
        StartTown();
        var tower = AddPlot("tower", Field);
        Wood = 1000;
        WalkOnto(tower);
        var (kind, button) = (Menu.GetPowerupIcon(slot).data!.id, Menu.GetPowerupIcon(slot).btn_price!);
        // The spot is fixed once, as for a player who does not move the mouse. If the cards
        // changed places after a purchase, the later clicks would hit another kind, which the last
        // check would show.
        var place = button.Box.ScreenBounds.Center;
        for (var click = 0; click < 3; click++)
        {
            Drag(place, place, 0);
            // The menu is checked after each of the 23 frames that follow a click, so even a
            // single frame without it fails. Three clicks at this pace make two levels, which
            // means that one of them buys nothing.
            for (var frame = 0; frame < 23; frame++)
            {
                RunFrames(1);
                Assert.Equal((true, 0), (IsMenuOpen, GameUI.SharedInstance.dayButtons.Alpha));
            }
        }
        Assert.Equal((2, kind), (tower.current_buildding_level, tower.currentSkill!.id));
    }

    [Fact]
    public void AMenuThatIsClosedWhileALevelIsBuiltStaysAway()
    {
        StartTown();
        Wood = 1000;
        WalkOnto(AddPlot("tower", Field));
        PushKey(Key.Enter);
        // Escape follows at once, before the menu has had its rest. The second that runs
        // afterwards is longer than the menu would need to come back, and there is wood enough for
        // it to do so.
        PushKey(Key.Escape);
        Assert.False(IsMenuOpen);
        RunFor(1);
        Assert.False(IsMenuOpen);
    }

    /// <summary>Its plot lies where the hero is before the map puts him at its start.</summary>
    [Fact]
    public void EnterBuildsTheMainBaseOfTheFirstChapterAlsoWhenItIsPlayedAgain()
    {
        StartBattle(StageIds.First);
        Wood = 100;
        WalkOnto(Level.mainBuilding);
        PushKey(Key.Enter);
        RunFor(0.6f);
        Assert.Equal((1, 0), (Level.mainBuilding.current_buildding_level, Wood));
    }

    [Theory]
    [InlineData("tower")]
    [InlineData("house")]
    [InlineData("dojo")]
    public void WhoStandsOnAnEmptyPlotMayBuildThereAndIsThenInFrontOfIt(string kind)
    {
        StartTown();
        var building = AddPlot(kind, Field);
        Wood = 100;
        Hero.Position = building.Position + new Vector2(1, 0.5f);
        RunFor(0.6f);
        var (view, leap) = (Camera.Main!.Position, 0f);
        // Wraps the step that runs each frame, to record the longest way the camera moves in one
        // of them. It is put in after the hero has been set down and the view has settled, so that
        // jump is not counted.
        RunFrame = () =>
        {
            Loop.Frame(FrameTime);
            leap = MathF.Max(leap, view.DistanceTo(Camera.Main.Position));
            view = Camera.Main.Position;
        };
        Press(card => card.btn_price);

        Assert.Equal(1, building.current_buildding_level);
        // He stood 0.5 above the building's centre and must now be more than 1 below it, yet still
        // on the pad.
        Assert.True(Hero.Position.Y < building.Position.Y - 1);
        Assert.True(building.upgradeZone.isTrigger);
        // The lower bound shows that the camera did follow, the upper one that it glided there
        // without a jump.
        Assert.InRange(leap, 0.01f, 0.5f);
    }

    /// <summary>In a narrow window the menu takes the place of the button that starts the night.</summary>
    [Fact]
    public void DawnOpensNoMenuOfWhatCannotBeBoughtOverAHeroWhoStoodThere()
    {
        StartTown(keepLevel: 1);
        var tower = BuildPlot<BuildingTower>();
        StartNight();
        Hero.Position = tower.upgradeZone.Position;
        Dawn();
        RunFor(1);
        Assert.False(IsMenuOpen);

        StepOff();
        // The same tower does open its menu for a hero who walks up, so it is not shut for good,
        // but only kept from opening by itself at dawn.
        WalkOnto(tower);
        Assert.True(IsMenuOpen);
    }

    [Fact]
    public void TheMenuIsThereAgainOnceTheTraderHasLeftAHeroOnAPlot()
    {
        StartTown();
        var tower = AddPlot("tower", Field);
        WalkOnto(tower);
        // In a wide window its button stays beside the menu.
        Battle.ShowTraderPanel();
        RunFor(1);
        Assert.True(UIUtils.SharedInstance.isPopupActive<TownModTraderPanel>());
        PushKey(Key.Escape);
        RunFor(1);
        Assert.False(UIUtils.SharedInstance.isPopupActive<TownModTraderPanel>());
        Assert.True(IsMenuOpen && Menu.buildingBase == tower);
    }

    [Fact]
    public void AWonStageOpensNoMenuBehindItsVictory()
    {
        StartTown();
        var tower = BuildPlot<BuildingTower>();
        Wood = 1000;
        StepOnto(tower);
        Assert.True(IsMenuOpen);
        // Makes the coming night the last one, so that its dawn wins the stage. The menu was seen
        // open just before, with wood to spare.
        Level.currentWave = Level.totalWave;
        StartNight();
        Dawn();
        Assert.True(Battle.endGame);
        Assert.False(IsMenuOpen);
    }

    [Fact]
    public void ABuiltTowerCanBeSwitchedForFreeToAKindOnALaterPage()
    {
        StartTown();
        var tower = BuildPlot<BuildingTower>(2);
        // The amount is kept in a variable as well, to show at the end that the switch cost
        // nothing.
        var wood = Wood = 1000;

        WalkOnto(tower);
        Menu.PreviousPage();
        RunFor(0.3f);
        // Read after the page has turned, and checked to differ from the tower's own kind, since
        // otherwise the switch would prove nothing.
        var offered = Menu.GetPowerupIcon(Menu.selectedItem)!.data!.id;
        Assert.NotEqual(tower.currentSkill!.id, offered);
        Press(card => card.btn_switch);

        Assert.Equal((offered, 2, wood), (tower.currentSkill!.id, tower.current_buildding_level, Wood));

        // Whatever was built, its upgrade is the lowest card, and offered to who stays.
        RunFor(3);
        Assert.Equal((1, offered), (Menu.selectedItem, Menu.GetPowerupIcon(1).data!.id));
    }

    [Fact]
    public void AHousesPadPricesALevelBeyondTheMainBaseAndGoesWithTheLast()
    {
        StartTown(keepLevel: 1);
        var house = BuildPlot<BuildingHouse>();
        var pad = house.upgradeZone;
        Assert.True(pad.txt_price.Node.IsActive && !pad.go_switch_icon.Node.IsActive);

        // Two more levels on top of the first make three, after which there is none left to sell
        // and the pad has to go.
        Choose(house, times: 2);
        StepOff();
        Assert.False(pad.Node.IsActive);
    }

    [Fact]
    public void AHouseWhoseNextLevelWouldNeverPayOffSellsNone()
    {
        StartTown(keepLevel: 1);
        var house = AddPlot("house", Field);
        // The second level is priced at 100,000, and the wood covers that and the first level
        // exactly. After one purchase the next could still be paid, so a menu that stays shut must
        // have another reason than the price.
        Wood = house.buildingData[1].buildingCost = 100_000;
        Wood += house.GetCurrentPrice();
        WalkOnto(house);
        Press(card => card.btn_price);
        Assert.Equal((1, true, false), (house.current_buildding_level, house.CanPayNextLevel, IsMenuOpen));
    }

    [Fact]
    public void WhoPassesAHouseOnHisWayToTheTradersLessonIsStillLedThere()
    {
        StartTown();
        PlayerDataPrefabs.NumberTutBattle = (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_TRADER;
        Battle.battleTutorial.SetArrowTut();
        WalkOnto(AddPlot("house", Field));
        // Walking onto the house's pad opens its menu, and neither this nor the walk may turn the
        // hero's guide away from the trader.
        Assert.Equal(Level.mainBuilding.tradingGroup.traderZone.Position, Hero.PosMove);
        Assert.True(Battle.battleTutorial.arrowTut.IsActive);
    }

    [Fact]
    public void NightfallClosesAnOpenMenuAndPutsTheSquadBack()
    {
        StartTown();
        var dojo = BuildPlot<BuildingDojo>();
        WalkOnto(dojo);
        // Turns to a card while the menu is open, so that nightfall finds the dojo in the midst of
        // a choice. All three of its MacheteCrew must be active again afterwards.
        Menu.SetUIDescription(0);

        StartNight();
        RunFor(0.6f);

        Assert.False(IsMenuOpen);
        Assert.Equal(3, dojo.crewList.OfType<MacheteCrew>().Count(crew => crew.IsActive));
    }

    [Fact]
    public void OnTwoPadsAtOnceTheSecondMenuTakesOverAndTheFirstTowerFightsOn()
    {
        StartTown();
        var tower = (BuildingTower)AddPlot("tower", Field);
        tower.LoadData(1, BuildingSkillId.ArrowTower);
        var house = AddPlot("house", Field + new Vector2(3, 0));
        StepOnto(tower);
        // While its menu is open the tower's own attack is switched off. It has to come back as
        // soon as another pad takes the menu over, even though the hero still touches this one.
        Assert.False(tower.skillAttackingSummon!.Node.IsActive);

        // The plots lie 3 apart, so half that distance puts the hero on both pads at once.
        Hero.Position += new Vector2(1.5f, 0);
        RunFor(0.1f);
        Assert.True(tower.isTrigger && house.isTrigger && tower.skillAttackingSummon.Node.IsActive);

        Hero.Position -= new Vector2(1.5f, 0);
        RunFor(0.1f);
        Assert.True(IsMenuOpen && Menu.buildingBase == tower);
        Hero.Position += new Vector2(1.5f, 0);
        RunFor(0.1f);

        // He is now 1.5 + 2.5 = 4 to the right of where he stepped on, which is off the tower's
        // pad but still on the house's. Leaving the one must not close the menu of the other.
        Hero.Position += new Vector2(2.5f, 0);
        RunFor(0.1f);
        Assert.True(!tower.isTrigger && IsMenuOpen && Menu.buildingBase == house);
        StepOff();
        Assert.False(IsMenuOpen);
    }
}
