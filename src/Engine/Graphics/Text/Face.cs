using System.IO.Compression;

namespace Duskmere.Engine;

/// <summary>A TrueType file, packed by brotli. It is opened when a text first needs one of its letters.</summary>
public sealed class Face(string name)
{
    private readonly Lazy<FontFile> file = new(() => Content.Load(name, path => new FontFile(Unpack(path))));

    public string Name => name;

    /// <summary>The file as it was before it was packed.</summary>
    public ReadOnlySpan<byte> Bytes => file.Value.Bytes;

    /// <summary>Clear pixels round a glyph, so that its smoothed edge is not cut off.</summary>
    private const float Margin = 5;

    public bool Has(char character) => file.Value.IndexOf(character) != 0;

    /// <param name="growth">In hundredths of the font's size, on every side.</param>
    /// <param name="widening">In the same measure, what the next letter keeps away.</param>
    internal Glyph Draw(char character, int growth, int widening = 0)
    {
        int index = file.Value.IndexOf(character);
        float scale = Glyph.Em / file.Value.UnitsPerEm,
            rim = Margin + growth;
        var (min, max) = file.Value.BoundsOf(index);
        var size = (max - min) * scale;
        var box = new Rect(min.X * scale - rim, min.Y * scale - rim, size.X + 2 * rim, size.Y + 2 * rim);
        return new Glyph(this, character, box, file.Value.AdvanceOf(index) * scale + widening, growth);
    }

    private static byte[] Unpack(string path)
    {
        using var packed = new BrotliStream(File.OpenRead(path), CompressionMode.Decompress);
        using var bytes = new MemoryStream();
        packed.CopyTo(bytes);
        return bytes.ToArray();
    }
}
