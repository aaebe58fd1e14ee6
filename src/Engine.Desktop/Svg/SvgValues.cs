/*
 * Turns the text of SVG attributes into numbers, colours and Skia outlines. Shape reads its
 * lengths through Number, whose fallback stands in only for an absent attribute; Colour works on
 * the text and opacity it is handed.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Duskmere.Engine.Desktop;

/// <summary>Reads the values of SVG attributes. One that makes no sense is a <see cref="FormatException"/>.</summary>
internal static class SvgValues
{
    public static float Number(this XElement element, string attribute, float fallback = 0) =>
        element.Attribute(attribute) is { } given ? ArtLibrary.Number(given.Value) : fallback;

    public static SKColor Colour(string text, float opacity)
    {
        // Nine characters are "#rrggbbaa". Skia would read eight digits with alpha first, so the
        // last two are cut off and read separately.
        if (!SKColor.TryParse(text.Length == 9 ? text[..7] : text, out var colour))
            throw new FormatException($"\"{text}\" is no colour.");
        int alpha = text.Length == 9 ? Convert.ToByte(text[7..], 16) : byte.MaxValue;
        // "#ff000080" at an opacity of 0.5 gets 128 * 0.5 = 64. The clamp keeps the product within
        // a byte.
        return colour.WithAlpha((byte)MathF.Round(alpha * Math.Clamp(opacity, 0, 1)));
    }

    /// <summary>The outline of a path, rectangle, circle or ellipse.</summary>
    public static SKPath Shape(XElement shape)
    {
        if (shape.Attribute("d") is { Value: var data })
            return SKPath.ParseSvgPathData(data) ?? throw new FormatException($"\"{data}\" is no path.");
        using var path = new SKPathBuilder();
        // One radius serves for both: a circle's r of 5 gives 5 and 5, as does a lone rx or ry.
        float rx = shape.Number("rx", shape.Number("ry", shape.Number("r"))),
            ry = shape.Number("ry", rx);
        if (shape.Name.LocalName == "rect")
        {
            var box = SKRect.Create(
                shape.Number("x"),
                shape.Number("y"),
                shape.Number("width"),
                shape.Number("height")
            );
            // A box 10 wide with an rx of 8 gets 5.
            path.AddRoundRect(box, MathF.Min(rx, box.Width / 2), MathF.Min(ry, box.Height / 2));
        }
        else
            path.AddOval(SKRect.Create(shape.Number("cx") - rx, shape.Number("cy") - ry, 2 * rx, 2 * ry));
        return path.Detach();
    }
}
