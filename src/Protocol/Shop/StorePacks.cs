namespace kwb.Data;

/// <summary>The packs that the store sells.</summary>
public class IapPackDatas
{
    public required List<IapPackData> listIapPackData;
}

/// <summary>One pack's product ids, and the group that grants it.</summary>
public class IapPackData
{
    public int pack_id;
    public required string sku_ios;
    public required string sku_android;
    public required string restore_group;
}

/// <summary>The price of a value pack or a discount pack.</summary>
public class PackPrice
{
    public string? priceID;
    public CostType priceType;
    public float value;
    public int buyLimit;
}

/// <summary>The rewards picked from a choice chest.</summary>
public class ChoiceItemPostData
{
    public required List<BaseRewardData> items;
}
