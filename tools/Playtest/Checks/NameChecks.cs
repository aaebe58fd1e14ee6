using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>Finds names in the game's code that nothing answers to, also on paths that no template or sample takes.</summary>
internal static class NameChecks
{
    [Check]
    private static IEnumerable<string> SoundsHaveRecipes() =>
        from name in Enum.GetValues<SoundName>()
        where name != SoundName.None && SoundData.Packaged.GetSoundElement(name)?.clip == null
        select $"There is no sound \"{name}\"";

    [Check]
    private static IEnumerable<string> SpritesExist() => Unknown("sprite", @"Art\.Get\(", id => Art.Find(id) != null);

    [Check]
    private static IEnumerable<string> TemplatesExist() =>
        Unknown("template", @"Templates\.(?:Get|Spawn|Build)\(", Templates.Has);

    [Check]
    private static IEnumerable<string> TextKeysExist() =>
        Unknown("text", @"(?:GetLOCText\(|LOCHelper\.Format\(|SetLOCText\w*ByKey\([\w.\[\]]+,)", LOCHelper.Has);

    /// <summary>The whole string literals that follow a call and are not known.</summary>
    private static IEnumerable<string> Unknown(string kind, string call, Func<string, bool> isKnown) =>
        from file in Directory.EnumerateFiles(
            Path.Combine(Content.Folder, "../src/Game"),
            "*.cs",
            SearchOption.AllDirectories
        )
        from match in Regex.Matches(File.ReadAllText(file), call + """\s*"([^"]+)"\s*[,)]""")
        where !isKnown(match.Groups[1].Value)
        select $"{Path.GetFileName(file)}: there is no {kind} \"{match.Groups[1].Value}\"";
}
