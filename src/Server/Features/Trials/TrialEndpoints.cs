/*
 * Shows the trials, settles their results and pays their rewards. Chapters and TrialsOf build the
 * list anew from the tables, the campaign and the player's TrialRecord, and Find picks the
 * reported trial from it, so End and Claim judge by the same status that Read sends. End raises
 * Won, which opens the next level, and Claim notes the level in Claimed and grants the rewards.
 */
using kwb.Manager;

namespace Duskmere.Server;

/// <summary>The trials: each chapter that has been won, again under harder rules. They cost nothing, and each pays once.</summary>
internal static class TrialEndpoints
{
    private sealed record Report(string? game_session_id, int stage_id, int difficulty_level, int game_result);

    [Get("trials")]
    private static TrialsDataResponse Read(PlayerCall call) =>
        new()
        {
            data = new() { trialsChapterDatas = Chapters(call), claimRewards = [] },
        };

    [Post("end_trials")]
    private static TrialsDataResponse End(PlayerCall call, Report report)
    {
        var trial = Find(call, report);
        if (trial.status == TaskStatus.None)
            throw Refusal.NotNow("That trial is not open.");
        if (report.game_result != ModePlays.Victory)
            return Read(call);
        // Only the level in progress raises Won, so winning an earlier one again does not open
        // another.
        if (trial.status == TaskStatus.Inprogress)
        {
            call.Player.Trials.TryAdd(report.stage_id, new());
            call.Player.Trials[report.stage_id].Won++;
        }
        // One that is won again opens and pays nothing, but is a victory like any other.
        if (call.TrialPlay(report.game_session_id, report.stage_id) is { Won: false } play)
        {
            // The test above passes only while this is false, so a second report of the same play
            // records no deeds.
            play.Won = true;
            call.Record(Deed.TrialWon);
            call.Record(Deed.WaveWon);
        }
        return Read(call);
    }

    [Post("trials_reward")]
    private static TrialsDataResponse Claim(PlayerCall call, Report report)
    {
        var trial = Find(call, report);
        if (trial.status != TaskStatus.Completed)
            throw Refusal.NotNow("That trial has no rewards waiting.");
        // Noted before Read builds the answer, so the trial already shows as claimed there.
        call.Player.Trials[report.stage_id].Claimed.Add(trial.difficultyLevel);
        var answer = Read(call);
        answer.data.claimRewards = call.Grant(trial.rewardDatas);
        // Taken after the grant, so that the profile includes the rewards.
        answer.data.user = call.Profile();
        return answer;
    }

    /// <summary>
    /// Looks only among the chapters listed for this player, so a chapter not yet won is refused
    /// just like a level that does not exist.
    /// </summary>
    private static TrialsStageData Find(PlayerCall call, Report report) =>
        Chapters(call)
            .Find(chapter => chapter.stageId == report.stage_id)
            ?.trialsStageDatas.Find(trial => trial.difficultyLevel == report.difficulty_level)
        ?? throw Refusal.Unknown("trial");

    private static List<TrialsChapterData> Chapters(PlayerCall call) =>
        [
            .. from stage in call.Tables.Stages
            where call.IsOpen(GameFeatureUnlock.UNLOCK_TRIALS) && IsWon(call.Player.Campaign, stage.stageID)
            select new TrialsChapterData
            {
                stageId = stage.stageID,
                chapterName = stage.name,
                trialsStageDatas = [.. TrialsOf(call, stage.stageID)],
            },
        ];

    private static bool IsWon(Campaign campaign, int stageId) => stageId < campaign.Current || campaign.HasWon(stageId);

    private static IEnumerable<TrialsStageData> TrialsOf(PlayerCall call, int stageId)
    {
        var rules = call.Tables.Get<TrialRules>("trials");
        // A chapter without a record reads as a new one with nothing won, which puts its first
        // level in progress. Nothing is stored until End records a win.
        var record = call.Player.Trials.GetValueOrDefault(stageId) ?? new();
        int chaptersBefore = stageId - StageIds.First;
        // The sets repeat by chapter: with three sets, the fifth chapter has four before it and
        // takes index 1. The table rule gives each set as many levels as there are rewards, so
        // index fits both lists.
        foreach (var (index, modifiers) in rules.Modifiers[chaptersBefore % rules.Modifiers.Count].Index())
        {
            // Levels count from 1. With Won at 2, levels 1 and 2 count as won, 3 is in progress
            // and 4 is still closed.
            int level = index + 1;
            yield return new()
            {
                dataId = $"{stageId}_{level}",
                difficultyLevel = level,
                status = TaskStatus.Of(
                    level <= record.Won,
                    record.Claimed.Contains(level),
                    level == record.Won + 1 ? TaskStatus.Inprogress : TaskStatus.None
                ),
                difficultDatas = modifiers.ConvertAll(type => new DifficultData { difficultType = type }),
                rewardDatas = call.InStep(rules.Rewards[index]),
            };
        }
    }
}
