using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Duskmere.Engine.Desktop;

/// <summary>
/// The one texture that everything is drawn from. A picture is rasterised into it when first shown, and again when it is
/// shown much larger or smaller, so that art and text stay crisp at any window size.
/// </summary>
internal sealed unsafe class Atlas : IDisposable
{
    /// <summary>Where a picture lies, in texture coordinates: its bottom left corner and the way to its top right.</summary>
    public readonly record struct Region(Vector2 Origin, Vector2 Extent);

    private const int Side = 4096;
    private const int LargestPicture = 1536;
    private const int SmallestPicture = 12;

    /// <summary>With its margin it fits a backdrop's shelf. One that did not would have the whole atlas painted anew each frame.</summary>
    private const int HighestPicture = Side / 4 - 3;

    /// <summary>A little more detail than is shown keeps edges sharp between pixels and when turned.</summary>
    private const float Oversampling = 1.15f;

    /// <summary>Room for the largest picture. It is kept, since fresh memory costs about as much as painting it.</summary>
    private const int EaselPixels = 1 << 22;

    private readonly uint* easel = (uint*)NativeMemory.Alloc(EaselPixels, sizeof(uint));
    private readonly Rasteriser rasteriser = new();
    private readonly Dictionary<(Picture?, int), (Region Region, Shelves.Shelf Shelf)> regions = [];
    private readonly List<Patch> newcomers = [];
    private Shelves shelves = new(Side);
    private int easelUsed;
    private long pass = 1;

    public Atlas()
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

    /// <summary>Finds or makes room for a picture, at so many window pixels per pixel of the drawing. False if the atlas is full.</summary>
    public bool TryGet(Picture picture, float scale, out Region region)
    {
        float longest = MathF.Max(picture.Size.X, picture.Size.Y);
        scale = Math.Clamp(scale * Oversampling, SmallestPicture / longest, LargestPicture / longest);

        // Levels are half an octave apart. Taking a neighbour spares a pulsing picture from being rasterised again.
        int level = (int)MathF.Round(2 * MathF.Log2(scale));
        if (TryFind(picture, level, out region) || TryFind(picture, level + 1, out region))
            return true;
        var size = picture.Size * MathF.Min(MathF.Pow(2, level / 2f), HighestPicture / picture.Size.Y);
        return TryAdd(picture, level, (int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), out region);
    }

    /// <summary>What is asked for from now on stays where it is until the next pass begins.</summary>
    public void BeginPass()
    {
        pass++;
        // The white spot is always in use.
        TryFind(null, 0, out _);
    }

    /// <summary>Rasterises the pictures that were given room since the last call. A new screen has many, so all cores share them.</summary>
    public void PaintNewcomers()
    {
        if (newcomers.Count == 0)
            return;
        var bands = newcomers.SelectMany(patch => patch.Bands.Select(top => (patch, top))).ToArray();
        // The others would take longer to wake than a few letters take to paint.
        if (easelUsed <= Patch.BandPixels)
            Array.ForEach(bands, Paint);
        else
            Parallel.ForEach(Partitioner.Create(bands, EnumerablePartitionerOptions.NoBuffering), Paint);
        newcomers.ForEach(patch => patch.Upload(Texture));
        newcomers.Clear();
        easelUsed = 0;
    }

    private void Paint((Patch Patch, int Top) band) => band.Patch.PaintBand(rasteriser, band.Top);

    /// <summary>Forgets the largest pictures.</summary>
    public void MakeRoom() => shelves.ClearLowerHalf();

    /// <summary>Forgets every picture; those still in use come back as they are drawn.</summary>
    public void Clear()
    {
        regions.Clear();
        shelves = new(Side);
        newcomers.Clear();
        easelUsed = 0;
        TryAdd(null, 0, 2, 2, out var white);
        White = white;
    }

    public void Dispose()
    {
        Raylib.UnloadTexture(Texture);
        NativeMemory.Free(easel);
        rasteriser.Dispose();
    }

    private bool TryFind(Picture? picture, int level, out Region region)
    {
        bool isHeld = regions.TryGetValue((picture, level), out var entry) && !entry.Shelf.IsGone;
        if (isHeld)
            entry.Shelf.ShownAt = pass;
        region = entry.Region;
        return isHeld;
    }

    private bool TryAdd(Picture? picture, int level, int width, int height, out Region region)
    {
        region = default;
        if (shelves.Reserve(width + 2, height + 2, pass) is not var (shelf, left))
            return false;
        int pixels = (width + 2) * (height + 2);
        if (easelUsed + pixels > EaselPixels)
            PaintNewcomers();
        newcomers.Add(new Patch(picture, left, shelf.Top, width, height, easel + easelUsed));
        easelUsed += pixels;
        region = new Region(new Vector2(left + 1, shelf.Top + 1 + height) / Side, new Vector2(width, -height) / Side);
        regions[(picture, level)] = (region, shelf);
        return true;
    }
}
