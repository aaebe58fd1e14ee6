namespace Duskmere.Server.Tests;

public class CalendarTests : ServerTest
{
    [Theory]
    [InlineData("2030-01-06T23:59:59Z", 1, 1, 25 * 86400 + 1)]
    [InlineData("2030-01-07T00:00:00Z", 86400, 7 * 86400, 25 * 86400)]
    [InlineData("2040-02-29T12:00:00Z", 43200, 4 * 86400 + 43200, 43200)]
    public void DaysTurnAtMidnightWeeksOnMondayAndMonthsOnTheFirst(string date, int day, int week, int month)
    {
        long now = DateTimeOffset.Parse(date, null).ToUnixTimeSeconds();
        Assert.Equal(
            (day, week, month),
            (Period.Day(now).SecondsLeft(now), Period.Week(now).SecondsLeft(now), Period.Month(now).SecondsLeft(now))
        );
    }

    [Fact]
    public async Task ADayCountsOnceWhetherItBeginsInPlayOrWithALogin()
    {
        await LogIn();
        Time.Advance(TimeSpan.FromDays(1));
        Assert.Equal(2, (int)(await Data("GET profile"))["day_count"]!);
        Assert.Equal(2, (int)(await LogIn())["day_count"]!);
    }

    [Fact]
    public async Task AClockThatIsPutRightPaysNothingAndFreezesNothing()
    {
        await LogIn();
        Time.Advance(TimeSpan.FromDays(20));
        for (int i = 0; i < Economy.Energy.AdRefillsPerDay; i++)
            await Data("POST buy_energy_ads");
        Server.EditPlayer(player => player.Wallet[Currency.Energy] = 0);
        int days = Server.ReadPlayer().DaysPlayed;

        Time.AdjustTime(Time.GetUtcNow().AddDays(-20));
        Assert.Equal(409, (await Send("POST buy_energy_ads")).Status);
        await Data("GET profile");
        Assert.Equal((0, days), (Balance(Currency.Energy), Server.ReadPlayer().DaysPlayed));

        Time.Advance(TimeSpan.FromSeconds(Economy.Energy.SecondsPerPoint));
        Assert.Equal(1, (int)(await Data("GET profile"))["energy"]!);
        Time.Advance(TimeSpan.FromDays(1));
        await Data("POST buy_energy_ads");
    }
}
