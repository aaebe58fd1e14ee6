/*
 * Build lays out the card and hands its labels to the component's fields, with the five numbers
 * side by side, each above its caption. Refresh fills them from the bound gun and leaves the card
 * as it was when there is none.
 */
namespace kwb.UI;

/// <summary>A gun's card: its name, what it does and its numbers.</summary>
public sealed class GunDescription : DataUIBinding<GunData>
{
    public Label nameText = null!,
        descriptionText = null!,
        damageText = null!,
        fireRateText = null!,
        projectilesText = null!,
        ammoText = null!,
        reloadTimeText = null!;

    public static Node Build(out GunDescription built) =>
        Ui.Piece(
            out built,
            card =>
                Ui.Card(
                    Ui.Column(
                        Ui.Heading(out card.nameText),
                        Ui.Body(out card.descriptionText),
                        Ui.Row(
                            Stat("GUN_DAMAGE", out card.damageText),
                            Stat("GUN_FIRE_RATE", out card.fireRateText),
                            Stat("GUN_PROJECTILES", out card.projectilesText),
                            Stat("GUN_AMMO", out card.ammoText),
                            Stat("GUN_RELOAD", out card.reloadTimeText)
                        )
                    )
                )
        );

    public override void Refresh()
    {
        if (data is not { } gun)
            return;
        (nameText.Text, descriptionText.Text) = (gun.nameStringID.Text, gun.descriptionStringID.Text);
        // Whole numbers are padded to two digits, so 7 shows as 07 and 120 stays 120.
        damageText.Text = $"{gun.damage:00}";
        // The cooldown between shots is turned into shots per unit of time: a cooldown of 0.25
        // shows as 4.0.
        fireRateText.Text = $"{1 / gun.shotCooldown:0.0}";
        projectilesText.Text = $"{gun.numOfProjectiles:00}";
        ammoText.Text = $"{gun.maxAmmo:00}";
        reloadTimeText.Text = $"{gun.reloadDuration:0.0}";
    }

    /// <summary>
    /// The number is created by the caller's out argument, so the label has to be filled by
    /// Refresh; key is only the caption.
    /// </summary>
    private static Node Stat(string key, out Label value) => Ui.Column(Ui.Heading(out value), Ui.Small(key)).Gap(0);
}
