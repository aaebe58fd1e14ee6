namespace kwb.UI;

/// <summary>The clock that shows how long the shop's coupon holds.</summary>
public static class CouponCountdown
{
    public static string Text(int seconds) => Countdown.Text(seconds);

    /// <summary>After each second, hands on the seconds left and their text, down to zero.</summary>
    public static IEnumerator<Wait> Run(int seconds, Action<int, string> show)
    {
        do
        {
            yield return Wait.Seconds(1);
            show(--seconds, Text(seconds));
        } while (seconds > 0);
    }
}
