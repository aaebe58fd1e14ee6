namespace kwb.UI.LiveOpsLottery;

/// <summary>The time left of a season, red on its last day; then that for claiming what it has paid, and then "Ended".</summary>
public sealed class SeasonTimer : Component
{
    public Label timeLeftTxt = null!;

    /// <summary>Unix seconds.</summary>
    public long endsAt,
        claimsEndAt;

    private (long Left, long ToClaim)? shown;

    /// <summary>What it counts down to now.</summary>
    public long NextEnd => Clock.UnixSeconds < endsAt ? endsAt : claimsEndAt;

    public static string Text(long seconds, long secondsToClaim = 0) =>
        seconds > 0 ? LOCHelper.Format("SEASON_TIME_LEFT", Countdown.Text(seconds))
        : secondsToClaim > 0 ? LOCHelper.Format("SEASON_CLAIM_TIME", Countdown.Text(secondsToClaim))
        : LOCHelper.GetLOCText("UI_ENDED");

    protected override void OnEnable() => shown = null;

    protected override void OnFrame()
    {
        var (left, toClaim) = (Math.Max(endsAt - Clock.UnixSeconds, 0), Math.Max(claimsEndAt - Clock.UnixSeconds, 0));
        if ((left, toClaim) == shown)
            return;
        shown = (left, toClaim);
        timeLeftTxt.Text = Text(left, toClaim);
        timeLeftTxt.Color = left <= Period.DaySeconds ? Theme.ColorOf(Tone.Danger) : Color.White;
    }

    public static Node Build(out SeasonTimer timer) =>
        Ui.Piece(out timer, made => Ui.TimeCapsule(out made.timeLeftTxt));
}
