/*
 * Lints the rows of the town mod table, yielding a sentence for each fault and nothing when the
 * content is in order. CheckCommand finds the methods by their [Check] mark, turns each into a
 * parameterless delegate that returns strings, and enumerates it once a game has booted. A new
 * check therefore has to be static, take no arguments and return IEnumerable<string>. The checks
 * share only the table and change nothing, so they can run in any order or alone.
 */
using System.Globalization;

namespace Duskmere.Playtest;

/// <summary>Lints the "townmod" table against the effects, the icons and the texts.</summary>
internal static class TownModChecks
{
    /// <summary>Letters. The cards are read in the middle of a night.</summary>
    private const int LongestEffect = 120;

    /// <summary>
    /// Read anew at each use, so a check sees the table that is loaded when it is enumerated and
    /// not whatever was there when this class was first touched.
    /// </summary>
    private static TownModeDataConfigs Table => GameDataManager.townModeDataConfigs;

    /// <summary>
    /// The tests do not exclude one another: a new row that lacks its template, its sprite and its
    /// texts gets a line for each.
    /// </summary>
    [Check]
    private static IEnumerable<string> EveryModCanBeOffered()
    {
        foreach (var mod in Table.townModConfig)
        {
            if (!Templates.Has(TownModTemplates.PathOf(mod.id)))
                yield return $"town mod {mod.id}: TownModTemplates has no line for it";
            if (mod.GetIconSprite() is null)
                yield return $"town mod {mod.id}: there is no sprite \"TownMod/Icon/{mod.id}\"";
            // The exception text is demanded only of a mod that excludes others, and of OldOak
            // even if its list is empty. A plain mod thus needs two keys, and one with a single
            // entry in excepts needs three.
            string[] keys =
            [
                mod.NameKey,
                mod.EffectKey,
                .. mod.excepts.Count > 0 || mod.id == TownModId.OldOak ? [mod.ExceptionKey] : Array.Empty<string>(),
            ];
            foreach (var key in keys.Where(key => !LOCHelper.Has(key)))
                yield return $"town mod {mod.id}: there is no text {key}";
            if (!mod.active)
                yield return $"town mod {mod.id}: it is not active, so it is never offered";
            // One tag in common with one unlock row is enough. A mod without tags matches no row
            // and is reported too.
            if (!Table.unlockConfig.Exists(unlock => mod.tags.Contains(unlock.tagUnlock)))
                yield return $"town mod {mod.id}: no stage unlocks any of its tags";
        }
    }

    /// <summary>Its text names the drawback in red.</summary>
    [Check]
    private static IEnumerable<string> EveryDrawbackIsMarked() =>
        from mod in Table.townModConfig
        let texts = new[] { mod.EffectKey, mod.ExceptionKey }.Where(LOCHelper.Has).Select(LOCHelper.GetLOCText)
        where mod.hasDrawback != texts.Any(text => text.Contains("<color=bad>"))
        select $"town mod {mod.id}: its text and its has_drawback disagree on whether it has one";

    /// <summary>Or the trader would sell it when too few days are left to bring in its price.</summary>
    [Check]
    private static IEnumerable<string> EveryCardForWoodSaysWhenItPays() =>
        from mod in Table.townModConfig
        where mod.tags.Contains(TownModTag.WOOD)
        where !mod.needs.Exists(need => need is TownModNeed.LATER_WAVE or TownModNeed.SPENDING)
        select $"town mod {mod.id}: it needs SPENDING if its wood comes at once, and otherwise LATER_WAVE";

    /// <summary>
    /// The join keeps only the texts that are some mod's effect, in each packaged language. Markup
    /// is stripped before counting, and spaces and punctuation count as letters. A text of 120
    /// passes and one of 121 is reported, with the file it stands in so that its translation can be
    /// found.
    /// </summary>
    [Check]
    private static IEnumerable<string> EveryCardIsSoonRead() =>
        from text in PackagedTexts.Languages.SelectMany(PackagedTexts.Of)
        join mod in Table.townModConfig on text.Key equals mod.EffectKey
        let letters = RichText.Plain(text.Text).Count(TakesRoom)
        where letters > LongestEffect
        select $"{text.File}: {text.Key} has {letters} letters, and a card has room for {LongestEffect}";

    /// <summary>Thai stacks vowels and tones on its letters, and marks the ends of its words unseen.</summary>
    private static bool TakesRoom(char letter) =>
        char.GetUnicodeCategory(letter) is not (UnicodeCategory.NonSpacingMark or UnicodeCategory.Format);

    /// <summary>
    /// Except is a set difference, so an id that is missing from the table is reported once even if
    /// several of the three lists offer it. Only ftueListMod may be null, which counts as empty.
    /// </summary>
    [Check]
    private static IEnumerable<string> EveryScriptedOfferIsAMod() =>
        Table
            .townmodFTUEID.Concat(Table.ftueListMod ?? [])
            .Concat(Table.ftueConfigs.SelectMany(row => row.modPoolList))
            .Except(Table.townModConfig.Select(mod => mod.id))
            .Select(id => $"town mod {id}: it is in a scripted offer but has no row");
}
