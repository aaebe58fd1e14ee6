namespace kwb.UI;

/// <summary>Any number of reward lines as centred tiles, wrapping where they must. A tap on one explains it.</summary>
public sealed class RewardTiles : Component
{
    /// <summary>The tiles in use.</summary>
    public List<BasicItem> Items { get; private set; } = [];

    /// <summary>Some of it is for gear, which the player cannot wear yet.</summary>
    public bool IsGearForLater { get; private set; }

    /// <param name="status">Completed makes the tiles glow, Claimed ticks them off.</param>
    public void Set(IEnumerable<BaseRewardData>? lines, TaskStatus status = TaskStatus.None)
    {
        IsGearForLater = false;
        Items = Node.ShowEach(
            lines ?? [],
            (BasicItem tile, BaseRewardData line) =>
            {
                tile.SetData(line, status);
                tile.ActiveShowInforReward(line);
                IsGearForLater |= IsForGear(line) && !GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_EQUIPMENT);
            }
        );
    }

    private static bool IsForGear(BaseRewardData line) =>
        line.type == ResourceType.Design || (line.type == ResourceType.Equipment && !line.itemType.IsBuilding);

    /// <summary>As wide as its parent. <c>Align(Spot.Left)</c> starts the tiles at the left.</summary>
    public static Node Build(out RewardTiles row, float tileSize = 140) =>
        Ui.Piece(
            out row,
            _ =>
                Ui.Grid(0, tileSize, tileSize, BasicItem.Build(tileSize).Hidden())
                    .Gap(12)
                    .Set<GridLayout>(grid => grid.Ragged = true)
        );
}
