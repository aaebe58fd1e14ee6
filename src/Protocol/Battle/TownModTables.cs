namespace kwb;

/// <summary>The file "townmod".</summary>
public class TownModeDataConfigsDataResponse2 : SnakeEnvelope<TownModeDataConfigsDataResponse3>;

/// <summary>The content of the town-mod file.</summary>
public class TownModeDataConfigsDataResponse3
{
    public int error_code;
    public required TownModeDataConfigs config;
}

/// <summary>The town-mod tables in a plain envelope.</summary>
public class TownModeDataConfigsDataResponse : SnakeEnvelope<TownModeDataConfigs>;

/// <summary>Every town mod, and the rules by which they are offered.</summary>
public class TownModeDataConfigs
{
    /// <summary>The chance, 0 to 1, that one of a trader's offers is discounted.</summary>
    public float discountAppearPercentage = 1;
    public required List<TownModDiscountData> discountPercentage;

    /// <summary>A mod's price in wood, by rarity.</summary>
    [JsonProperty("TownModCost")]
    public int[] townmodCost = [300, 1000, 2500];

    /// <summary>A mod's usual weight, by rarity.</summary>
    [JsonProperty("TownModWeight")]
    public int[] townmodWeight = [100, 55, 30];

    /// <summary>The tutorial trader's mods: free, for an ad, for wood.</summary>
    [JsonProperty("TownModListFUTE")]
    public int[] townmodFTUEID = [14100059, 14100031, 14100013];

    [JsonProperty("LevelUpConfig")]
    public required List<TownModLevelUpData> levelUpConfig;

    [JsonProperty("TownModConfig")]
    public required List<TownModData> townModConfig;

    [JsonProperty("UnlockConfig")]
    public required List<TownModUnlock> unlockConfig;

    [JsonProperty("PityConfig")]
    public required PityConfig pityConfigs;

    [JsonProperty("FtueConfig")]
    public required List<TownModFtueData> ftueConfigs;

    /// <summary>The mods of the newcomer's first battle. A file without them leaves it to those that are basic and no more.</summary>
    [JsonProperty("FtueListModID")]
    public List<int>? ftueListMod;

    [JsonProperty("TraderConfig")]
    public TraderConfig? traderConfig;
}

/// <summary>One level of the hero in battle.</summary>
public class TownModLevelUpData
{
    [JsonProperty("lv")]
    public int id;

    [JsonProperty("exp_require")]
    public int expRequire;

    /// <summary>The total experience that completes this level.</summary>
    [JsonProperty("sum_exp")]
    public int expSum;
}

/// <summary>The stage from which mods of a tag are offered.</summary>
public class TownModUnlock
{
    [JsonProperty("tag")]
    public TownModTag tagUnlock;

    [JsonProperty("stage_unlock")]
    public int stageUnlock;
}

/// <summary>How losses and retries ease the game.</summary>
public class PityConfig
{
    [JsonProperty("New_ftue_unlock")]
    public bool is_new_ftue_unlock;
    public bool Retry_pity_reset;

    [JsonProperty("RetryPoint")]
    public required List<int> RetryPoints;

    [JsonProperty("LosePoint")]
    public required List<int> LosePoints;

    [JsonProperty("PityConfigData")]
    public required List<TownModPityData> pityConfigDatas;
}

/// <summary>The help given after a number of losses.</summary>
public class TownModPityData
{
    [JsonProperty("number_lose")]
    public int loseCount;
    public int pity_epic_threshold = 3;
    public int pity_legend_threshold = 9;
    public float player_xp_multi = 1;
}

/// <summary>The mods offered at one level of the tutorial battle.</summary>
public class TownModFtueData
{
    public int lv;

    [JsonProperty("mod_id")]
    public required List<int> modPoolList;
}

/// <summary>One weighted discount of the trader.</summary>
public class TownModDiscountData
{
    /// <summary>The fraction taken off.</summary>
    public float discount;
    public float weight;
}

/// <summary>The trader's gifts.</summary>
public class TraderConfig
{
    public int reward_wood;
    public int reward_biofuel;
    public int reward_revivetoken;
}
