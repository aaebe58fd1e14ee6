namespace kwb.UI.DailyChallenge;

/// <summary>A bubble that says what a buff does.</summary>
public sealed class DailyChallengeBuffPopup : Component
{
    /// <summary>Canvas units above the buff's button.</summary>
    private const float Lift = 90;

    public Label _title = null!,
        _description = null!;
    public Box bubble = null!;

    private DailyChallengeBuffBtn? explained;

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
        if ((Node.IsActive && explained == button) || button.Data is null)
        {
            this.Hide();
            return;
        }
        explained = button;
        var key = DailyChallengeBuffBtn.KeyOf(button.Data);
        this.Show();
        OnShow(button.Type, LOCHelper.GetLOCText(key), LOCHelper.GetLOCText(key + "_description"));
        Position = button.Position + new Vector2(0, Lift);
        BlockInfo.KeepOnCanvas(bubble, Position);
    }

    public static Node Build(out DailyChallengeBuffPopup tooltip) =>
        Ui.Piece(
                out tooltip,
                tip =>
                    Ui.Stack(
                        0,
                        0,
                        Ui.Card(Ui.Heading(out tip._title).TextScale(0.85f), Ui.Small(out tip._description))
                            .Width(520)
                            .At(Spot.Bottom)
                            .As(out tip.bubble)
                    )
            )
            .Hidden();
}
