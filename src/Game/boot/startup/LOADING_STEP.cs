namespace kwb;

/// <summary>What has to be done before the game can begin. Analytics knows the steps by their numbers.</summary>
public enum LOADING_STEP
{
    GAME_CONFIG,
    LOGIN_ULMO,
    LOGIN_ULMO_2,
    LOGIN_GAMESERVER,
    GET_MD5_DATA,
    ENEMY,
    STAGE,
    EVOLVE,
    WEAPON,
    CHARACTER,
    SKILL,
    INGAME_REWARD,
    IAP,
    BUILDING_DATA,
    BUILDING_WEAPON_DATA,
    BUILDING_SKILL_DATA,
    BUILDING_STAGE_DATA,
    BUILDING_NPC_TUTORIAL_DATA,
    LANGUAGE,
    TOWN_MOD_DATA,
    BUILDINGMAINBASE,
    STEP_COUNT,
}
