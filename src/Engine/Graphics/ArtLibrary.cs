using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Duskmere.Engine;

/// <summary>
/// Reads SVG sheets. Each <c>symbol</c> is a sprite whose pivot is (0,0); any element with an id can be used from any
/// sheet, and a sheet's own ids come first.
/// </summary>
public sealed partial class ArtLibrary
{
    private const string Styles = ".o{stroke:#2a1f3d;stroke-width:5}.s{fill:#1b1430;opacity:.25}";
    private const string StandIn =
        "<circle class='o' r='28' fill='#f0f'/><path class='o' d='M-12-12l24 24M12-12l-24 24'/>";
    private static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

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

    /// <summary>Unreadable sheets, ids given twice and references that lead nowhere.</summary>
    public IEnumerable<string> Problems() =>
        problems.Concat(
            from entry in local
            from id in ReferencesIn(entry.Value)
            where Resolve(entry.Value, id) == null
            select $"\"{entry.Key.Item2}\" uses \"#{id}\", which no sheet holds"
        );

    /// <summary>A document of its own for one sprite, holding just the pieces that it uses.</summary>
    public string ToSvg(Sprite sprite)
    {
        var definitions = new XElement(Svg + "defs", new XElement(Svg + "style", Styles));
        var body = sprites.ContainsKey(sprite.Id)
            ? Import(shared[sprite.Id], definitions, [])
            : XElement.Parse($"<g xmlns='{Svg}'>{StandIn}</g>");
        var box = sprite.Box;
        return new XElement(
            Svg + "svg",
            new XAttribute("width", box.Width),
            new XAttribute("height", box.Height),
            new XAttribute(
                "viewBox",
                FormattableString.Invariant($"{box.X} {-box.Y - box.Height} {box.Width} {box.Height}")
            ),
            new XAttribute("stroke-linejoin", "round"),
            new XAttribute("stroke-linecap", "round"),
            definitions,
            body
        ).ToString(SaveOptions.DisableFormatting);
    }

    private void Read(string sheet, string text)
    {
        var document = XDocument.Parse(text);
        foreach (var element in document.Descendants())
        {
            element.Name = Svg + element.Name.LocalName;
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
        if (Numbers(symbol, "viewBox") is not [var x, var y, > 0 and var width, > 0 and var height])
            throw new FormatException($"\"{id}\" needs a viewBox.");
        var border = Numbers(symbol, "data-slice") is [var left, var top, var right, var bottom]
            ? new Border(left, top, right, bottom)
            : default;
        return new Sprite(id, new Rect(x, -y - height, width, height), border, sheet);
    }

    private static float[] Numbers(XElement element, string attribute) =>
        Array.ConvertAll(
            ((string?)element.Attribute(attribute) ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries),
            number => float.Parse(number, CultureInfo.InvariantCulture)
        );

    /// <summary>Copies an element, adding what it refers to, under fresh ids, to the definitions.</summary>
    private XElement Import(XElement source, XElement definitions, Dictionary<XElement, string> imported)
    {
        var copy = new XElement(source);
        if (copy.Name.LocalName == "symbol")
        {
            // As a group it is placed by its pivot, instead of being fitted into its view box.
            copy.Name = Svg + "g";
            copy.SetAttributeValue("viewBox", null);
        }
        copy.DescendantsAndSelf().Attributes("id").Remove();
        foreach (var attribute in copy.DescendantsAndSelf().Attributes().Where(CanRefer).ToList())
            attribute.Value = Reference().Replace(attribute.Value, match => "#" + Define(match.Groups[1].Value));
        return copy;

        string Define(string id)
        {
            if (Resolve(source, id) is not { } target)
                return "missing";
            if (imported.TryGetValue(target, out string? name))
                return name;
            imported[target] = name = $"p{imported.Count}";
            var piece = Import(target, definitions, imported);
            piece.SetAttributeValue("id", name);
            definitions.Add(piece);
            return name;
        }
    }

    private XElement? Resolve(XElement from, string id) =>
        local.GetValueOrDefault((from.Document!, id)) ?? shared.GetValueOrDefault(id);

    private static IEnumerable<string> ReferencesIn(XElement element) =>
        element
            .DescendantsAndSelf()
            .Attributes()
            .Where(CanRefer)
            .Select(attribute => Reference().Match(attribute.Value).Groups[1].Value)
            .Distinct();

    private static bool CanRefer(XAttribute attribute) =>
        attribute.Name.LocalName == "href" || attribute.Value.Contains("url(#");

    [GeneratedRegex(@"(?:^|(?<=url\())#([^)]+)")]
    private static partial Regex Reference();
}
