/*
 * Builds a popup that has no title key and shows a gift icon.
 */
namespace kwb.UI;

// TODO(battle/townmods): a stand-in.
public class TownModTraderPanel : Panel
{
    [Template("Popups/TownModTraderPanel")]
    private static Node Build() => Ui.Popup<TownModTraderPanel>(null, _ => Ui.Icon("Icons/Gift"));
}
