/*
 * Build makes the card and fills the component's label and image fields through out arguments;
 * Refresh then copies the bound hero into them.
 */
namespace kwb.UI;

/// <summary>A hero's card: portrait, name, hit points and story.</summary>
public sealed class CharacterDescription : DataUIBinding<HeroData>
{
    public Image portrait = null!;
    public Label nameText = null!,
        healthText = null!,
        descriptionText = null!;

    public static Node Build(out CharacterDescription built) =>
        Ui.Piece(
            out built,
            card =>
                Ui.InfoCard(
                    out card.portrait,
                    out card.nameText,
                    out card.descriptionText,
                    Ui.Amount(out card.healthText, "Icons/Heart")
                )
        );

    public override void Refresh()
    {
        // Without a hero the card keeps what it last showed. The texts are looked up here, so
        // another Refresh is needed to show them anew.
        if (data is not { } hero)
            return;
        (portrait.Sprite, healthText.Text) = (hero.portrait, $"{hero.startHP}");
        (nameText.Text, descriptionText.Text) = (hero.nameStringID.Text, hero.descriptionStringID.Text);
    }
}
