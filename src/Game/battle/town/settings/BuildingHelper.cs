using static kwb.ACTIVE_BUILDING_TYPE;

namespace kwb;

/// <summary>From building item to skill to kind of tower or dojo.</summary>
public static class BuildingHelper
{
    public const string FOLDER_BUILDING_ADON_TYPE = "Equipments/BuildingType/";

    /// <summary>Besides the kinds, what is reserved: nothing can be built from it, so the server never grants it.</summary>
    public static readonly IReadOnlyDictionary<int, int> MappingItem_SkillID = new Dictionary<int, int>(
        BuildingKind.All.Select(kind => KeyValuePair.Create(kind.Item, kind.Skill))
    )
    {
        [BuildingItemId.EmpWave] = BuildingSkillId.EmpWave,
        [BuildingItemId.MainBase] = BuildingSkillId.MainBase,
        [3200004] = 1110055,
    };

    /// <summary>-1 for an item without a skill.</summary>
    public static int GetSkillIDFromEquipmentID(int equipmentID) =>
        MappingItem_SkillID.GetValueOrDefault(equipmentID, -1);

    /// <summary>-1 for a skill without an item.</summary>
    public static int GetEquipmentIDFromSkillID(int skillID)
    {
        foreach (var (item, skill) in MappingItem_SkillID)
        {
            if (skill == skillID)
                return item;
        }
        return -1;
    }

    public static ACTIVE_BUILDING_TYPE getBuildingTypeFromSkillID(int skillID) =>
        Array.Find(BuildingKind.All, kind => kind.Skill == skillID)?.Type
        ?? skillID switch
        {
            BuildingSkillId.MainBase => MAIN_BASE_ARROW,

            // Kinds that no item unlocks.
            GunId.Shotgun => SHOTGUN_DOJO,
            SkillId.Drill => DRILL_DOJO,
            SkillId.LaserBeam => LASERBEAM_DOJO,
            SkillId.Plasma => PLASMA_DOJO,
            _ => NONE,
        };

    /// <summary>What stands on the plot of a building with this skill. Null for 0, which an empty plot may have.</summary>
    public static BUILDING_TYPE? PlotOf(int skillID) =>
        skillID switch
        {
            BuildingSkillId.House => BUILDING_TYPE.HOUSE,
            BuildingSkillId.Wall => BUILDING_TYPE.WALL,
            BuildingSkillId.ResearchUndrawn => BUILDING_TYPE.RESEARCH_CENTER,
            _ when BuildingResearchCenter.avaiableSkill.Contains(skillID) => BUILDING_TYPE.RESEARCH_CENTER,
            _ when Array.Exists(TowerKind.Towers, kind => kind.Skill == skillID) => BUILDING_TYPE.TOWER,
            _ when Array.Exists(DojoKind.Dojos, kind => kind.Skill == skillID) => BUILDING_TYPE.DOJO,
            _ => null,
        };

    /// <summary>The perk tier of an item level: a new one at 10 and at 20.</summary>
    public static int ConverToPerk(int level) => Math.Clamp(level / 10, 0, 2);

    public static Sprite? LoadIconTypeBuilding(int SubType) => Art.Find(FOLDER_BUILDING_ADON_TYPE + SubType);

    public static ActiveSkill? FindActive(int skillID) =>
        GameDataManager.buildingSkill.activeSkillsDict.GetValueOrDefault(skillID);

    /// <summary>A building's own copy of a passive, on which it counts its levels.</summary>
    public static PassiveEffects? CopyPassive(int skillID) =>
        GameDataManager.buildingSkill.passiveEffectsDict.GetValueOrDefault(skillID)?.Copy();
}
