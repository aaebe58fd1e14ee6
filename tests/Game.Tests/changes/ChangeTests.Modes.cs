/*
 * Sets up deals in the side modes: the daily challenge, meteor fall, trials and gold mine.
 * Progress that makes a control usable is written to the player before the start, since it belongs
 * to a player not yet created. Day and week counters are filed under the current period of Clock,
 * so a count set for another period would not be seen. The deals then open the mode's screen and
 * name the control and the change.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal ChallengeSweep()
    {
        // One challenge already cleared gives the sweep something to repeat.
        Server.EditNewPlayers(player => player.Challenge.Cleared = 1);
        StartWithModes();
        return new(
            "sweep_challenge",
            () => OpenMode<DailyChallengePanel>().sweepBtn,
            player => player.Challenge.Cleared
        );
    }

    private Deal ChallengeVideoTicket()
    {
        StartWithModes();
        var screen = OpenMode<DailyChallengePanel>();
        Press(screen.addTicketBtn);
        return new(
            "challenge_ads",
            () => screen.adsTicketBtn,
            player => player.Daily.Used("challenge_video", Period.Day(Clock.UnixSeconds))
        );
    }

    /// <summary>The screen claims a waiting chest as it opens; this one comes to wait while it is open.</summary>
    private Deal ChallengeChest()
    {
        StartWithModes();
        var screen = OpenMode<DailyChallengePanel>();
        // Changed on the server while the screen is open; the fetch below brings the waiting chest
        // to the game.
        Server.EditPlayer(player => player.Challenge.Cleared = 5);
        ModeStates.FetchChallenge();
        return new("claim_challenge", () => screen.chest, player => player.Wallet[Currency.Gem], By: 50);
    }

    private Deal MeteorChest()
    {
        // One play this week is enough for the first chest.
        Server.EditNewPlayers(player => player.Meteor.Weekly.In(Period.Week(Clock.UnixSeconds)).Plays = 1);
        StartWithModes();
        return new(
            "claim_meteor",
            () => OpenMode<MeteorFallPanel>()._chestButtons[0],
            player => player.Wallet[Currency.Gold],
            By: 300
        );
    }

    private Deal TrialReward()
    {
        // A trial won at the first stage leaves its reward of 15 gems to be claimed.
        Server.EditNewPlayers(player => player.Trials[StageIds.First] = new() { Won = 1 });
        StartWithModes();
        return new(
            "trials_reward",
            () => OpenMode<TrialsPanel>().Node.GetInChildren<TrialsStageItem>()!,
            player => player.Wallet[Currency.Gem],
            By: 15
        );
    }

    private Deal MineVideoPlay()
    {
        // Two plays are already counted for the day, so the next one is taken by video.
        Server.EditNewPlayers(player => player.Daily.In(Period.Day(Clock.UnixSeconds))["gold_mine"] = 2);
        StartWithModes();
        return new(
            "play_gold_mine",
            () => OpenMode<DailyEventPanel>().goldMineUI.adsPlayBtn,
            player => player.Deeds.Of(Deed.GoldMinePlayed)
        );
    }

    private Deal MeteorVideoPlay() =>
        MeteorPlay(screen => screen.AdsPlayBtn, player => player.Deeds.Of(Deed.MeteorFallPlayed), by: 1);

    private Deal MeteorGemPlay() =>
        MeteorPlay(screen => screen.GemPlayBtn.button, player => player.Wallet[Currency.Gem], by: -300);

    /// <summary>
    /// Video and gems share one path, so the deals differ in the button and in what is counted.
    /// Nine chances are marked used and 900 gems given; the gem play leaves 600.
    /// </summary>
    private Deal MeteorPlay(Func<MeteorFallPanel, Button> control, Func<Player, long> count, long by)
    {
        Server.EditNewPlayers(player =>
            (player.Daily.In(Period.Day(Clock.UnixSeconds))["meteor_chance"], player.Wallet[Currency.Gem]) = (9, 900)
        );
        StartWithModes();
        var screen = OpenMode<MeteorFallPanel>();
        Press(screen.startBtn);
        return new("meteor_with_gem", () => control(screen), count, by);
    }

    private Deal NextChallengeFromTheVictory()
    {
        StartWithModes();
        EnterMode(PlayMode.DailyChallenge);
        // A free day has to come before each night can be won, and after the last one the end
        // screen appears.
        for (var night = 0; night < Level.totalWave; night++)
        {
            AwaitFreeDay();
            WinNight();
        }
        AwaitEndScreen();
        // The button on the victory popup starts another challenge, and that play is what gets
        // counted.
        return new(
            "play_challenge",
            () => Scene.Find<VictoryPopup>()!.nextStageBtn,
            player => player.Deeds.Of(Deed.ChallengePlayed)
        );
    }
}
