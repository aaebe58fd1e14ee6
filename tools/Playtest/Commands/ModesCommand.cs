/*
 * Queues the modes that are asked for, brings the game to a chapter and a step of the ladder, and
 * lets the bot play until its list of modes is done. What it scored, earned and met is then
 * reported, even if it got stuck on the way.
 */
namespace Duskmere.Playtest;

/// <summary>Lets the <see cref="Bot"/> play challenge modes, and prints how each battle went and what all of them paid.</summary>
internal sealed class ModesCommand : ICommand
{
    public string Usage => "modes LIST [--from CHAPTER] [--step N] [--shots DIR]";
    public string Summary =>
        "A bot who has just reached a chapter plays each of a list such as GoldMine,Trials,DailyChallenge,MeteorFall. --step "
        + "starts so far up the ladder of the daily challenge, or of the trials, which count on from chapter to chapter.";

    public void Run(Arguments arguments, Report report)
    {
        using var game = new PlaytestGame(arguments);
        var bot = new Bot(game);
        // The names are checked before the game starts. Normal is refused along with unknown
        // names, and upper and lower case must match.
        foreach (string name in arguments.Value(0, "LIST").Split(','))
            bot.Modes.Ask(
                Enum.TryParse(name, out PlayMode mode) && mode != PlayMode.Normal
                    ? mode
                    : throw new PlaytestException($"There is no mode \"{name}\".")
            );
        if (arguments.Text("--shots") is { } folder)
            bot.Noticed += PlayCommand.Photographer(game, folder);
        game.SkipToChapter(arguments.Number("--from", DrivenGame.AllModesChapter));
        game.SkipToStep(arguments.Number("--step", 1));
        game.Start();
        try
        {
            // A timeout becomes a failure of the report rather than the end of the command, so the
            // scores so far are still printed.
            bot.PlayUntil(() => bot.Modes.IsDone);
        }
        catch (TimeoutException stuck)
        {
            bot.Notice("Stuck");
            report.Fail(stuck.Message);
        }
        bot.Modes.Scores.ForEach(ScoreTable.Print);
        // One lost battle makes this false; with no scores at all it is true.
        report["won"] = bot.Modes.Scores.TrueForAll(score => score.IsWon);
        report["gold_earned"] = game.Server.ReadPlayer().Deeds.Of(Server.Deed.GoldEarned);
        report["bosses"] = bot.Bosses.Told;
    }
}
