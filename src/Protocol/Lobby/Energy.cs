namespace kwb.Data;

/// <summary>The answer to the energy requests and to every request that opens a play session.</summary>
public class UserEnergyDataResponse : CamelEnvelope<UserEnergyData>;

/// <summary>The player's energy and how it refills.</summary>
public class UserEnergyData
{
    public int energy;
    public int gem;

    [JsonProperty("max_energy_amount")]
    public int maxEnergy;

    /// <summary>Refills for gems left today.</summary>
    [JsonProperty("energy_gem_remain")]
    public int energyGemRemain;

    /// <summary>Refills for an ad left today.</summary>
    [JsonProperty("energy_ads_remain")]
    public int energyAdsRemain;

    [JsonProperty("last_energy_regen_date")]
    public long timeLastDay;

    /// <summary>When the next point comes back, in Unix seconds.</summary>
    [JsonProperty("next_energy_regen_date")]
    public long timeNextDay;

    /// <summary>The last session for a chapter has not been fought in, so the next start costs nothing.</summary>
    [JsonProperty("is_stage_paid")]
    public bool isStagePaid;

    /// <summary>Set when the answer opens a play session.</summary>
    [JsonProperty("game_session_id")]
    public required string gameSessionID;

    [JsonProperty("monster_drop")]
    public int monsterDrop;
}

/// <summary>The energy file.</summary>
public class DataEnergyResponse : CamelEnvelope<EnergyConfig>;

/// <summary>The content of the energy file.</summary>
public class EnergyConfig
{
    public required string name;
    public required string fileName;
    public required string version;
    public required string md;
    public required Config config;
}

/// <summary>The rules of energy.</summary>
public class Config
{
    public int maxEnergy;
    public int timeRestoreEnergy;
    public int maxEnergyAmount;
    public int timeRestoreEnergyAmount;
    public int energyReceivedAds;
    public int energyReceivedGem;
    public int energyReceivedAccountlevelup;
    public int energyCostStage;
    public int energyCostChallenge;
    public int energyCostQuickpatrol;
    public int energyGemLimit;
    public int energyAdsLimit;
    public int buyEnergyCostGem;
}
