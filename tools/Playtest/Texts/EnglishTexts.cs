namespace Duskmere.Playtest;

/// <summary>All that a language needs, each text with the file of its folder where it belongs.</summary>
[ProcessWide]
internal static class EnglishTexts
{
    private static IReadOnlyDictionary<string, (string File, string Text)>? all;

    /// <summary>First while a game runs, since the names of enemies and skills stand in tables that the server sends.</summary>
    public static IReadOnlyDictionary<string, (string File, string Text)> Read() =>
        all ??= PackagedTexts
            .Of("en")
            .Select(text => (File: text.File.Split('/')[^1], text.Key, text.Text))
            .Concat(
                TableTexts.All.Select(text =>
                    (File: text.Key.StartsWith("ENEMY_") ? "enemies.json" : "skills.json", text.Key, text.Text)
                )
            )
            .DistinctBy(text => text.Key)
            .ToDictionary(text => text.Key, text => (text.File, text.Text));

    /// <summary>The keys that show in English.</summary>
    public static IEnumerable<string> MissingFrom(string language) =>
        Read().Keys.Except(PackagedTexts.Of(language).Select(text => text.Key));
}
