/*
 * Supplies well-formed requests for battles: spending, reviving, drops, wave reports and the end
 * of a stage. The reports depend on one another, so DueWave reads the stored session and picks the
 * stage and wave that would come next. WinStage plays one stage in the right order without any
 * chance.
 */
using kwb.Manager;

namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("consume")]
    private static Sound Consume() => new("""{"type":"Gold","amount":150}""");

    [Fuzzes("revive")]
    private static Sound Revive() => new("""{"price_type":"Gem","price_value":80}""");

    [Fuzzes("enemy_drop")]
    private static Sound Drops() =>
        new("""{"item_list":[{"item_id":2400003,"value":5},{"item_id":2400002,"value":1}]}""");

    [Fuzzes("battle_deeds")]
    private Sound Deeds() =>
        new(
            $$"""{"battle":"{{mutator.Pick(["a", "b"])}}","play_mode":{{mutator.Pick([0, 1])}},"enemy":30,"boss":1,"upgrade_main_building":2,"build_barrack_or_town":5}"""
        );

    [Fuzzes("renew_main_stage")]
    private Sound Renewal() => new($$"""{"game_session_id":"{{DueWave().Session}}"}""");

    [Fuzzes("finish_wave")]
    private Sound WaveReport()
    {
        var (session, stage, wave) = DueWave();
        return new($$"""{"game_session_id":"{{session}}","wave":{{wave}},"chapter":{{stage}}}""");
    }

    [Fuzzes("end_main_stage_v2")]
    private Sound EndReport()
    {
        var (session, stage, wave) = DueWave();
        return new(
            $$"""{"game_session_id":"{{session}}","stage":{{stage}},"status":{{mutator.Pick([0, 1])}},"time":{{wave}}}"""
        );
    }

    /// <summary>
    /// The tag comes from the bonus stored with the player, and is empty as long as no stage has
    /// left one.
    /// </summary>
    [Fuzzes("end_main_stage_bonus")]
    private Sound EndBonus() =>
        new(
            $$"""{"md5":"{{Server.ReadPlayer().Campaign.EndBonus?.Result}}","bonus_value":{{mutator.Pick([1.3f, 2, 2.5f])}}}"""
        );

    /// <summary>Where chance has not sent a stage's reports in their order, a player does.</summary>
    private async Task WinStage()
    {
        string session = (string)(await Data("POST play_main_stage"))["game_session_id"]!;
        // A piece of JSON without braces, so that the bodies below can add their own fields after
        // it.
        string stage = $"\"game_session_id\":\"{session}\"";
        foreach (int wave in (int[])[1, 2])
            await Data("POST finish_wave", $$"""{{{stage}},"wave":{{wave}},"chapter":{{StageIds.First}}}""");
        await Data("POST end_main_stage_v2", $$"""{{{stage}},"stage":{{StageIds.First}},"status":1,"time":3}""");
        // Holds only if the player was still at the first stage when the call began.
        Assert.Equal(StageIds.First + 1, Server.ReadPlayer().Campaign.Current);
    }

    private int SomeStage() => mutator.OneIn(4) ? StageIds.First : Server.ReadPlayer().Campaign.Current;

    /// <summary>Mostly the wave that is due, or no stage would ever be won.</summary>
    private (string? Session, int Stage, int Wave) DueWave()
    {
        var session = Server.ReadPlayer().Sessions.Latest(PlayMode.Normal);
        int stage = SomeStage();
        // The addition binds tighter than ??, so a missing session or run gives null + 1, which is
        // null, and then wave 1. Two paid waves give 3, and three paid waves would give 4 but are
        // held at 3.
        int due = Math.Min(3, session?.Runs.GetValueOrDefault(stage)?.PaidWaves.Count + 1 ?? 1);
        return (session?.Id, stage, mutator.OneIn(3) ? mutator.Pick([1, 2, 3]) : due);
    }
}
