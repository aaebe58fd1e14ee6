/*
 * Checks that the kinds of tower and dojo agree with the game's data, in both directions. One
 * check starts from the kinds and has FaultsOf follow each to its item, building rows, perks,
 * skill, pictures and texts; the other starts from the item table and looks for items without a
 * kind. FaultsOf goes on after a fault, so one run lists as much as it can. The tables of
 * GameDataManager have to be loaded before either runs.
 */
namespace Duskmere.Playtest;

/// <summary>Follows every kind of tower and dojo to its rows, templates, pictures and texts.</summary>
internal static class TownChecks
{
    private const int Levels = BuildingUtils.MAX_BUILDING_LEVEL;

    /// <summary>The item levels 10 and 20 bring a perk each; one from the start is for a few.</summary>
    private static readonly int[] PerkTiers = [1, 2];

    [Check]
    private static IEnumerable<string> EveryKindIsWhole() =>
        from kind in BuildingKind.All
        from fault in FaultsOf(kind)
        select $"{kind.Type} (item {kind.Item}, skill {kind.Skill}): {fault}";

    /// <summary>
    /// The reverse of the check above, which cannot notice an item that no kind mentions. An item
    /// type unknown to the enum makes Enum.Parse throw.
    /// </summary>
    [Check]
    private static IEnumerable<string> EveryBuildingItemIsAKind() =>
        from info in GameDataManager.itemInfoDatas.listItemInfo
        where Enum.Parse<EquipmentType>(info.item_type) is EquipmentType.Addon_tower or EquipmentType.Addon_dojo
        where !Array.Exists(BuildingKind.All, kind => kind.Item == info.item_id)
        select $"item {info.item_id}: neither TowerKind nor DojoKind has it";

    private static IEnumerable<string> FaultsOf(BuildingKind kind)
    {
        // Looks only at the kinds before this one, so a clash is told once, at the later of the
        // two.
        foreach (var other in BuildingKind.All.TakeWhile(other => other != kind))
        {
            if (other.Type == kind.Type || other.Item == kind.Item || other.Skill == kind.Skill)
                yield return $"{other.Type} has one of its ids";
        }

        // The first tower and the first dojo share the number of the plots.
        var plain = (BUILDING_TYPE)(int)kind.Type;
        if (Enum.IsDefined(plain) && plain is not (BUILDING_TYPE.TOWER or BUILDING_TYPE.DOJO))
            yield return $"{plain} has its type's number";

        var isTower = kind is TowerKind;
        var type = isTower ? nameof(EquipmentType.Addon_tower) : nameof(EquipmentType.Addon_dojo);
        if (GameDataManager.itemInfoDatas.itemDict.GetValueOrDefault(kind.Item)?.item_type != type)
            yield return $"content/data/item_info.json has no {type} {kind.Item}";

        // The menu shows one price for all kinds, and a switch is free.
        var plot = GameDataManager.buildingDatas.RowsOf((int)(isTower ? BUILDING_TYPE.TOWER : BUILDING_TYPE.DOJO));
        // For the first tower and the first dojo these are the plot's own rows, so the comparison
        // below can fail only for later kinds.
        var rows = GameDataManager.buildingDatas.RowsOf((int)kind.Type);
        // Tiers and costs must match pair by pair and in the same order, so a missing, extra or
        // swapped row fails as well as a different price.
        if (
            !rows.Select(row => (row.buildingTier, row.buildingCost))
                .SequenceEqual(plot.Select(row => (row.buildingTier, row.buildingCost)))
        )
            yield return $"content/data/building.json needs {plot.Count} rows with buildingID {(int)kind.Type}, at the prices of the other kinds";
        if (rows.Exists(row => row.equipID != kind.Item))
            yield return $"content/data/building.json: a row with buildingID {(int)kind.Type} has another equipID";
        foreach (var tier in PerkTiers.Where(tier => !Templates.Has(BuildingRuneTemplates.PathOf(kind.Item, tier))))
            yield return $"content/data/building_runes.json has no perk of tier {tier}";

        var hasGun = GameDataManager.buildingWeapons.weapons.Exists(weapon => weapon.id == kind.Skill);
        if (kind.Summon is null && !hasGun)
            yield return "it has neither a Summon nor a gun in content/data/building_weapon.json";
        // Rows may name the same skill at several tiers, and Distinct keeps a missing template
        // from being reported for each of them.
        foreach (var path in rows.SelectMany(row => row.additionSkills).Distinct().Select(SummonBuilder.PathOf))
        {
            if (!Templates.Has(path))
                yield return $"no template {path}";
        }

        // May be null from here on. The pictures and texts below then fall back on made-up names,
        // so that they are checked all the same.
        var skill = BuildingHelper.FindActive(kind.Skill);
        if (skill is null)
            yield return $"content/data/building_skill.json has no active skill {kind.Skill}";
        else if (skill.listDamageMultiplier.Count < Levels)
            yield return $"content/data/building_skill.json: the skill needs {Levels} levels";

        string[] pictures =
        [
            skill?.icon ?? $"Icon/icon_skill_{kind.Skill}",
            isTower ? $"Town/Tower/Head_{kind.Skill}" : $"Town/Crew/Body_{(int)kind.Type}",
        ];
        foreach (var picture in pictures.Where(picture => Art.Find(picture) is null))
            yield return $"content/art/town has no symbol \"{picture}\"";

        // The key follows from the skill's name: "Fire Bolt" gives INGAME_BUILD_FIRE_BOLT.
        // Renaming a skill therefore calls for new text keys. Its descriptions count from LV_0, so
        // the last is one below Levels.
        var card = "INGAME_BUILD_" + (skill?.name ?? "<name of the skill>").ToUpperInvariant().Replace(' ', '_');
        string[] keys =
        [
            $"{kind.Item}_name",
            $"{kind.Item}_description",
            $"{kind.Item}_item_effect1",
            $"{kind.Item}_item_effect2",
            card,
            .. Enumerable.Range(0, Levels).Select(level => $"{card}_DESCRIPTION_LV_{level}"),
        ];
        foreach (var key in keys.Where(key => !LOCHelper.Has(key)))
            yield return $"content/text/en/town.json has no text {key}";
    }
}
