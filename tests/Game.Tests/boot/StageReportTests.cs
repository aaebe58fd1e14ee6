/*
 * Starts a quiet night, sets kills and skills by hand and reports the victory twice to the real
 * server. The body of the report, both answers and the gold in the player's wallet on the server
 * are then compared. ReportVictory sends a report and runs the game until its answer is in.
 */
using Duskmere.Server;
using Newtonsoft.Json.Linq;

namespace Duskmere.Game.Tests;

/// <summary>The end report of a real battle, as the real server takes it.</summary>
public class StageReportTests : DrivenGame
{
    /// <summary>
    /// Split at the spaces and compared in sequence, so a moved key fails the test just like a
    /// missing one.
    /// </summary>
    private const string KeysInOrder =
        "bomb magnet heart status time enemy elite boss gold random_designs random_equipments total_spt stage "
        + "game_session_id stage_type game_level hp game_result active_skill passive_skill equipments "
        + "equipments_stats weapon_stat monster_drop upgrade_main_building build_barrack_or_town upgrade_house "
        + "game_session_playtime revive_count rebuild_count trade_count spent_gem wave";

    [Fact]
    public void AVictoryIsReportedWithTheBattlesFiguresAndPaidOnce()
    {
        StartQuietNight();
        (MapInitializer.instance.mobKilled, MapInitializer.instance.bossKilled) = (5, 1);
        // One skill of each kind: the Evo skill is reported as active and the Passive one as
        // passive, each as id and level. The RewardSkill must not appear among the active ones.
        SkillGenerator.Instance.skillSelecteds.AddRange(
            new SkillData
            {
                id = 1,
                currentLevel = 2,
                powerupType = PowerupType.Evo,
            },
            new SkillData
            {
                id = 2,
                currentLevel = 3,
                powerupType = PowerupType.Passive,
            },
            new SkillData { id = 3, powerupType = PowerupType.RewardSkill }
        );
        int lastReported = Level.totalWave - 1;
        // No wave was played through, so the server's record is set by hand to the wave before the
        // last.
        Server.EditPlayer(player => player.Campaign.RecordOf(player.Campaign.Current).BestWave = lastReported);
        int gold = Server.ReadPlayer().Wallet[Currency.Gold];

        var first = ReportVictory();
        RunFor(2);
        var second = ReportVictory();

        var body = JObject.Parse(Requests.Last(request => request.Url.EndsWith("end_main_stage_v2")).BodyText!);
        Assert.Equal(KeysInOrder.Split(' '), body.Properties().Select(property => property.Name));
        // The 6 enemies are the 5 mobs and the 1 boss set above.
        Assert.Equal((2, 6, "open"), ((int)body["time"]!, (int)body["enemy"]!, (string?)body["stage_type"]));
        Assert.InRange((long)body["total_spt"]!, 2000, 2200);
        Assert.Equal((2, null), ((int)body["active_skill"]!["1"]!, body["active_skill"]!["3"]));
        Assert.Equal("""{"2":3}""", WireJson.Write(body["passive_skill"]));
        // The first win also brings the gift of the feature that it opens.
        Assert.True(first.gold >= gold + first.listItemReward.Single(line => line.type == ResourceType.Gold).value);
        Assert.Equal(first.gold, Server.ReadPlayer().Wallet[Currency.Gold]);
        // A second payment would make the second answer's gold larger than the first.
        Assert.Equal(first.gold, second.gold);
    }

    /// <summary>
    /// The answer comes through a callback while frames run. If it brings no data, the wait ends in
    /// a failure after one second.
    /// </summary>
    private EndGamePlayData ReportVictory()
    {
        EndGamePlayData? result = null;
        Protocol_Set.Protocol_EndMainStage_Chest_Request(
            7,
            1,
            2.5f,
            [0, 0, 0],
            40,
            "not sent",
            1,
            answer => result = answer.data
        );
        RunUntil(() => result != null, withinSeconds: 1);
        return result!;
    }
}
