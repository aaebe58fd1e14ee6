namespace Duskmere.Server;

/// <summary>A pack that can be bought once in each day, week or month.</summary>
public sealed class DiscountPack
{
    public int Id;
    public TypeDailyDiscount Period;

    /// <summary>It costs a video in place of money.</summary>
    public bool ForVideo;

    /// <summary>Its worth in percent of its price.</summary>
    public int Value;
    public List<BaseRewardData> Rewards = [];
}
