using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Duskmere.Engine;

/// <summary>
/// Reads SVG sheets. Each <c>symbol</c> is a sprite whose pivot is (0,0); any element with an id can be used from any
/// sheet, and a sheet's own ids come first. What moves by itself is a group whose <c>data-limb</c> gives its name and joint.
/// </summary>
public sealed class ArtLibrary
{
    private const string StandIn =
        "<g><circle class='o' r='28' fill='#f0f'/><path class='o' d='M-12-12l24 24M12-12l-24 24'/></g>";

    /// <summary>The elements and attributes of SVG that can be drawn.</summary>
    private const string Vocabulary =
        "svg defs symbol g use path rect circle ellipse clipPath linearGradient radialGradient stop "
        + "xmlns id href viewBox data-slice data-limb class style transform clip-path opacity color d x y width height cx cy r rx ry "
        + "fill fill-opacity fill-rule stroke stroke-opacity stroke-width stroke-linecap stroke-linejoin "
        + "stroke-dasharray stroke-dashoffset gradientUnits x1 y1 x2 y2 offset stop-color stop-opacity";

    private readonly Dictionary<string, Sprite> sprites = [];
    private readonly Dictionary<string, XElement> shared = [];
    private readonly Dictionary<(XDocument, string), XElement> local = [];
    private readonly List<string> problems = [];

    public ArtLibrary(IEnumerable<(string Name, string Text)> sheets)
    {
        foreach (var (name, text) in sheets)
        {
            try
            {
                SourceBytes += text.Length * sizeof(char);
                Read(name, text);
            }
            catch (Exception error) when (error is XmlException or FormatException)
            {
                problems.Add($"{name}: {error.Message}");
                Log.Warning(DamagedContentException.Report(name, error).Message);
            }
        }
    }

    /// <summary>The size of the markup that it keeps.</summary>
    public long SourceBytes { get; }

    public IReadOnlyDictionary<string, Sprite> Sprites => sprites;

    /// <summary>The style rules of a class: "o" outlines a shape, and "s" makes it a shadow.</summary>
    public static string RulesOf(string? styleClass) =>
        styleClass switch
        {
            "o" => "stroke:#2a1f3d;stroke-width:5",
            "s" => "fill:#1b1430;opacity:.25",
            _ => "",
        };

    public List<Limb> LimbsOf(Sprite sprite) => [.. LimbsOf(MarkupOf(sprite), Matrix3x2.Identity)];

    /// <summary>The limb that an element is, with its joint in the element's own space, y down.</summary>
    public static Limb? LimbAt(XElement element) =>
        ((string?)element.Attribute("data-limb"))?.Split(' ') is [var name, var x, var y]
            ? new Limb(name, new Vector2(Number(x), Number(y)))
            : null;

    /// <summary>From an element's own space to that of the one that holds or uses it.</summary>
    public static Matrix3x2 PlaceOf(XElement element)
    {
        var place =
            element.Name.LocalName == "use"
                ? Matrix3x2.CreateTranslation(
                    Number((string?)element.Attribute("x") ?? "0"),
                    Number((string?)element.Attribute("y") ?? "0")
                )
                : Matrix3x2.Identity;
        string steps = (string?)element.Attribute("transform") ?? "";
        foreach (
            string step in steps
                .Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
                .Reverse()
        )
            place *= (
                step.Split('(') is [var name, var values] ? (name.Trim(' ', ','), Numbers(values)) : default
            ) switch
            {
                ("translate", [var x]) => Matrix3x2.CreateTranslation(x, 0),
                ("translate", [var x, var y]) => Matrix3x2.CreateTranslation(x, y),
                ("scale", [var both]) => Matrix3x2.CreateScale(both),
                ("scale", [var x, var y]) => Matrix3x2.CreateScale(x, y),
                ("rotate", [var degrees]) => Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)),
                ("rotate", [var degrees, var x, var y]) => Matrix3x2.CreateRotation(
                    float.DegreesToRadians(degrees),
                    new Vector2(x, y)
                ),
                _ => throw new FormatException($"\"{step})\" is no translation, scaling or rotation."),
            };
        return place;
    }

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>A minus sign needs no space before it.</summary>
    public static float[] Numbers(string text) =>
        Array.ConvertAll(text.Replace("-", " -").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries), Number);

    private IEnumerable<Limb> LimbsOf(XElement element, Matrix3x2 above)
    {
        var place = PlaceOf(element) * above;
        if (LimbAt(element) is { } limb)
            return [limb with { Joint = Vector2.Transform(limb.Joint, place) * new Vector2(1, -1) }];
        var parts = Follow(element, (string?)element.Attribute("href")) is { } used ? [used] : element.Elements();
        return parts.SelectMany(part => LimbsOf(part, place));
    }

    /// <summary>Unreadable sheets, ids given twice, references that lead nowhere and markup that cannot be drawn.</summary>
    public IEnumerable<string> Problems() =>
        problems.Concat(
            from entry in local
            from problem in BrokenReferences(entry.Value).Concat(UnknownWords(entry.Value))
            select $"\"{entry.Key.Item2}\" uses {problem}"
        );

    /// <summary>The sprite's symbol, or a stand-in's shapes.</summary>
    public XElement MarkupOf(Sprite sprite) =>
        sprites.ContainsKey(sprite.Id) ? shared[sprite.Id] : XElement.Parse(StandIn);

    /// <summary>What a value of the form "#id" or "url(#id)" refers to; null for any other value.</summary>
    public XElement? Follow(XElement from, string? value) =>
        (value?.StartsWith("url(#", StringComparison.Ordinal) == true ? value[4..^1] : value) is ['#', .. var id]
            ? local.GetValueOrDefault((from.Document!, id)) ?? shared.GetValueOrDefault(id)
            : null;

    private void Read(string sheet, string text)
    {
        var document = XDocument.Parse(text);
        foreach (var element in document.Descendants())
        {
            if ((string?)element.Attribute("id") is not { } id)
                continue;
            local[(document, id)] = element;
            if (element.Name.LocalName != "symbol")
                shared.TryAdd(id, element);
            else if (sprites.TryAdd(id, ReadSprite(sheet, id, element)))
                shared[id] = element;
            else
                problems.Add($"\"{id}\" is in both {sprites[id].Sheet} and {sheet}");
        }
    }

    private static Sprite ReadSprite(string sheet, string id, XElement symbol)
    {
        if (
            Numbers((string?)symbol.Attribute("viewBox") ?? "")
            is not [var x, var y, > 0 and var width, > 0 and var height]
        )
            throw new FormatException($"\"{id}\" needs a viewBox.");
        var border = Numbers((string?)symbol.Attribute("data-slice") ?? "")
            is [var left, var top, var right, var bottom]
            ? new Border(left, top, right, bottom)
            : default;
        return new Sprite(id, new Rect(x, -y - height, width, height), border, sheet);
    }

    private IEnumerable<string> BrokenReferences(XElement element) =>
        element
            .DescendantsAndSelf()
            .Attributes()
            .Where(attribute => attribute.Name.LocalName == "href" || attribute.Value.StartsWith("url(#"))
            .Where(attribute => Follow(element, attribute.Value) == null)
            .Select(attribute => $"\"{attribute.Value}\", which no sheet holds")
            .Distinct();

    private static IEnumerable<string> UnknownWords(XElement element) =>
        element
            .DescendantsAndSelf()
            .SelectMany(part =>
                part.Attributes().Select(attribute => attribute.Name.LocalName).Prepend(part.Name.LocalName)
            )
            .Except(Vocabulary.Split(' '))
            .Select(word => $"\"{word}\", which cannot be drawn");
}
