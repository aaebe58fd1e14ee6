/*
 * Holds the path prefixes that LoadResourcesController and its helpers put straight before a file
 * name. Nothing adds a separator in between, so each value must end in a slash. The finished path
 * is also the cache key, which compares case, so a spelling has to change together with the
 * packaged folder.
 */
namespace kwb;

/// <summary>The folders of the packaged assets.</summary>
public static class ResourcesFolderPath
{
    /// <summary>
    /// Gun models and their projectiles both lie here, told apart by the prefixes Weapon_ and
    /// WeaponProjectile_.
    /// </summary>
    public const string FOLDER_WEAPONS = "Weapons/";
    public const string FOLDER_SKIN = "Textures/Skins/";
    /// <summary>
    /// One path here can be asked for as a Node and as a skill component, which the cache keeps as
    /// separate entries.
    /// </summary>
    public const string FOLDER_SKILLS = "Skills/";
    public const string FOLDER_EQUIPMENT_SKILLS = "EquipmentSkills/";
    /// <summary>
    /// Also holds the Addon folder, which LoadIconBackgroundEquipmentAddon adds to the file name.
    /// </summary>
    public const string FOLDER_EQUIPMENT_BACKGROUND_RARITY = "Equipments/BackgroundRarity/";
    /// <summary>
    /// The capital G is part of the path, unlike in the folder above.
    /// </summary>
    public const string FOLDER_TECHPART_BACKGROUND_RARITY = "Equipments/BackGroundTechPart/";
    public const string FOLDER_TECHPART_ICON_TYPE = "Equipments/IconTypeTechPart/";
    public const string FOLDER_EQUIPMENT_BACKGROUNDLEVEL_RARITY = "Equipments/BackgroundLevelRarity/";
    public const string FOLDER_EQUIPMENT_BACKGROUNDTYPE_RARITY = "Equipments/BackgroundTypeRarity/";
    /// <summary>
    /// The files lie one level deeper, in NewDesignIcon and BuildingDesignIconBG.
    /// </summary>
    public const string FOLDER_DESIGN_ICON = "Equipments/DesignIcon/";
    public const string FOLDER_STAT_TYPE_ICON = "Equipments/IconStatType/";
    public const string FOLDER_BUILDING_RARITY_SKILL_ICON = "Equipments/BuildingRaritySkillIcon/";
    public const string FOLDER_EQUIPMENT_ICON = "Equipments/Icon/";
    public const string FOLDER_SIDEKICK_ICON = "SideKick/Icon/";
    /// <summary>
    /// Has a BuildingDesignIconBG folder of its own, reached by LoadBGBuilding; the one under
    /// FOLDER_DESIGN_ICON is a different path.
    /// </summary>
    public const string FOLDER_BUILDING_ICON = "Equipments/BuildingIcon/";
    public const string FOLDER_CURRENCY_ICON = "Currency/";
    public const string FOLDER_KEY_ICON = "Key/";
    public const string FOLDER_TRIALS_ICON = "Trials/";
    /// <summary>
    /// Goes with an id to DifficultyCatalog and not to Load, so ClearCache does not touch what is
    /// found. FOLDER_MAP_BUFF works the same way.
    /// </summary>
    public const string FOLDER_DIFFICULTY = "Difficulty/";
    public const string FOLDER_RESOURCES_PACK_ICON = "Shop/";
    public const string FOLDER_RESOURCES_MERGE = "IconMergeItem/";
    public const string FOLDER_RESOURCES_SOUND = "Sound/";
    public const string FOLDER_Excellent_Material_ICON = "Equipments/Material_Icon/Excellent/";
    public const string FOLDER_Epic_Material_ICON = "Equipments/Material_Icon/Epic/";
    public const string FOLDER_MAP_BUFF = "MapBuff/";
    public const string FOLDER_TECHPART_ICON = "Equipments/IconTechPart/";
    public const string FOLDER_TECHPART_RANDOM = "Equipments/RandomTechPart/";
    public const string FOLDER_EQUIPMENT_CHEST = "Equipments/Chest/";
    public const string FOLDER_WEAPON_EXCELLENT_SPRITE = "Weapons/SpriteWeaponExcellent/";
    public const string CRM_ASSET = "CRMAsset/";
    public const string FOLDER_LANGUAGE = "Language/";
    public const string FOLDER_TOWNMOD_ICON = "TownMod/Icon/";
    public const string FOLDER_TOWNMOD = "TownMod/";
    /// <summary>
    /// The number is fixed in the path, so LoadSgment and LoadBackgroundMapUI look in this one
    /// segment whatever map is asked for.
    /// </summary>
    public const string FOLDER_SEGMENT = "Segment/1002/";
    public const string FOLDER_MOUNT = "Mount/";
    public const string FOLDER_ICON_CARD = "Textures/IconCard/";
    public const string FOLDER_PLAYER = "Prefabs/Player/";
    public const string FOLDER_CONFIGURATION = "Configuration/";
    public const string FOLDER_AVATAR = "Avatars/";
    public const string FOLDER_WORLD_MAP = "Configuration/WorldMap/";
    public const string FOLDER_MAP_CREATOR = "Prefabs/MapCreator/";
    public const string FOLDER_ENEMY = "Prefabs/Enemy/";
    public const string FOLDER_ENEMY_DATA = "Configuration/DataEnemy/";
    public const string FOLDER_PLAYER_DATA = "Configuration/DataPlayer/";
    public const string FOLDER_MONSTERMAZE_MINIGAME = "Minigames/MonsterMaze/";
    public const string FOLDER_FACE_ICON = "Textures/FaceIcon/";
    public const string FOLDER_FACE_EMOTE = "Textures/FaceEmote/";
    public const string FOLDER_HAIR_ICON = "Textures/Hair/";
    public const string FOLDER_CLOTHES_ICON = "Textures/ClothesIcon/";
    /// <summary>
    /// The parent of the other Textures folders, so a file name given with it can reach into those
    /// as well.
    /// </summary>
    public const string FOLDER_COLOR_ICON = "Textures/";
    public const string FOLDER_PHYSICS_MATERIAL = "Physics/";
    public const string FOLDER_ULTIMATE_SKILLS = "UltimateSkill/";
}
