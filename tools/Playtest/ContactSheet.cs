/*
 * Lays labelled cells out in a grid, row by row, and writes them as one PNG. The overload for
 * encoded pictures only supplies a painter that decodes and fits each one; the other works out the
 * grid, calls the painter for each cell and draws the label below it. A painter gets the whole
 * sheet's canvas without a clip, so it has to keep to its area by itself.
 */
using SkiaSharp;

namespace Duskmere.Playtest;

/// <summary>A grid of labelled pictures, saved as one PNG.</summary>
internal static class ContactSheet
{
    private const int LabelHeight = 20;
    private const int Gap = 4;
    private const int WidestSheet = 1600;

    /// <summary>Fits each picture into a cell.</summary>
    public static void Save(string file, (string Name, byte[] Png)[] pictures, SKSizeI cell) =>
        Save(
            file,
            Array.ConvertAll(pictures, picture => picture.Name),
            cell,
            (canvas, index, area) =>
            {
                // Decoded only when its cell is painted and disposed right after, so one decoded
                // picture is held at a time.
                using var image = SKImage.FromEncodedData(pictures[index].Png);
                canvas.DrawImage(
                    image,
                    area.AspectFit(image.Info.Size),
                    new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
                );
            }
        );

    /// <summary>Calls <paramref name="paint"/> with each label's index and the cell that is its to fill.</summary>
    public static void Save(
        string file,
        IReadOnlyList<string> labels,
        SKSizeI cell,
        Action<SKCanvas, int, SKRect> paint
    )
    {
        // As many columns as fit, but no more than there are labels and at least one, even for a
        // cell wider than the sheet. Cells 300 wide give 1600 / 304 = 5 columns, and three labels
        // give 3. The list must not be empty, as Clamp throws when its upper bound is below its
        // lower one.
        int columns = Math.Clamp(WidestSheet / (cell.Width + Gap), 1, labels.Count);
        // Rounds up, so that a last row that is not full still counts: 7 labels in 5 columns make
        // (7 + 4) / 5 = 2 rows.
        int rows = (labels.Count + columns - 1) / columns;
        var step = new SKSizeI(cell.Width + Gap, cell.Height + LabelHeight + Gap);
        using var bitmap = new SKBitmap(columns * step.Width, rows * step.Height);
        using var canvas = new SKCanvas(bitmap);
        using var font = new SKFont(SKTypeface.FromData(SKData.CreateCopy(Font.Body.GlyphOf('A').Face.Bytes)), 12);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(new SKColor(0x1b, 0x14, 0x30));
        for (int i = 0; i < labels.Count; i++)
        {
            var area = SKRect.Create(
                i % columns * step.Width + Gap / 2,
                i / columns * step.Height + Gap / 2,
                cell.Width,
                cell.Height
            );
            paint(canvas, i, area);
            string label = labels[i];
            // Cuts from the front, so the end of a name stays readable. The first pass drops two
            // characters for the ellipsis, later ones the ellipsis and one more: "abcdef",
            // "…cdef", "…def".
            while (font.MeasureText(label) > cell.Width)
                label = "…" + label[2..];
            canvas.DrawText(label, area.MidX, area.Bottom + 14, SKTextAlign.Center, font, ink);
        }
        // The full path comes first because a bare file name has no directory part, and
        // CreateDirectory rejects an empty one.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var output = File.Create(file);
        bitmap.Encode(output, SKEncodedImageFormat.Png, 100);
    }
}
