/*
 * Checks the news and guides that greet a player in a new chapter: that they come in turn, can be
 * followed or skipped, and survive being interrupted. Most tests call Arrive, which prepares the
 * player on the server and boots, then let a Bot play up to the moment in question and disturb it
 * there. Many end with AssertEveryGuideLeadsBackToTheTown, which plays the remaining guides and
 * checks that nothing stays locked. Progress is mostly read from the server's player, where a
 * feature stays at UNLOCK until its guide is over and then turns to UNLOCK_SHOWED.
 */
namespace Duskmere.Game.Tests;

/// <summary>The announcements that stand between a new chapter and its first day, and the guides of its later ones.</summary>
public class GuideTests : DrivenGame
{
    /// <summary>Boots as a player who has just reached the stage, and has seen the guides of the earlier ones.</summary>
    private void Arrive(int stageId, Action<Duskmere.Server.Player>? edit = null)
    {
        // The edit applies to players yet to be created, so it has to be in place before Boot.
        Server.EditNewPlayers(player =>
        {
            player.Campaign.Current = player.Campaign.Selected = stageId;
            // Only gates below the player's chapter count as seen: on arrival in chapter 3 those
            // of chapters 1 and 2 are marked, and those of chapter 3 still have their guides to
            // come.
            foreach (
                var (feature, _) in Server.Tables.FeatureChapters.Where(gate => gate.Value < player.Campaign.Chapter)
            )
                player.Features[feature] = GameFeatureStatus.UNLOCK_SHOWED;
            // Runs last, so a test can override what was set above, such as the selected stage.
            edit?.Invoke(player);
        });
        PlayerDataPrefabs.NumberTutBattle = 999;
        Prefs.Player.SetInt(NewFeaturePopup.keyUnlockNewStage, stageId);
        Boot();
    }

    private void PlayUntilGuideOffersSkip() => new Bot(this).PlayUntil(() => Lobby.uiTutorial.closeBtn.Node.IsActive);

    /// <summary>Goes on with the present guide, and finds the others by himself.</summary>
    private void AssertEveryGuideLeadsBackToTheTown()
    {
        GameFeatureUnlock[] taught =
        [
            GameFeatureUnlock.UNLOCK_SHOP,
            GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT,
            GameFeatureUnlock.UNLOCK_EVOLVE,
        ];
        // All three conditions are needed: the town can be free for a moment while a guide is
        // still due, and a feature still at UNLOCK on the server has a guide that is not over.
        new Bot(this).PlayUntil(() =>
            !TutorialManager.Instance.IsAnnouncing
            && !taught.Select(Server.ReadPlayer().Features.GetValueOrDefault).Contains(GameFeatureStatus.UNLOCK)
            && Bot.CanTap(Battle.startWaveButton)
        );
        Assert.All(Lobby.Node.GetAllInChildren<ScrollView>(includeInactive: true), list => Assert.True(list.Enabled));
    }

    [Fact]
    public void TheFifthChapterTellsOfOneNewSkillAMorning()
    {
        SkipToChapter(5);
        // Without these entries the late skills count as not yet told of, so there is news for
        // more than one morning.
        foreach (var id in SkillGenerator.LateSkills)
            Prefs.Player.Delete($"{NewSkillNews.Preference}{id}");
        PlayerDataPrefabs.NumberTutBattle = 999;
        Boot();
        var first = ReadNews();
        // What he takes in the night is no news in the morning.
        var taken = GameDataManager.skill.activeSkills.Find(skill =>
            SkillGenerator.LateSkills.Contains(skill.id)
            && Prefs.Player.GetInt($"{NewSkillNews.Preference}{skill.id}") == 0
        )!;
        SkillGenerator.Instance.Take(taken);
        WinNight();
        // The second morning must name a third skill, neither the one already told of nor the one
        // taken during the night.
        Assert.Distinct([first, TableTexts.NameOf(taken), ReadNews()]);

        string ReadNews()
        {
            AwaitFreeDay();
            CloseOffers();
            RunFor(3);
            Assert.True(Lobby.newFeaturePopup.active);
            var name = Lobby.newFeaturePopup.nameSkill.Text;
            Press(Lobby.newFeaturePopup.closeBtn);
            // Five more seconds without a popup show that closing one piece of news does not bring
            // the next on the same morning.
            RunFor(5);
            Assert.False(Lobby.newFeaturePopup.active);
            return name;
        }
    }

    [Fact]
    public void ANewSkillThatTheGameWasClosedOnIsToldOfAgain()
    {
        // Puts away the inherited game, since this test runs its own two, one after the other, on
        // a folder that outlasts them both.
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.SkipToChapter(5);
        foreach (var id in SkillGenerator.LateSkills)
            Prefs.Player.Delete($"{NewSkillNews.Preference}{id}");
        PlayerDataPrefabs.NumberTutBattle = 999;
        first.Boot();
        // The news is read but not closed, so the game is shut down while the popup is still open.
        var told = AwaitNews(first);
        using var next = first.Reopen();
        Assert.Equal(told, AwaitNews(next));

        static string AwaitNews(DrivenGame game)
        {
            game.AwaitFreeDay();
            game.CloseOffers();
            game.RunUntil(() => game.Lobby.newFeaturePopup.active, 10);
            return game.Lobby.newFeaturePopup.nameSkill.Text;
        }
    }

    /// <summary>It has paid energy and gems, which are good for something now.</summary>
    [Fact]
    public void ANewChaptersFirstMorningTellsOfEachLevelAsItComes()
    {
        // The game remembers level 2 while the server says 3, and this difference is what makes
        // the level-up due on arrival.
        PlayerDataPrefabs.levelPlayer = 2;
        Arrive(SecondStage, player => player.Level = 3);
        AssertTold(3);
        // The chapter's news follows the closed level-up while the wave is still 0, so the first
        // day has not begun behind them.
        Assert.Equal((0, true), (Level.currentWave, Lobby.newFeaturePopup.active));

        new Bot(this).PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        Server.EditPlayer(player => player.Level = 4);
        Protocol_Set.Protocol_GetProfile_Request(GameDataManager.LoginData.token, GameDataManager.ReloadLoginData);
        AssertTold(4);
        // The second level comes in the middle of the first day, and must neither move the wave on
        // nor start the night.
        Assert.Equal((1, false), (Level.currentWave, Level.nightMode));

        void AssertTold(int level)
        {
            RunUntil(() => UIUtils.SharedInstance?.isPopupActive<LevelUpPanel>() == true, 10);
            RunFor(1);
            Assert.Equal($"{level}", Lobby.levelUpPanel.levelText.Text);
            Press(Lobby.levelUpPanel.closeButton!);
        }
    }

    [Fact]
    public void AGuideClosesTheChapterListThatWouldCoverItsTarget()
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => TutorialManager.Instance.IsAnnouncing);
        // Opened while the announcement is under way but before the guide points at anything, so
        // the list would lie over the target.
        Lobby.StageUI.ShowStageUI();
        new Bot(this).PlayUntil(() => Lobby.uiTutorial.active);

        Assert.False(Lobby.StageUI.active);
        AssertEveryGuideLeadsBackToTheTown();
    }

    [Fact]
    public void TheBagDoesNotOpenOverWhatIsAnnouncedMeanwhile()
    {
        SkipToChapter(5);
        PlayerDataPrefabs.NumberTutBattle = 999;
        Boot();
        AwaitFreeDay();
        CloseOffers();
        // Invokes the click directly and checks for news in the same frame, so both want to open
        // at once; the news must win and the bag stay shut.
        Lobby.mainGameUI.myBagBtn.Clicked.Invoke();
        Lobby.newFeaturePopup.CheckUnlockNewStage();
        RunFor(1);
        Assert.Equal((true, false), (Lobby.newFeaturePopup.active, Lobby.myBagPopup.active));
    }

    [Theory]
    [InlineData("covered")]
    [InlineData("hidden")]
    [InlineData("deaf")]
    public void AGuideThatCannotBeFollowedCanBeSkipped(string mishap)
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Lobby.uiTutorial.active);
        RunFor(1);
        var target = Lobby.uiTutorial.tutObject.Target!;
        // Three ways to spoil a guide: another window lies over the target, the target is gone, or
        // it is there but its button no longer does anything. In the last case the tap is made as
        // well, since only a tap without effect gives it away.
        if (mishap == "covered")
            Lobby.travelPrompt.Show();
        else if (mishap == "hidden")
            target.Node.Hide();
        else
        {
            target.Node.Require<Button>().Clicked.RemoveAll();
            Tap(target.ScreenBounds.Center);
        }
        // After these seconds the guide must have offered its skip button, which the next line
        // taps by its label.
        RunFor(5);
        Tap("Skip");
        RunUntil(() => !TutorialManager.Instance.IsAnnouncing, 1);
        Assert.False(Lobby.uiTutorial.active);
    }

    [Fact]
    public void AGuideThatCanBeFollowedWaitsForASlowPlayer()
    {
        Arrive(SecondStage);
        var bot = new Bot(this);
        var steps = 0;
        // The handler runs the game on for ten seconds at each step before the bot continues,
        // which plays the part of a slow player. A target that still works must not bring up the
        // skip button in that time.
        bot.Noticed += sight =>
        {
            if (!sight.StartsWith("Guide"))
                return;
            steps++;
            RunFor(10);
            Assert.False(Lobby.uiTutorial.closeBtn.Node.IsActive, sight);
        };
        bot.PlayUntil(() => Level.nightMode);
        // Fixes the number of guide steps before the first night, and proves that the handler was
        // reached at all.
        Assert.Equal(3, steps);
    }

    [Fact]
    public void TheShopGuideScrollsBackToItsCrate()
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Lobby.shopPanel.active);
        // Moves the list by hand while the guide is beginning; unless the guide brings the crate
        // back into view, the play below cannot finish.
        Lobby.shopPanel.GetBuildingKeyButtonForTutorial()!.Node.GetInParents<ScrollView>()!.NormalizedY = 0;

        AssertEveryGuideLeadsBackToTheTown();
    }

    /// <summary>A victory's own screens take two taps more.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void ANewTownIsThePlayersAfterAFewTaps(int chapter)
    {
        // Stages count up from the first, one to a chapter here, so chapter 2 arrives at First +
        // 1.
        Arrive(StageIds.First + chapter - 1);
        var bot = new Bot(this);
        List<string> taps = [];
        bot.Noticed += taps.Add;
        bot.PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        // Takes out one "Lesson" at most; a second one would count towards the six.
        taps.Remove("Lesson");
        Assert.True(taps.Count <= 6, string.Join(", ", taps));
    }

    [Fact]
    public void EachMorningBringsOneGuideAndWhatItSpends()
    {
        Arrive(SecondStage);
        var bot = new Bot(this);
        List<(int Wave, string Sight)> news = [];
        bot.Noticed += sight =>
        {
            if (sight.StartsWith("News"))
                news.Add((Level.currentWave, sight));
        };
        bot.PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        RunFor(3);
        // Ends the first day without a guide; the loop then gives each of the two mornings its
        // own.
        StartNight();
        GameFeatureUnlock[] guides = [GameFeatureUnlock.UNLOCK_SHOP, GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT];
        foreach (var feature in guides)
        {
            SkipToDawn();
            // The count keeps the chapter's own news from passing for the morning's. The status
            // turns only when the guide is over, so this waits for the whole of it.
            bot.PlayUntil(() => news.Count > 1 && GameDataHelper.getStatus(feature) == GameFeatureStatus.UNLOCK_SHOWED);
            bot.PlayUntil(() => !TutorialManager.Instance.IsAnnouncing);
            Lobby.bottomTabGroup.SelectBottom(BottomTabGroup.Home);
            RunFor(3);
            StartNight();
        }
        // The chapter's news comes at wave 0, before the first day. The first night leads to wave
        // 2 with the shop, the second to wave 3 with the buildings.
        Assert.Equal([(0, $"News-Stages-{SecondStage}"), (2, "News-Lobby-Shop"), (3, "News-Lobby-Buildings")], news);
        // The buildings guide has raised the first item by one level, so what it asked the player
        // to spend was really spent.
        Assert.Equal(2, Server.ReadPlayer().Inventory.Items[0].Level);
    }

    [Fact]
    public void TheTabsThatGuidesLeadToAreThereInTheFirstChapterPlayedAgain()
    {
        // The player has reached the second stage but has chosen the first one again.
        Arrive(SecondStage, player => player.Campaign.Selected = StageIds.First);
        new Bot(this).PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        Assert.True(Lobby.bottomTabGroup.Node.IsActive);
    }

    [Fact]
    public void OnlyOneHandPointsAtATime()
    {
        Arrive(SecondStage);
        var bot = new Bot(this);
        bot.PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        var home = Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Home);
        Open(BottomTabGroup.Shop);
        bot.PlayUntil(() => home.handImg.Node.IsActive);

        // Leaves for another tab while the hand still points home; the guide that starts there
        // brings its own, so the first must go.
        Open(BottomTabGroup.Buildings);
        RunUntil(() => Lobby.uiTutorial.active);
        Assert.False(home.handImg.Node.IsActive);

        void Open(int tab) => Press(Lobby.bottomTabGroup.GetBottomTabByIndex(tab)._button);
    }

    /// <summary>A press on the tab would only close that.</summary>
    [Fact]
    public void TheHandThatLeadsHomeWaitsUntilNoWindowLiesOverIt()
    {
        Arrive(SecondStage);
        var bot = new Bot(this);
        bot.PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        var home = Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Home);
        Press(Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Buildings)._button);
        // Following the guide raises the first building and leaves its info popup open over the
        // tab bar.
        bot.PlayUntil(() => Server.ReadPlayer().Inventory.Items[0].Level > 1);
        for (var windows = 0; windows < 2; windows++)
        {
            RunFor(2);
            Assert.Equal((true, false), (Lobby.buildingInfoPopup.active, home.handImg.Node.IsActive));
            // With the popup open, a tap where the home tab lies only closes the popup. The hand
            // may show from then on, until the tap on the building opens the popup again.
            Tap(home.Position);
            RunFor(1);
            Assert.Equal((false, true), (Lobby.buildingInfoPopup.active, home.handImg.Node.IsActive));
            Tap(Lobby.buildingPanel.equipedItems[0].button.Position);
        }
        RunFor(1);
        // The loop has left the popup open once more, so the first tap closes it and the second
        // goes home.
        Tap(home.Position);
        RunFor(1);
        Tap(home.Position);
        RunFor(1);
        Assert.Equal((true, false), (home.IsActive, home.handImg.Node.IsActive));
    }

    /// <summary>About then the morning's cards come, which stop the game's clock.</summary>
    [Theory]
    [InlineData(2, BottomTabGroup.Shop, 0.3f)]
    [InlineData(2, BottomTabGroup.Buildings, 0.6f)]
    [InlineData(3, BottomTabGroup.Talents, 0.6f)]
    public void ATabOpenedAtDaybreakLeavesNothingStuck(int chapter, int tab, float secondsAfterCollecting)
    {
        Arrive(StageIds.First + chapter - 1);
        var bot = new Bot(this);
        bot.PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        StartNight();
        Level.EndCurrentWave();
        RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        RunFor(2);
        Tap("Collect");
        RunFor(secondsAfterCollecting);
        var at = Lobby.bottomTabGroup.GetBottomTabByIndex(tab)._button.Box.ScreenBounds.Center;
        // A drag that starts and ends on the same point with no duration serves as a tap on the
        // tab.
        Drag(at, at, 0);
        RunFor(2);
        Assert.False(Lobby.BlockPanel.active);
        // The tap may come too early or too late to open the tab, so this is judged only if the
        // town is covered: then no cards may be open and the clock must run.
        if (Lobby.bottomTabGroup.IsTownCovered)
            Assert.Equal((false, 1), (Battle.IsChoosingTownMod, Clock.Scale));
        AssertEveryGuideLeadsBackToTheTown();
        bot.PlayUntil(() => Level.nightMode);
    }

    [Theory]
    [InlineData(BottomTabGroup.Shop, GameFeatureUnlock.UNLOCK_SHOP)]
    [InlineData(BottomTabGroup.Buildings, GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT)]
    public void AGuideCountsOnlyOnceItIsOver(int tab, GameFeatureUnlock feature)
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        Press(Lobby.bottomTabGroup.GetBottomTabByIndex(tab)._button);
        RunUntil(() => Lobby.uiTutorial.active);
        RunFor(1);
        // The guide is on screen but unfinished, so the server must still hold UNLOCK; otherwise
        // closing the game now would lose the guide.
        Assert.Equal(GameFeatureStatus.UNLOCK, Server.ReadPlayer().Features[feature]);
        AssertEveryGuideLeadsBackToTheTown();
    }

    /// <summary>The night's last orbs may bring it after dawn.</summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(-0.3f)]
    public void ALevelsCardsWaitForThePlayerToComeBackToTheTown(float tabAfterLevel)
    {
        StartBattle();
        // The sign chooses the order. At 0.3 the level comes first and the tab 0.3 seconds later;
        // at -0.3 the tab is selected first and the level follows at once.
        if (tabAfterLevel > 0)
            Battle.levelUpUI.OnLevelUp();
        RunFor(MathF.Abs(tabAfterLevel));
        SelectTab(BottomTabGroup.Shop);
        if (tabAfterLevel < 0)
            Battle.levelUpUI.OnLevelUp();
        RunFor(2);
        Assert.Equal((false, 1), (Battle.IsChoosingTownMod, Clock.Scale));

        SelectTab(BottomTabGroup.Home);
        RunFor(1);
        // Back in the town the cards open and stop the clock, which shows that they were held back
        // and not dropped.
        Assert.Equal((true, 0), (Battle.IsChoosingTownMod, Clock.Scale));
    }

    [Fact]
    public void GuidesCanBeFollowedByTheGamepadAlone()
    {
        Arrive(SecondStage);
        TakeUpGamepad();
        AssertEveryGuideLeadsBackToTheTown();
    }

    [Fact]
    public void AGuideCanBeFollowedWithTheEnterKeyAlone()
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        Press(Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Shop)._button);
        // The limit of 20 ends the loop even if Enter gets nowhere; the checks below then tell a
        // finished guide from spent presses.
        for (var presses = 0; presses < 20 && TutorialManager.Instance.IsAnnouncing; presses++)
        {
            RunFor(2);
            Hold(Key.Enter, 0);
        }
        Assert.Equal(GameFeatureStatus.UNLOCK_SHOWED, Server.ReadPlayer().Features[GameFeatureUnlock.UNLOCK_SHOP]);
        Assert.False(TutorialManager.Instance.IsAnnouncing);
    }

    /// <summary>The keys can walk the hero into the night from behind a tab.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.2f)]
    [InlineData(3)]
    public void AGuideThatTheNightCutsOffComesBackInTheMorning(float after)
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        var at = Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Shop)._button.Box.ScreenBounds.Center;
        Drag(at, at, 0);
        // The delays catch the guide at different points: just as the tab is tapped, shortly
        // after, and when it has had time to settle.
        RunFor(after);
        StartNight();
        RunFor(2);
        Assert.False(Lobby.uiTutorial.active || Lobby.newFeaturePopup.active);
        SkipToDawn();
        RunFor(3);
        AssertEveryGuideLeadsBackToTheTown();
    }

    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.5f)]
    [InlineData(2)]
    public void AGuideThatANewLanguageCutsOffBeginsAgain(float after)
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        // Kept so that the wait below can tell when the old screens are really gone; the Battle
        // property may lead to the new ones by then.
        var left = Battle;
        var at = Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Shop)._button.Box.ScreenBounds.Center;
        Drag(at, at, 0);
        RunFor(after);
        // The texts are exchanged before the notice goes out, so that the rebuilt screens find the
        // new language.
        LOCHelper.UseTexts(PackagedTexts.TableOf("de"));
        Lobby.PostNotification(ButtonLanguageElement.ChangeLangue);
        RunUntil(() => left.IsDestroyed, 10);
        AwaitFirstDay();
        AssertEveryGuideLeadsBackToTheTown();
    }

    [Fact]
    public void SkippingTheTalentGuideFreesTheLadderAndSpendsNothing()
    {
        Arrive(SecondStage + 1);
        PlayUntilGuideOffersSkip();
        // While this guide is up the ladder cannot be scrolled; skipping must release it, or the
        // page would stay stuck.
        Assert.False(Lobby.talentPanel.scrollRect.Enabled);
        RunFor(0.5f);
        Tap("Skip");
        Assert.Equal(0, Server.ReadPlayer().TalentLevel);
        Assert.True(Lobby.talentPanel.scrollRect.Enabled);
        AssertEveryGuideLeadsBackToTheTown();
    }

    [Fact]
    public void TheShopGuideWaitsForAShopThatDoesNotLoad()
    {
        // Set before the game boots, so that the shop fails from its first request on.
        Server.Fail("shop", times: 99);
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        var shop = Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Shop);
        Press(shop);
        // The tab opens, finds no shop and gives way again; a guide started there would have
        // nothing to point at.
        RunUntil(() => !shop.IsActive, 20);
        Assert.False(Lobby.uiTutorial.active);
        Server.StopFailing();
        AssertEveryGuideLeadsBackToTheTown();
    }

    /// <summary>Links lead there, too, and the pluses beside the gold and the gems.</summary>
    [Theory]
    [InlineData(3, ScreenType.Evolve)]
    [InlineData(2, ScreenType.GemPackShop)]
    [InlineData(2, ScreenType.Building)]
    public void AGuideBeginsWhereThePlayerHasFoundTheWay(int chapter, ScreenType link)
    {
        Arrive(StageIds.OfChapter(chapter));
        new Bot(this).PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        Lobby.ShowpanelByType(link);
        RunFor(1);
        Assert.True(Lobby.uiTutorial.active);
        AssertEveryGuideLeadsBackToTheTown();
    }

    [Fact]
    public void AGuideWaitsUntilNothingLiesOverItsPage()
    {
        Arrive(SecondStage);
        new Bot(this).PlayUntil(() => Bot.CanTap(Battle.startWaveButton));
        Lobby.ShowpanelByType(ScreenType.MergeBuilding);
        RunFor(3);
        Assert.False(Lobby.uiTutorial.active);
        // This link opens two screens over the page, so Escape is pressed twice, and the guide may
        // begin only when both are closed.
        for (var screens = 2; screens > 0; screens--)
        {
            Hold(Key.Escape, 0);
            RunFor(1);
        }
        Assert.True(Lobby.uiTutorial.active);
    }
}
