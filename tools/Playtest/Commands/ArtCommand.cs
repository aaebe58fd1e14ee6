/*
 * Draws the sprites that match any of the given patterns into one picture, a cell for each, and
 * reports how many there were. Run collects the sprites first, then hands ContactSheet their ids
 * as captions and a callback that paints the cell of a given index. Captions and callback both go
 * by the order of the same list, so it must not change between them.
 */
using Duskmere.Engine.Desktop;
using SkiaSharp;

namespace Duskmere.Playtest;

/// <summary>Shows sprites to whoever draws them, each on its view box and with its pivot marked.</summary>
internal sealed class ArtCommand : ICommand
{
    /// <summary>
    /// Keeps small sprites from being blown up to fill their cell. In a cell of 192, a sprite of
    /// 100 by 50 would fit at 1.92 but is drawn at 1.5, as 150 by 75; one of 256 by 256 is shrunk
    /// to 0.75.
    /// </summary>
    private const float LargestZoom = 1.5f;

    public string Usage => "art PATTERN[,PATTERN] FILE [--cell PIXELS]";
    public string Summary =>
        "A contact sheet of the sprites whose id starts with, or whose sheet's name holds, a pattern.";

    public void Run(Arguments arguments, Report report)
    {
        string[] patterns = arguments.Value(0, "PATTERN").Split(',');
        var sprites = Art
            .Library.Sprites.Values.Where(sprite =>
                patterns.Any(pattern => sprite.Id.StartsWith(pattern) || sprite.Sheet.Contains(pattern))
            )
            .ToList();
        // Logged before the test for matches, so faults in the library are seen even when the
        // pattern finds nothing.
        foreach (string problem in Art.Library.Problems())
            Log.Warning(problem);
        if (sprites.Count == 0)
            throw new PlaytestException("No sprite matches.");

        // Up to 48 sprites get cells of 192 pixels; from 49 on they get 128, which keeps a large
        // sheet manageable.
        int cell = arguments.Number("--cell", sprites.Count > 48 ? 128 : 192);
        using var rasteriser = new Rasteriser();
        using var grass = new SKPaint { Color = new SKColor(0x6f, 0xa8, 0x55) };
        using var viewBox = new SKPaint { Color = new SKColor(0x7c, 0xbd, 0x5b) };
        using var pivot = new SKPaint { Color = SKColors.Magenta };
        ContactSheet.Save(
            arguments.Value(1, "FILE"),
            sprites.ConvertAll(sprite => sprite.Id),
            new SKSizeI(cell, cell),
            (canvas, index, area) =>
            {
                var sprite = sprites[index];
                float zoom = MathF.Min(LargestZoom, cell / MathF.Max(sprite.Size.X, sprite.Size.Y));
                var size = sprite.Size * zoom;
                var box = SKRect.Create(area.MidX - size.X / 2, area.MidY - size.Y / 2, size.X, size.Y);
                canvas.DrawRect(area, grass);
                canvas.DrawRect(box, viewBox);
                rasteriser.Paint(canvas, sprite, box);
                // The pivot is the origin of the sprite's own box, whose Y grows upwards while the
                // canvas's grows downwards; hence Min.X from the left but Max.Y from the top. A
                // box from (-20, 0) to (20, 60) at zoom 1.5 has its dot 30 pixels in from the left
                // and 90 down, at the middle of its lower edge.
                canvas.DrawCircle(box.Left - sprite.Box.Min.X * zoom, box.Top + sprite.Box.Max.Y * zoom, 1.5f, pivot);
            }
        );
        report["sprites"] = sprites.Count;
    }
}
