/*
 * Drives the chapter chest routes as a player would: log in, set campaign progress, claim chests,
 * and compare each answer with the statuses and gold expected. The status digits read 0 for not
 * reached, 1 for ready and 2 for taken.
 */
namespace Duskmere.Server.Tests;

public class ChapterChestTests : ServerTest
{
    /// <summary>
    /// Writes one digit per chest and a bar between the first two chapters, so "210|000" means one
    /// taken, one ready, and nothing yet in the second chapter.
    /// </summary>
    private static string Statuses(JToken chapters) =>
        string.Join(
            "|",
            chapters.Take(2).Select(chapter => string.Concat(chapter["info"]!.Select(chest => (int)chest["status"]!)))
        );

    [Fact]
    public async Task ChestsOpenInOrderOnceEachAndOnlyAsFarAsThePlayerHasCome()
    {
        await LogIn();
        Assert.NotEqual(200, (await Send("POST reward_stage")).Status);
        var chapters = (await Data("GET reward_stage_v2"))["info"]!;
        Assert.Equal(Server.Tables.Stages.Count + 1, chapters.Count());
        Assert.All(chapters, chapter => Assert.NotNull(chapter["iapDataStage"]));

        // The best wave equals the wave of the second chapter's first chest, so exactly that chest
        // can be earned there.
        Server.EditPlayer(player =>
        {
            player.Campaign.Current = StageIds.First + 1;
            player.Campaign.RecordOf(StageIds.First + 1).BestWave = (int)chapters[1]!["info"]![0]!["wave"]!;
        });
        Assert.Equal("100|000", Statuses((await Data("GET reward_stage_v2"))["info"]!));
        int gold = Balance(Currency.Gold);
        // Each claim takes one chest and readies the next. The second chapter's chest shows 1 only
        // after the first chapter reads 222. Restarting each round proves that the claims were
        // saved.
        foreach (string expected in new[] { "210|000", "221|000", "222|100", "222|200" })
        {
            var answer = WireJson.Read<GetRewardStageData>((await Data("POST reward_stage")).ToString())!;
            Assert.Equal(expected, Statuses(JToken.Parse(WireJson.Write(answer.dataInfoRewards))));
            gold += answer.rewards.Where(line => line.type == ResourceType.Gold).Sum(line => line.value);
            Restart();
        }
        Assert.NotEqual(200, (await Send("POST reward_stage")).Status);
        Assert.Equal(gold, Balance(Currency.Gold));
    }
}
