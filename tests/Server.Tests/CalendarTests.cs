/*
 * Checks that the calendar turns where it should, and that a clock which jumps ahead, goes back or
 * is corrected neither pays twice nor takes away what is owned. OwnThings prepares a player with
 * something to lose, and Turn moves the clock and logs in again. Tests set the energy to 0 before
 * a jump, so that what the balance shows afterwards is what the server granted for that time. The
 * order of the jumps is the substance of these tests, as the server remembers the times it has
 * seen.
 */
namespace Duskmere.Server.Tests;

public class CalendarTests : ServerTest
{
    /// <summary>
    /// The first date is a Sunday, one second before midnight: day and week end together, and 25
    /// days of January remain after it. One second later a full week begins. The last is a
    /// Wednesday noon on a leap day, with half a day left of the month and four and a half days of
    /// the week.
    /// </summary>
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
        // The new day is counted by a plain request within the old session; the login that follows
        // must not count it again.
        Assert.Equal(2, (int)(await Data("GET profile"))["day_count"]!);
        Assert.Equal(2, (int)(await LogIn())["day_count"]!);
    }

    [Fact]
    public async Task AClockThatStartsFromNothingIsServedToo()
    {
        await OwnThings();
        // An hour after the Unix epoch, subtracting a day or a week gives a time below zero, and
        // what the player owns bears dates far in the future.
        Time.AdjustTime(DateTimeOffset.UnixEpoch.AddHours(1));
        await LogIn();
        // Routes with a placeholder are skipped, as they need a value. A refusal is fine here, a
        // server error is not, and the path is the message that tells which route failed.
        foreach (var route in Route.All.Where(route => route.Verb == "GET" && !route.Path.Contains('{')))
            Assert.True((await Send($"GET {route.Path}")).Status < 500, route.Path);
        Assert.Equal(200, (await Send("POST campaign")).Status);
    }

    private const int MonthlyCard = 30000102;

    /// <summary>
    /// Logs in first, since the edits need a player. It then unlocks the features, moves to chapter
    /// 10, buys the monthly card and puts 700 event tokens into the season's purse.
    /// </summary>
    private async Task OwnThings()
    {
        await LogIn();
        Server.EditPlayer(player =>
        {
            foreach (var feature in Enum.GetValues<GameFeatureUnlock>())
                player.Features[feature] = GameFeatureStatus.UNLOCK;
            player.Campaign.Current = StageIds.First + 9;
        });
        await Data("POST monthly_card", $$"""{"pack_id":{{MonthlyCard}}}""");
        Server.EditPlayer(player => player.Season.In(default).Purse[ResourceType.EventToken] = 700);
    }

    /// <summary>
    /// Days may be negative, and 0 leaves the date alone but still logs in. AdjustTime is used
    /// because Advance cannot go back.
    /// </summary>
    private async Task Turn(int days, int hours = 0)
    {
        Time.AdjustTime(Time.GetUtcNow().AddHours(24 * days + hours));
        await LogIn();
    }

    [Fact]
    public async Task WhatIsOwnedOutlivesAClockThatGoesBackAndReturns()
    {
        await OwnThings();
        string[] pages = ["monthly_card", "inbox", "events", "piggy_bank"];
        string before = await Belongings();

        // The three turns add up to zero: 30 days back, one hour on, then 29 days and 23 hours on.
        // The clock ends where it began, so the pages must read exactly as before.
        await Turn(-30);
        await Turn(0, hours: 1);
        await Turn(29, hours: 23);

        Assert.Equal(before, await Belongings());
        var player = Server.ReadPlayer();
        Assert.Equal(700, player.Season.In(default).Purse[ResourceType.EventToken]);
        // The patrol has earned in the hour that passed meanwhile.
        Assert.Equal(3600, player.LastSeen - player.PatrolSince);

        async Task<string> Belongings() =>
            string.Join('\n', await Task.WhenAll(pages.Select(async page => $"{await Data($"GET {page}")}")));
    }

    [Fact]
    public async Task AClockThatIsCorrectedByASecondEveryHourTakesNoEarnings()
    {
        await OwnThings();
        for (int hour = 0; hour < 12; hour++)
        {
            Time.Advance(TimeSpan.FromHours(1));
            await Data("GET profile");
            Time.AdjustTime(Time.GetUtcNow().AddSeconds(-1));
            await Data("GET profile");
        }
        // Twelve hours less twelve corrections of a second make 43,188 seconds. Losing the
        // patrol's start at a correction would leave about an hour at most.
        Assert.InRange(Time.GetUtcNow().ToUnixTimeSeconds() - Server.ReadPlayer().PatrolSince, 43_180, 43_200);
    }

    [Fact]
    public async Task EachDayPaysOnceInWhateverOrderTheClockBringsTheDays()
    {
        await OwnThings();
        await Turn(1);
        // Starting from day 1, the turns lead to days 1, 0, 1, 2, 0, 2 and 3. A day pays when it
        // is later than any paid before, so day 0 is refused even though its free pack was not
        // taken.
        foreach (
            var (days, isNew) in new[]
            {
                (0, true),
                (-1, false),
                (1, false),
                (1, true),
                (-2, false),
                (2, false),
                (1, true),
            }
        )
        {
            await Turn(days);
            // The free pack's id is read from the shop on each turn, not assumed to stay the same.
            int free = (int)
                (await Data("GET shop")).Single(group => (int)group["item_group_ID"]! == 2320000)["items"]![0]![
                    "pack_id"
                ]!;
            int[] paid =
            [
                (await Send("POST claim_monthly_card", $$"""{"pack_id":{{MonthlyCard}}}""")).Status,
                (await Send($"POST shop/2320000/{free}", """{"price_id":"free"}""")).Status,
                (await Send("POST shop/2350000/2350001", """{"price_id":"video"}""")).Status,
                (await Send("POST offlineEarning")).Status,
            ];
            Assert.Equal(Enumerable.Repeat(isNew ? 200 : 409, paid.Length), paid);
        }
    }

    [Fact]
    public async Task ATimeThatTheClockShowsAgainAndAgainLetsNothingGrowForAThirdTime()
    {
        await LogIn();
        List<int> grown = [];
        // Each round jumps ahead from the same day and returns. The first two jumps fill the
        // energy; after that the server has seen those times twice, and they yield next to
        // nothing.
        foreach (int days in new[] { 20, 19, 19, 18, 19, 19 })
        {
            Server.EditPlayer(player => player.Wallet[Currency.Energy] = 0);
            await Turn(days);
            grown.Add(Balance(Currency.Energy));
            await Turn(-days);
        }
        Assert.Equal([Economy.Energy.Max, Economy.Energy.Max], grown[..2]);
        Assert.All(grown[2..], energy => Assert.InRange(energy, 0, 1));

        // It is time all the same while somebody plays.
        Server.EditPlayer(player => (player.Wallet[Currency.Energy], player.EnergyGrowsSince) = (0, player.LastSeen));
        for (int minute = 0; minute < 60; minute++)
        {
            Time.Advance(TimeSpan.FromMinutes(1));
            await Data("GET profile");
        }
        // Sixty small steps must earn as much as one whole hour, so the part of a point left over
        // at each request may not be lost.
        Assert.Equal(3600 / Economy.Energy.SecondsPerPoint, Balance(Currency.Energy));
    }

    [Fact]
    public async Task AClockThatRanAheadTwiceIsBelievedAgainOnceItsPlayerHasPlayed()
    {
        await LogIn();
        foreach (int days in new[] { 400, 300 })
        {
            await Turn(days);
            await Turn(-days);
        }
        // Twenty minutes of requests, a minute apart, are what restores trust after the two false
        // jumps.
        for (int minute = 0; minute < 20; minute++)
        {
            Time.Advance(TimeSpan.FromMinutes(1));
            await Data("GET profile");
        }

        foreach (int night in new[] { 1, 2 })
        {
            Server.EditPlayer(player => player.Wallet[Currency.Energy] = 0);
            Time.Advance(TimeSpan.FromHours(12));
            await LogIn();
            // The night is in the tuple merely to name the failing round. The second round shows
            // that trust lasts beyond the first long absence.
            Assert.Equal((night, Economy.Energy.Max), (night, Balance(Currency.Energy)));
        }
    }

    [Fact]
    public async Task AClockThatIsPutRightPaysNothingAndFreezesNothing()
    {
        await LogIn();
        Time.Advance(TimeSpan.FromDays(20));
        // Uses up the day's refills while the clock is 20 days ahead, so the refusal after the
        // correction shows that going back does not hand them out anew.
        for (int i = 0; i < Economy.Energy.AdRefillsPerDay; i++)
            await Data("POST buy_energy_ads");
        Server.EditPlayer(player => player.Wallet[Currency.Energy] = 0);
        int days = Server.ReadPlayer().DaysPlayed;

        Time.AdjustTime(Time.GetUtcNow().AddDays(-20));
        Assert.Equal(409, (await Send("POST buy_energy_ads")).Status);
        await Data("GET profile");
        Assert.Equal((0, days), (Balance(Currency.Energy), Server.ReadPlayer().DaysPlayed));

        // Energy grows again from the corrected time: one point after one interval, without
        // waiting for the 20 days to pass. A day later the refills are open again too.
        Time.Advance(TimeSpan.FromSeconds(Economy.Energy.SecondsPerPoint));
        Assert.Equal(1, (int)(await Data("GET profile"))["energy"]!);
        Time.Advance(TimeSpan.FromDays(1));
        await Data("POST buy_energy_ads");
    }
}
