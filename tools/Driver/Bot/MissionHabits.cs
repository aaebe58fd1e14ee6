/*
 * Gives the bot its errand to the home screen's reward buttons, and one habit for each popup that
 * such rewards are claimed in. The popup habits only list controls for ScreenHabits.On, built
 * mostly by Ready and WithNews. Apart from these, DoEarlierQuests prepares a player who starts at
 * a later chapter.
 */
using Duskmere.Server;

namespace Duskmere.Testing;

/// <summary>The bot claims the missions, quests and gifts that are ready.</summary>
internal static class MissionHabits
{
    private static MainGameUI Home => TitleScreenController.Instance.mainGameUI;

    /// <summary>
    /// Testing ActiveSelf keeps a button in the running while its parent is folded away; the lobby
    /// errands then open the tray first. The mission description is the last resort, when none of
    /// the four has a badge.
    /// </summary>
    [Errand]
    private static Component? OpenWhatHasNews() =>
        (
            (Button[])[Home.rookieGiftBtn, Home.dailiesBtn, Home.missionBtn, Home.serverLaunchChallengeBtn]
        ).FirstOrDefault(button => button.Node.ActiveSelf && button.Door.badge.IsOn)
        ?? (Home.missionDescription._imgNoti.Node.IsActive ? Home.missionDescription._btn : null);

    /// <summary>
    /// The open tab's claims are listed ahead of the other tabs.
    /// </summary>
    [Habit]
    private static IHabit Missions() =>
        ScreenHabits.On<RewardPopup>(popup => [.. Ready(popup), .. WithNews(popup._tabItems)]);

    [Habit]
    private static IHabit Launch() =>
        ScreenHabits.On<EventMilestonePopup>(popup => [.. Ready(popup), .. WithNews(popup._tabItems)]);

    [Habit]
    private static IHabit RookieGifts() => ScreenHabits.On<RookieLoginGiftsPopup>(Ready);

    [Habit]
    private static IHabit Calendar() =>
        ScreenHabits.On<DailyRewardsPopup>(popup => [.. Ready(popup), popup.AdsRewardBtn]);

    [Habit]
    private static IHabit Quests() => ScreenHabits.On<MainQuestPopup>(popup => [popup.btnClaim]);

    /// <summary>The quest for winning the chapter before is the next to be claimed.</summary>
    [ChapterSkip]
    private static void DoEarlierQuests(DrivenGame game, Player player, int chapter)
    {
        var quests = MissionList.All(game.Server.Tables)[EventType.MainQuest].Tabs[0];
        // For chapter 5 this finds the quest to clear stage 4.
        var due = quests.FindIndex(quest =>
            quest.Condition == TaskConditionType.TASK_CONDITION_1_CLEAR_STAGE_X && quest.Goal == chapter - 1
        );
        // A result of 3 marks quests 0 to 2 as claimed and leaves the fourth to claim. Neither -1
        // (no such quest) nor 0 (nothing before it) changes the player.
        if (due > 0)
            player.Missions[EventType.MainQuest] = new() { Claimed = [.. quests[..due].Select(quest => quest.Id)] };
    }

    private static IEnumerable<Component> Ready(Panel popup) =>
        [
            .. popup.Node.GetAllInChildren<BaseMissionItem>().Select(row => row.claimBtn),
            .. from chest in popup.Node.GetAllInChildren<ChestRewardItem>()
            where chest.TaskStatus == TaskStatus.Completed
            select chest._button,
        ];

    /// <summary>
    /// The tab already open is left out, as its rewards are listed by Ready.
    /// </summary>
    private static IEnumerable<Component> WithNews(IEnumerable<TabItem> tabs) =>
        tabs.Where(tab => tab is { IsClaimable: true, IsActive: false }).Select(tab => tab._button);
}
