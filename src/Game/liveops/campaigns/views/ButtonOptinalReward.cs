/*
 * Shows one reward as an item and, when it is pressed, hands that same reward to the OptinalReward
 * that loaded it, which decides what the choice means.
 */
namespace kwb.UI.CRM;

/// <summary>A reward that can be chosen.</summary>
public sealed class ButtonOptinalReward : Component
{
    public BasicItem basicItem = null!;

    public void LoadDataBasicItem(OptinalReward optinalReward, BaseRewardData dataReward)
    {
        basicItem.SetData(dataReward);
        basicItem.BasicItem_AddListener(() => optinalReward.GetRewardSelect(dataReward));
    }

    public static Node Build() =>
        Ui.Piece<ButtonOptinalReward>(entry =>
            Ui.Stack(
                ButtonRewardSelect.Size,
                ButtonRewardSelect.Size,
                BasicItem.Build(ButtonRewardSelect.Size).As(out entry.basicItem)
            )
        );
}
