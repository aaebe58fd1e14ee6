namespace kwb.Data;

/// <summary>What a campaign's trigger looks at.</summary>
public enum CRMTriggerConditionEnum
{
    NONE = 0,
    STAGE_LOSE_STAGE = 1,
    STAGE_LOSE_MILESTONE = 2,
    STATE_LOSE_TIMES = 3,
    STAGE_CLEAR_STAGE = 4,
    STAGE_CLEAR_TIMES = 5,
    STAGE_REACH = 6,
    ACCOUNT_LEVEL = 7,
    OOR_RESOURCE = 8,
    OOR_FEATURE = 9,
    OOR_TIMES = 10,
    MERGE_ITEM = 11,
    MERGE_EQUIPMENT_TYPE = 12,
    MERGE_RARITY = 13,
    MERGE_TIMES = 14,
    BUY_IAP_PACK = 15,
    BUY_IAP_TIMES = 16,
    OPEN_CRATE_CRATE = 17,
    OPEN_CRATE_AMOUNT = 18,
    OPEN_CRATE_TIMES = 19,
    CLAIM_ITEM_ITEM = 20,
    CLAIM_ITEM_AMOUNT = 21,
    CLAIM_ITEM_TIMES = 22,
    WEAR_EQUIPMENT_TYPE = 23,
    WEAR_GADGET_TYPE = 24,
    WEAR_ID = 25,
    WEAR_RARITY = 26,
    WEAR_TIMES = 27,
    WEAR_JUST_IN_BATTLE = 28,
    LOGIN = 29,
    LOGIN_DAY = 30,
    EVOLVE_TYPE = 31,
    EVOLVE_TIMES = 32,
    MERGE_GADGET_TYPE = 33,
    WEAR_SUPER = 34,
    COUNT = 35,
}

/// <summary>What must pass before a campaign comes back.</summary>
public enum CRMRepeatConditionType
{
    AFTER_HOURS = 1,
    AFTER_SESSION = 2,
    AFTER_STAGES = 3,
    AFTER_ACCOUNT_LEVEL = 4,
}

/// <summary>The moments at which campaigns are checked.</summary>
public enum CRMLocationCheckEnum
{
    ENTER_MAIN_MENU = 0,
    BACK_MAIN_MENU = 1,
    EXIT_LEVEL_UP = 2,
    EXIT_CLAIM_REWARD = 3,
    NEC = 4,
    EXIT_EVOLVE = 5,
    EXIT_OPEN_CRATE = 6,
    ENTER_WINLOSE_SCREEN = 7,
}

/// <summary>The pictures of a campaign.</summary>
public enum CRMAssetType
{
    Icon = 1,
    Background = 2,
    Banner = 3,
}

/// <summary>The standing offer that a campaign reminds of.</summary>
public enum CRMRemindPopupType
{
    NONE = -1,
    CRM_R_FIRST_TIME_REWARD = 0,
    CRM_R_MONTHY_CARD = 1,
    CRM_R_PIGGY_BANK = 2,
    CRM_R_STARTER_PACK = 3,
    CRM_R_VALUE_COMBAT_CARE_PACK = 4,
    CRM_R_VALUE_EQUIPMENT_QUALITY_UP_PACK = 5,
    CRM_R_VALUE_ADVENTURE_PACK = 6,
    CRM_R_BLUE_REVOLVER = 7,
    CRM_R_PURPLE_GAUNTLET = 8,
    CRM_R_KICK_START_299 = 9,
    CRM_R_KICK_START_499 = 10,
}

/// <summary>The kinds of talent that triggers count.</summary>
public enum CRMEvolveType
{
    NORMAL = 1,
    EVOLUTION = 2,
}

/// <summary>The kinds of crate that triggers count.</summary>
public enum CRMCrateType
{
    CRATE_SILVER = 1,
    CRATE_GOLD = 2,
    CRATE_S = 3,
}

/// <summary>Whether one crate was opened or ten.</summary>
public enum CRMCrateAmount
{
    CRATE_1 = 1,
    CRATE_10 = 2,
}

/// <summary>The kinds of item that triggers count.</summary>
public enum CRMItemType
{
    EQUIPMENT = 1,
    GADGET = 2,
}

/// <summary>Whether one item was merged or all.</summary>
public enum CRMMergeStyle
{
    SINGLE = 1,
    ALL = 2,
}

/// <summary>The resources that a player can run out of.</summary>
public enum CMRResource
{
    GOLD = 1,
    DESIGN = 2,
    ENERGY = 3,
    DNA = 4,
}

/// <summary>The screens on which a player can run out.</summary>
public enum CRMFeature
{
    SHOP = 1,
    EQUIPMENT = 2,
    TRIALS = 3,
    EVOLVE = 4,
    QUICK_PATROL = 5,
}
