using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>Follows every building item to its rows, skill, templates, pictures and texts.</summary>
internal static class TownChecks
{
    [Check]
    private static IEnumerable<string> BuildingItems()
    {
        foreach (var item in JArray.Parse(Content.ReadText("data/building_items.json")!).Select(row => (int)row["id"]!))
        foreach (var fault in FaultsOf(item))
            yield return $"building item {item}: {fault}";
    }

    private static IEnumerable<string> FaultsOf(int item)
    {
        if (BuildingHelper.FindActive(BuildingHelper.GetSkillIDFromEquipmentID(item)) is not { } skill)
        {
            yield return "no skill";
            yield break;
        }
        var rows = GameDataManager.buildingDatas.RowsOf((int)BuildingHelper.getBuildingTypeFromSkillID(skill.id));
        var plot = GameDataManager.buildingDatas.RowsOf(
            (int)(rows.Exists(row => row.totalCrew > 0) ? BUILDING_TYPE.DOJO : BUILDING_TYPE.TOWER)
        );

        // The menu shows one price for all kinds, and a switch is free.
        if (!rows.Select(row => row.buildingCost).SequenceEqual(plot.Select(row => row.buildingCost)))
            yield return "its prices are not its plot's";

        var hasGun = GameDataManager.buildingWeapons.weapons.Exists(weapon => weapon.id == skill.id);
        var summons = rows.SelectMany(row => row.additionSkills).Concat(hasGun ? [] : [skill.id]).Distinct();
        foreach (var path in summons.Select(SummonBuilder.PathOf).Where(path => !Templates.Has(path)))
            yield return $"no template {path}";

        string[] pictures = [skill.icon ?? $"Icon/icon_skill_{skill.id}", $"Equipments/BuildingIcon/Building_{item}"];
        foreach (var picture in pictures.Where(picture => Art.Find(picture) is null))
            yield return $"no picture {picture}";

        var card = "INGAME_BUILD_" + skill.name.ToUpperInvariant().Replace(' ', '_');
        string[] keys =
        [
            $"{item}_name",
            $"{item}_item_effect1",
            $"{item}_item_effect2",
            card,
            .. Enumerable.Range(0, 3).Select(level => $"{card}_DESCRIPTION_LV_{level}"),
        ];
        foreach (var key in keys.Where(key => !LOCHelper.Has(key)))
            yield return $"no text {key}";
    }
}
