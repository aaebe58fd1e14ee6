/*
 * Works out an SVG element's style from the one it inherits. Within starts from the inherited
 * record and passes each name and value it finds through With, which answers with a changed copy,
 * or with the same record for a name it does not know. Later values replace earlier ones, so the
 * order in which Within reads its sources decides which of them wins.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Duskmere.Engine.Desktop;

/// <summary>How shapes are filled and outlined. An element hands its style down to those that it holds or uses.</summary>
internal sealed record SvgStyle
{
    public static readonly SvgStyle Initial = new();

    public Ink Fill { get; private init; } = new("#000");
    public Ink Stroke { get; private init; } = new(Ink.None);
    public string CurrentColor { get; private init; } = "#000";
    public SKPathFillType FillRule { get; private init; }
    public float StrokeWidth { get; private init; } = 1;
    public SKStrokeCap Cap { get; private init; } = SKStrokeCap.Round;
    public SKStrokeJoin Join { get; private init; } = SKStrokeJoin.Round;
    /// <summary>
    /// Empty at first and again for "none", so that an element can cancel the dashes it inherited.
    /// </summary>
    public float[] Dashes { get; private init; } = [];
    public float DashOffset { get; private init; }

    /// <summary>Of the element as a whole. It alone is not handed down.</summary>
    public float Opacity { get; private init; } = 1;

    /// <summary>An element's "style" overrides its class, and its class its other attributes.</summary>
    public SvgStyle Within(XElement element)
    {
        // Without this, a child that names no opacity would keep its parent's: below a group at
        // 0.5, it starts from 1 again.
        var style = Opacity == 1 ? this : this with { Opacity = 1 };
        foreach (var attribute in element.Attributes())
            style = style.With(attribute.Name.LocalName, attribute.Value, element);
        // The semicolon keeps the last class rule apart from the first one of "style". With
        // "fill:red" from the class and "fill:blue" from the style, blue comes later and wins.
        string rules =
            $"{ArtLibrary.RulesOf((string?)element.Attribute("class"))};{(string?)element.Attribute("style")}";
        foreach (string rule in rules.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            // Only a rule of exactly two parts counts: " fill : red " gives "fill" and "red",
            // while one without a colon, or with two, is passed over.
            if (rule.Split(':', StringSplitOptions.TrimEntries) is [var name, var value])
                style = style.With(name, value, element);
        }
        return style;
    }

    /// <summary>
    /// Setting a colour keeps the ink's opacity and the reverse, so "fill" and "fill-opacity" may
    /// come in either order.
    /// </summary>
    private SvgStyle With(string name, string value, XElement element) =>
        name switch
        {
            "fill" => this with { Fill = Fill with { Value = value, NamedBy = element } },
            "fill-opacity" => this with { Fill = Fill with { Opacity = ArtLibrary.Number(value) } },
            "fill-rule" => this with
            {
                FillRule = value == "evenodd" ? SKPathFillType.EvenOdd : SKPathFillType.Winding,
            },
            "stroke" => this with { Stroke = Stroke with { Value = value, NamedBy = element } },
            "stroke-opacity" => this with { Stroke = Stroke with { Opacity = ArtLibrary.Number(value) } },
            "stroke-width" => this with { StrokeWidth = ArtLibrary.Number(value) },
            "stroke-linecap" => this with { Cap = Enum.Parse<SKStrokeCap>(value, ignoreCase: true) },
            "stroke-linejoin" => this with { Join = Enum.Parse<SKStrokeJoin>(value, ignoreCase: true) },
            "stroke-dasharray" => this with { Dashes = value == Ink.None ? [] : ArtLibrary.Numbers(value) },
            "stroke-dashoffset" => this with { DashOffset = ArtLibrary.Number(value) },
            "color" => this with { CurrentColor = value },
            "opacity" => this with { Opacity = ArtLibrary.Number(value) },
            _ => this,
        };

    /// <summary>A colour, "currentColor", "none" or a gradient, which is looked for from the element that named it.</summary>
    public readonly record struct Ink(string Value, XElement? NamedBy = null, float Opacity = 1)
    {
        public const string None = "none";

        /// <summary>
        /// Compares the exact text; an ink with an opacity of 0 is not none.
        /// </summary>
        public bool IsNone => Value == None;
    }
}
