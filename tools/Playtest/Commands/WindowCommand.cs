using Duskmere.Engine.Desktop;

namespace Duskmere.Playtest;

/// <summary>Hands a sample over to a person.</summary>
internal sealed class WindowCommand : ICommand
{
    public string Usage => "window SAMPLE";
    public string Summary => "Opens a sample in the real window, to try by hand.";

    public void Run(Arguments arguments, Report report)
    {
        var sample = Sample.Named(arguments.Value(0, "SAMPLE"));
        using var window = Window.TryOpen(sample.Name) ?? throw new PlaytestException(Window.NoDisplay);
        using var game = new PlaytestGame(arguments);
        sample.Show(game);
        window.Run();
    }
}
