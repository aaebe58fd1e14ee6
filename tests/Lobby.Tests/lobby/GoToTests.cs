/*
 * Follows the "Go" buttons of missions, main quests and season tasks and checks that each leads to
 * where its deed can be done. The first test hands Follow a deed and a function that opens the
 * task's row; Follow goes home, calls that function, presses the button it returns, and then needs
 * the control named by WhereDone to be tappable. The set of followed pairs lasts for one test and
 * keeps a deed from being followed twice in the same list. The second test leaves a running mode
 * through the popup for missing gems.
 */
using Duskmere.Server;
using static kwb.Data.EventLiveOpsType;

namespace Duskmere.Game.Tests;

/// <summary>Every "Go", from its own row.</summary>
public sealed class GoToTests : DrivenGame
{
    /// <summary>
    /// A pair enters only after its button was pressed, so if the first task of a kind has no live
    /// button, the next task of that kind gets its turn.
    /// </summary>
    private readonly HashSet<(string List, Deed? Deed)> followed = [];

    [Fact]
    public void GoLeadsToWhereTheTaskIsDone()
    {
        StartSeason(Autumn, player => (player.Wallet[Currency.Gem], player.Wallet[Currency.Shovel]) = (5000, 5));
        var lists = MissionList.All(Server.Tables);
        // The position in this array is also the index of the popup tab that RowOf presses, so the
        // order must match the tabs on the screen.
        EventType[] tabs = [EventType.Dailies, EventType.Weeklies, EventType.Achievement];
        foreach (var (tab, type) in tabs.Index())
            lists[type].Tabs[0].ForEach(task => Follow("mission", Conditions.DeedOf(task), () => RowOf(tab, task)));

        var quests = lists[EventType.MainQuest].Tabs[0];
        quests.ForEach(quest => Follow("quest", Conditions.DeedOf(quest), () => QuestAfter(quests, quest)));

        var season = Server.Tables.Get<SeasonTable>("seasons").At(Clock.UnixSeconds).Rules;
        foreach (var (place, task) in season.Missions.Index())
            Follow("season", task.Deed, () => SeasonRow(place));
        // Follow passes silently over rows without a live button; this range keeps the test from
        // succeeding with hardly anything followed.
        Assert.InRange(followed.Count, 40, 60);
        // Tasks with this deed are expected to show no live button, or Follow would have recorded
        // the pair.
        Assert.DoesNotContain(Deed.DayPlayed, followed.Select(task => task.Deed));
    }

    [Fact]
    public void WhoLacksGemsInAModeIsLedToThemAtTheFirstTry()
    {
        StartWithModes();
        var meteor = OpenMode<MeteorFallPanel>();
        Lobby.shopInsufficientPopup.SetData(CostType.Gem, 100_000);
        RunFor(1);

        Press(Lobby.shopInsufficientPopup.goNowBtn);
        RunFor(2);

        Assert.False(meteor.active);
        Assert.True(Bot.CanTap(Lobby.shopPanel._gemPack.Node.GetInChildren<ResourcesItem>()!._button));
    }

    private Component? RowOf(int tab, Mission task)
    {
        var missions = OpenFromHome<RewardPopup>(Lobby.mainGameUI.missionBtn);
        Press(missions._tabItems[tab]._button);
        // A mission that the tab does not list gives null, which Follow treats like a finished
        // one.
        if (missions.Items.Find(item => item.TaskData.dataId == task.Id) is not { } row)
            return null;
        missions.scroll.FocusOnItem(row.Node.Box());
        return row.goNowBtn;
    }

    private Component QuestAfter(List<Mission> quests, Mission quest)
    {
        // Claims just the quests before this one, so that the popup comes to show it: for the
        // third quest, the first two are claimed. The edit is made on the server, so the game must
        // fetch before the popup is opened.
        var earlier = quests.TakeWhile(other => other != quest).Select(other => other.Id);
        Server.EditPlayer(player => player.Missions[EventType.MainQuest].Claimed = [.. earlier]);
        RewardEvents.Fetch();
        RunFor(1);
        return OpenFromHome<MainQuestPopup>(Lobby.mainGameUI.missionDescription._btn).btnGoTo;
    }

    private Component SeasonRow(int place)
    {
        OpenSeasonMissions();
        return Hub.mission.items[place].claim.goBtn;
    }

    /// <summary>Once for each kind of task; one that is done already has no such button.</summary>
    private void Follow(string list, Deed? deed, Func<Component?> openRow)
    {
        if (followed.Contains((list, deed)))
            return;
        // The functions that open a row start from the home screen, while the previous button may
        // have led to another tab.
        SelectTab(BottomTabGroup.Home);
        var go = openRow();
        if (go?.Node.IsActive == true)
        {
            Press(go);
            RunFor(1.5f);
            followed.Add((list, deed));
            // Deeds without an arm of their own in WhereDone, null among them, are expected to
            // lead to the button that starts the wave.
            Assert.True(Bot.CanTap(WhereDone(deed)), $"{list} {deed} led elsewhere: {string.Join(", ", Open())}");
        }
        Lobby.CloseBrowsingPopups();
    }

    /// <summary>
    /// Names the active panels, to show in a failure where the button led instead.
    /// </summary>
    private static IEnumerable<string> Open() =>
        Scene.FindAll<Panel>().Where(panel => panel.active).Select(panel => panel.GetType().Name);

    /// <summary>A control that does it, or that opens what does.</summary>
    private Component? WhereDone(Deed? deed) =>
        deed switch
        {
            Deed.CrateOpened or Deed.GemsSpent => Lobby.shopPanel._supplyCratePack.supplyCrateItems[0].priceBtn,
            Deed.ShopItemBought or Deed.DailyShopItemBought => Lobby.shopPanel._dailyPack._dailyShopItems[0].button,
            Deed.EnergyBought => Scene.Find<EnergyPanel>()?.gemBtn,
            Deed.DailyTaskClaimed => Scene.Find<RewardPopup>()?._tabItems[1]._button,
            Deed.TalentBought => Lobby.talentPanel._bonusLevelTalents[0].statBtn,
            Deed.BuildingLevelled => Lobby.buildingListPanel.listBuildingTower[0].itemBuildingBtn,
            Deed.GearLevelled => Lobby.equipmentPanel.unifyBtn,
            Deed.GearMerged => (Scene.Find<UnifyPanel>()?.sortBtn) ?? Lobby.equipmentPanel.unifyBtn,
            Deed.TechPartMerged => Scene.Find<TechPartPanel>()?.mergeBtn,
            Deed.SideKickChestOpened or Deed.SideKickLevelled => Scene.Find<SideKickPanel>()?.bottomBar.backBtn,
            Deed.MountLevelled => Scene.Find<MountPanel>()?.Node.GetInChildren<MountItemUI>()?.btn_item,
            Deed.GoldMinePlayed => Scene.Find<DailyEventPanel>()?.goldMineUI.playGoldMineBtn,
            Deed.ChallengePlayed => Scene.Find<DailyChallengePanel>()?.startDailyChallenge,
            Deed.MeteorFallPlayed => Scene.Find<MeteorFallPanel>()?.startBtn,
            Deed.TrialWon => Scene.Find<TrialsPanel>()?.closeButton,
            Deed.RockDug => Scene.Find<FarmPanel>()?.closeButton,
            Deed.PatrolClaimed => Scene.Find<PatrolPanel>()?.quickEarningsBtn,
            Deed.QuickPatrolClaimed => Scene.Find<PopupQuickPatrol>() is { active: true } quick
                ? quick.closeButton
                : Scene.Find<PatrolPanel>()?.quickEarningsBtn,
            _ => Battle.startWaveButton,
        };
}
