/*
 * Checks what the game reports at the end of a stage or wave, by the requests it sends and by the
 * preferences it writes. The constructor boots a game, lets its opening requests go out and then
 * clears them, so that the tests see just what their own tracking calls have caused.
 */
using Newtonsoft.Json.Linq;

namespace Duskmere.Game.Tests;

public sealed class StageEndTrackingTests : DrivenGame
{
    public StageEndTrackingTests()
    {
        Boot();
        RunFor(1);
        Requests.Clear();
    }

    [Fact]
    public void ALongDefeatArmsTheStarterPackOnceForAStage()
    {
        (string Result, float Seconds)[] battles = [("lose", 299.9f), ("won", 400), ("lose", 300), ("lose", 400)];
        // The flag is read right after each battle: 299.9 seconds are too few, a victory does not
        // count, 300 seconds arm it, and a second defeat on the same stage leaves 0 again.
        var armed = Array.ConvertAll(
            battles,
            battle =>
            {
                MapInitializer.instance.gameTimer.timer = battle.Seconds;
                EventTracking.instance.Track_Stage_End(SelectedMap.Stage, battle.Result);
                return Prefs.Player.GetInt("needShowStarterPack");
            }
        );
        RunFrames();

        Assert.Equal([0, 0, 1, 0], armed);
        Assert.Equal(2, Requests.Count(request => request.Url.EndsWith("/starter_pack")));
        Assert.Equal(battles.Length, PlayerDataPrefabs.PlayBattleCount);
    }

    [Fact]
    public void FunnelStepsNameTheChapterAndWaveThatWerePlayed()
    {
        SelectedMap.Stage = new Stage { stageID = StageIds.OfChapter(5) };
        MapInitializer.instance.levelManager.currentWave = 7;
        HalvoTracking.Instance.Track_Client_End_Wave("lose", isBattle: true);
        HalvoTracking.Instance.Track_Client_End_Wave("won", isBattle: false);
        HalvoTracking.Instance.Track_ClaimWave(isWinBattle: true);
        RunFrames();

        // The properties are JSON written as a string within JSON, hence the two parses.
        var steps = Requests
            .Where(request => request.Url.EndsWith("/events"))
            .Select(request => JObject.Parse((string)JArray.Parse(request.BodyText!)[0]["event_properties"]!))
            .Select(properties => (string?)properties["funnel"]?["step_name"]);
        // With wave 7 current, the defeat is reported as wave 6 and the victory as wave 7.
        Assert.Equal(["end_c5_w6", "lose_c5_w6", "end_c5_w7", "win_c5_w7", "claim_c4_w6"], steps);
    }

    [Fact]
    public void SkillListsAreWrittenAsIdsAndLevels()
    {
        SkillData[] skills = [new ActiveSkill { id = 7, currentLevel = 2 }, new EvoSkill { id = 9, currentLevel = 1 }];
        Assert.Equal("{'7':2,'9':1}", HalvoTracking.ListSkillToString(skills, emptyToNull: true));
        Assert.Equal("{}", HalvoTracking.ListSkillToString(null, emptyToNull: false));
        Assert.Null(HalvoTracking.ListSkillToString([], emptyToNull: true));
    }
}
