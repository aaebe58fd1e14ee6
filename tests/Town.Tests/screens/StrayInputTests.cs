/*
 * Sends keys, taps, pauses and a loss of focus into a driven game while it is loading, animating
 * or asking something else, and checks that they do nothing or only the one thing on top. A test
 * brings the game to a moment, presses, lets time run and then reads the battle's state, the
 * clock's scale or the open panels. The waits matter as much as the presses: many place an input
 * inside an animation, so changing one can make a test pass without trying its case.
 */
namespace Duskmere.Game.Tests;

/// <summary>Keys and taps at moments that no screen expects them.</summary>
public class StrayInputTests : DrivenGame
{
    [Fact]
    public void AReplayedFirstStageOpensNoShopThatCannotBeLeft()
    {
        StartBattle(StageIds.First);
        // Makes this a replay: the battle is on the first stage while the campaign already stands
        // at the second.
        GameDataManager.LoginData.dataStage.idStageCurrent = SecondStage;
        // Invoked directly, so the handler runs whether or not the button could be tapped.
        Battle.topUI.moreGem.Clicked.Invoke();
        RunFor(1);
        Assert.False(Lobby.shopPanel.active);
    }

    [Fact]
    public void NoKeyLeadsToTheShopBeforeItOpensOrToAPlaceWithoutASkill()
    {
        StartBattle(StageIds.First);
        Assert.DoesNotContain(Battle.topUI.moreGem, Reach.Controls());
        Hold(Key.Escape, 0);
        RunFor(0.5f);
        List<SkillIcon> places = [.. Reach.Controls().Select(control => control.Get<SkillIcon>()).OfType<SkillIcon>()];
        // Assert.All passes on an empty list, so this makes sure that the pause menu offered any
        // places at all.
        Assert.NotEmpty(places);
        Assert.All(places, place => Assert.NotNull(place.skill));
    }

    [Fact]
    public void ThePauseKeyWaitsForTheFirstDay()
    {
        Server.EditNewPlayers(player => player.Campaign.Current = player.Campaign.Selected = SecondStage);
        // Set before booting, together with the player's chapter, so that the chapter's
        // announcement comes up.
        Prefs.Player.SetInt(NewFeaturePopup.keyUnlockNewStage, SecondStage);
        Boot();
        // Between the chapter's announcement and the day, with nothing over the town.
        RunUntil(() => Lobby.newFeaturePopup.active);
        // Stops the queue from opening its next popup once the announcement is hidden. The key
        // then meets a bare town in which no day has begun, with the wave still at 0.
        Lobby.popupQueue.Enabled = false;
        Lobby.newFeaturePopup.Hide();
        Hold(Key.Escape, 0);
        Assert.Equal((0, true), (Level.currentWave, Battle.CurrentState is CombatState));
    }

    /// <summary>Whatever goes wrong is logged, and fails the test.</summary>
    [Fact]
    public void TapsOnATownThatIsStillLoadingDoNothing()
    {
        StartBattle();
        var old = Battle;
        ControlMoveScene.LoadMorning();
        // Taps once a frame for 200 frames, so that presses fall on the old town, on the change
        // and on the new one. The assertion below confirms that all of it took place within those
        // frames.
        for (var frame = 0; frame < 200; frame++)
        {
            Input.FeedPointer(Vector2.Zero, down: true);
            Input.FeedPointer(Vector2.Zero, down: false);
            RunFrames(1);
        }
        Assert.True(old.IsDestroyed && Level.hasDayBegun);
    }

    [Fact]
    public void ALevelGainedAsTheTownFallsBringsItsCardsInTheNextTry()
    {
        OffersDailyTownMod = true;
        StartEmptyTown();
        StartNight();
        Level.mainBuilding.health.AutoKill();
        // The level arrives just after the fall, when the defeat screen is due. The cards must
        // hold back for the 8 seconds and not get lost.
        Battle.levelUpUI.OnLevelUp();
        RunFor(8);
        Assert.False(Battle.IsChoosingTownMod);
        Tap("Try again");
        RunUntil(() => IsDay);
        // The morning's own town mod, and that of the level with its skill.
        for (var choice = 1; choice <= 3; choice++)
        {
            // Waits until the first card can really be tapped, since each set needs time to spring
            // up. Town mods and skills use the same entries, so one control serves all three
            // choices.
            RunUntil(() => Bot.CanTap(Battle.levelUpUI.listTownModEntry[0].selectButton));
            Tap(Battle.levelUpUI.listTownModEntry[0].selectButton.Box.ScreenBounds.Center);
            RunFor(1);
        }
        // Cards still open here would mean that the level had been handed out twice.
        Assert.False(Battle.IsChoosingTownMod);
    }

    /// <summary>The skills take the town mods' place at once, and are still springing up after half a second.</summary>
    [Theory]
    [InlineData(0.17f)]
    [InlineData(0.47f)]
    public void ADoubleClickOnATownModTakesNoSkillWithIt(float gap)
    {
        StartEmptyTown();
        Battle.levelUpUI.OnLevelUp();
        RunFor(2.5f);
        var card = Battle.levelUpUI.listTownModEntry[0].selectButton.Box.ScreenBounds.Center;
        // A drag that ends where it began is a tap held for 0.07 seconds. Taking that time off the
        // pause makes gap the time from press to press: 0.17 leaves 0.10 of rest, 0.47 leaves
        // 0.40.
        Drag(card, card, 0.07f);
        RunFor(gap - 0.07f);
        Drag(card, card, 0.07f);
        RunFor(1);
        // One town mod is taken and all three skills are still on offer, so the second click chose
        // nothing.
        Assert.Equal((1, 3), (TownModManager.Instance.pickedDict.Count, Battle.levelUpUI.SkillsOnOffer.Count));
        Assert.True(Battle.IsChoosingTownMod);
    }

    [Fact]
    public void EnterShowsTheCardThatTheNextOneTakes()
    {
        StartEmptyTown();
        Battle.levelUpUI.OnLevelUp();
        RunFor(2);
        // The first Enter only puts the focus on the first card and leaves the choice open. The
        // second one takes it, so a player sees what he is about to choose.
        PushKey(Key.Enter);
        RunFor(1);
        Assert.Equal(
            (true, Battle.levelUpUI.listTownModEntry[0].selectButton),
            (Battle.IsChoosingTownMod, Focus.Current)
        );
        PushKey(Key.Enter);
        RunFor(1);
        Assert.Single(TownModManager.Instance.pickedDict);
    }

    [Fact]
    public void EnterFollowsTheHandAndGivesUpNoVideo()
    {
        StartAtTab(BottomTabGroup.Shop);
        var home = Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Home);
        // The hand points at the Home tab while the shop is open, so Enter has to follow it there
        // instead of pressing something in the shop.
        home.ShowHandTut(true);
        PushKey(Key.Enter);
        RunFor(1);
        Assert.True(home.IsActive);

        var isWatched = false;
        // Only the second callback sets isWatched. Five presses spread over at least 3.5 seconds
        // must lead to it, so none of them may have ended the video early.
        StandInVideoCard.Play(static () => { }, () => isWatched = true, static () => { });
        for (var press = 0; press < 5; press++)
        {
            RunFor(0.7f);
            PushKey(Key.Enter);
        }
        Assert.True(isWatched);
    }

    [Fact]
    public void ACardThatOpensByItselfTakesNoKeyOfWhoWalksAndBuilds()
    {
        StartAtTab(BottomTabGroup.Home);
        RunFor(1);
        // Opened with isClick: false, as a card that the player did not ask for.
        Battle.iapInGameOffer.lifeTimeCardPackage.ShowPopup(isBanner: false, isClick: false);
        Buy();
        // skipADS tells whether the purchase went through. The same two keys are pressed both
        // times, and only the second round may buy.
        Assert.False(GameDataManager.LoginData.skipADS);

        // Who then sees where he is, and goes to the price, means it.
        Hold(Key.S, 0.1f);
        Buy();
        Assert.True(GameDataManager.LoginData.skipADS);

        // Presses what someone walking and building would press, a step down and then Enter, and
        // leaves 3 seconds for a purchase to finish.
        void Buy()
        {
            Hold(Key.S, 0.1f);
            PushKey(Key.Enter);
            RunFor(3);
        }
    }

    [Fact]
    public void TheWoodPilesOfferTakesEnterAndLiesUnderTheLobbysTabs()
    {
        StartAtTab(BottomTabGroup.Home);
        StandOnWoodPile(50);
        RunFor(1);
        var watch = Scene.Find<IGRVRewardPanel>()!.adsRewardWoodBtn;
        Assert.True(Bot.CanTap(watch));
        // Asks for the default among the controls within reach; it must be the offer's button if
        // Enter is to take it.
        Assert.Equal(watch, new ScreenDefaults().DefaultAmong(Reach.Controls()));
        SelectTab(BottomTabGroup.Buildings);
        // The offer still belongs to the battle below, so an open tab has to cover it and take the
        // taps.
        Assert.False(Bot.CanTap(watch));
    }

    [Fact]
    public void EscapeClosesOneThingAtATimeAndPausesOnceNothingIsOpen()
    {
        StartEmptyTown();
        Tap("myBagBtn");
        RunFor(1);
        // The pause key must neither close the bag nor pause behind it; only Escape closes it.
        Press(Key.P);
        Assert.Equal((true, true), (IsBagOpen(), Battle.CurrentState is CombatState));
        Press(Key.Escape);
        Assert.False(IsBagOpen());
        Assert.IsType<CombatState>(Battle.CurrentState);

        StartNight();
        // Leaves just 0.35 seconds before the next Escape, so that one comes soon after the pause
        // has opened and must still close it.
        Press(Key.Escape, seconds: 0.35f);
        Assert.IsType<PauseState>(Battle.CurrentState);
        Press(Key.Escape);
        Assert.IsType<CombatState>(Battle.CurrentState);
        Press(Key.Escape);
        Tap("homeBtn");
        RunFor(1);
        // The question about leaving now lies over the pause menu. P must not answer it, the first
        // Escape closes the question alone, and the second closes the pause.
        Press(Key.P);
        Assert.True(Shows("Stay"));
        Press(Key.Escape);
        Assert.Equal((false, true), (Shows("Stay"), Battle.CurrentState is PauseState));
        Press(Key.Escape);
        Assert.Equal((true, 1f), (Battle.CurrentState is CombatState, Clock.Scale));

        void Press(Key key, float seconds = 1)
        {
            Hold(key, 0);
            RunFor(seconds);
        }
    }

    /// <summary>What walking off or a tap would close has no button for it.</summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.PadEast)]
    public void GoingBackClosesWhatTheHeroHasOpenedBeforeItPauses(Key key)
    {
        StartEmptyTown();
        // The plot's menu is opened first and the bag over it, so going back must close the bag
        // and leave the menu standing for the next press.
        OpenMenuOf(AddPlot("house", new(12, -16)));
        Tap("myBagBtn");
        RunFor(1);
        Assert.True(IsBagOpen());
        Press();
        Assert.Equal((false, true), (IsBagOpen(), Battle.powerupMenuPanel.active));
        Press();
        Assert.Equal((false, true), (Battle.powerupMenuPanel.active, Battle.CurrentState is CombatState));

        StandOnWoodPile(50);
        RunFor(1);
        Assert.True(Shows("Take it"));
        Press();
        Assert.Equal((false, true), (Shows("Take it"), Battle.CurrentState is CombatState));

        Tap("ExperienceBar");
        Assert.True(Lobby.blockInfo.Node.IsActive);
        Press();
        Assert.Equal((false, true), (Lobby.blockInfo.Node.IsActive, Battle.CurrentState is CombatState));

        Press();
        // With nothing left open the two keys part: Escape pauses, while the gamepad's button goes
        // back and does not pause.
        Assert.Equal(key == Key.Escape, Battle.CurrentState is PauseState);

        void Press()
        {
            Hold(key, 0);
            RunFor(0.5f);
        }
    }

    private static bool IsBagOpen() => UIUtils.SharedInstance.isPopupActive<MyBagPopup>();

    [Fact]
    public void ThePauseMenusSwitchBringsTheMusicBackAsLoudAsItWas()
    {
        StartQuietNight();
        // Read before the pause, so the second tap has to restore the player's own level and not
        // some fixed one.
        var volume = AudioManager.Instance.MusicVolume;
        Battle.ChangeState<PauseState>();
        RunFor(1);
        Tap("musicBtn");
        Assert.Equal(0, AudioManager.Instance.MusicVolume);
        Tap("musicBtn");
        Assert.Equal(volume, AudioManager.Instance.MusicVolume);
    }

    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.7f)]
    public void WhoHammersTheUltimateChoosesNothingAndStartsNoNight(float pace)
    {
        OffersDailyTownMod = true;
        StartEmptyTown();
        StartNight();
        Battle.levelUpUI.OnLevelUp();
        Hammer(5);
        Assert.True(Battle.IsChoosingTownMod);
        Assert.Empty(TownModManager.Instance.pickedDict);
        // Takes whatever the level still offers, however many sets that is, so the number picked
        // afterwards is a firm base for the next check.
        while (Battle.IsChoosingTownMod)
        {
            Tap(Battle.levelUpUI.listTownModEntry[0].selectButton.Box.ScreenBounds.Center);
            RunFor(1);
        }

        var picked = TownModManager.Instance.pickedDict.Count;
        Level.EndCurrentWave();
        Hammer(6);
        // He has not seen the winnings until he rests.
        Assert.Equal(pace < Aim.Glance, UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        RunFor(1);
        Hammer(8);
        // The winnings are gone by now and the morning's cards are open, but hammering on has
        // picked none of them.
        Assert.Equal((true, picked), (Battle.IsChoosingTownMod, TownModManager.Instance.pickedDict.Count));
        Tap(Battle.levelUpUI.listTownModEntry[0].selectButton.Box.ScreenBounds.Center);
        RunFor(1);
        Hammer(8);
        // The night can still be started, so the last 8 seconds of Space did not start it.
        Assert.True(Level.CanStartNight);

        void Hammer(float seconds)
        {
            // Presses until the time is used up, so a part of a step still counts: 5 seconds at a
            // pace of 0.7 make 8 presses, the last with about 0.1 left.
            for (var left = seconds; left > 0; left -= pace)
            {
                Hold(Key.Space, 0);
                RunFor(pace);
            }
        }
    }

    [Fact]
    public void TheSettingsOpenOverThePauseAndLeadBackToIt()
    {
        StartQuietNight();
        Press(Key.Escape);
        Tap("settingsBtn");
        RunFor(1);
        var settings = Scene.Find<SettingPopup>()!;
        // Another language loads the day again.
        Assert.False(settings.languageLine.IsActive);
        Tap("music");
        Tap("sound");
        // The pause key must not reach the menu beneath the settings: they stay open and the clock
        // stays at 0.
        Press(Key.P);
        Assert.Equal((true, 0f), (settings.active, Clock.Scale));
        Press(Key.Escape);
        Assert.Equal((false, true, 0f), (settings.active, Battle.CurrentState is PauseState, Clock.Scale));
        // The music was switched off in the settings, and the pause menu below has to show it
        // without being opened anew.
        Assert.Equal(LoadResourcesController.Instance.LoadIconSound("off"), Battle.pausePopup.musicIcon.Sprite);
        Press(Key.Escape);
        Assert.Equal((true, 1f), (Battle.CurrentState is CombatState, Clock.Scale));

        void Press(Key key)
        {
            Hold(key, 0);
            RunFor(1);
        }
    }

    [Fact]
    public void AnotherLanguageChosenInAPauseLoadsTheDayAgain()
    {
        OffersDailyTownMod = true;
        StartEmptyTown();
        StartNight();
        Level.EndCurrentWave();
        RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        RunFor(1);
        Tap("Collect");
        // Brings the game to the second morning with its cards open, so the reload has both a wave
        // and an unanswered choice to restore.
        RunUntil(() => Battle.IsChoosingTownMod);
        RunFor(2);
        Hold(Key.P, 0);
        RunFor(1);
        Tap("settingsBtn");
        RunFor(1);
        Tap("language");
        RunFor(1);
        var old = Battle;
        Tap("Deutsch");
        RunUntil(() => old.IsDestroyed);
        // Looks the controller up in the scene, since the one held in old is gone. The cards must
        // be offered again in the new town.
        RunUntil(() => Scene.Sole<GameController>() is { IsChoosingTownMod: true });
        Assert.Equal((2, true), (Level.currentWave, Battle.CurrentState is CombatState));
    }

    [Fact]
    public void TheSkillsButtonsNameTheKeysOfWhoeverHoldsNoGamepad()
    {
        // Gives a keycap for E alone. The null for the others makes Space appear under its own
        // name, hence the two signs expected below.
        Input.Keycap = static key => key == Key.E ? '.' : null;
        StartQuietNight();
        RunFor(1);
        Assert.Equal([".", "Space"], Signs().Order());
        // The last device used decides: a gamepad button takes the signs away and a key on the
        // keyboard brings both back.
        PushKey(Key.PadNorth);
        Assert.Empty(Signs());
        PushKey(Key.W);
        Assert.Equal(2, Signs().Count());

        static IEnumerable<string> Signs() =>
            Scene.FindAll<KeySign>().FindAll(sign => sign.Node.IsActive).Select(sign => sign.text.Text);
    }

    [Fact]
    public void TheCardsMakeWayForThePauseMenu()
    {
        StartEmptyTown();
        StartNight();
        Battle.levelUpUI.OnLevelUp();
        RunUntil(() => Battle.levelUpUI.curtain.Alpha == 1 && Battle.IsChoosingTownMod);
        // At the frame's end, as after a key, and just before it is drawn.
        Assert.IsType<CombatState>(Battle.CurrentState).OnPause();
        var window = Battle.pauseMenu.Node.GetAllInChildren<Covered>();
        // At this moment the cards still lie over the menu. Without this check the later one could
        // pass on a menu that had never been covered.
        Assert.Contains(window, piece => piece.IsCovered);
        RunFor(0.1f);
        Assert.Equal((true, 0f), (Battle.pauseMenu.active, Battle.levelUpUI.curtain.Alpha));
        Assert.DoesNotContain(window, piece => piece.IsCovered);
        Tap("Resume");
        RunFor(1);
        // The cards come back after the pause. The clock stays at 0 because they still wait for an
        // answer.
        Assert.Equal((1f, 0f), (Battle.levelUpUI.curtain.Alpha, Clock.Scale));
    }

    [Fact]
    public void ABannerThatComesUnderAWindowStaysBehindIt()
    {
        StartQuietNight();
        Battle.ChangeState<PauseState>();
        RunFor(1);
        Level.ShowNotice("Ready");
        RunFor(1);
        // The notice was shown after the pause window, yet its body must count as covered, so the
        // order of opening does not decide what lies on top.
        Assert.True(Battle.WaveNotiUI.body.Require<Covered>().IsCovered);
    }

    /// <summary>Escape, the pause key and another window's call may come at any moment. Each leaves one thing to answer.</summary>
    [Theory]
    [InlineData("cards", "Escape")]
    [InlineData("cards", "P")]
    [InlineData("cards", "focus")]
    [InlineData("flare", "Escape")]
    [InlineData("flare", "focus")]
    [InlineData("last kill", "Escape")]
    [InlineData("last kill", "focus")]
    [InlineData("last kill, level", "Escape")]
    [InlineData("dawn", "Escape")]
    [InlineData("dawn", "P")]
    [InlineData("dawn", "focus")]
    [InlineData("dawn, level", "Escape")]
    [InlineData("dawn, level", "P")]
    [InlineData("dawn, level", "focus")]
    public void OnlyOneThingAtATimeAsksForAnAnswer(string moment, string interruption)
    {
        StartEmptyTown();
        StartNight();
        if (moment.StartsWith("last kill") || moment.StartsWith("dawn"))
            Level.EndCurrentWave();
        if (moment.StartsWith("dawn"))
            RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        // Reads as "cards" or "flare", or any moment ending in "level". Of the first two only
        // "cards" waits for the curtain below; "flare" is interrupted 0.3 seconds after the level.
        if (moment is "cards" or "flare" || moment.EndsWith("level"))
            Battle.levelUpUI.OnLevelUp();
        if (moment == "cards")
            RunUntil(() => Battle.levelUpUI.curtain.Alpha == 1 && Battle.IsChoosingTownMod);
        RunFor(0.3f);

        if (interruption == "focus")
            Loop.LostFocus.Invoke();
        else
            Hold(Enum.Parse<Key>(interruption), 0);
        // Each second counts the open questions, allows at most one and answers it. Moments that
        // ended the wave must see the night over within 60 rounds. "cards" and "flare" did not end
        // it, so they return once nothing asks and the clock runs again.
        for (var seconds = 0; Level.nightMode && seconds < 60; seconds++)
        {
            RunFor(1);
            bool[] questions =
            [
                Battle.pauseMenu.active,
                Battle.IsChoosingTownMod && Battle.levelUpUI.curtain.Alpha > 0,
                UIUtils.SharedInstance.isPopupActive<WinWavePopup>(),
            ];
            Assert.True(questions.Count(isAsked => isAsked) <= 1, string.Join(", ", questions));
            if (questions[0])
                Tap("Resume");
            else if (questions[1])
                Tap(Battle.levelUpUI.listTownModEntry[0].selectButton.Box.ScreenBounds.Center);
            else if (questions[2])
                Tap("Collect");
            else if (moment is "cards" or "flare" && Clock.Scale == 1)
                return;
        }
        Assert.False(Level.nightMode);
    }

    [Fact]
    public void KeysHeldUnderTheWinningsMoveNeitherTheHeroNorTheFocus()
    {
        StartEmptyTown();
        StartNight();
        Level.EndCurrentWave();
        RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        var place = Hero.Position;
        // These keys would walk the hero by day. Had they moved the focus instead, the Enter below
        // might not collect the winnings and end the night.
        Hold(Key.A, 0.5f);
        Hold(Key.W, 0.5f);
        Assert.Equal(place, Hero.Position);

        Hold(Key.Enter, 0);
        RunUntil(() => !Level.nightMode);
        RunUntil(() => Clock.Scale == 1 || Battle.IsChoosingTownMod);
        // The hold on the hero's movement has to be released with the winnings, or he could not
        // walk in the morning.
        Assert.False(Hero.disableMove.value);
    }
}
