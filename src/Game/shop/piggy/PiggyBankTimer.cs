namespace kwb.UI.NewPiggyBank;

/// <summary>Counts down to a full bank's expiry, and then up through the day for which it is still sold.</summary>
public sealed class PiggyBankTimer : Component
{
    public Label _timeTxt = null!;

    /// <summary>The key of a text that takes the time as {0}.</summary>
    public string? sentence;

    /// <summary>The bank has run out.</summary>
    public readonly Signal Ended = new();

    private long? expiry;

    public void TimeCalculate(long? expiryDate)
    {
        expiry = expiryDate;
        Node.SetActive(expiry is not null);
    }

    protected override void OnFrame()
    {
        if (Clock.UnixSeconds - expiry is not { } count)
            return;
        var time = Countdown.Text(Math.Abs(count));
        _timeTxt.Text = sentence is null ? time : LOCHelper.Format(sentence, time);
        if (count <= Period.DaySeconds)
            return;
        TimeCalculate(null);
        Ended.Invoke();
    }

    public static Node Build(out PiggyBankTimer timer, float textScale, string? sentence = null) =>
        Ui.Piece(
            out timer,
            made =>
            {
                made.sentence = sentence;
                return Ui.Plate(
                        Ui.Row(
                                Ui.Icon("Icons/Clock", 48 * textScale),
                                Ui.Number(out made._timeTxt).TextScale(textScale)
                            )
                            .Gap(8 * textScale)
                            .Hug()
                    )
                    .Pad(20 * textScale, 2)
                    .Hug()
                    .Hidden();
            }
        );
}
