/*
 * Puts together the text that a building's card shows for one level: a localisation key made from
 * kind and level, filled with one figure, plus a line on fighters for a dojo.
 */
namespace kwb.UI;

/// <summary>What a level brings to a building, with its figure as cards, gear and perks have it now.</summary>
public static class LevelText
{
    public static string Of(SkillData kind, int level, BuildingBase? building)
    {
        // Cards ask for the current level plus one, so at the last level this repeats its text
        // instead of seeking a missing key.
        level = Math.Clamp(level, 1, BuildingUtils.MAX_BUILDING_LEVEL);
        var part = level > 1 && building is BuildingMainBase { RaisesGun: false } ? "PLOTS" : "DESCRIPTION";
        // Keys count from 0: level 3 reads the one ending in LV_2.
        var text = LOCHelper.Format(
            $"{PowerupDescription.KeyOf(kind)}_{part}_LV_{level - 1}",
            FigureOf(kind, level, building)
        );
        return building is BuildingDojo dojo
            ? $"{text}\n{LOCHelper.Format("INGAME_BUILD_FIGHTERS", BuildingDojoUtils.GetNumberOfCrews(dojo, kind.id, level))}"
            : text;
    }

    /// <summary>
    /// Building and kind must both match; a null building gives 0.
    /// </summary>
    private static float FigureOf(SkillData kind, int level, BuildingBase? building) =>
        (building, kind) switch
        {
            (BuildingHouse, PassiveEffects passive) => LevelHelper.GetAddedWood(
                BuildingHouse.WoodOf(passive.listLevelUp.AtLevel(level - 1))
            ),
            (PassiveBuilding { skillPassiveSummon: { } summon }, PassiveEffects passive) => summon.AmountOf(
                passive.listLevelUp.AtLevel(level - 1)
            ),
            (BuildingTower tower, ActiveSkill) => tower.ModifyNumberOfProjectiles(
                BuildingUtils.SettingOf(kind.id)?.activeSkill.listNumberOfProjecttiles.AtLevel(level - 1) ?? 1
            ),
            _ => 0,
        };
}
