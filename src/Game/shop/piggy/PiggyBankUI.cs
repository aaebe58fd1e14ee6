namespace kwb.UI.NewPiggyBank;

/// <summary>What the home screen's piggy-bank button says: the gems in the bank, or that it is full and for how long.</summary>
public sealed class PiggyBankUI : Component
{
    /// <summary>Canvas units from the button's top: the line of its caption, and the one under it.</summary>
    private const float CaptionLine = -114,
        LowerLine = -148;

    public Label piggyBankGemText = null!;
    public Node label = null!;
    public Countdown timer = null!;

    public void OnChange(PiggyBankUserData userData)
    {
        label.Show();
        piggyBankGemText.Text = userData.IsFull ? LOCHelper.GetLOCText("PIGGY_COMPLETE") : $"{userData.CurrentGem}";
        timer.Node.SetActive(userData.IsFull);
        timer.Until(userData.SoldUntil);
        // A full bank needs the lower line for its timer.
        label.On(Spot.Top, 0, userData.IsFull ? CaptionLine : LowerLine);
        Node.Parent!.Require<HomeButton>().caption.Node.SetActive(!userData.IsFull);
    }

    public static Node Build(out PiggyBankUI icon) =>
        Ui.Piece(
            out icon,
            made =>
                Ui.Layer(
                    made.label = Ui.Tag(out made.piggyBankGemText).On(Spot.Top, 0, LowerLine).Hidden(),
                    Ui.CountdownTag(out made.timer).On(Spot.Top, 0, LowerLine).Hidden()
                )
        );
}
