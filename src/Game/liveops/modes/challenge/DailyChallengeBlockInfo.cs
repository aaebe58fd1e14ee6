/*
 * Fills a bubble with a chest's rewards and opens it at that chest, either over it or hanging
 * below. Both ways call OnShow first, so the tiles hold the new lines before the bubble is placed.
 */
namespace kwb.UI.DailyChallenge;

/// <summary>Shows what a chest holds.</summary>
public sealed class DailyChallengeBlockInfo : ModeBubble
{
    public RewardTiles _items = null!;

    public List<BaseRewardData> activeRewardData { get; private set; } = [];

    /// <summary>
    /// Keeps the caller's list itself, not a copy.
    /// </summary>
    public void OnShow(List<BaseRewardData> datas) => _items.Set(activeRewardData = datas);

    public void ShowOver(Component chest, List<BaseRewardData> lines)
    {
        OnShow(lines);
        OpenAt(chest);
    }

    public void ShowBelow(Component chest, List<BaseRewardData> lines)
    {
        OnShow(lines);
        OpenAt(chest, hangs: true);
    }

    public static Node Build(out DailyChallengeBlockInfo preview) =>
        Ui.Piece(
            out preview,
            info => Callout.Build(out info.callout, Ui.Card(RewardTiles.Build(out info._items, 130)).Width(620))
        );
}
