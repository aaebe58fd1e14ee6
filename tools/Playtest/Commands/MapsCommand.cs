/*
 * Plays each chapter of a range in a game of its own and takes three pictures of it, which are
 * saved singly and on sheets of three chapters. Tour leads one game from its first day through the
 * finished town to the night, so its steps build on each other. Plan borrows the viewport and the
 * main camera for the view from above and puts them back for the night.
 */
using SkiaSharp;

namespace Duskmere.Playtest;

/// <summary>Pictures the campaign: each chapter's first day, its finished town from high above, and its last night.</summary>
internal sealed class MapsCommand : ICommand
{
    private const int ChaptersPerSheet = 3;
    private const float PlanHalfHeight = 64;
    private const float SecondsOfNight = 11;
    private static readonly Vector2 PlanPixels = new(800, 960);
    private static readonly SKSizeI Cell = new(528, 640);

    public string Usage => "maps DIR [--from CHAPTER] [--to CHAPTER]";
    public string Summary => "A day, a plan and a night of every chapter, singly and on contact sheets.";

    public void Run(Arguments arguments, Report report)
    {
        string folder = Directory.CreateDirectory(arguments.Value(0, "DIR")).FullName;
        int first = arguments.Number("--from", 1);
        int last = arguments.Number("--to", DrivenGame.PackagedTables.Stages.Count);
        // Both ends are included: 2 to 5 is four chapters, on sheet-02 with 2, 3 and 4, and
        // sheet-05 with 5 alone.
        foreach (int[] chapters in Enumerable.Range(first, last - first + 1).Chunk(ChaptersPerSheet))
        {
            // Tour is an iterator that plays the game as it goes. ToArray runs it once; the files
            // and the sheet would otherwise each play the chapters anew.
            var pictures = chapters.SelectMany(chapter => Tour(arguments, chapter)).ToArray();
            foreach (var (name, png) in pictures)
                File.WriteAllBytes(Path.Combine(folder, name + ".png"), png);
            ContactSheet.Save(Path.Combine(folder, $"sheet-{chapters[0]:00}.png"), pictures, Cell);
        }
        report["chapters"] = last - first + 1;
    }

    /// <summary>
    /// The steps after a yield run only when the next picture is asked for, and the game is
    /// disposed once the enumeration ends.
    /// </summary>
    private static IEnumerable<(string Name, byte[] Png)> Tour(Arguments arguments, int chapter)
    {
        using var game = new PlaytestGame(arguments);
        game.StartBattle(StageIds.OfChapter(chapter));
        // Its offers would cover the town.
        game.Lobby.popupQueue.Enabled = false;
        game.RunFor(3);
        yield return ($"{chapter:00}-day", PlaytestGame.Window.TakePicture());

        game.BuildEverything();
        yield return ($"{chapter:00}-plan", Plan());

        // Set before the day and the night are started below, so that these belong to the last
        // wave: with 10 waves it is 9.
        game.Level.currentWave = game.Level.totalWave - 1;
        game.Level.StartDailyMode(false);
        game.Hero.Position = game.Level.mainBuilding.Position + new Vector2(0, 16);
        game.StartNight();
        game.RunFor(SecondsOfNight);
        yield return ($"{chapter:00}-night", PlaytestGame.Window.TakePicture());
    }

    private static byte[] Plan()
    {
        var camera = Camera.Main!;
        // Copied before the next assignments overwrite them. The game goes on after this picture,
        // and its night must be seen in the usual view, with the canvases back on.
        var (pixels, halfHeight, position) = (Viewport.Pixels, camera.HalfHeight, camera.Position);
        var canvases = Scene.FindAll<Canvas>();
        canvases.ForEach(canvas => canvas.Enabled = false);
        (Viewport.Pixels, camera.HalfHeight, camera.Position) = (PlanPixels, PlanHalfHeight, new Vector2(0, 8));
        byte[] png = PlaytestGame.Window.TakePicture();
        (Viewport.Pixels, camera.HalfHeight, camera.Position) = (pixels, halfHeight, position);
        canvases.ForEach(canvas => canvas.Enabled = true);
        return png;
    }
}
