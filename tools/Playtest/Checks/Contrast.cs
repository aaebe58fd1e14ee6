/*
 * Measures how well the words of a running game's labels stand out from the picture behind them.
 * FaintWords takes the labels without an outline, finds the ground with GroundOf and the colours
 * in use with ColorsOf, and reports a label if its worst pair falls below Least. Labels whose
 * ground cannot be told are passed over.
 */
namespace Duskmere.Playtest;

/// <summary>Finds words that are too much like the paper that they stand on.</summary>
internal static class Contrast
{
    /// <summary>
    /// The ratio that WCAG asks of normal text at level AA. A label without visible characters is
    /// given just this value, and so passes.
    /// </summary>
    private const double Least = 4.5;

    /// <summary>What lies under words, with its own colour before it is tinted.</summary>
    private static readonly Dictionary<string, Color> Grounds = new()
    {
        ["Ui/Window"] = Color.Hex(0xf7e7c3),
        ["Ui/Card"] = Color.White,
        ["Ui/Plate"] = Color.White,
        ["Ui/Pill"] = Color.White,
    };

    /// <summary>An outline makes words readable on any ground.</summary>
    public static IEnumerable<string> FaintWords(DrivenGame game) =>
        from label in game.Labels
        where label.Style.Outline == 0
        let ground = GroundOf(label.Node)
        where ground != null
        let contrast = ColorsOf(label).Select(color => Between(color, ground.Value)).DefaultIfEmpty(Least).Min()
        where contrast < Least
        select $"\"{RichText.Plain(label.Text)}\" has a contrast of {contrast:0.0}, and needs {Least}: {label.Node.Path}";

    /// <summary>
    /// Spaces show no colour, so they are left out. A mark without a colour of its own has the
    /// label's.
    /// </summary>
    private static IEnumerable<Color> ColorsOf(Label label)
    {
        List<RichText.Mark> marks = [];
        RichText.Parse(label.Text, label.FontSize, marks);
        return marks.Where(mark => mark.Character > ' ').Select(mark => mark.Color ?? label.Color).Distinct();
    }

    /// <summary>Null over a picture.</summary>
    private static Color? GroundOf(Node? node)
    {
        while (node is not null && node.Get<Image>() is not { Sprite: not null })
            node = node.Parent;
        // The nearest picture decides: if it is not among Grounds, the search does not go on to
        // those below.
        if (node?.Get<Image>() is not { } image || !Grounds.TryGetValue(image.Sprite!.Id, out var own))
            return null;
        // A translucent ground is mixed with what lies below it, and is unknown if that is.
        var color = own * image.Color;
        return color.A >= 1 ? color
            : GroundOf(node.Parent) is { } below ? Color.Lerp(below, color with { A = 1 }, color.A)
            : null;
    }

    /// <summary>
    /// The order of the two does not matter. Equal colours give 1, and black on white gives 1.05 /
    /// 0.05 = 21.
    /// </summary>
    private static double Between(Color one, Color other)
    {
        var (a, b) = (Luminance(one), Luminance(other));
        return (Math.Max(a, b) + 0.05) / (Math.Min(a, b) + 0.05);
    }

    private static double Luminance(Color color) =>
        0.2126 * Linear(color.R) + 0.7152 * Linear(color.G) + 0.0722 * Linear(color.B);

    /// <summary>
    /// Undoes the sRGB curve, since luminance is a weighted sum of linear light.
    /// </summary>
    private static double Linear(float channel) =>
        channel <= 0.04f ? channel / 12.92 : Math.Pow((channel + 0.055) / 1.055, 2.4);
}
