using Duskmere.Engine.Desktop;

namespace Duskmere.Playtest;

/// <summary>The game as a command drives it: set up from the common options, and able to take pictures.</summary>
internal sealed class PlaytestGame : DrivenGame
{
    private static readonly Vector2 DefaultSize = new(540, 960);
    private static Window? window;

    /// <summary>A copy of the save, which goes with the game.</summary>
    private readonly string? copy;

    /// <param name="keepsSave">
    /// Plays on in the save that --data names. Any other game starts from a copy, since a command may start many.
    /// </param>
    public PlaytestGame(Arguments arguments, int usualSeed = 1, bool keepsSave = false)
        : base(
            arguments.Number("--seed", usualSeed),
            keepsSave ? arguments.Text("--data") : CopyOf(arguments.Text("--data")),
            arguments.Date("--date")
        )
    {
        copy = keepsSave ? null : DataFolder.Location;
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

    public override void Dispose()
    {
        base.Dispose();
        if (Directory.Exists(copy))
            Directory.Delete(copy, recursive: true);
    }

    public static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        // The game that runs holds its lock.
        foreach (string file in Directory.EnumerateFiles(from).Where(file => !file.EndsWith(".lock")))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    private static string? CopyOf(string? save)
    {
        if (save is null)
            return null;
        string copy = Directory.CreateTempSubdirectory("duskmere-save-").FullName;
        if (Directory.Exists(save))
            Copy(save, copy);
        return copy;
    }

    /// <summary>The report hears of errors by itself, and playing on shows more of them in one run.</summary>
    protected override void ThrowIfErrors() => Errors.Clear();
}
