using SkiaSharp;

namespace Duskmere.Engine.Desktop;

/// <summary>Paints sprites and glyphs onto a Skia canvas, on any number of threads. It needs no display.</summary>
public sealed class Rasteriser : IDisposable
{
    private readonly Dictionary<Face, SKFont> fonts = [];

    /// <summary>Paints into nothing: the first picture of a run has libraries to load.</summary>
    public static void WarmUp(params Picture[] pictures)
    {
        using var rasteriser = new Rasteriser();
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        foreach (var picture in pictures)
            rasteriser.Paint(surface.Canvas, picture, SKRect.Create(8, 8));
    }

    /// <summary>A square picture on nothing, as the system takes icons.</summary>
    public static SKBitmap PaintIcon(Sprite icon, int side)
    {
        var bitmap = new SKBitmap(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(bitmap);
        using var rasteriser = new Rasteriser();
        canvas.Clear();
        rasteriser.Paint(canvas, icon, SKRect.Create(side, side));
        return bitmap;
    }

    /// <summary>Paints a picture so that its box fills an area of the canvas.</summary>
    public void Paint(SKCanvas canvas, Picture picture, SKRect area)
    {
        canvas.Save();
        canvas.ClipRect(area);
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / picture.Size.X, area.Height / picture.Size.Y);
        if (picture is Glyph glyph)
            PaintGlyph(canvas, glyph);
        else if (Drawings.Of((Sprite)picture) is { } drawing)
            canvas.DrawPicture(drawing);
        canvas.Restore();
    }

    public void Dispose()
    {
        foreach (var font in fonts.Values)
            font.Dispose();
    }

    private SKPath? OutlineOf(Glyph glyph)
    {
        lock (fonts)
        {
            if (!fonts.TryGetValue(glyph.Face, out var font))
                fonts[glyph.Face] = font = new SKFont(
                    SKTypeface.FromData(SKData.CreateCopy(glyph.Face.Bytes)),
                    Glyph.Em
                )
                {
                    Hinting = SKFontHinting.None,
                };
            return font.GetGlyphPath(font.GetGlyph(glyph.Character));
        }
    }

    private void PaintGlyph(SKCanvas canvas, Glyph glyph)
    {
        using var path = OutlineOf(glyph);
        if (path == null)
            return;
        using var paint = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            StrokeWidth = 2 * glyph.Growth,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.Translate(-glyph.Box.Min.X, glyph.Box.Max.Y);
        canvas.DrawPath(path, paint);
        if (glyph.Growth <= 0)
            return;
        paint.Style = SKPaintStyle.Stroke;
        canvas.DrawPath(path, paint);
    }
}
