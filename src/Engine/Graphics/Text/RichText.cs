using System.Globalization;

namespace Duskmere.Engine;

/// <summary>
/// Reads the tags of a text: color (a name, #RGB, #RRGGBB or #RRGGBBAA), size (40, +6 or 150%) and br. The tags b, i and
/// u are dropped, and anything else in angle brackets is shown as it stands.
/// </summary>
public static class RichText
{
    /// <summary>A character with its colour, if a tag set one, and its size.</summary>
    public readonly record struct Mark(char Character, Color? Color, float Size);

    // The names are tuned to the game's palette: the pure colours are hard to read on its panels.
    private static readonly Dictionary<string, string> NamedColors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = "ffffff",
        ["black"] = "2a1f3d",
        ["grey"] = "8d93ad",
        ["gray"] = "8d93ad",
        ["red"] = "f0567a",
        ["green"] = "3fb950",
        ["lime"] = "7be05a",
        ["blue"] = "3e8bff",
        ["cyan"] = "4fe0d2",
        ["yellow"] = "ffc23a",
        ["orange"] = "ff9a2e",
        ["purple"] = "b45cf0",
        // For words on paper and in its wells: a gain, a lack, what matters, and what is seldom found.
        ["good"] = "1a6a29",
        ["bad"] = "b3202a",
        ["key"] = "994200",
        ["rare"] = "8030bd",
    };

    /// <summary>The colour that a tag's name stands for.</summary>
    public static Color Named(string name) => Color.Hex(NamedColors[name]);

    /// <summary>The text as it reads, without its tags.</summary>
    public static string Plain(string text)
    {
        List<Mark> marks = [];
        Parse(text, 1, marks);
        return string.Concat(marks.Select(mark => mark.Character));
    }

    public static void Parse(ReadOnlySpan<char> text, float size, List<Mark> marks)
    {
        const int Deepest = 8;
        Span<Color?> colors = stackalloc Color?[Deepest];
        Span<float> sizes = stackalloc float[Deepest];
        int colorDepth = 0,
            sizeDepth = 0;
        (colors[0], sizes[0]) = (null, size);
        marks.Clear();
        for (int i = 0; i < text.Length; i++)
        {
            char character = text[i];
            if (character == '<' && text[i..].IndexOf('>') is > 0 and var length)
            {
                var tag = text.Slice(i + 1, length - 1);
                var value = tag[(tag.IndexOf('=') + 1)..].Trim("\"' ");
                bool known = true;
                if (tag.StartsWith("color=") || tag.StartsWith('#'))
                    colors[colorDepth = Math.Min(colorDepth + 1, Deepest - 1)] = ReadColor(value);
                else if (tag.StartsWith("size="))
                    sizes[sizeDepth = Math.Min(sizeDepth + 1, Deepest - 1)] = ReadSize(value, size);
                else if (tag is "/color")
                    colorDepth = Math.Max(colorDepth - 1, 0);
                else if (tag is "/size")
                    sizeDepth = Math.Max(sizeDepth - 1, 0);
                else if (tag is "br" or "br/")
                    marks.Add(new Mark('\n', null, sizes[sizeDepth]));
                else
                    known = tag.TrimStart('/') is "b" or "i" or "u";
                if (known)
                {
                    i += length;
                    continue;
                }
            }
            if (character != '\r')
                marks.Add(new Mark(character == '\t' ? ' ' : character, colors[colorDepth], sizes[sizeDepth]));
        }
    }

    private static Color? ReadColor(ReadOnlySpan<char> value)
    {
        var digits = NamedColors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(value, out string? named)
            ? named
            : value;
        return Color.TryParse(digits, out var color) ? color : null;
    }

    private static float ReadSize(ReadOnlySpan<char> value, float size)
    {
        if (!float.TryParse(value.TrimEnd('%'), CultureInfo.InvariantCulture, out float number))
            return size;
        if (value[^1] == '%')
            return size * number / 100;
        return value[0] is '+' or '-' ? size + number : number;
    }
}
