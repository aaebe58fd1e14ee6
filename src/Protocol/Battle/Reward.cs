namespace kwb;

/// <summary>The file "reward".</summary>
public class InGameRewardDataRespond : CamelEnvelope<InGameRewardData>;

/// <summary>The content of the reward file.</summary>
public class InGameRewardData
{
    [JsonProperty("config")]
    public required Reward reward;
}

/// <summary>The chest, crate and drop tables of a battle.</summary>
public class Reward
{
    [JsonProperty("skill_chest_reward")]
    public required List<ChestReward> listSkillChestReward;

    [JsonProperty("gold_chest_reward")]
    public required List<ChestReward> listGoldChestReward;

    [JsonProperty("crate_reward")]
    public required List<CrateReward> listCrateReward;

    [JsonProperty("crate_drop")]
    public required List<CrateReward> listCrateDrop;

    [JsonProperty("mob_drop")]
    public required List<CrateReward> listMob_drop;
}

/// <summary>One weighted outcome of a chest.</summary>
public class ChestReward
{
    public int id;

    [JsonProperty("reward_item")]
    public int rewardItem;
    public int weight;
}

/// <summary>One weighted outcome of a crate or a drop.</summary>
public class CrateReward
{
    public int id;

    [JsonProperty("drop_item")]
    public required string dropItem;

    [JsonProperty("type")]
    public CrateType crateType;
    public float value;
    public int weight;
}

/// <summary>The kinds of pickup.</summary>
public enum CrateType
{
    None = 0,
    Coin = 1,
    PileCoin = 2,
    BagCoin = 3,
    Magnet = 4,
    Bomb = 5,
    Meat = 6,
    ChestSkill = 7,
    ChestEquipment = 8,
    Design = 9,
    ChiliPepper = 10,
    PowerupShrom = 11,
    GadGet = 12,
    silverCoin = 13,
}
