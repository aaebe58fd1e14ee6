namespace kwb.UI.NewPiggyBank;

/// <summary>Counts down to a full bank's expiry, and then up through the day for which it is still sold.</summary>
public sealed class PiggyBankTimer : Component
{
    public Label _timeTxt = null!;

    /// <summary>The key of a text that takes the time as {0}.</summary>
    public string? sentence;

    /// <summary>The bank has run out.</summary>
    public readonly Signal Ended = new();

    private long? expiry,
        shown;

    public void TimeCalculate(long? expiryDate)
    {
        expiry = expiryDate;
        Node.SetActive(expiry is not null);
    }

    protected override void OnEnable() => shown = null;

    protected override void OnFrame()
    {
        if (Clock.UnixSeconds - expiry is not { } count || count == shown)
            return;
        shown = count;
        var time = Countdown.Text(Math.Abs(count));
        _timeTxt.Text = sentence is null ? time : LOCHelper.Format(sentence, time);
        if (count <= Period.DaySeconds)
            return;
        TimeCalculate(null);
        Ended.Invoke();
    }

    public static Node Build(out PiggyBankTimer timer, string sentence) =>
        Ui.Piece(
            out timer,
            made =>
            {
                made.sentence = sentence;
                return Ui.TimeCapsule(out made._timeTxt).Hidden();
            }
        );

    /// <summary>The time alone, for under a button.</summary>
    public static Node BuildTag(out PiggyBankTimer timer) =>
        Ui.Piece(out timer, made => Ui.Tag(out made._timeTxt).Hidden());
}
