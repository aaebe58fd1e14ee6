/*
 * Writes PNG files of samples, templates and enemy skills into one folder, in three passes that
 * each use games of their own. Samples come first, a game for each; then one booted game draws the
 * templates, grouped by the first part of their path; last come the skills of the enemies that
 * --only names. Every file name comes from NextFile, which also keeps the count that decides
 * whether the command fails.
 */
using SkiaSharp;

namespace Duskmere.Playtest;

/// <summary>Takes a picture of every sample, and lays the templates out on a contact sheet per folder.</summary>
internal sealed class GalleryCommand : ICommand
{
    private const int PerSheet = 48,
        ScreenCell = 560;
    private static readonly SKSizeI TemplateCell = new(196, 196);

    public string Usage => "gallery DIR [--only TEXT[,TEXT]] [--size WxH]";
    public string Summary =>
        "Pictures of the samples, all of them on screens.png, and contact sheets of the templates; of what --only "
        + "names, also an enemy's skills at work in its first chapter, and a town mod by its id.";

    public void Run(Arguments arguments, Report report)
    {
        string folder = Directory.CreateDirectory(arguments.Value(0, "DIR")).FullName;
        string[] filters = arguments.Texts("--only");
        int pictures = 0;

        List<(string Name, byte[] Png)> screens = [];
        foreach (var sample in Sample.Matching(filters))
        {
            using var game = new PlaytestGame(arguments);
            sample.Show(game);
            screens.Add((sample.Name, PlaytestGame.Window.TakePicture()));
            File.WriteAllBytes(NextFile(sample.Name), screens[^1].Png);
        }
        // A single screen gets no sheet. The cell is shaped after the first screen and used for
        // them all.
        if (screens.Count > 1)
            SaveSheets("screens", screens, CellFor(screens[0].Png), perSheet: 10);

        List<EnemyKind> enemies = [];
        using (var game = new PlaytestGame(arguments))
        {
            // Templates may be built from the tables that the server sends.
            game.Boot();
            // Waits until no background work is in flight, so that the tables have come before a
            // template is built.
            game.RunUntil(() => Background.InFlight == 0);
            if (arguments.Has("--only"))
                enemies.AddRange(EnemyChecks.Kinds.Where(kind => Wanted(kind.asset)));
            var paths = Templates.Paths.Where(path => !path.StartsWith("Scenes/") && Wanted(path));
            foreach (var family in paths.GroupBy(path => path.Split('/')[0]))
            {
                // Each portrait is asked for at twice the cell's width, 392, and a template that
                // gives no picture is left out.
                var portraits =
                    from path in family
                    let png = Portrait.Take(game, path, 2 * TemplateCell.Width)
                    where png != null
                    select (path, png);
                SaveSheets("templates-" + family.Key, [.. portraits], TemplateCell, PerSheet);
            }
        }
        foreach (var kind in enemies)
        {
            using var game = new PlaytestGame(arguments);
            // The pattern needs at least one picture, whose size sets the cell; an enemy without
            // any gets no sheet.
            if (SkillPictures.Take(game, kind) is [var first, ..] skills)
                SaveSheets($"{kind.asset}-skills", skills, CellFor(first.Png), PerSheet);
        }
        // Sheets count as well as single pictures, so zero means that nothing at all was written.
        if (pictures == 0)
            throw new PlaytestException("No sample and no template has such a name.");
        report["pictures"] = pictures;

        bool Wanted(string name) => filters.Any(filter => name.Contains(filter, StringComparison.OrdinalIgnoreCase));

        // Slashes become dashes, which keeps all files in one folder. Call it once for each file
        // written, since it also prints the name and counts it.
        string NextFile(string name)
        {
            string file = Path.Combine(folder, name.Replace('/', '-') + ".png");
            Console.WriteLine(file);
            pictures++;
            return file;
        }

        // Scales the longer side to 560 and keeps the proportions: 1120 by 800 becomes 560 by 400.
        // Only the picture's bounds are read.
        static SKSizeI CellFor(byte[] screen)
        {
            var size = SKBitmap.DecodeBounds(screen).Size;
            float scale = (float)ScreenCell / Math.Max(size.Width, size.Height);
            return new((int)(size.Width * scale), (int)(size.Height * scale));
        }

        void SaveSheets(string name, List<(string Name, byte[] Png)> items, SKSizeI cell, int perSheet)
        {
            // The first page bears the plain name and later ones a number: 100 items at 48 to a
            // sheet give name, name-2 and name-3, the last with 4. An empty list writes no file.
            foreach (var (page, part) in items.Chunk(perSheet).Index())
                ContactSheet.Save(NextFile(page == 0 ? name : $"{name}-{page + 1}"), part, cell);
        }
    }
}
