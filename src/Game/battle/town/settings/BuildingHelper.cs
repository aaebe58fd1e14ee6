using static kwb.ACTIVE_BUILDING_TYPE;

namespace kwb;

/// <summary>From building item to skill to kind of tower or dojo.</summary>
public static class BuildingHelper
{
    public const string FOLDER_BUILDING_ADON_TYPE = "Equipments/BuildingType/";

    public static readonly IReadOnlyDictionary<int, int> MappingItem_SkillID = new Dictionary<int, int>
    {
        [BuildingItemId.RocketTower] = BuildingSkillId.RocketTower,
        [BuildingItemId.AcidTower] = BuildingSkillId.AcidTower,
        [BuildingItemId.LightningTower] = BuildingSkillId.LightningTower,
        [BuildingItemId.NuclearTower] = BuildingSkillId.NuclearTower,
        [BuildingItemId.SpikeTower] = BuildingSkillId.SpikeTower,
        [BuildingItemId.NanoShieldTower] = BuildingSkillId.NanoShieldTower,
        [BuildingItemId.DeathRayTower] = BuildingSkillId.DeathRayTower,
        [BuildingItemId.PlasmaTower] = BuildingSkillId.PlasmaTower,
        [BuildingItemId.ArrowTower] = BuildingSkillId.ArrowTower,
        [BuildingItemId.CrossbowDojo] = BuildingSkillId.CrossbowDojo,
        [BuildingItemId.HealingDroneDojo] = BuildingSkillId.HealingDroneDojo,
        [BuildingItemId.MacheteDojo] = BuildingSkillId.MacheteDojo,
        [BuildingItemId.FlameThrowerDojo] = BuildingSkillId.FlameThrowerDojo,
        [BuildingItemId.WrestlerDojo] = BuildingSkillId.WrestlerDojo,
        [BuildingItemId.ShinobiDojo] = BuildingSkillId.ShinobiDojo,
        [BuildingItemId.ExplosiveDojo] = BuildingSkillId.ExplosiveDojo,
        [BuildingItemId.IceshatterDojo] = BuildingSkillId.IceshatterDojo,
        [BuildingItemId.BurialDojo] = BuildingSkillId.BurialDojo,

        // Reserved: no tower or dojo can be built from these, so the server never grants them.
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
        skillID switch
        {
            BuildingSkillId.RocketTower => ROCKET_TOWER,
            BuildingSkillId.AcidTower => ACID_TOWER,
            BuildingSkillId.LightningTower => LIGHTNING_TOWER,
            BuildingSkillId.NuclearTower => NUCLEAR_TOWER,
            BuildingSkillId.SpikeTower => SPIKE_TOWER,
            BuildingSkillId.NanoShieldTower => NANOSHIELD_TOWER,
            BuildingSkillId.DeathRayTower => DEATHRAY_TOWER,
            BuildingSkillId.PlasmaTower => PLASMA_TOWER,
            BuildingSkillId.ArrowTower => ARROW_TOWER,
            BuildingSkillId.MainBase => MAIN_BASE_ARROW,
            BuildingSkillId.MacheteDojo => MACHETTE_DOJO,
            BuildingSkillId.CrossbowDojo => CROSSBOW_DOJO,
            BuildingSkillId.FlameThrowerDojo => FLAMETHORWER_DOJO,
            BuildingSkillId.WrestlerDojo => WRESTLER_DOJO,
            BuildingSkillId.ShinobiDojo => SHINOBI_DOJO,
            BuildingSkillId.ExplosiveDojo => EXPLOSIVE_DOJO,
            BuildingSkillId.IceshatterDojo => ICESHATTER_DOJO,
            BuildingSkillId.BurialDojo => BURIAL_DOJO,
            BuildingSkillId.HealingDroneDojo => SOUNDWAVE_DOJO,

            // Kinds that no item unlocks.
            GunId.Shotgun => SHOTGUN_DOJO,
            SkillId.Drill => DRILL_DOJO,
            SkillId.LaserBeam => LASERBEAM_DOJO,
            SkillId.Plasma => PLASMA_DOJO,
            _ => NONE,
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
