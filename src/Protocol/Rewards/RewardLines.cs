namespace kwb.Data;

public static class RewardLines
{
    /// <summary>One line for each thing, on copies. Gear and tech parts of different rarities are different things.</summary>
    public static List<BaseRewardData> Summed(this IEnumerable<BaseRewardData> lines) =>
        [.. lines.GroupBy(ThingOf).Select(Sum)];

    private static (ResourceType, int, Rarity?) ThingOf(BaseRewardData line) =>
        (
            line.type,
            line.itemId,
            line.type is ResourceType.Equipment or ResourceType.Gadget ? line.currentRarity : null
        );

    private static BaseRewardData Sum(IEnumerable<BaseRewardData> alike)
    {
        var sum = alike.First().Copy();
        sum.value = alike.Sum(line => line.value);
        return sum;
    }
}
