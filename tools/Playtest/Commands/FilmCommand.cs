/*
 * Films a list of moments and saves contact sheets of them as PNG files. MomentsOf picks the
 * moments from the arguments; for each, Run takes a film, has Twitch search it, and saves one
 * sheet of the whole and one for each finding. Save draws both kinds, choosing the frames and
 * marking the place of a finding if it is given one. The totals reach the report only after the
 * last moment, but sheets and printed lines appear as it goes.
 */
using SkiaSharp;

namespace Duskmere.Playtest;

/// <summary>Films moments of the game, and finds what twitches in them.</summary>
internal sealed class FilmCommand : ICommand
{
    private static readonly SKSizeI Cell = new(270, 480);

    public string Usage => "film DIR [--only TEXT[,TEXT]] [--script FILE] [--sample NAME] [--size WxH]";
    public string Summary =>
        "Films moments at 60 pictures a second, and finds what flashes, pops, jumps, trembles or is there for an instant. "
        + "Each finding is on a contact sheet of the frames round it. --script films what a script does instead, from the --sample if it is given.";

    public void Run(Arguments arguments, Report report)
    {
        string folder = Directory.CreateDirectory(arguments.Value(0, "DIR")).FullName;
        List<Moment> moments = MomentsOf(arguments);
        if (moments.Count == 0)
            throw new PlaytestException("No moment has such a name.");
        var (frames, findings) = (0, 0);
        foreach (var moment in moments)
        {
            var film = Film.Of(moment, arguments);
            // Ends the whole command, not just this moment; sheets that are already saved stay.
            if (film.Frames.Count == 0)
                throw new PlaytestException($"{moment.Name} shows no town.");
            // Names may hold slashes, which would otherwise point into folders that do not exist.
            string name = Path.Combine(folder, moment.Name.Replace('/', '-'));
            var twitches = Twitch.In(film);
            Console.WriteLine($"{moment.Name}: {film.Frames.Count} frames, {twitches.Count} findings");
            Save($"{name}.png", film, 0, film.Frames.Count - 1, pictures: 24);
            foreach (var twitch in twitches)
            {
                Console.WriteLine($"  {twitch}");
                // Three frames of context on either side, held within the film.
                int first = Math.Max(twitch.First - 3, 0);
                // A short finding is widened to ten frames, one for each picture: a twitch at
                // frame 20 alone is shown from 17 to 26. One from 20 to 40 is shown from 17 to 43,
                // with ten pictures spread over those 27 frames. Near the end of the film there
                // may be fewer.
                int last = Math.Min(Math.Max(twitch.Last + 3, first + 9), film.Frames.Count - 1);
                Save($"{name}-{twitch.First:000}.png", film, first, last, pictures: 10, twitch.Area);
            }
            frames += film.Frames.Count;
            findings += twitches.Count;
        }
        (report["moments"], report["frames"], report["findings"]) = (moments.Count, frames, findings);
    }

    private static List<Moment> MomentsOf(Arguments arguments)
    {
        // A script comes before --only, which is then not looked at.
        if (arguments.Text("--script") is { } script)
            return [Moment.Of(script, arguments.Text("--sample"))];
        if (!arguments.Has("--only"))
            return [.. Moment.All];
        string[] texts = arguments.Texts("--only");
        // A name can also pick samples, which are turned into moments and follow the ones that are
        // films by design.
        return
        [
            .. Moment.All.Where(moment =>
                Array.Exists(texts, text => moment.Name.Contains(text, StringComparison.OrdinalIgnoreCase))
            ),
            .. Sample.Matching(texts).Select(Moment.Of),
        ];
    }

    /// <summary>Frames spread evenly from one to another, with a place marked on them.</summary>
    private static void Save(string file, Film film, int first, int last, int pictures, Rect? mark = null)
    {
        // The first and the last frame are always among them, which takes at least two pictures,
        // as the step divides by one less than their number. If there are fewer frames than
        // pictures, rounding repeats some and Distinct drops them: frames 0 to 4 spread over 24
        // pictures leave 5.
        int[] frames =
        [
            .. Enumerable
                .Range(0, pictures)
                .Select(i => first + Maths.Round(i * (last - first) / (pictures - 1f)))
                .Distinct(),
        ];
        using var pen = new SKPaint
        {
            Color = SKColors.Red,
            IsStroke = true,
            StrokeWidth = 2,
        };
        ContactSheet.Save(
            file,
            Array.ConvertAll(frames, frame => $"{frame}"),
            Cell,
            (canvas, index, cell) =>
            {
                // Frames are kept as encoded pictures, so each is decoded only for its own cell
                // and freed again after it.
                using var image = SKImage.FromEncodedData(film.Frames[frames[index]].Picture);
                var area = cell.AspectFit(image.Info.Size);
                canvas.DrawImage(image, area, new SKSamplingOptions(SKFilterMode.Linear));
                if (mark is not { } place)
                    return;
                // Turns the viewport's units into pixels of the fitted picture. If the viewport is
                // 1080 wide and the picture 270, the scale is 0.25.
                float scale = area.Width / Viewport.Size.X;
                // The place is measured from the middle of the view with Y upwards, while the
                // canvas counts downwards, so the top edge comes from Max.Y. At a scale of 0.25, a
                // place with Min.X of -200 and Max.Y of 400 starts 50 pixels left of the middle
                // and 100 above it.
                canvas.DrawRect(
                    area.MidX + place.Min.X * scale,
                    area.MidY - place.Max.Y * scale,
                    place.Width * scale,
                    place.Height * scale,
                    pen
                );
            }
        );
    }
}
