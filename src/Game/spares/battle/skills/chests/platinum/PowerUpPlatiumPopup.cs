/*
 * Builds the popup template registered under "Popups/PowerUpPlatiumPopup": a bobbing chest icon,
 * kept in platium, stacked with teal rays in a 520 by 480 area.
 */
namespace kwb.UI;

/// <summary>Shows a platinum chest.</summary>
public sealed class PowerUpPlatiumPopup : Panel
{
    public Image platium = null!;

    [Template("Popups/" + nameof(PowerUpPlatiumPopup))]
    private static Node Build() =>
        Ui.Popup<PowerUpPlatiumPopup>(
            "INGAME_PLATIUM_CHEST",
            popup =>
                Ui.Stack(
                    520,
                    480,
                    Ui.Rays(560, Tone.Teal),
                    Ui.Icon(out popup.platium, "Chests/Platinum", 400).Bobbing(8)
                )
        );
}
