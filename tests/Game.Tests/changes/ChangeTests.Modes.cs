using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal ChallengeSweep()
    {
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
        Server.EditPlayer(player => player.Challenge.Cleared = 5);
        ModeStates.FetchChallenge();
        return new("claim_challenge", () => screen.chest, player => player.Wallet[Currency.Gem], By: 50);
    }

    private Deal MeteorChest()
    {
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
        Server.EditNewPlayers(player => player.Trials[StageIds.First] = new() { Won = 1 });
        StartWithModes();
        return new(
            "trials_reward",
            () => OpenMode<TrialsPanel>().Node.GetInChildren<TrialsStageItem>()!,
            player => player.Wallet[Currency.Gem],
            By: 15
        );
    }
}
