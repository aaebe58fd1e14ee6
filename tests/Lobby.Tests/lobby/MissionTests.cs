/*
 * Plays the mission lists as a player would, from the buttons on the home screen to the rewards,
 * and compares what the screens show with what the server has stored. Most tests start a battle at
 * the fifth stage, open a list through Open, claim with Press and TakeRewards, and move the clock
 * with SkipTime to see lists renewed or ended. Where a special state is needed, the player is
 * edited on the server beforehand. The last tests read the tables themselves for missing texts and
 * for the size of the rewards.
 */
using Duskmere.Server;
using static kwb.Data.TaskConditionType;

namespace Duskmere.Game.Tests;

/// <summary>Missions, the main quest, the calendar, the rookie gifts and the launch challenge, from their doors.</summary>
public class MissionTests : DrivenGame
{
    private const int FifthStage = StageIds.First + 4;

    private MainGameUI Home => Lobby.mainGameUI;

    /// <summary>
    /// Flattens the lists into one row per mission. Day is the tab's index plus one, so the first
    /// tab is day 1.
    /// </summary>
    private static IEnumerable<(EventType Type, int Day, Mission Row)> Rows(GameServer server) =>
        from list in MissionList.All(server.Tables)
        from tab in list.Value.Tabs.Index()
        from row in tab.Item
        select (list.Key, tab.Index + 1, row);

    /// <summary>
    /// Needs the lists to have been fetched, so callers wait until RewardEvents.All is filled.
    /// </summary>
    private static int ReadyOn(EventType type) =>
        RewardEvents.Of(type)!.tabs.SelectMany(tab => tab.tasks).Count(RewardEvents.IsReady);

    /// <summary>
    /// The second lets the screen finish opening before a test reads or presses anything on it.
    /// </summary>
    private void Open(Button door)
    {
        TapHome(door);
        RunFor(1);
    }

    [Fact]
    public void TheBotClaimsAllThatIsFreeAndTheNextDayBringsOneMoreOfEachWithTheGameClosed()
    {
        // Three games follow one another on one folder, so the one from the base class is ended
        // first.
        Dispose();
        using var folder = new TemporaryFolder();
        using var first = new DrivenGame(dataFolder: folder.Location);
        first.SkipToChapter(5);
        first.Boot();
        new Bot(first).PlayUntil(() => Bot.IsInBattle && first.IsNight);
        // Reads the server's record rather than the screen: the bot's claims must have been stored
        // there.
        var player = first.Server.ReadPlayer();
        Assert.Contains("chest20", player.DailyMissions.In(Period.Day(Clock.UnixSeconds)).Claimed);
        // The game was skipped to chapter 5, so chapter 4 counts as cleared and its missions can
        // be claimed.
        Assert.Contains("chapter4", player.Missions[EventType.ServerLaunchChallenge].Claimed);
        Assert.Contains("chapter4", player.Missions[EventType.MainQuest].Claimed);

        EventType[] daily = [EventType.Dailies, EventType.DailyRewards, EventType.RookieLoginGifts];
        using var sameDay = first.Reopen();
        sameDay.RunUntil(() => RewardEvents.All is not []);
        // Reopened on the same day, the lists offer nothing more, and the gold agrees with the
        // server's.
        Assert.Equal([0, 0, 0], daily.Select(ReadyOn));
        Assert.Equal(player.Wallet[Currency.Gold], GameDataManager.LoginData.gold);

        using var nextDay = sameDay.Reopen(sameDay.UntilTomorrow);
        nextDay.RunUntil(() => RewardEvents.All is not []);
        Assert.Equal([1, 1, 1], daily.Select(ReadyOn));
        // Two tabs of the launch challenge are open on the second day, one for each day so far.
        Assert.Equal(2, RewardEvents.Of(EventType.ServerLaunchChallenge)!.tabs.Count(tab => tab.status != 0));
    }

    /// <summary>The first press shows where the focus is, and the second claims.</summary>
    [Fact]
    public void EnterAloneClaimsWhatIsReadyBesideTheTabs()
    {
        StartBattle(FifthStage);
        foreach (var door in new[] { Home.missionBtn, Home.serverLaunchChallengeBtn })
        {
            // Without focus at the start of each round, the first Enter merely shows it; otherwise
            // the second door would begin a step ahead of the first.
            Focus.Forget();
            Open(door);
            PushKey(Key.Enter);
            RunFor(1);
            PushKey(Key.Enter);
            RunUntil(() => Lobby.showRewardItemsPanel.active, 3);
            RunFor(1);
            // This Enter is for the reward panel on top, and Escape then closes the list beneath
            // it.
            PushKey(Key.Enter);
            RunFor(1);
            PushKey(Key.Escape);
            RunFor(1);
        }
    }

    [Fact]
    public void AWindowThatIsWidenedAndNarrowedAgainLaysTheOpenMissionsOutAnewAndKeepsTheirTab()
    {
        StartBattle(FifthStage);
        Open(Home.missionBtn);
        var missions = Lobby.rewardPopup;
        Press(missions._tabItems[2]);
        // Notes the narrow layout on the third tab, to be compared once the window has its old
        // size again.
        var (narrow, places) = (Viewport.Pixels, Places());
        Viewport.Pixels = new(1920, 1080);
        RunFrames(1);
        var (tabs, rows) = (missions.tabs.Position, missions.Items);
        // In the wide window some other row shares the first one's height, which means that the
        // rows stand in columns.
        Assert.Contains(rows[1..], row => row.Position.Y == rows[0].Position.Y);
        Press(missions._tabItems[0]);
        // Changing tabs in the wide layout must not move the tab bar.
        Assert.Equal(tabs, missions.tabs.Position);
        Press(missions._tabItems[2]);
        Viewport.Pixels = narrow;
        RunFrames(1);
        Assert.True(missions._tabItems[2].IsActive);
        Assert.Equal(places, Places());

        List<Vector2> Places() => [missions.tabs.Position, .. missions.Items.Select(row => row.Position)];
    }

    [Fact]
    public void OpenScreensFollowMidnightAndCloseWhenTheirEventEnds()
    {
        StartBattle(FifthStage);
        Open(Home.missionBtn);
        var missions = Lobby.rewardPopup;
        Press(missions.Items[0].claimBtn);
        TakeRewards();
        // The row was first when it was claimed; claimed rows sink to the end of the list.
        Assert.Equal(TaskStatus.Claimed, missions.Items[^1].TaskStatus);
        SkipTime(UntilTomorrow);
        // The screen stayed open over midnight, yet a mission is ready again and the points are
        // back at 0.
        Assert.Equal((TaskStatus.Completed, "0"), (missions.Items[0].TaskStatus, missions.milestones.points.Text));
        Assert.True(missions.timeCooldown.SecondsLeft > 0);
        Press(missions.closeButton!);

        // The launch challenge opens where something waits, or else on its latest day.
        var launch = Lobby.eventMilestonePopup;
        // On the second day the first tab still holds a reward, so the screen opens there. Once
        // that is claimed it opens on index 1, the latest day, both times.
        foreach (var day in (int[])[0, 1, 1])
        {
            Open(Home.serverLaunchChallengeBtn);
            Assert.Equal(day, launch._tabItems.FindIndex(tab => tab.IsActive));
            if (day == 0)
            {
                Press(launch.firstClaimBtn!);
                TakeRewards();
            }
            Press(launch.closeButton!);
        }

        (Button Door, Panel Popup, int LastDay)[] events =
        [
            (Home.serverLaunchChallengeBtn, Lobby.eventMilestonePopup, 8),
            (Home.rookieGiftBtn, Lobby.rookieLoginGiftsPopup, 14),
        ];
        // One midnight has passed, so this is day 2. The loop skips six days to day 8, the launch
        // challenge's last, and the midnight after makes it day 9; five more lead to day 14 for
        // the rookie gifts.
        var today = 2;
        foreach (var (door, popup, lastDay) in events)
        {
            SkipTime(TimeSpan.FromDays(lastDay - today));
            Open(door);
            Assert.True(popup.active);
            SkipTime(UntilTomorrow);
            // The event's end must close the open screen and take its button away as well.
            Assert.False(popup.active || door.Node.ActiveSelf);
            today = lastDay + 1;
        }
    }

    [Fact]
    public void ADayOfTheCalendarThatIsClaimedByItselfShowsWhatItPaid()
    {
        StartBattle(FifthStage);
        Open(Home.dailiesBtn);
        TakeRewards();
        var day = Scene.Find<DailyRewardsPopup>()!._dailyRewardsItems[1];
        // The rewards are copied into a list before the claim, because the item may be redrawn by
        // it.
        var rewards = day._items.Items.ConvertAll(item => item.Data);

        // Calls the success handler directly with the events already at hand, so this one day is
        // claimed apart from the others.
        day.OnClaimSuccess(GameDataManager.eventsDataResponse!);

        Assert.Equal(rewards, Lobby.showRewardItemsPanel.Node.GetAllInChildren<BasicItem>().Select(item => item.Data));
    }

    [Fact]
    public void AChestsBubbleClosesWithItsScreen()
    {
        StartBattle(FifthStage);
        Open(Home.dailiesBtn);
        TakeRewards();
        var popup = Scene.Find<DailyRewardsPopup>()!;
        Press(popup.Node.GetAllInChildren<ChestRewardItem>()[^1]);
        Assert.NotNull(Scene.Find<BlockRewards>());
        Press(popup.closeButton!);
        // Opening the screen again must not bring back the bubble that was left open.
        Open(Home.dailiesBtn);
        Assert.Equal((true, null), (popup.active, Scene.Find<BlockRewards>()));
    }

    [Fact]
    public void AClaimOnYesterdaysListPaysNothingAndRedraws()
    {
        StartBattle(FifthStage);
        Open(Home.missionBtn);
        var (yesterday, gold) = (RewardEvents.Of(EventType.Dailies)!.dataId, GameDataManager.LoginData.gold);
        // With no listeners for the new day, the screen keeps yesterday's list past midnight, and
        // the press below claims from it.
        Lobby.DayTurned.RemoveAll();
        SkipTime(UntilTomorrow);

        Press(Lobby.rewardPopup.Items[0].claimBtn);

        // The stored gold is still what the client had the day before, and the new data id shows
        // that the refused claim fetched today's list.
        Assert.Equal(gold, Server.ReadPlayer().Wallet[Currency.Gold]);
        Assert.NotEqual(yesterday, RewardEvents.Of(EventType.Dailies)!.dataId);
    }

    [Fact]
    public void AQuestLeadsToItsScreenAndClosingTheListsUndoesNoSpending()
    {
        // Has to come before StartBattle, since it changes players as they are created. Talent
        // level 2 leaves one level to buy for the quest that ends at 3/3.
        Server.EditNewPlayers(player => (player.TalentLevel, player.Wallet[Currency.Gold]) = (2, 1000));
        StartBattle(FifthStage);
        var strip = Home.missionDescription;
        Assert.Equal(("Clear chapter 2", "1/1"), (strip._tmpDescription.Text, strip._tmpFillValue.Text));
        Open(strip._btn);
        var quest = Scene.Find<MainQuestPopup>()!;
        Press(quest.btnClaim);
        TakeRewards();
        Press(quest.btnGoTo);
        Press(Lobby.talentPanel._bonusLevelTalents[2].statBtn);
        Press(Lobby.talentPanel.popupTalentLevelup.upLevelBtn!);
        RunFor(2);
        SelectTab(BottomTabGroup.Home);
        Assert.Equal("3/3", strip._tmpFillValue.Text);

        // Opens and closes each list after the purchase; the client's gold must still match the
        // server's and not return to the sum before it.
        foreach (var door in (Button[])[Home.missionBtn, Home.serverLaunchChallengeBtn, Home.rookieGiftBtn])
        {
            Open(door);
            Press(Scene.Find<EventPopup>()!.closeButton!);
        }
        Assert.Equal(Server.ReadPlayer().Wallet[Currency.Gold], GameDataManager.LoginData.gold);
        Assert.True(GameDataManager.LoginData.gold < 1060);
    }

    [Fact]
    public void AQuestDoneInAPopupOverTheTownShowsOnceTheRewardIsTaken()
    {
        var quests = MissionList.All(Server.Tables)[EventType.MainQuest].Tabs[0].Select(quest => quest.Id);
        // Takes the quests listed before patrol1 as claimed, which makes patrol1 the one on the
        // strip, at 0/1.
        var earlier = quests.TakeWhile(id => id != "patrol1").ToHashSet();
        var patrol = StartAtPatrol(3, player => player.Missions[EventType.MainQuest] = new() { Claimed = earlier });
        Assert.Equal("0/1", Home.missionDescription._tmpFillValue.Text);

        Collect(patrol.claimBtn);

        Assert.Equal("1/1", Home.missionDescription._tmpFillValue.Text);
    }

    [Fact]
    public void RandomRewardsWaitForTheAnswerAndALateListDoesNotOfferThemAgain()
    {
        StartBattle(FifthStage);
        // Three of today's missions are marked as claimed, so that the third chest can be taken.
        Server.EditPlayer(player =>
            player.DailyMissions.In(Period.Day(Clock.UnixSeconds)).Claimed = ["login", "play", "kills"]
        );
        Open(Home.missionBtn);
        var chest = Lobby.rewardPopup.milestones.Chests[2];
        // The list is asked for first but takes 3 seconds, the claim half a second. The list
        // therefore arrives after the claim with a state from before it.
        Http.Lag = call => call.Url.EndsWith("/events") ? 3 : 0.5f;
        RewardEvents.Fetch();
        RunFrames(2);

        Tap(chest.Position);
        // What a random reward turns into is known from the server's answer, so nothing may be
        // shown yet.
        Assert.False(Lobby.showRewardItemsPanel.active);
        RunFor(4);

        var shown = Lobby.showRewardItemsPanel.Node.GetAllInChildren<BasicItem>();
        Assert.Equal(2, shown.Find(item => item.Data!.type == ResourceType.Design)!.Data!.value);
        // The entry for a random design must have been replaced by the designs really drawn.
        Assert.DoesNotContain(shown, item => item.Data!.itemId == ItemIds.RandomGearDesign);
        // The late list still had the chest unclaimed, yet its tick must stay.
        Assert.True(chest.tick.ActiveSelf);
    }

    [Fact]
    public void TheLaunchGuideHoldsTheListStillUntilItsClaim()
    {
        StartBattle(FifthStage);
        LaterGuides.Run(GameFeatureUnlock.UNLOCK_SERVERLAUNCH, null);
        RunFor(1);
        Open(Home.serverLaunchChallengeBtn);
        var launch = Lobby.eventMilestonePopup;
        // While the guide is up the list cannot be scrolled, which keeps the button it points at
        // in place; the claim ends both.
        Assert.True(Lobby.uiTutorial.active && !launch.scroll.Enabled);

        Press(launch.firstClaimBtn!);

        Assert.True(!Lobby.uiTutorial.active && launch.scroll.Enabled);
        Assert.Equal(10, RewardEvents.Of(EventType.ServerLaunchChallenge)!.taskPoint);
    }

    [Fact]
    public void TheRookieGiftsButtonGoesWithTheLastGift()
    {
        // Seven visits are on record, the last of them today, and the gifts are claimed except for
        // the final one, so a single claim finishes the list.
        Server.EditNewPlayers(player =>
            player.Missions[EventType.RookieLoginGifts] = new()
            {
                LastDay = Period.Day(Clock.UnixSeconds).Number,
                Visits = 7,
                Claimed =
                [
                    .. Rows(Server)
                        .Where(row => row.Type == EventType.RookieLoginGifts)
                        .SkipLast(1)
                        .Select(row => row.Row.Id),
                ],
            }
        );
        StartBattle(FifthStage);
        var gifts = OpenFromHome<RookieLoginGiftsPopup>(Home.rookieGiftBtn);
        Collect(gifts._items[^1].claimBtn);
        Press(gifts.closeButton!);
        Assert.False(Home.rookieGiftBtn.Node.ActiveSelf);
    }

    [Fact]
    public void WhoComesBackLateIsAskedToComeAgainOnlyForGiftsThatHeCanStillGet()
    {
        StartBattle(FifthStage);
        // Twelve days on it is day 13 of 14. The visits on days 1 and 13 make two gifts ready and
        // day 14 can bring a third; the other four are out of reach and read Ended.
        SkipTime(TimeSpan.FromDays(12));
        var gifts = OpenFromHome<RookieLoginGiftsPopup>(Home.rookieGiftBtn)._items;
        Assert.Equal(
            ["Come back another day", "Ended", "Ended", "Ended", "Ended"],
            gifts.Where(gift => gift.coolDownTxt.Node.IsActive).Select(gift => gift.coolDownTxt.Text)
        );
        SkipTime(UntilTomorrow);
        // The visit on day 14 is counted with the screen open, which makes three.
        Assert.Equal(3, gifts.Count(gift => gift.TaskStatus == TaskStatus.Completed));
    }

    [Fact]
    public void TheRookieGiftsOpenByThemselvesOnce()
    {
        StartBattle(FifthStage);
        // Resets the mark of the first opening, so that the first call opens the popup and the
        // second finds it already done.
        Prefs.Player.SetInt(FirstOpenRockie.KEY, 0);
        foreach (var opens in (bool[])[true, false])
        {
            Home.ShowIAPAndEvent();
            RunFor(3);
            Assert.Equal(opens, Lobby.rookieLoginGiftsPopup.active);
            Lobby.rookieLoginGiftsPopup.Hide();
        }
    }

    [Fact]
    public void AfterTheLastQuestItsStripIsGone()
    {
        // The main quests are claimed before the game starts, so the strip has nothing left to
        // show from the outset.
        StartInChapter(
            18,
            player =>
                player.Missions[EventType.MainQuest] = new()
                {
                    Claimed = [.. Rows(Server).Where(row => row.Type == EventType.MainQuest).Select(row => row.Row.Id)],
                }
        );
        RunFor(2);
        Assert.False(Home.missionDescription.Node.IsActive);

        // It asks for an answer as it appears, so it must not come and go with each.
        var asked = Requests.Count;
        RewardEvents.Fetch();
        RunFor(2);
        // The fetch itself makes at least one request. A strip that came back with each answer
        // would keep asking for the whole two seconds and pass the upper limit.
        Assert.InRange(Requests.Count - asked, 1, 4);
    }

    [Fact]
    public void EveryTaskHasItsText()
    {
        StartBattle();
        var names = Rows(Server)
            .Where(entry => entry.Type is not (EventType.DailyRewards or EventType.RookieLoginGifts));
        // The placeholder goes before the spaces are replaced, so a name like "Win {0} nights"
        // needs the key MISSION_Win__nights, with two underscores.
        Assert.All(
            names,
            entry => Assert.True(LOCHelper.Has($"MISSION_{entry.Row.Name.Replace("{0}", "").Replace(' ', '_')}"))
        );
    }

    /// <summary>The campaign is tuned without them. It pays pickups and level-ups too, so this errs on the safe side.</summary>
    [Theory, InlineData(ResourceType.Gold), InlineData(ResourceType.Gem), InlineData(ResourceType.BuildingKey)]
    public void AFirstDaysMissionsAddAtMostATenthToWhatTheCampaignPays(ResourceType type)
    {
        var (tables, economy) = (Server.Tables, Server.Tables.Economy);
        // Adds up what winning each stage pays, with its victory chests, the chapter chests and
        // the wave gold.
        var campaign = tables.Stages.Sum(stage =>
        {
            var paid = Sum([.. economy.VictoryChest, .. economy.FirstVictoryChest]);
            paid += Sum(tables.ChapterChests.SelectMany(chest => chest.Rewards));
            // The last wave is left out, as VictoryGold is added for the win. Ten waves give
            // indexes 0 to 8: nine times WaveGold plus 36 times WaveGoldStep.
            var waves = Enumerable.Range(0, tables.Waves(stage.stageID).listDataSpawn.Max(row => row.wave) - 1);
            var gold = economy.VictoryGold + waves.Sum(wave => economy.WaveGold + wave * economy.WaveGoldStep);
            // Gold alone includes the wave income and grows with the stage; for other types the
            // chests' content is the whole sum.
            return type == ResourceType.Gold ? economy.Grown(paid + gold, stage.stageID) : paid;
        });
        var lists = MissionList.All(tables);
        var tasks = Rows(Server).Where(entry => entry.Day == 1).Select(entry => entry.Row);
        // Leaves out login and daily-task missions with a goal above 1, which take more than a
        // day, but keeps dailies2. The daily and weekly chests, the first launch chest and the
        // first calendar day are added.
        var free = tasks
            .Where(row =>
                row.Goal == 1
                || row.Condition is not (TASK_CONDITION_3_LOGIN_X_DAY or TASK_CONDITION_47_COMPLETE_X_DAILY_TASK)
                || row.Id == "dailies2"
            )
            .Concat(lists[EventType.Dailies].Chests)
            .Concat(lists[EventType.Weeklies].Chests)
            .Append(lists[EventType.ServerLaunchChallenge].Chests[0])
            .Append(lists[EventType.DailyRewards].Tabs[0][0]);

        // The lower bound of 1 makes sure that the missions pay this type at all, so the test
        // cannot pass on an empty sum.
        Assert.InRange(Sum(free.SelectMany(row => row.Rewards)), 1, campaign / 10);

        int Sum(IEnumerable<BaseRewardData> lines) => lines.Where(line => line.type == type).Sum(line => line.value);
    }
}
