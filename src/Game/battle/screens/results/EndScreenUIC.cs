namespace kwb.UI;

// TODO(battle/screens): a stand-in.
public class EndScreenUIC : Panel
{
    public void Show(bool survived) => Clock.Scale = 1;

    [Template("Popups/EndScreenUIC")]
    private static Node Build() => Ui.Popup<EndScreenUIC>(null, _ => Ui.Icon("Icons/Trophy"));
}
