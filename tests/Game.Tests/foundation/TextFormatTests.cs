/*
 * Pins the exact text of short numbers, durations, countdowns and a small JSON record, including
 * the values at which the unit changes.
 */
namespace Duskmere.Game.Tests;

public class TextFormatTests : EngineTest
{
    /// <summary>
    /// Rounding differs by size: 1250 gives 1.3K, but 15,950 gives 15.9K and 999,999 stays at
    /// 999.9K instead of becoming 1000K.
    /// </summary>
    private static readonly (float Number, string Text)[] ShortNumbers =
    [
        (0, "0"),
        (-5, "-5"),
        (12.34f, "12.3"),
        (999, "999"),
        (1000, "1K"),
        (1250, "1.3K"),
        (1999, "2K"),
        (10_050, "10K"),
        (15_950, "15.9K"),
        (999_999, "999.9K"),
        (1_250_000, "1.2M"),
        (2.5e9f, "2.5B"),
        (3e12f, "3T"),
    ];

    [Fact]
    public void NumbersAndTimesAreShort()
    {
        Assert.Equal(
            ShortNumbers.Select(row => row.Text),
            ShortNumbers.Select(row => UtilityGame.ConvertKMT(row.Number))
        );
        Assert.Equal(["99.5", "1.9K", "2.0M"], new[] { 99.5, 1999, 2e6 }.Select(UtilityGame.FormatNumber));
        Assert.Equal(["59m 59s", "01h 00m", "01d 02h"], new[] { 3599, 3600, 26 * 3600 }.Select(Span));
        Assert.Equal(["01d 06h", "05h 07m", "00h 00m"], new[] { 30 * 60, 5 * 60 + 7, -90 }.Select(Countdown));
        Assert.Equal("""{"x":1.5,"y":0.0}""", WireJson.Write(new TempVec2 { x = 1.5f }));

        static string Span(int seconds) => GameHelper.ConvertTimeToStringFormat(TimeSpan.FromSeconds(seconds));

        // The extra 30 seconds keep the result within the same minute if the clock moves on. A
        // time 90 minutes past shows as zero, not as negative.
        static string Countdown(int minutes) => GameDataManager.TimeCountdown(Clock.UnixSeconds + minutes * 60 + 30);
    }
}
