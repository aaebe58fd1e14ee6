namespace kwb.UI.DailyChallenge;

/// <summary>Shows what a chest holds.</summary>
public sealed class DailyChallengeBlockInfo : ModeBubble
{
    /// <summary>Where it opens: see <see cref="ModeBubble.OpenAt"/>.</summary>
    private static readonly Vector2 Above = new(0, 90),
        Beside = new(-470, -88);

    public RewardTiles _items = null!;

    public List<BaseRewardData> activeRewardData { get; private set; } = [];

    public void OnShow(List<BaseRewardData> datas) => _items.Set(activeRewardData = datas);

    public void ShowOver(Component chest, List<BaseRewardData> lines)
    {
        OnShow(lines);
        OpenAt(chest, Above);
    }

    public void ShowBeside(Component chest, List<BaseRewardData> lines)
    {
        OnShow(lines);
        OpenAt(chest, Beside);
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
