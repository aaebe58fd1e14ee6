namespace kwb.UI;

// TODO(battle/skills): a chest's reward first shows its chest opening.
/// <summary>A reward of the victory and defeat screens.</summary>
public sealed class ChesDropRewardItemUI : Component
{
    public BasicItem item = null!;

    public static Node Build() =>
        Ui.Piece<ChesDropRewardItemUI>(cell => Ui.Stack(144, 144, BasicItem.Build(144).As(out cell.item)));

    public void SetData(BaseRewardData data, bool isChestGold, bool isChestSilver) => item.SetData(data);

    public void ShowAnim() => item.Show();
}
