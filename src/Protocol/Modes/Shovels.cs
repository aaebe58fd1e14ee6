namespace kwb.Data;

/// <summary>The answer to /shovel_energy.</summary>
public class ShovelDataRespone : SnakeEnvelope<DataListShovel>;

/// <summary>The shovels held and how they refill.</summary>
public class DataListShovel
{
    public int shovel;

    [JsonProperty("shovel_energy_data")]
    public required ShovelData shovelData;
}

/// <summary>How shovels refill over time. Dates are in Unix seconds.</summary>
public class ShovelData
{
    public float energy_restore_rate;
    public float max_energy_amount;
    public float energy_gem_remain;
    public float energy_ads_remain;
    public long last_energy_buy_date;
    public long last_energy_regen_date;
    public long next_energy_regen_date;
}

/// <summary>The answer to /buy_shovel_energy_ads.</summary>
public class BuyingShovel
{
    public int error_code;
    public int shovel;
    public required ShovelData data;
}
