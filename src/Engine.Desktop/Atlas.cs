using Raylib_cs;
using SkiaSharp;

namespace Duskmere.Engine.Desktop;

/// <summary>
/// The one texture that everything is drawn from. A picture is rasterised into it when first shown, and again when it is
/// shown much larger or smaller, so that art and text stay crisp at any window size.
/// </summary>
internal sealed class Atlas : IDisposable
{
    /// <summary>Where a picture lies, in texture coordinates: its bottom left corner and the way to its top right.</summary>
    public readonly record struct Region(Vector2 Origin, Vector2 Extent);

    private record struct Shelf(int Top, int Height, int Used);

    private const int Side = 4096;
    private const int LargestPicture = 1536;
    private const int SmallestPicture = 12;

    /// <summary>A little more detail than is shown keeps edges sharp between pixels and when turned.</summary>
    private const float Oversampling = 1.15f;

    private readonly Rasteriser rasteriser = new();
    private readonly Dictionary<(Picture, int), Region> regions = [];
    private readonly List<Shelf> shelves = [];

    public unsafe Atlas()
    {
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        uint id = Rlgl.LoadTexture(null, Side, Side, Format, 1);
        Texture = new Texture2D
        {
            Id = id,
            Width = Side,
            Height = Side,
            Mipmaps = 1,
            Format = Format,
        };
        Art.TextureBytes += Side * Side * sizeof(uint);
        Raylib.SetTextureFilter(Texture, TextureFilter.Bilinear);
        Clear();
    }

    public Texture2D Texture { get; }

    /// <summary>A white spot, for plain colours.</summary>
    public Region White { get; private set; }

    /// <summary>Finds or rasterises a picture for so many window pixels per pixel of the drawing. False if the atlas is full.</summary>
    public bool TryGet(Picture picture, float scale, out Region region)
    {
        float longest = MathF.Max(picture.Size.X, picture.Size.Y);
        scale = Math.Clamp(scale * Oversampling, SmallestPicture / longest, LargestPicture / longest);

        // Levels are half an octave apart. Taking a neighbour spares a pulsing picture from being rasterised again.
        int level = (int)MathF.Round(2 * MathF.Log2(scale));
        if (regions.TryGetValue((picture, level), out region) || regions.TryGetValue((picture, level + 1), out region))
            return true;
        var size = picture.Size * MathF.Pow(2, level / 2f);
        int width = (int)MathF.Ceiling(size.X),
            height = (int)MathF.Ceiling(size.Y);
        if (!TryAdd(picture, width, height, out region))
            return false;
        regions[(picture, level)] = region;
        return true;
    }

    /// <summary>Forgets every picture; those still in use come back as they are drawn.</summary>
    public void Clear()
    {
        regions.Clear();
        shelves.Clear();
        TryAdd(null, 2, 2, out var white);
        White = white;
    }

    public void Dispose()
    {
        Raylib.UnloadTexture(Texture);
        rasteriser.Dispose();
    }

    private unsafe bool TryAdd(Picture? picture, int width, int height, out Region region)
    {
        region = default;
        if (Reserve(width + 2, height + 2) is not var (left, top))
            return false;
        using var bitmap = new SKBitmap(width + 2, height + 2, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(picture == null ? SKColors.White : SKColors.Transparent);
        if (picture != null)
            rasteriser.Paint(canvas, picture, SKRect.Create(1, 1, width, height));
        RepeatEdges(new Span<uint>((void*)bitmap.GetPixels(), bitmap.Width * bitmap.Height), bitmap.Width);
        Raylib.UpdateTextureRec(
            Texture,
            new Rectangle(left, top, bitmap.Width, bitmap.Height),
            (void*)bitmap.GetPixels()
        );
        region = new Region(new Vector2(left + 1, top + 1 + height) / Side, new Vector2(width, -height) / Side);
        return true;
    }

    /// <summary>Fills the one-pixel margin from the picture's edge, so that tiles meet without a seam.</summary>
    private static void RepeatEdges(Span<uint> pixels, int width)
    {
        pixels.Slice(width, width).CopyTo(pixels);
        pixels[^(2 * width)..^width].CopyTo(pixels[^width..]);
        for (int row = 0; row < pixels.Length; row += width)
            (pixels[row], pixels[row + width - 1]) = (pixels[row + 1], pixels[row + width - 2]);
    }

    private (int Left, int Top)? Reserve(int width, int height)
    {
        for (int i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            if (height > shelf.Height || height < shelf.Height * 0.7f || shelf.Used + width > Side)
                continue;
            shelves[i] = shelf with { Used = shelf.Used + width };
            return (shelf.Used, shelf.Top);
        }
        int top = shelves.Count == 0 ? 0 : shelves[^1].Top + shelves[^1].Height;
        int roomy = height + height / 8;
        if (top + roomy > Side)
            return null;
        shelves.Add(new Shelf(top, roomy, width));
        return (0, top);
    }
}
