namespace Duskmere.Playtest;

/// <summary>Lints the "townmod" table against the effects, the icons and the texts.</summary>
internal static class TownModChecks
{
    private static TownModeDataConfigs Table => GameDataManager.townModeDataConfigs;

    [Check]
    private static IEnumerable<string> EveryModCanBeOffered()
    {
        foreach (var mod in Table.townModConfig)
        {
            if (!Templates.Has(TownModTemplates.PathOf(mod.id)))
                yield return $"town mod {mod.id}: it has no effect";
            if (mod.GetIconSprite() is null)
                yield return $"town mod {mod.id}: it has no icon";
            if (!LOCHelper.Has(mod.NameKey) || !LOCHelper.Has(mod.EffectKey))
                yield return $"town mod {mod.id}: a text is missing";
            if (!Table.unlockConfig.Exists(unlock => mod.tags.Contains(unlock.tagUnlock)))
                yield return $"town mod {mod.id}: no stage unlocks any of its tags";
        }
    }

    [Check]
    private static IEnumerable<string> EveryScriptedOfferIsAMod() =>
        Table
            .townmodFTUEID.Concat(Table.ftueListMod)
            .Concat(Table.ftueConfigs.SelectMany(row => row.modPoolList))
            .Except(Table.townModConfig.Select(mod => mod.id))
            .Select(id => $"town mod {id}: it is in a scripted offer but has no row");
}
