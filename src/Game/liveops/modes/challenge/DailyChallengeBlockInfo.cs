namespace kwb.UI.DailyChallenge;

/// <summary>A bubble over a chest, with what it holds.</summary>
public sealed class DailyChallengeBlockInfo : Component
{
    /// <summary>Canvas units above the chest.</summary>
    private const float Lift = 90;

    public RewardTiles _items = null!;
    public Box bubble = null!;

    public List<BaseRewardData> activeRewardData { get; private set; } = [];

    public void OnShow(List<BaseRewardData> datas) => _items.Set(activeRewardData = datas);

    public void ShowOver(Component chest, List<BaseRewardData> lines)
    {
        this.Show();
        OnShow(lines);
        Position = chest.Position + new Vector2(0, Lift);
        BlockInfo.KeepOnCanvas(bubble, Position);
    }

    public static Node Build(out DailyChallengeBlockInfo preview) =>
        Ui.Piece(
                out preview,
                info =>
                    Ui.Stack(
                        0,
                        0,
                        Ui.Card(RewardTiles.Build(out info._items, 130)).Width(620).At(Spot.Bottom).As(out info.bubble)
                    )
            )
            .Hidden();
}
