/*
 * Town prepares the player that the samples here share: it starts the game in chapter 7, moves the
 * clock on two days and writes some claimed gifts and mission progress. Open runs Town, taps the
 * home button its caller picks and lets a second pass. Samples whose screen needs more than that
 * tap call Town themselves or press on after Open.
 */
using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>Missions, the main quest and the gifts, on a player's third day in chapter 7.</summary>
internal static class MissionSamples
{
    [Sample("Missions/Strip")]
    private static void Town(DrivenGame game)
    {
        // Must come before StartBattle, since it applies to players yet to be created. The
        // EditPlayer call further down changes the one who exists by then.
        game.Server.EditNewPlayers(player => player.TalentLevel = 2);
        game.StartBattle(StageIds.First + 6);
        // Two skips of one day reach the third day by way of the second, rather than jumping over
        // it.
        game.SkipTime(TimeSpan.FromDays(1));
        game.SkipTime(TimeSpan.FromDays(1));
        game.Server.EditPlayer(player =>
        {
            // The record is looked up by the day the clock now shows, so this edit has to follow
            // the skips. Made earlier, it would fill the first day's record.
            var today = player.DailyMissions.In(Period.Day(Clock.UnixSeconds));
            today.Claimed = ["shop", "energy", "chest20"];
            today.Deeds.Earn(Deed.EnemyKilled, 130);
            player.Missions[EventType.RookieLoginGifts].Claimed = ["day1"];
            player.Missions[EventType.DailyRewards].Claimed = ["day1", "day2"];
        });
    }

    [Sample("Missions/Dailies")]
    private static void Dailies(DrivenGame game) => Open(game, home => home.missionBtn);

    [Sample("Missions/Achievements")]
    private static void Achievements(DrivenGame game)
    {
        Dailies(game);
        game.Press(game.Lobby.rewardPopup._tabItems[2]);
    }

    [Sample("Missions/MainQuest")]
    private static void MainQuest(DrivenGame game) => Open(game, home => home.missionDescription._btn);

    [Sample("Missions/Calendar")]
    private static void Calendar(DrivenGame game)
    {
        Open(game, home => home.dailiesBtn);
        game.TapAway();
    }

    [Sample("Missions/Rookie")]
    private static void Rookie(DrivenGame game) => Open(game, home => home.rookieGiftBtn);

    [Sample("Missions/Launch")]
    private static void Launch(DrivenGame game)
    {
        Open(game, home => home.serverLaunchChallengeBtn);
        game.Press(game.Lobby.eventMilestonePopup._tabItems[1]);
    }

    [Sample("Missions/LaunchList")]
    private static void LaunchList(DrivenGame game)
    {
        Town(game);
        // Fills the popup directly, without a home button. The event must exist at this point, as
        // the result of Of is used without a null check.
        UIUtils
            .SharedInstance.GetPopup<ServerLaunchChallengePopup>()
            .SetData(RewardEvents.Of(EventType.ServerLaunchChallenge)!);
    }

    [Sample("Missions/EventsMenu")]
    private static void EventsMenu(DrivenGame game)
    {
        Town(game);
        // The season ends 200,000 seconds from now. The endless offer below ends 150,000 sooner,
        // so 50,000 seconds from now, or 13 hours, 53 minutes and 20 seconds. Both entries join
        // the menu before the tap that opens it.
        var (menu, end) = (game.Lobby.eventsPanel, Clock.UnixSeconds + 200000);
        GameDataManager.activeEventLiveOps = true;
        menu.JoinLiveOps(() => end, () => News.Gift, () => { });
        menu.JoinEndless(() => end - 150000, () => News.Choice);
        game.TapHome(game.Lobby.mainGameUI.eventsBtn);
    }

    [Sample("Missions/ChapterNews")]
    private static void ChapterNews(DrivenGame game)
    {
        Town(game);
        game.Lobby.newFeaturePopup.CheckUnlockNewStage();
        game.RunFor(2);
    }

    [Sample("Missions/ChapterList")]
    private static void ChapterList(DrivenGame game) => Open(game, home => home.stageBtn);

    /// <summary>
    /// The button comes as a function because it can be looked up only after Town has started the
    /// game and its home screen exists.
    /// </summary>
    private static void Open(DrivenGame game, Func<MainGameUI, Button> door)
    {
        Town(game);
        game.TapHome(door(game.Lobby.mainGameUI));
        game.RunFor(1);
    }
}
