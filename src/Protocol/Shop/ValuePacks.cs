namespace kwb.Data;

/// <summary>The offers of one kind of value pack.</summary>
public class IAPValuePackRespone
{
    [JsonProperty("error_code")]
    public int errorCode;
    public required List<IAPValuePackData> data;
}

/// <summary>One value pack. Only the expiry of its own kind is set, in Unix seconds.</summary>
public class IAPValuePackData
{
    public int packID;
    public string? iapID;
    public required string packName;
    public required PackPrice packPrice;
    public string? value;
    public required List<BaseRewardData> itemList;

    [JsonProperty("equipment_quality_expiry")]
    public long eqptQualityExpiry;

    [JsonProperty("adventure_expiry")]
    public long adventureExpiry;

    [JsonProperty("combat_care_expiry")]
    public long combatCareExpiry;
    public bool isFirstGet;
}

/// <summary>The answer to buying a value pack.</summary>
public class IAPValuePackBuyRespone
{
    [JsonProperty("error_code")]
    public int errorCode;
    public required List<IAPValuePackBuyData> data;
}

/// <summary>What a value pack granted.</summary>
public class IAPValuePackBuyData
{
    public required List<BaseRewardData> itemList;
    public LoginData? loginData;
}
