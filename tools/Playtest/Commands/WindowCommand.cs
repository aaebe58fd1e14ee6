/*
 * Puts a real window in front of a person, with either a named sample or the whole game in it. A
 * sample sets itself up through Show, while the plain game is given its allowance and its chapter
 * first and then started. Only then does the window's own loop take over.
 */
using Duskmere.Engine.Desktop;
using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>Hands a sample over to a person, or the whole game on a day of his choice.</summary>
internal sealed class WindowCommand : ICommand
{
    public string Usage => "window [SAMPLE] [--from CHAPTER]";
    public string Summary =>
        "Opens a sample in the real window, to try by hand; without one, the game that --data holds, on the day of --date. "
        + "--from starts a new player there.";

    public void Run(Arguments arguments, Report report)
    {
        var sample = arguments.Value(0) is { } name ? Sample.Named(name) : null;
        // Opened before the game is built, so a machine without a display fails here first. It is
        // also disposed after the game, which is declared later.
        using var window =
            Window.TryOpen(sample?.Name ?? nameof(Duskmere)) ?? throw new PlaytestException(Window.NoDisplay);
        using var game = new PlaytestGame(arguments, keepsSave: true);
        if (sample is null)
        {
            game.Server.AllowancePerDay = new ServerOptions().AllowancePerDay;
            game.SkipToChapter(arguments.Number("--from", 1));
            game.Start();
        }
        else
        {
            sample.Show(game);
        }
        window.Run();
    }
}
