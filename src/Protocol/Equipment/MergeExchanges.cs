namespace kwb.Data;

/// <summary>The body of /merge_equipment and /merge_gadget.</summary>
public class MergeEquipmentRequestData
{
    public required string id;

    /// <summary>The instance id of each item given up; for a material, its item id in digits.</summary>
    public required string[] sacrifice;
}

/// <summary>The answer to /merge_equipment, /merge_all_equipment and /tier_up_building.</summary>
public class MergeSuccessDataResponse : CamelEnvelope<MergeData>;

/// <summary>The items that a merge made, and what it refunded.</summary>
public class MergeData
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> downRewards;

    [JsonProperty("merge_list")]
    public required List<BaseRewardData> rewards;
    public LoginData? user;
}

/// <summary>The answer to /pre_downgrade_equipment.</summary>
public class GetDowngradeResponse : SnakeEnvelope<GetDowngradeGameDataConfig>;

/// <summary>What a downgrade would return.</summary>
public class GetDowngradeGameDataConfig
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> listReward;
}

/// <summary>The answer to /downgrade_equipment.</summary>
public class DowngradeResponse : SnakeEnvelope<DowngradeGameDataConfig>;

/// <summary>What a downgrade returned.</summary>
public class DowngradeGameDataConfig
{
    public LoginData? user;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> listReward;
}

/// <summary>The answer to /choice_chest/{id}.</summary>
public class ChoiceChestDataResponse : SnakeEnvelope<ChoiceChestData>;

/// <summary>What a choice chest offers, or what was taken from it.</summary>
public class ChoiceChestData
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> Rewards;
    public LoginData? user;
}
