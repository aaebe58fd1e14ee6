/*
 * Turns ids, rarities and equipment types into sprite paths and passes them to the shared Load,
 * which remembers each answer, a missing sprite included, until ClearCache. A file name is built
 * from an enum's number, from ArtIndex or TechPartStep, or from text that the caller gives.
 * Renumbering an enum therefore points these methods at other files without any compile error.
 */
using static kwb.ResourcesFolderPath;

namespace kwb;

// Enumerations stand in file names as their numbers.
public sealed partial class LoadResourcesController
{
    public Sprite? LoadIconSkill(int id) => Load<Sprite>("Icon/", $"icon_skill_{id}");

    /// <summary>
    /// The id is written by its own ToString, so an enum passed here would appear as its name and
    /// not as its number.
    /// </summary>
    public Sprite? LoadIconCoverEvent(object eventId) => Load<Sprite>("LiveOps/", $"cover_{eventId}");

    /// <summary>
    /// Better itself still belongs to the lower look: item 7 at Better asks for Equipment_7_0, and
    /// at any higher rarity for Equipment_7_1. Only when that file is missing is the item tried as
    /// a building, which may give null too.
    /// </summary>
    public Sprite? LoadIconEquipment(int id, Rarity rarity) =>
        Load<Sprite>(FOLDER_EQUIPMENT_ICON, $"Equipment_{id}_{(rarity > Rarity.Better ? 1 : 0)}")
        ?? LoadIconBuilding(id);

    /// <summary>A tower or dojo looks as on its card in the town; null for any other item.</summary>
    public Sprite? LoadIconBuilding(int id) =>
        BuildingHelper.FindActive(BuildingHelper.GetSkillIDFromEquipmentID(id))?.GetSprite();

    public Sprite? LoadIdMountImage(string name) => Load<Sprite>(FOLDER_MOUNT, name);

    public Sprite? LoadIdSideKickImage(object id) => Load<Sprite>(FOLDER_SIDEKICK_ICON, $"{id}");

    public Sprite? LoadIconBackgroundEquipment(Rarity rarity) =>
        Load<Sprite>(FOLDER_EQUIPMENT_BACKGROUND_RARITY, ArtIndex(rarity));

    public Sprite? LoadIconBackgroundTechPart(Rarity rarity) =>
        Load<Sprite>(FOLDER_TECHPART_BACKGROUND_RARITY, ArtIndex(rarity));

    /// <summary>
    /// The same index as the plain background, one folder deeper.
    /// </summary>
    public Sprite? LoadIconBackgroundEquipmentAddon(Rarity rarity) =>
        Load<Sprite>(FOLDER_EQUIPMENT_BACKGROUND_RARITY, "Addon/" + ArtIndex(rarity));

    public Sprite? LoadIconTypeBuilding(EquipmentType SubType) =>
        Load<Sprite>("Equipments/BuildingType/", $"{SubType:D}");

    /// <summary>
    /// Shares its folder with LoadIconTypeBuilding, and only the suffix tells the two apart: type 3
    /// gives 3 there and 3_n here.
    /// </summary>
    public Sprite? LoadIconTypeBuildingN(EquipmentType SubType) =>
        Load<Sprite>("Equipments/BuildingType/", $"{SubType:D}_n");

    public Sprite? LoadNewIconDesign(EquipmentType type) => Load<Sprite>(FOLDER_DESIGN_ICON, $"NewDesignIcon/{type:D}");

    public Sprite? LoadNewIconDesignBG(EquipmentType type) =>
        Load<Sprite>(FOLDER_DESIGN_ICON, $"BuildingDesignIconBG/{type:D}");

    public Sprite? LoadIconMaterial_Excellent(EquipmentType type) =>
        Load<Sprite>(FOLDER_Excellent_Material_ICON, $"{type:D}");

    public Sprite? LoadIconMaterial_Epic(EquipmentType type) => Load<Sprite>(FOLDER_Epic_Material_ICON, $"{type:D}");

    /// <summary>
    /// Both material folders use these same two file names, so the folder alone decides the grade.
    /// </summary>
    public Sprite? LoadIconMaterial_Background_Excellent(bool isBuilding) =>
        Load<Sprite>(FOLDER_Excellent_Material_ICON, isBuilding ? "bg_building" : "bg");

    public Sprite? LoadIconMaterial_Background_Epic(bool isBuilding) =>
        Load<Sprite>(FOLDER_Epic_Material_ICON, isBuilding ? "bg_building" : "bg");

    public Sprite? LoadIconResources(string fileName) => Load<Sprite>(FOLDER_RESOURCES_PACK_ICON, fileName);

    /// <summary>
    /// A null id is written as nothing, which leaves the bare folder as the path to look up.
    /// </summary>
    public Sprite? LoadIconTrials(object? stageId) => Load<Sprite>(FOLDER_TRIALS_ICON, $"{stageId}");

    public Sprite? LoadIconKey(Rarity rarity) => Load<Sprite>(FOLDER_KEY_ICON, $"{rarity:D}");

    /// <summary>
    /// The prefix keeps these apart from the files of LoadIconKey, which lie in the same folder
    /// under the bare number.
    /// </summary>
    public Sprite? LoadIconBuildingKey(Rarity rarity) => Load<Sprite>(FOLDER_KEY_ICON, $"B_{rarity:D}");

    public Sprite? LoadIconMergeItem(string fileName) => Load<Sprite>(FOLDER_RESOURCES_MERGE, fileName);

    public Sprite? LoadIconTechPart(string fileName, Rarity currentRarity) =>
        Load<Sprite>(FOLDER_TECHPART_ICON, $"{fileName}_{TechPartStep(currentRarity)}");

    public Sprite? LoadRandomTechPart(string fileName) => Load<Sprite>(FOLDER_TECHPART_RANDOM, fileName);

    public Sprite? LoadChest(string fileName) => Load<Sprite>(FOLDER_EQUIPMENT_CHEST, fileName);

    public Sprite? LoadTalentBackground(string path) => Load<Sprite>("Talent/", path);

    public Sprite? LoadIconSound(string fileName) => Load<Sprite>(FOLDER_RESOURCES_SOUND, $"UI_icon_sound_{fileName}");

    public Sprite? LoadIconCRM(string fileName) => Load<Sprite>(CRM_ASSET, fileName);

    /// <summary>
    /// Another name for LoadNewIconDesign, so a change there shows here as well.
    /// </summary>
    public Sprite? LoadIconDesign(EquipmentType type) => LoadNewIconDesign(type);

    /// <summary>The badge of a rarity that lies between two grades; the others have none.</summary>
    public Sprite? LoadIconBackgroundLevelEquipment(Rarity rarity, bool isAddon = false) =>
        rarity is Rarity.Excellent_1 or Rarity.Excellent_2 or Rarity.Epic_1 or Rarity.Epic_2 or Rarity.Epic_3
            ? Load<Sprite>(FOLDER_EQUIPMENT_BACKGROUNDLEVEL_RARITY, (isAddon ? "Addon/" : "") + ArtIndex(rarity))
            : null;

    /// <summary>
    /// The number comes from EquipmentRarityHelper, so it need not equal the enum's own value that
    /// :D would write.
    /// </summary>
    private static string ArtIndex(Rarity rarity) => $"{EquipmentRarityHelper.ConvertToIndex(rarity)}";

    /// <summary>
    /// Normal and Good share a picture. A rarity not listed, such as Excellent_1 or Epic_1, takes
    /// step 0, so a part named gear then asks for gear_0, and for gear_2 at Better.
    /// </summary>
    private static int TechPartStep(Rarity rarity) =>
        rarity switch
        {
            Rarity.Normal or Rarity.Good => 1,
            Rarity.Better => 2,
            Rarity.Excellent => 3,
            _ => 0,
        };
}
