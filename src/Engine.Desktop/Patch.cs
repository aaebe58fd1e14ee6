using Raylib_cs;
using SkiaSharp;

namespace Duskmere.Engine.Desktop;

/// <summary>A picture on its way into the atlas, with a margin of one pixel. Without a picture it is white.</summary>
internal sealed unsafe class Patch(Picture? picture, int left, int top, int width, int height, uint* pixels)
{
    /// <summary>About as many pixels are one thread's share of a large picture.</summary>
    public const int BandPixels = 48_000;

    private readonly int stride = width + 2;
    private readonly int rows = height + 2;

    private int BandRows => BandPixels / stride;

    /// <summary>The first row of each.</summary>
    public IEnumerable<int> Bands => Enumerable.Sequence(0, rows - 1, BandRows);

    /// <summary>From any thread.</summary>
    public void PaintBand(Rasteriser rasteriser, int first)
    {
        var band = new SKImageInfo(stride, Math.Min(BandRows, rows - first), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(band, (nint)(pixels + first * stride));
        surface.Canvas.Clear(picture == null ? SKColors.White : SKColors.Transparent);
        if (picture != null)
            rasteriser.Paint(surface.Canvas, picture, SKRect.Create(1, 1 - first, width, height));
    }

    public void Upload(Texture2D texture)
    {
        RepeatEdges(new Span<uint>(pixels, stride * rows));
        Raylib.UpdateTextureRec(texture, new Rectangle(left, top, stride, rows), pixels);
    }

    /// <summary>Fills the margin from the picture's edge, so that tiles meet without a seam.</summary>
    private void RepeatEdges(Span<uint> all)
    {
        all.Slice(stride, stride).CopyTo(all);
        all[^(2 * stride)..^stride].CopyTo(all[^stride..]);
        for (int row = 0; row < all.Length; row += stride)
            (all[row], all[row + stride - 1]) = (all[row + 1], all[row + stride - 2]);
    }
}
