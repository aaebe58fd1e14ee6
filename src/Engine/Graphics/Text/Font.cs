using System.Collections.Concurrent;

namespace Duskmere.Engine;

/// <summary>
/// A row of faces that look alike, one for each script, with their metrics, so that text can be laid out without a
/// window. A letter comes from the first face that has it.
/// </summary>
[ProcessWide]
public sealed class Font
{
    private static readonly Face Latin = new("fonts/Nunito-ExtraBold.ttf.br"),
        Korean = new("fonts/DuskmereKorean.ttf.br"),
        Japanese = new("fonts/MPLUSRounded-ExtraBold.ttf.br"),
        Chinese = new("fonts/NotoSansSC-SemiBold.ttf.br"),
        Thai = new("fonts/Mitr-SemiBold.ttf.br");

    /// <summary>For sentences.</summary>
    public static readonly Font Body = new(
        new(Script.Latin, Latin),
        new(Script.Korean, Korean),
        new(Script.Japanese, Japanese),
        new(Script.Chinese, Chinese, 1),
        new(Script.Thai, Thai)
    );

    /// <summary>For titles, buttons and numbers.</summary>
    public static readonly Font Display = new(
        // Outlines eat into its blanks from both sides, and words would run together.
        new(Script.Latin, new Face("fonts/DuskmereDisplay.ttf.br"), WordSpace: 8),
        // For Russian.
        new(Script.Latin, Latin, 2),
        // The Latin face's space is made for slim letters, and would let words in full squares run together.
        new(Script.Korean, Korean, 1, WordSpace: 12),
        new(Script.Japanese, Japanese, 1),
        new(Script.Chinese, Chinese, 2),
        new(Script.Thai, Thai)
    );

    private readonly Cut[] cuts;
    private readonly ConcurrentDictionary<(char, Script, int), Glyph> glyphs = new();

    private Font(params Cut[] cuts) => this.cuts = cuts;

    /// <summary>A face as this font uses it.</summary>
    /// <param name="Growth">Makes the strokes bolder: hundredths of the font's size, on every side.</param>
    /// <param name="WordSpace">Widens the blanks of a text in this script, in the same measure.</param>
    private readonly record struct Cut(Script Script, Face Face, int Growth = 0, int WordSpace = 0);

    public bool CanShow(char character) => cuts.Any(cut => cut.Face.Has(character));

    /// <summary>Opens the faces of all scripts on a worker, as that takes too long for the frame that shows them all.</summary>
    public void OpenAhead() => Task.Run(() => CanShow(char.MaxValue));

    /// <summary>The glyph, grown by <paramref name="outline"/> hundredths of the font's size.</summary>
    /// <param name="script">Chinese and Japanese write many signs in ways of their own, and this one's comes first.</param>
    public Glyph GlyphOf(char character, Script script = Script.Latin, int outline = 0) =>
        glyphs.GetOrAdd(
            (character, script, outline),
            static (key, font) => font.Load(key.Item1, key.Item2, key.Item3),
            this
        );

    private Glyph Load(char character, Script script, int outline)
    {
        var chain = cuts.OrderBy(cut =>
            cut.Script == Script.Latin ? 0
            : cut.Script == script ? 1
            : 2
        );
        int widening = char.IsWhiteSpace(character) ? cuts.Max(cut => cut.Script == script ? cut.WordSpace : 0) : 0;
        foreach (var cut in chain)
            if (cut.Face.Has(character))
                return cut.Face.Draw(character, cut.Growth + outline, widening);
        return GlyphOf(char.IsWhiteSpace(character) ? ' ' : '?', script, outline);
    }
}
