using kwb.Manager;

namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("play_gold_mine", "play_challenge", "sweep_challenge", "challenge_ads", "play_daily_meteor")]
    private Sound ModePlay()
    {
        Server.EditPlayer(player => (player.Daily, player.Challenge.Cleared) = (new(), mutator.Pick([1, 4, 30])));
        return new("{}");
    }

    [Fuzzes("claim_challenge")]
    private Sound ChallengeChest()
    {
        Server.EditPlayer(player => player.Challenge = new() { Cleared = 5 });
        return new("{}");
    }

    [Fuzzes("end_gold_mine")]
    private Sound MineHaul()
    {
        OpenPlay(PlayMode.GoldMine, StageIds.First);
        return new("""{"gold":90,"gem":3,"random_design":1,"random_blueprint":1,"random_equipment":1,"gold_key":1}""");
    }

    [Fuzzes("end_challenge")]
    private Sound ChallengeEnd()
    {
        OpenPlay(PlayMode.DailyChallenge, 1050005);
        Server.EditPlayer(player => player.Challenge.Cleared = 4);
        return new("""{"stage":1050005,"status":1,"random_designs":1,"random_equipments":1}""");
    }

    [Fuzzes("play_daily_meteor_with_gem", "play_daily_challenge_with_gem")]
    private Sound PlayPurchase()
    {
        Server.EditPlayer(player => player.Daily = new());
        return new($$"""{"type_play":"{{mutator.Pick(["ADS", "Energy"])}}"}""");
    }

    [Fuzzes("end_daily_meteor")]
    private Sound MeteorScore() => new($$"""{"dps":50000,"game_session_id":"{{OpenPlay(PlayMode.MeteorFall, 1)}}"}""");

    [Fuzzes("claim_meteor")]
    private Sound MeteorChest()
    {
        Server.EditPlayer(player =>
            (player.Meteor = new()).Weekly.In(Period.Week(Time.GetUtcNow().ToUnixTimeSeconds())).Plays = 3
        );
        return new("""{"play_times":3}""");
    }

    [Fuzzes("end_trials", "trials_reward")]
    private Sound Trial()
    {
        Server.EditPlayer(player =>
        {
            player.Campaign.RecordOf(StageIds.First + 2).Wins = 1;
            player.Trials[StageIds.First + 2] = new() { Won = 1 };
        });
        return new($$"""{"stage_id":1000002,"difficulty_level":{{mutator.Pick([1, 1, 1, 2])}},"game_result":1}""");
    }

    private string OpenPlay(PlayMode mode, int stageId)
    {
        Server.EditPlayer(player => player.Sessions.Open(mode, player.Account).Runs[stageId] = new());
        return Server.ReadPlayer().Sessions.Latest(mode)!.Id;
    }
}
