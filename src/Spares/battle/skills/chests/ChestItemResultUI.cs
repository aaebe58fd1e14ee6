/*
 * Build lays out an icon, a name and a quantity, and one of the two Init methods fills them: from
 * a reward, or from a chest type, which leaves the icon as it was.
 */
namespace kwb.UI;

/// <summary>One line of a chest's contents.</summary>
public sealed class ChestItemResultUI : Component
{
    public Image iconImage = null!;
    public Label itemNameText = null!,
        itemQuantityText = null!;

    public static Node Build() =>
        Ui.Piece<ChestItemResultUI>(line =>
            Ui.Row(
                Ui.Icon(out line.iconImage),
                Ui.Heading(out line.itemNameText).Left(),
                Ui.Number(out line.itemQuantityText)
            )
        );

    public void Init(ChestDropReward reward)
    {
        (iconImage.Sprite, itemNameText.Text) = (reward.icon, reward.displayName);
        // A quantity of 3 reads x3, while 1 or less leaves the text blank.
        itemQuantityText.Text = reward.quantity > 1 ? $"x{reward.quantity}" : "";
    }

    /// <summary>
    /// The type's name forms the text key, as in INGAME_CHEST_PLATINUM, so renaming an enum member
    /// changes the key that is looked up.
    /// </summary>
    public void Init(ChestDropType chestType) =>
        (itemNameText.Text, itemQuantityText.Text) = (
            LOCHelper.GetLOCText($"INGAME_CHEST_{chestType}".ToUpperInvariant()),
            ""
        );
}
