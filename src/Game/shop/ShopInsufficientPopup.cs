/*
 * Registers a template that builds the popup as a panel with one empty layer.
 */
namespace kwb.UI;

// TODO(shop): a stand-in.
public sealed class ShopInsufficientPopup : Panel
{
    [Template("Popups/ShopInsufficientPopup")]
    static Node Build() => Ui.Panel<ShopInsufficientPopup>(panel => Ui.Layer());
}
