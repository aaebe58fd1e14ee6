/*
 * Follows each feature from the chapter that opens it to the home buttons behind its gate, and
 * looks for their captions in that chapter's description, language by language.
 */
namespace Duskmere.Playtest;

/// <summary>What a chapter brings to the home screen is what its announcement promises.</summary>
internal static class FeatureChecks
{
    /// <summary>
    /// Captions and descriptions are matched by key within one language, so a language that lacks
    /// either of them reports nothing here. Upper and lower case are taken as the same.
    /// </summary>
    [Check]
    private static IEnumerable<string> ChaptersAnnounceTheirHomeButtons() =>
        from feature in DrivenGame.PackagedTables.FeatureChapters
        from door in Lobby.mainGameUI.buttons.All
        where door.Gate == feature.Key
        let description = $"CHAPTER_DESCRIPTION_{StageIds.OfChapter(feature.Value)}"
        from language in PackagedTexts.Languages
        let texts = PackagedTexts.Of(language)
        from caption in texts
        where caption.Key == door.caption.Node.Require<LanguageHelperController>().key
        from news in texts
        where news.Key == description && !news.Text.Contains(caption.Text, StringComparison.OrdinalIgnoreCase)
        select $"text/{language}/chapters.json: {description} should name \"{caption.Text}\" among what is new, since {feature.Key} opens in chapter {feature.Value}";
}
