/*
 * Lays out a popup with a bobbing chest over rays, a text and a button whose click hides the
 * popup.
 */
namespace kwb.UI;

/// <summary>Shows a platinum chest.</summary>
public sealed class PowerUpPlatiumPopup : Panel
{
    public Image platium = null!;

    /// <summary>
    /// The template key is built from the class name, so renaming the class changes the key as
    /// well.
    /// </summary>
    [Template("Popups/" + nameof(PowerUpPlatiumPopup))]
    private static Node Build() =>
        Ui.Popup<PowerUpPlatiumPopup>(
            "INGAME_PLATIUM_CHEST",
            popup =>
                Ui.Column(
                    Ui.Stack(
                        520,
                        440,
                        Ui.Rays(540, Tone.Teal),
                        Ui.Icon(out popup.platium, "Chests/Platinum", 380).Bobbing(8)
                    ),
                    Ui.Body("INGAME_PLATIUM_CHEST_ABOUT"),
                    Ui.Button(out var onwards, "INGAME_CONTINUE", Tone.Confirm)
                        .Means(Role.Onward)
                        .Set<Button>(_ => onwards.Clicked.Wire(popup.Hide))
                )
        );
}
