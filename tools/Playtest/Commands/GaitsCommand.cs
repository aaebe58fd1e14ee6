/*
 * Relives each listed night with a bot at the controls and a GaitWatch that looks at the game
 * after every frame. Run prepares the mornings of a night's chapter, has Mornings call Play on the
 * night, and then averages the tallies of the watches over all the nights.
 */
namespace Duskmere.Playtest;

/// <summary>Plays nights, and counts what looked wrong in how their units moved.</summary>
internal sealed class GaitsCommand : ICommand
{
    /// <summary>Seconds after a night's end in which the town sets itself to rights.</summary>
    private const float Dawn = 3;

    public string Usage => "gaits LIST [--mornings DIR]";
    public string Summary =>
        "The bot plays each night of a list such as 1-3,4 (a whole chapter), and what looks wrong in how enemies, crews and "
        + "side-kicks walk, turn and strike is counted: a night's average. --mornings shares its saves with nights.";

    public void Run(Arguments arguments, Report report)
    {
        var nights = Night.List(arguments.Value(0, "LIST"));
        string folder = arguments.Text("--mornings") ?? Directory.CreateTempSubdirectory("gaits").FullName;
        var watches = nights.ConvertAll(night =>
        {
            var mornings = new Mornings(folder);
            mornings.Prepare(night.Chapter, arguments);
            return mornings.Relive(night, arguments, Play);
        });
        if (!arguments.Has("--mornings"))
            Directory.Delete(folder, recursive: true);
        // A night whose tally lacks an entry counts as 0: seen 4 times in one of two nights, it
        // prints 2.0.
        foreach (string what in watches.SelectMany(watch => watch.Tally.Keys).Distinct().Order())
            Console.WriteLine($"{watches.Average(watch => watch.Tally.GetValueOrDefault(what)), 8:0.0}  {what}");
    }

    private static GaitWatch Play(DrivenGame game)
    {
        var watch = new GaitWatch();
        var frame = game.RunFrame;
        // Wraps the frame step before the game starts, so the watch sees each frame once its work
        // is done.
        game.RunFrame = () =>
        {
            frame();
            watch.Look();
        };
        var bot = new Bot(game);
        game.Start();
        // Two waits are needed: by day the second condition already holds, so alone it would end
        // before nightfall. It also ends when the level is gone or the night is lost.
        bot.PlayUntil(() => game.Level is { nightMode: true });
        bot.PlayUntil(() => game.Level is not { nightMode: true, Phase: not RunPhase.Lost });
        game.RunFor(Dawn);
        return watch;
    }
}
