/*
 * Holds one rock as the server keeps it: fixed contents and a Status that Board changes in place,
 * copied out as a reward line or in the client's form.
 */
namespace Duskmere.Server;

/// <summary>One rock of a stored board, and what lies under it.</summary>
public sealed record Rock(ResourceType Type, int ItemId, EquipmentType Kind, Rarity Rarity, int Value)
{
    public int Status;

    /// <summary>
    /// Builds a new rock each time, since Status can change: a shared one would open all the rocks
    /// over the large reward at once.
    /// </summary>
    public static Rock Empty => new(ResourceType.None, FarmDataRewardConfig.EmptyRock, default, Rarity.Normal, 0);

    public bool IsBomb => ItemId is FarmDataRewardConfig.CrossBomb or FarmDataRewardConfig.AreaBomb;
    public bool IsClaimable => Value > 0 && Status == DigGrid.Opened;

    public BaseRewardData ToLine() =>
        new()
        {
            type = Type,
            itemId = ItemId,
            itemType = Kind,
            currentRarity = Rarity,
            value = Value,
        };

    public RockyElementData ToWire() =>
        new()
        {
            status = Status,
            haveReward = Value > 0,
            baseRewardData = new()
            {
                type = Type,
                itemId = ItemId,
                itemType = Kind,
                currentRarity = Rarity,
                value = Value,
            },
        };
}
