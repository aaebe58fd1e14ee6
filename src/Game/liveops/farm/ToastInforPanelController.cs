/*
 * Builds the toast hidden, a dark plate with the shovel's icon and the text FARM_NO_SHOVEL, and
 * turns off the plate's BlocksPointer so that it does not catch taps meant for the board.
 */
namespace kwb.UI.Farm;

/// <summary>Says that there is no shovel left.</summary>
public sealed class ToastInforPanelController : Toast
{
    public static Node Build(out ToastInforPanelController toast) =>
        Ui.Piece(
                out toast,
                _ =>
                    Ui.Plate(
                            Ui.Icon(Theme.IconOf(ResourceType.Shovel_currency), 110),
                            Ui.Body("FARM_NO_SHOVEL").Light()
                        )
                        .Set<Image>(plate => (plate.BlocksPointer, plate.Color) = (false, Theme.Night))
                        .Width(640)
            )
            .Hidden();
}
