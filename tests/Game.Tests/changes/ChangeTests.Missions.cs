/*
 * Sets up the claiming of missions, login gifts and calendar rewards. Most start through
 * OpenMissions, which begins a battle far enough into the game, goes home and taps the button that
 * leads to the screen wanted.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private const string TaskClaim = "claim_event_task";

    private Deal DailyMission()
    {
        OpenMissions(home => home.missionBtn);
        return new(TaskClaim, () => Lobby.rewardPopup.Items[0].claimBtn, GoldHeld, 144);
    }

    private Deal MissionChest()
    {
        OpenMissions(home => home.missionBtn);
        // The first mission is claimed here, because the first milestone chest needs its points.
        Press(Lobby.rewardPopup.Items[0].claimBtn);
        return new(
            "claim_event_milestone",
            () => Lobby.rewardPopup.milestones.Chests[0].chestBtn,
            player => player.Wallet[Currency.Energy],
            5
        );
    }

    private Deal MissionOfTheMainQuest()
    {
        OpenMissions(home => home.missionDescription._btn);
        return new(TaskClaim, () => Scene.Find<MainQuestPopup>()!.btnClaim, GoldHeld, 144);
    }

    private Deal MissionOfTheLaunch()
    {
        OpenMissions(home => home.serverLaunchChallengeBtn);
        return new(TaskClaim, () => Lobby.eventMilestonePopup.firstClaimBtn!, GoldHeld, 144);
    }

    private Deal RookieGift()
    {
        OpenMissions(home => home.rookieGiftBtn);
        return new(TaskClaim, () => Lobby.rookieLoginGiftsPopup._items[0].claimBtn, GoldHeld, 360);
    }

    /// <summary>The calendar claims as it opens.</summary>
    private Deal CalendarDay()
    {
        // OpenMissions is not used, since tapping through to the calendar would already make the
        // claim.
        StartBattle(StageIds.First + 4);
        return new(TaskClaim, Door, GoldHeld, 180);

        Component Door()
        {
            // A calendar still open is closed first, so that the home button can open it afresh
            // and claim.
            if (Scene.Find<DailyRewardsPopup>() is { } calendar)
                Press(calendar.CloseBtn);
            return Lobby.mainGameUI.dailiesBtn;
        }
    }

    private Deal CalendarVideo()
    {
        // Opening the calendar sets off the day's own claim, which goes by another path than the
        // video's.
        OpenMissions(home => home.dailiesBtn);
        return new("claim_ads_event_task", () => Scene.Find<DailyRewardsPopup>()!.AdsRewardBtn, GoldHeld, 180);
    }

    private static long GoldHeld(Player player) => player.Wallet[Currency.Gold];

    /// <summary>
    /// The door is a function because the home screen is read after the battle has started.
    /// </summary>
    private void OpenMissions(Func<MainGameUI, Button> door)
    {
        StartBattle(StageIds.First + 4);
        TapHome(door(Lobby.mainGameUI));
        RunFor(1);
    }
}
