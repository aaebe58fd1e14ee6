/*
 * Fills one card from the power-up bound to it. Build lays out the picture and the three labels
 * and hands back the component that holds them, and Refresh copies the bound data into them.
 */
namespace kwb.UI;

/// <summary>A power-up's card, with the power-ups that lead to it.</summary>
public sealed class SynergyDescription : DataUIBinding<Powerup>
{
    public Image? icon;
    public Label nameText = null!,
        descriptionText = null!,
        prereqsText = null!;

    public static Node Build(out SynergyDescription built) =>
        Ui.Piece(
            out built,
            card =>
                Ui.Card(
                    Ui.Row(
                        Ui.IconFrame(out card.icon),
                        Ui.Column(
                                Ui.Heading(out card.nameText),
                                Ui.Body(out card.descriptionText),
                                Ui.Small(out card.prereqsText)
                            )
                            .Wide()
                    )
                )
        );

    public override void Refresh()
    {
        // Without data the card is not cleared: it keeps what it last showed.
        if (data is not { } powerup)
            return;
        icon?.Sprite = powerup.icon;
        (nameText.Text, descriptionText.Text) = (powerup.nameString, powerup.description);
        // Two needed power-ups named A and B read "A + B"; with none the line is empty.
        prereqsText.Text = string.Join(" + ", powerup.prereqs.Select(needed => needed.nameString));
    }
}
