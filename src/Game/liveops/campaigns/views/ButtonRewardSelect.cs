/*
 * Shows a chosen reward, or none, with a glow for the active box. It keeps only its slot number
 * and its chooser, and reports presses to PosClickReward.
 */
namespace kwb.UI.CRM;

/// <summary>One of the chooser's two boxes.</summary>
public sealed class ButtonRewardSelect : Component
{
    public const float Size = 150;

    public Button thisBtnRewardSelect = null!;
    public Node glow = null!;
    public BasicItem basicItem = null!;

    private OptinalReward? optinalReward;
    private int valueSlot;

    public void LoadDataRewardSelect(OptinalReward chooser, int slot, bool active, BaseRewardData? dataReward)
    {
        (optinalReward, valueSlot) = (chooser, slot);
        glow.SetActive(active);
        basicItem.ShowIfAny(dataReward);
        // The item lies over the box's own button, so both lead to ClickReward and a press counts
        // on either.
        basicItem.BasicItem_AddListener(ClickReward);
    }

    public void ClickReward() => optinalReward?.PosClickReward(valueSlot);

    protected override void OnFirstFrame() => thisBtnRewardSelect.AddListener(ClickReward);

    public static Node Build() =>
        Ui.Piece<ButtonRewardSelect>(box =>
            Ui.Stack(
                Size,
                Size,
                Ui.Icon("CRMAsset/Slot", Size).Clickable(out box.thisBtnRewardSelect),
                BasicItem.Build(Size).As(out box.basicItem),
                box.glow = Ui.Highlight()
            )
        );
}
