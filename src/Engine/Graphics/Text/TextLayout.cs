using System.Runtime.InteropServices;

namespace Duskmere.Engine;

/// <summary>
/// A rich text broken into lines and placed in a box that is centred on the origin. Keep one per label and call
/// <see cref="Set"/> freely: it works only when something has changed.
/// </summary>
public sealed class TextLayout
{
    /// <summary>A glyph at its place on the baseline.</summary>
    public readonly record struct Letter(Glyph Glyph, Glyph? Outline, Vector2 Position, float Size, Color? Color);

    private readonly record struct Line(int Start, int End, float Width, float Size);

    /// <summary>The height of capitals as a fraction of the size. Lines are centred on them, which looks level.</summary>
    private const float CapitalHeight = 0.7f;
    private const float ShrinkStep = 0.95f;

    /// <summary>Lets a text fit a box that was sized from its own measure, despite rounding.</summary>
    private const float Slack = 0.5f;

    [ThreadStatic]
    private static TextLayout? ruler;

    private readonly List<RichText.Mark> marks = [];
    private readonly List<Line> lines = [];
    private readonly List<Letter> letters = [];
    private string? text;
    private Script script;
    private Vector2 box;
    private float scale;
    private bool splitsWord;

    public TextStyle Style { get; private set; }

    /// <summary>The room that the text takes, after wrapping and shrinking.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Whether the text is still too large for its box, or for its words to stay whole.</summary>
    public bool Overflows { get; private set; }
    public int LineCount => lines.Count;
    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    /// <summary>The room that a text wants at its full size, wrapped at <paramref name="width"/> if the style wraps.</summary>
    public static Vector2 Measure(string text, in TextStyle style, float width = 0)
    {
        ruler ??= new TextLayout();
        ruler.Set(text, style with { MinSize = 0 }, new Vector2(width, 0));
        return ruler.Size;
    }

    /// <summary>Lays the text out. A side of the box that is 0 sets no limit.</summary>
    public void Set(string text, in TextStyle style, Vector2 box = default)
    {
        var script = style.Script ?? TextStyle.UsualScript;
        if (text == this.text && style == Style && box == this.box && script == this.script)
            return;
        (this.text, Style, this.box, this.script) = (text, style, box, script);
        RichText.Parse(text, style.Size, marks);
        ThaiLetters.Join(marks);
        float smallest = style.MinSize > 0 ? style.MinSize / style.Size : 1;
        scale = 1;
        BreakLines();
        while ((Overflows || splitsWord) && scale > smallest)
        {
            scale = MathF.Max(scale * ShrinkStep, smallest);
            BreakLines();
        }
        Overflows |= splitsWord;
        PlaceLetters();
    }

    private void BreakLines()
    {
        lines.Clear();
        splitsWord = false;
        float limit = Style.Wrap && box.X > 0 ? box.X + Slack : float.MaxValue;
        for (int start = 0; start < marks.Count; )
            start = AddParagraph(start, limit);

        Size = Vector2.Zero;
        foreach (var line in lines)
            Size = new Vector2(MathF.Max(Size.X, line.Width), Size.Y + line.Size * Style.LineHeight);
        // The space above the first line and below the last may stick out: there is no ink in it.
        float leading = (Style.LineHeight - 1) * Style.Size * scale;
        Overflows = (box.X > 0 && Size.X > box.X + Slack) || (box.Y > 0 && Size.Y - leading > box.Y + Slack);
    }

    /// <summary>
    /// Where that takes no further line, lines end with a phrase, and earlier than they must, so that no short word is lost
    /// on the last one. Returns where the next paragraph starts.
    /// </summary>
    private int AddParagraph(int start, float limit)
    {
        int first = lines.Count;
        bool splitBefore = splitsWord,
            byPhrase = false;
        int next = AddLines(start, limit, byPhrase);
        int count = lines.Count - first,
            rough = RoughBreaks(first);
        if (rough > 0)
            Improve(limit);
        while (count > 1 && EndsOnShortWord(first, out float widest) && Improve(widest - Slack)) { }
        return next;

        bool Improve(float width)
        {
            BreakAgain(width, phrases: true);
            if (lines.Count - first > count || RoughBreaks(first) > rough)
            {
                BreakAgain(limit, byPhrase);
                return false;
            }
            (limit, byPhrase, rough) = (width, true, RoughBreaks(first));
            return true;
        }

        void BreakAgain(float width, bool phrases)
        {
            lines.RemoveRange(first, lines.Count - first);
            splitsWord = splitBefore;
            AddLines(start, width, phrases);
        }
    }

    private int RoughBreaks(int firstLine)
    {
        int rough = 0;
        for (int i = firstLine + 1; i < lines.Count; i++)
            if (!StartsPhrase(lines[i].Start))
                rough++;
        return rough;
    }

    private bool EndsOnShortWord(int firstLine, out float widest)
    {
        const float Short = 0.4f;
        widest = 0;
        for (int i = firstLine; i < lines.Count; i++)
            widest = MathF.Max(widest, lines[i].Width);
        return lines[^1].Width < Short * widest && StartsPhrase(lines[^1].Start);
    }

    private bool StartsPhrase(int next) =>
        LineBreaks.EndsPhrase(marks[next - 1].Character, marks[next].Character) && !IsAfterLoneLetter(next - 1);

    /// <summary>A word of one letter belongs to the next one, unless it is a number's unit.</summary>
    private bool IsAfterLoneLetter(int space) =>
        space > 0
        && marks[space].Character == ' '
        && char.IsLetter(marks[space - 1].Character)
        && (
            space == 1
            || (marks[space - 2].Character == ' ' && !(space > 2 && char.IsDigit(marks[space - 3].Character)))
        );

    /// <summary>Returns where the next paragraph starts.</summary>
    private int AddLines(int start, float limit, bool byPhrase)
    {
        while (true)
        {
            int end = start,
                lastBreak = -1,
                lastPhrase = -1;
            for (float width = 0; end < marks.Count && marks[end].Character != '\n'; end++)
            {
                if (end > start && CanBreakBefore(end, limit - width))
                {
                    lastBreak = end;
                    if (byPhrase && StartsPhrase(end))
                        lastPhrase = end;
                }
                width += Advance(marks[end]);
                if (width > limit && end > start && !LineBreaks.IsBlank(marks[end].Character))
                {
                    splitsWord |= lastBreak < 0;
                    if (lastPhrase - start > (end - start) / 3)
                        end = lastPhrase;
                    else if (lastBreak >= 0)
                        end = WithCompany(start, lastBreak);
                    break;
                }
            }
            AddLine(start, end);
            if (end == marks.Count || marks[end].Character == '\n')
                return end + 1;
            start = end;
        }
    }

    /// <summary>One or two signs look lost on the last line, so they take along what stands before them.</summary>
    private int WithCompany(int start, int end)
    {
        const int Fewest = 3;
        int last = end;
        while (last < marks.Count && marks[last].Character != '\n')
            if (++last - end == Fewest)
                return end;
        for (int earlier = last - Fewest; earlier > (start + end) / 2; earlier--)
            if (CanBreakBefore(earlier))
                return earlier;
        return end;
    }

    /// <summary>Blanks stay at the end of a line, where they take no room. A hyphen needs some.</summary>
    private bool CanBreakBefore(int next, float room = float.MaxValue)
    {
        var (before, after) = (marks[next - 1].Character, marks[next].Character);
        if (LineBreaks.IsBlank(after))
            return false;
        if (before == LineBreaks.SoftHyphen)
            return HyphenAt(next - 1) <= room;
        return LineBreaks.IsBlank(before) ? !IsBeforeUnit(next - 1) : LineBreaks.IsAllowed(before, after);
    }

    /// <summary>A number and a unit of one letter stay together.</summary>
    private bool IsBeforeUnit(int space) =>
        space > 0
        && char.IsDigit(marks[space - 1].Character)
        && space + 1 < marks.Count
        && char.IsLetter(marks[space + 1].Character)
        && (space + 2 == marks.Count || !char.IsLetter(marks[space + 2].Character));

    private void AddLine(int start, int end)
    {
        while (end > start && LineBreaks.IsBlank(marks[end - 1].Character))
            end--;
        float width = 0,
            size = marks[start].Size;
        for (int i = start; i < end; i++)
        {
            width += Advance(marks[i]);
            size = MathF.Max(size, marks[i].Size);
        }
        if (end > start)
            width += HyphenAt(end - 1);
        lines.Add(new Line(start, end, width, size * scale));
    }

    private void PlaceLetters()
    {
        letters.Clear();
        int outline = (int)MathF.Round(Style.Outline * Glyph.Em);
        float top = Style.Anchor switch
        {
            TextAnchor.Top => box.Y / 2,
            TextAnchor.Bottom => Size.Y - box.Y / 2,
            _ => Size.Y / 2,
        };
        foreach (var line in lines)
        {
            float x = Style.Align switch
            {
                TextAlign.Left => -box.X / 2,
                TextAlign.Right => box.X / 2 - line.Width,
                _ => -line.Width / 2,
            };
            float baseline = top - line.Size * (Style.LineHeight + CapitalHeight) / 2;
            for (int i = line.Start; i < line.End; i++)
            {
                var (character, color, size) = marks[i];
                if (character == LineBreaks.SoftHyphen && i == line.End - 1)
                    character = '-';
                if (!char.IsWhiteSpace(character) && !IsUnseen(character))
                {
                    var rim = outline > 0 ? Style.Font.GlyphOf(character, script, outline) : null;
                    var glyph = Style.Font.GlyphOf(character, script);
                    letters.Add(new Letter(glyph, rim, new(x, baseline), size * scale, color));
                }
                x += Advance(marks[i]);
            }
            top -= line.Size * Style.LineHeight;
        }
    }

    /// <summary>The room that a soft hyphen takes once a line ends with it.</summary>
    private float HyphenAt(int last) =>
        marks[last].Character == LineBreaks.SoftHyphen ? Advance(marks[last] with { Character = '-' }) : 0;

    private static bool IsUnseen(char character) => character is LineBreaks.Unseen or LineBreaks.SoftHyphen;

    private float Advance(RichText.Mark mark) =>
        IsUnseen(mark.Character)
            ? 0
            : Style.Font.GlyphOf(mark.Character, script).Advance * mark.Size * scale / Glyph.Em;
}
