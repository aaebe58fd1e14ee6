/*
 * Fills one card from the rune bound to it: Build creates the elements and hands back the
 * component, and Refresh writes the rune's picture, texts and price into them.
 */
namespace kwb.UI;

/// <summary>A rune's card, with the price of a level.</summary>
public sealed class RuneDescription : DataUIBinding<RuneData>
{
    public Image iconImage = null!;
    public Label costText = null!,
        nameText = null!,
        descriptionText = null!;

    public static Node Build(out RuneDescription built) =>
        Ui.Piece(
            out built,
            card =>
                Ui.InfoCard(
                    out card.iconImage,
                    out card.nameText,
                    out card.descriptionText,
                    Ui.Amount(out card.costText, "Icons/Star")
                )
        );

    public override void Refresh()
    {
        // Without a rune the elements keep what they last showed.
        if (data is not { } rune)
            return;
        (iconImage.Sprite, costText.Text) = (rune.icon, $"{rune.costPerLevel}");
        (nameText.Text, descriptionText.Text) = (rune.nameString, rune.description);
    }
}
