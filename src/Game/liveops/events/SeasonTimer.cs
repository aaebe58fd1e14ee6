namespace kwb.UI.LiveOpsLottery;

/// <summary>The time left of a season: red on its last day, and then "Ended".</summary>
public sealed class SeasonTimer : Component
{
    public Label timeLeftTxt = null!;

    /// <summary>Unix seconds.</summary>
    public long endsAt;

    private long? shown;

    public static string Text(long seconds) =>
        seconds < 1
            ? LOCHelper.GetLOCText("SEASON_ENDED")
            : LOCHelper.Format("SEASON_TIME_LEFT", Countdown.Text(seconds));

    protected override void OnEnable() => shown = null;

    protected override void OnFrame()
    {
        var left = Math.Max(endsAt - Clock.UnixSeconds, 0);
        if (left == shown)
            return;
        shown = left;
        timeLeftTxt.Text = Text(left);
        timeLeftTxt.Color = left <= Period.DaySeconds ? Theme.ColorOf(Tone.Danger) : Color.White;
    }

    public static Node Build(out SeasonTimer timer) =>
        Ui.Piece(out timer, made => Ui.TimeCapsule(out made.timeLeftTxt));
}
