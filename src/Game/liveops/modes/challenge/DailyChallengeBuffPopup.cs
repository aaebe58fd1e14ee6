/*
 * Explains a buff in a bubble at its button. Toggle makes the text keys from the button's data,
 * fills in the title and description through OnShow, and then opens the bubble there.
 */
namespace kwb.UI.DailyChallenge;

/// <summary>A bubble that says what a buff does.</summary>
public sealed class DailyChallengeBuffPopup : ModeBubble
{
    public Label _title = null!,
        _description = null!;

    public void OnShow(BuffType type, string tile, string des)
    {
        _title.Color = type == BuffType.Player ? Theme.Good : Theme.Bad;
        OnShow(tile, des);
    }

    public void OnShow(string tile, string des)
    {
        LOCHelper.SetTextAndLOCFont(_title, tile);
        LOCHelper.SetTextAndLOCFont(_description, des);
    }

    /// <summary>Opens over a buff's button, or closes if it is open there.</summary>
    public void Toggle(DailyChallengeBuffBtn button)
    {
        // A button that has had no SetUp has no data, so tapping it only closes the bubble.
        if (IsOpenAt(button) || button.Data is null)
        {
            this.Hide();
            return;
        }
        // A buff named "Fast Fire" gives EVENT_DAILYCHALLENGE_Fast_Fire.
        var key = DailyChallengeBuffBtn.KeyOf(button.Data);
        OnShow(button.Type, LOCHelper.GetLOCText(key), LOCHelper.GetLOCText(key + "_description"));
        OpenAt(button);
    }

    public static Node Build(out DailyChallengeBuffPopup tooltip) =>
        Ui.Piece(
            out tooltip,
            tip =>
                Callout.Build(
                    out tip.callout,
                    Ui.Card(Ui.Heading(out tip._title).TextScale(0.85f), Ui.Small(out tip._description)).Width(420)
                )
        );
}
