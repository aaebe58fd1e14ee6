using Duskmere.Engine.Desktop;

namespace Duskmere.Playtest;

/// <summary>The game as a command drives it: set up from the common options, and able to take pictures.</summary>
internal sealed class PlaytestGame : DrivenGame
{
    private static readonly Vector2 DefaultSize = new(540, 960);
    private static Window? window;

    public PlaytestGame(Arguments arguments, int usualSeed = 1)
        : base(arguments.Number("--seed", usualSeed), arguments.Text("--data"), arguments.Date("--date"))
    {
        // Their screens can be looked at like any other.
        BringSpares();
        Viewport.Pixels = arguments.Size("--size", DefaultSize);
        if (arguments.Text("--language") is { } id)
            Speak(id);
    }

    /// <summary>Opened, hidden, for the first picture and kept to the end of the process.</summary>
    public static Window Window =>
        window ??=
            Window.TryOpen("Playtest", WindowKind.Hidden)
            ?? throw new PlaytestException("Pictures need a display: try xvfb-run -a.");

    /// <summary>Before the start: as if the player had chosen the language with this folder under content/text.</summary>
    public void Speak(string id) =>
        LOCHelper.Choose(
            Language.WithId(id) is { } language && PackagedTexts.Languages.Contains(id)
                ? language
                : throw new PlaytestException($"There is no language \"{id}\" with texts in content/text.")
        );

    public void Shot(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, Window.TakePicture());
    }

    /// <summary>The report hears of errors by itself, and playing on shows more of them in one run.</summary>
    protected override void ThrowIfErrors() => Errors.Clear();
}
