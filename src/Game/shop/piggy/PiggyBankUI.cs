namespace kwb.UI.NewPiggyBank;

/// <summary>What the home screen's piggy-bank button says: the gems in the bank, or that it is full and for how long.</summary>
public sealed class PiggyBankUI : Component
{
    public Label piggyBankGemText = null!;
    public PiggyBankTimer timer = null!;

    public void OnChange(PiggyBankUserData userData)
    {
        piggyBankGemText.Text = userData.IsFull ? LOCHelper.GetLOCText("PIGGY_COMPLETE") : $"{userData.CurrentGem}";
        timer.TimeCalculate(userData.IsFull ? userData.ExpiryDate : null);
    }

    public static Node Build(out PiggyBankUI icon) =>
        Ui.Piece(
            out icon,
            made =>
                Ui.Layer(
                    Ui.Plate(Ui.Number(out made.piggyBankGemText).TextScale(0.55f))
                        .Pad(10, 2)
                        .Hug()
                        .On(Spot.Top, 0, -78),
                    PiggyBankTimer.Build(out made.timer, 0.55f).On(Spot.Top, 0, -146)
                )
        );
}
