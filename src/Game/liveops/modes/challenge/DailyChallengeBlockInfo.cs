namespace kwb.UI.DailyChallenge;

/// <summary>A bubble at a chest, with what it holds.</summary>
public sealed class DailyChallengeBlockInfo : Component
{
    /// <summary>Canvas units from the chest to the middle of the bubble's lower edge.</summary>
    private static readonly Vector2 Above = new(0, 90),
        Beside = new(-470, -88);

    public RewardTiles _items = null!;
    public Box bubble = null!;

    public List<BaseRewardData> activeRewardData { get; private set; } = [];

    public void OnShow(List<BaseRewardData> datas) => _items.Set(activeRewardData = datas);

    public void ShowOver(Component chest, List<BaseRewardData> lines) => ShowAt(chest.Position + Above, lines);

    public void ShowBeside(Component chest, List<BaseRewardData> lines) => ShowAt(chest.Position + Beside, lines);

    private void ShowAt(Vector2 place, List<BaseRewardData> lines)
    {
        this.Show();
        OnShow(lines);
        Position = place;
        BlockInfo.KeepOnCanvas(bubble, Position);
    }

    public static Node Build(out DailyChallengeBlockInfo preview, float width = 620) =>
        Ui.Piece(
                out preview,
                info =>
                    Ui.Stack(
                        0,
                        0,
                        Ui.Card(RewardTiles.Build(out info._items, 130))
                            .Width(width)
                            .At(Spot.Bottom)
                            .As(out info.bubble)
                    )
            )
            .Hidden();
}
