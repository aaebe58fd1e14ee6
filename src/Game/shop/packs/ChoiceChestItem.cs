/*
 * Shows one reward of a choice chest with its number of picks and the buttons to change it. The
 * row keeps no count of its own: a click passes currentData to the popup, which changes its list
 * of picks and calls ShowCount on the rows in use. SetUp must run before a button is pressed,
 * since both handlers go through masterPopup.
 */
namespace kwb.UI.ChoiceChest;

/// <summary>One thing that a choice chest may give, and how often it has been picked.</summary>
public sealed class ChoiceChestItem : Component
{
    public BasicItem item = null!;
    public Label title = null!,
        count = null!;
    public Button add = null!,
        sub = null!;
    public Node stepper = null!,
        picked = null!;

    private ChoiceChestPopup masterPopup = null!;

    /// <summary>
    /// Goes into the popup's list of picks as it is, and the popup counts this row's picks by
    /// comparing them with it.
    /// </summary>
    [Transient]
    public BaseRewardData currentData = null!;

    public void SetUp(BaseRewardData data, ChoiceChestPopup master, bool canPick)
    {
        (currentData, masterPopup) = (data, master);
        item.SetData(data);
        title.Text = BasicItem.NameOf(data);
        // Without the stepper the player can look at the reward but has no buttons to pick it.
        stepper.SetActive(canPick);
    }

    /// <summary>
    /// The popup decides canAdd from the total over all rows, while the minus button depends on
    /// this row's own picks.
    /// </summary>
    public void ShowCount(int picks, bool canAdd)
    {
        (count.Text, add.Interactable, sub.Interactable) = ($"{picks}", canAdd, picks > 0);
        picked.SetActive(picks > 0);
    }

    public void Add() => masterPopup.AddItem(currentData);

    public void Sub() => masterPopup.RemoveItem(currentData);

    protected override void OnFirstFrame()
    {
        add.AddListener(Add);
        sub.AddListener(Sub);
    }

    public static Node Build() =>
        Ui.Piece<ChoiceChestItem>(row =>
            Ui.Surface("Choice", "Ui/Card", Theme.Paper)
                .With(
                    row.picked = Ui.Highlight(Tone.Confirm).Hidden(),
                    Ui.Column(
                            BasicItem.Build(144).As(out row.item),
                            Ui.Heading(out row.title).TextScale(0.58f),
                            row.stepper = Ui.Row(
                                    Ui.IconButton(out row.sub, "Icons/Minus", Tone.Neutral, 80),
                                    Ui.Stack(56, 72, Ui.Heading(out row.count)),
                                    Ui.IconButton(out row.add, "Icons/Plus", Tone.Confirm, 80)
                                )
                                .Gap(8)
                        )
                        .Gap(6)
                        .Pad(12, 0)
                        .At(Spot.Centre, 0, 4)
                )
        );
}
