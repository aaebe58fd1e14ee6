using System.Collections.Concurrent;

namespace Duskmere.Engine;

/// <summary>A typeface with its metrics, so that text can be laid out without a window.</summary>
[ProcessWide]
public sealed class Font
{
    /// <summary>For sentences.</summary>
    public static readonly Font Body = new("fonts/Nunito-ExtraBold.ttf", null);

    /// <summary>For titles, buttons and numbers.</summary>
    public static readonly Font Display = new("fonts/LilitaOne.ttf", Body);

    /// <summary>Clear pixels round a glyph, so that its smoothed edge is not cut off.</summary>
    private const float Margin = 5;

    private readonly FontFile file;
    private readonly Font? fallback;
    private readonly ConcurrentDictionary<(char, int), Glyph> glyphs = new();

    private Font(string name, Font? fallback)
    {
        file = Content.Load(name, path => new FontFile(File.ReadAllBytes(path)));
        Path = Content.Find(name)!;
        this.fallback = fallback;
    }

    public string Path { get; }

    public bool CanShow(char character) => file.IndexOf(character) != 0 || fallback?.CanShow(character) == true;

    /// <summary>The glyph, grown by <paramref name="outline"/> hundredths of the font's size.</summary>
    public Glyph GlyphOf(char character, int outline = 0) =>
        glyphs.GetOrAdd((character, outline), static (key, font) => font.Load(key.Item1, key.Item2), this);

    private Glyph Load(char character, int outline)
    {
        int index = file.IndexOf(character);
        if (index == 0 && character != '?')
            return fallback?.GlyphOf(character, outline) ?? GlyphOf('?', outline);
        float scale = Glyph.Em / file.UnitsPerEm,
            rim = Margin + outline;
        var (min, max) = file.BoundsOf(index);
        var size = (max - min) * scale;
        var box = new Rect(min.X * scale - rim, min.Y * scale - rim, size.X + 2 * rim, size.Y + 2 * rim);
        return new Glyph(this, character, box, file.AdvanceOf(index) * scale, outline);
    }
}
