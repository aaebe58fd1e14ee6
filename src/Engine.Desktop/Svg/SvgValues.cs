using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Duskmere.Engine.Desktop;

/// <summary>Reads the values of SVG attributes. One that makes no sense is a <see cref="FormatException"/>.</summary>
internal static class SvgValues
{
    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    public static float Number(this XElement element, string attribute, float fallback = 0) =>
        element.Attribute(attribute) is { } given ? Number(given.Value) : fallback;

    /// <summary>A minus sign needs no space before it.</summary>
    public static float[] Numbers(string text) =>
        Array.ConvertAll(text.Replace("-", " -").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries), Number);

    public static SKColor Colour(string text, float opacity)
    {
        if (!SKColor.TryParse(text.Length == 9 ? text[..7] : text, out var colour))
            throw new FormatException($"\"{text}\" is no colour.");
        int alpha = text.Length == 9 ? Convert.ToByte(text[7..], 16) : byte.MaxValue;
        return colour.WithAlpha((byte)MathF.Round(alpha * Math.Clamp(opacity, 0, 1)));
    }

    public static SKMatrix Transform(string text)
    {
        var whole = SKMatrix.Identity;
        foreach (string step in text.Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            whole = whole.PreConcat(
                (step.Split('(') is [var name, var values] ? (name.Trim(' ', ','), Numbers(values)) : default) switch
                {
                    ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
                    ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
                    ("scale", [var both]) => SKMatrix.CreateScale(both, both),
                    ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
                    ("rotate", [var degrees]) => SKMatrix.CreateRotationDegrees(degrees),
                    ("rotate", [var degrees, var x, var y]) => SKMatrix.CreateRotationDegrees(degrees, x, y),
                    _ => throw new FormatException($"\"{step})\" is no translation, scaling or rotation."),
                }
            );
        return whole;
    }

    /// <summary>The outline of a path, rectangle, circle or ellipse.</summary>
    public static SKPath Shape(XElement shape)
    {
        if (shape.Attribute("d") is { Value: var data })
            return SKPath.ParseSvgPathData(data) ?? throw new FormatException($"\"{data}\" is no path.");
        using var path = new SKPathBuilder();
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
            path.AddRoundRect(box, MathF.Min(rx, box.Width / 2), MathF.Min(ry, box.Height / 2));
        }
        else
            path.AddOval(SKRect.Create(shape.Number("cx") - rx, shape.Number("cy") - ry, 2 * rx, 2 * ry));
        return path.Detach();
    }
}
