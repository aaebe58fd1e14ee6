/*
 * Checks that the time limits of letters, starter offers and events stand still until the player
 * is seen in the town, and that limits already running are not started afresh. ReachChapter puts
 * the player where all of them are on offer, and HoursLeft asks the server what remains of each.
 * Setting IsInTown and then sending a request is what starts the time, so a test must read its
 * first figures before that.
 */
using static kwb.Data.EventType;

namespace Duskmere.Server.Tests;

/// <summary>What a player has only for a while, in a chapter that brings something of every kind.</summary>
public class TownClockTests : ServerTest
{
    private const int Chapter = 10;

    /// <summary>
    /// The four tens must agree with Chapter, so that all these offers are open once the player
    /// stands there.
    /// </summary>
    public TownClockTests() =>
        Server.SetTable(
            "features",
            """
            {"UNLOCK_SHOP":2,"UNLOCK_ROOKIEGIFT":10,"UNLOCK_SERVERLAUNCH":10,"UNLOCK_STARTERPACK":10,"UNLOCK_KICK_STARTER_PACK":10}
            """
        );

    private async Task ReachChapter()
    {
        await LogIn();
        Server.EditPlayer(player => player.Campaign.Current = StageIds.OfChapter(Chapter));
    }

    /// <summary>The hours left of each, by the answers that the game draws.</summary>
    private async Task<Dictionary<string, int>> HoursLeft()
    {
        // An offer missing from its answer gives null and later counts as 0 hours, whereas a
        // missing event gets no entry at all.
        Dictionary<string, JToken?> ends = new()
        {
            ["letter"] = (await Data("GET inbox")).Last?["expiryTime"],
            ["starter"] = (await Data("GET new_starter_pack")).First?["expiry"],
            ["kick start"] = (await Data("GET kick_start_299")).First?["kick_start_299_expiry"],
        };
        foreach (var running in (await Data("GET events")).ToObject<Data>()!.datas!)
        {
            if (running.eventType is RookieLoginGifts or ServerLaunchChallenge)
                ends[$"{running.eventType}"] = running.eventEndDate;
        }
        long now = Time.GetUtcNow().ToUnixTimeSeconds();
        // Part hours are dropped: 3599 seconds left count as 0.
        return ends.ToDictionary(end => end.Key, end => (int)(((long?)end.Value - now) / 3600 ?? 0));
    }

    [Fact]
    public async Task NoTimeRunsUntilThePlayerStandsInTheTown()
    {
        await ReachChapter();
        var whole = await HoursLeft();
        // Without this, offers that were missing from the start would pass the comparisons below
        // as 0 against 0.
        Assert.All(whole, left => Assert.True(left.Value > 0, left.Key));

        // A refresh behind the victory's screen, and a request that was held back in the town before.
        await Data("GET profile");
        var late = WireJson.Write(new TownView(StageIds.OfChapter(Chapter - 1)));
        await Send("GET events", null, [("x-access-token", Token), (TownView.Header, late)]);
        // The hours left stay equal although the clock moves 408 hours in all, so the ends must
        // move along with it.
        foreach (int hours in (int[])[72, 336])
        {
            Time.Advance(TimeSpan.FromHours(hours));
            await LogIn();
            Assert.Equal(whole, await HoursLeft());
        }

        IsInTown = true;
        // This one request fixes the ends, so a day later each has exactly 24 hours less.
        await Data("GET profile");
        Time.Advance(TimeSpan.FromHours(24));
        Assert.Equal(whole.ToDictionary(left => left.Key, left => left.Value - 24), await HoursLeft());
    }

    [Fact]
    public async Task ATimeThatRanInAnOldSaveRunsOn()
    {
        await ReachChapter();
        long end = Time.GetUtcNow().ToUnixTimeSeconds() + 3600;
        // Each kind keeps its end in a place of its own; the login gifts keep the number of a day
        // instead of a second.
        Server.EditPlayer(player =>
        {
            player.ThreeDayOfferEnd = end;
            player.Offers["kick_start_299"] = new() { End = end };
            player.Inbox["Scout-marsh"] = new() { Expiry = end };
            player.Missions[RookieLoginGifts] = new() { LastDay = Period.Day(end).Number };
        });
        IsInTown = true;
        // The clock now stands exactly on the end, which already counts as over: 0 hours left, and
        // the letter is gone.
        Time.Advance(TimeSpan.FromHours(1));
        var left = await HoursLeft();
        Assert.Equal((0, 0), (left["starter"], left["kick start"]));
        Assert.DoesNotContain(await Data("GET inbox"), letter => (string?)letter["id"] == "Scout-marsh");
        Time.Advance(TimeSpan.FromDays(14));
        Assert.DoesNotContain($"{RookieLoginGifts}", await HoursLeft());
    }
}
