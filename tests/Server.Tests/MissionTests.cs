/*
 * Checks the timed events (daily and weekly missions, main quests, calendar, rookie gifts and
 * launch challenge) through the event listing and the claim requests. Open logs in, unlocks the
 * gates and lists the events once; PassDays then moves the clock and logs in again, which counts
 * as a visit. Claim takes its event id from a listing, so an EventData kept from before a clock
 * change still names the old period, and several tests rely on that. Statuses are a snapshot too,
 * so a test lists again to see what a claim changed.
 */
using static kwb.Data.EventType;
using static kwb.Data.GameFeatureUnlock;
using TaskStatus = kwb.Data.TaskStatus;

namespace Duskmere.Server.Tests;

/// <summary>The packaged missions. The clock starts on a Tuesday at nine.</summary>
public class MissionTests : ServerTest
{
    /// <summary>
    /// Three ways to claim: a finished task, a chest opened by task points, and the extra reward
    /// for a video.
    /// </summary>
    private const string Tasks = "claim_event_task",
        Chest = "claim_event_milestone",
        Video = "claim_ads_event_task";

    public MissionTests() => IsInTown = true;

    private async Task Open(params GameFeatureUnlock[] more)
    {
        await LogIn();
        GameFeatureUnlock[] gates = [UNLOCK_DAILYMISSIONS, UNLOCK_DAILYREWARDS, UNLOCK_ROOKIEGIFT, UNLOCK_SERVERLAUNCH];
        Server.EditPlayer(player =>
        {
            foreach (var feature in gates.Concat(more))
                player.Features[feature] = GameFeatureStatus.UNLOCK;
        });
        await Data("GET events");
    }

    /// <summary>
    /// Null when the type is not listed. Get asserts that it is, so a test that expects an absent
    /// event has to use Find.
    /// </summary>
    private async Task<EventData?> Find(EventType type) =>
        (await Data("GET events")).ToObject<Data>()!.datas!.Find(data => data.eventType == type);

    private async Task<EventData> Get(EventType type) => (await Find(type))!;

    private Task<Reply> Claim(string path, EventData data, string task, int tab = 1) =>
        Send($"POST {path}", $$"""{"event_id":"{{data.dataId}}","tab_id":"tab{{tab}}","task_id":"{{task}}"}""");

    /// <summary>
    /// Collects ids over all tabs of the event, in listing order, so the expected arrays depend on
    /// that order.
    /// </summary>
    private static string[] With(TaskStatus status, EventData data) =>
        [.. from tab in data.tabs from task in tab.tasks where task.status == status select task.dataId];

    /// <summary>
    /// A negative number moves the clock back, which AdjustTime permits. The login afterwards is
    /// needed because visits are counted there, and one call is one visit however many days it
    /// skips.
    /// </summary>
    private async Task PassDays(int days)
    {
        Time.AdjustTime(Time.GetUtcNow().AddDays(days));
        await LogIn();
    }

    [Fact]
    public async Task WhatIsLockedIsNeitherListedNorPaid()
    {
        await Open();
        var dailies = await Get(Dailies);
        Assert.DoesNotContain(dailies.tabs[0].tasks, task => task.dataId == "gear");
        // The listing follows the features as they are now, so the task appears without a new
        // login or a new day.
        Server.EditPlayer(player => player.Features[UNLOCK_EQUIPMENT] = GameFeatureStatus.UNLOCK);
        Assert.Contains("gear", With(TaskStatus.Inprogress, await Get(Dailies)));

        Server.EditPlayer(player => player.Features.Clear());
        Assert.Empty((await Data("GET events"))["events"]!);
        // The login task was ready a moment ago, but a claim with the remembered event id is
        // checked against the locks again.
        Assert.Equal(409, (await Claim(Tasks, dailies, "login")).Status);
    }

    [Fact]
    public async Task OneClaimPaysAllThatIsReadyOnceAndItsPointsOpenChests()
    {
        await Open();
        // Finishes the "energy" task. Together with "login", which logging in has finished, two
        // tasks are ready.
        await Data("POST buy_energy_ads", "{}");
        var dailies = await Get(Dailies);
        Assert.Equal(409, (await Claim(Tasks, dailies, "kills")).Status);
        Assert.Equal(409, (await Claim(Chest, dailies, "chest20")).Status);
        int gold = Balance(Currency.Gold);

        // Naming "energy" pays "login" as well: 160 gold and 40 points for both. The chest40 claim
        // likewise takes chest20 along, and the two chests add 250 gold, which gives the 410
        // checked at the end.
        var answer = (await Claim(Tasks, dailies, "energy")).Json["data"]!;

        Assert.Equal(4, answer["item_list"]!.Count());
        Assert.Equal(gold + 160, answer["user"]!.ToObject<LoginData>()!.gold);
        Assert.Equal(40, (int)answer["events"]![0]!["task_point"]!);
        Assert.Equal(200, (await Claim(Chest, dailies, "chest40")).Status);
        // The refusals below must come from stored state, not from something held in memory. Of
        // these claims chest60 fails for want of points, since 40 are there.
        Restart();
        foreach (
            var (path, task) in new[]
            {
                (Tasks, "login"),
                (Chest, "chest20"),
                (Chest, "chest40"),
                (Chest, "chest60"),
                (Video, "login"),
            }
        )
            Assert.Equal(409, (await Claim(path, dailies, task)).Status);
        Assert.Equal(gold + 410, Balance(Currency.Gold));
        Assert.Equal(2, Server.ReadPlayer().Deeds.Of(Deed.DailyTaskClaimed));
    }

    [Fact]
    public async Task DailiesTurnAtMidnightAndWeekliesOnMondayAndYesterdaysListPaysNothing()
    {
        await Open();
        await Data("POST buy_energy_ads", "{}");
        var yesterday = await Get(Dailies);
        await PassDays(1);
        // Yesterday's login task was finished but not collected, and its event id is refused after
        // midnight. The new list has its own login task ready, while "energy" has to be done
        // again.
        Assert.Equal(409, (await Claim(Tasks, yesterday, "login")).Status);
        Assert.Equal(["login"], With(TaskStatus.Completed, await Get(Dailies)));

        // One day has passed since Tuesday, so four more lead to Sunday, the last day of the same
        // week. The next step is Monday, when the weekly list is empty of finished tasks.
        for (int day = 0; day < 4; day++)
            await PassDays(1);
        Assert.Equal(["login"], With(TaskStatus.Completed, await Get(Weeklies)));
        await PassDays(1);
        Assert.Equal(DayOfWeek.Monday, Time.GetUtcNow().DayOfWeek);
        Assert.Empty(With(TaskStatus.Completed, await Get(Weeklies)));
    }

    [Fact]
    public async Task ALevelThatWasGivenBackAndBoughtAgainDoesTheDaysMissionAndCountsOnceADay()
    {
        const int ArrowTower = 3100009;
        await Open(UNLOCK_BUILDING_EQUIPMENT);
        Server.EditPlayer(player => player.Inventory.Fragments[ArrowTower] = 99);
        string id = Server.ReadPlayer().Inventory.Items.Find(item => item.ItemId == ArrowTower)!.Id;
        // The first day's two new levels count 2. Buying them again the next day adds one, which
        // makes 3, and a repetition on that day or after turning the clock back adds nothing.
        Assert.Equal(2, await CountAfterTwoLevels());
        await PassDays(1);
        Assert.Equal(3, await CountAfterTwoLevels());
        Assert.Equal(3, await CountAfterTwoLevels());
        await PassDays(-1);
        Assert.Equal(3, await CountAfterTwoLevels());

        // Buys two levels and gives them back, so the next call starts from the same level. The
        // day's task must be finished although no level is kept.
        async Task<int> CountAfterTwoLevels()
        {
            for (int i = 0; i < 2; i++)
                await Data("POST level_up_equipment", $$"""{"id":"{{id}}"}""");
            await Data("POST level_down_equipment", $$"""{"id":"{{id}}"}""");
            Assert.Contains("building", With(TaskStatus.Completed, await Get(Dailies)));
            return Server.ReadPlayer().Deeds.Of(Deed.BuildingLevelled);
        }
    }

    [Fact]
    public async Task MainQuestsArePaidOneByOneInOrder()
    {
        await Open(UNLOCK_EVOLVE);
        // Meets the conditions of both "chapter2" and "talent3" at once, so the refusal of
        // "talent3" can only come from the order.
        Server.EditPlayer(player => (player.Campaign.Current, player.TalentLevel) = (StageIds.First + 2, 3));
        var quests = await Get(MainQuest);
        Assert.Equal(409, (await Claim(Tasks, quests, "talent3")).Status);

        // Unlike the dailies, this claim pays one quest and leaves the next one ready.
        await Claim(Tasks, quests, "chapter2");

        quests = await Get(MainQuest);
        Assert.Equal(["chapter2"], With(TaskStatus.Claimed, quests));
        Assert.Equal(["talent3"], With(TaskStatus.Completed, quests));
    }

    [Fact]
    public async Task TalentsLearnedBeforeTheLaunchChallengeCountInIt()
    {
        await Open(UNLOCK_EVOLVE);
        // The level is written directly, with no learning request, so the task has to go by the
        // level the player holds.
        Server.EditPlayer(player => player.TalentLevel = 26);
        Assert.Contains("talent3", With(TaskStatus.Completed, await Get(ServerLaunchChallenge)));
    }

    [Fact]
    public async Task TheCalendarCountsVisitsWaitsToBeCollectedAndStartsAfresh()
    {
        await Open();
        await PassDays(5);
        var calendar = await Get(DailyRewards);
        // Five days passed but there were two logins, so two days are ready and not six.
        Assert.Equal(["day1", "day2"], With(TaskStatus.Completed, calendar));
        // The video reward is open for the newest day alone, and once.
        Assert.Equal(409, (await Claim(Video, calendar, "day1")).Status);
        Assert.Equal(200, (await Claim(Video, calendar, "day2")).Status);
        Assert.Equal(409, (await Claim(Video, calendar, "day2")).Status);

        // Seven more visits make nine, yet the points stop at 7. The full calendar stays until its
        // chest is collected, and then a new one begins at day 1 under another event id.
        for (int day = 0; day < 7; day++)
            await PassDays(1);
        await Claim(Tasks, calendar, "day7");
        await PassDays(1);
        Assert.Equal(7, (await Get(DailyRewards)).taskPoint);
        Assert.Equal(200, (await Claim(Chest, calendar, "chest7")).Status);
        Assert.Equal(["day1"], With(TaskStatus.Completed, await Get(DailyRewards)));
        Assert.Equal(409, (await Claim(Tasks, calendar, "day1")).Status);
    }

    [Fact]
    public async Task RookieDaysFollowVisitsAndLaunchDaysTheCalendarUntilTheyEnd()
    {
        await Open();
        Server.EditPlayer(player => player.Level = 12);
        await PassDays(3);
        var (rookie, launch) = (await Get(RookieLoginGifts), await Get(ServerLaunchChallenge));
        // Three days after the start, four launch tabs are open by the calendar, while two visits
        // have opened two rookie days. Level 12 is reached, but tab 7 is still closed.
        Assert.Equal(4, launch.tabs.Count(tab => tab.status == TaskStatus.Inprogress));
        Assert.Equal(409, (await Claim(Tasks, launch, "level12", tab: 7)).Status);
        await Claim(Tasks, rookie, "day2", tab: 2);
        Assert.Equal(["day1", "day2"], With(TaskStatus.Claimed, await Get(RookieLoginGifts)));

        await PassDays(4);
        Assert.True(launch.eventEndDate < Time.GetUtcNow().ToUnixTimeSeconds());
        // The event's end has passed, yet a claim is still paid on this day. One day later the
        // event is no longer listed.
        Assert.Equal(200, (await Claim(Tasks, launch, "level12", tab: 7)).Status);
        await PassDays(1);
        Assert.Null(await Find(ServerLaunchChallenge));
        await PassDays(5);
        Assert.NotNull(await Find(RookieLoginGifts));
        await PassDays(1);
        Assert.Equal(409, (await Claim(Tasks, rookie, "day3", tab: 3)).Status);
        // Fourteen days after the start the rookie claim is refused. Ten days back the gifts are
        // open again, and the visits made meanwhile have earned day 3.
        await PassDays(-10);
        Assert.Equal(200, (await Claim(Tasks, rookie, "day3", tab: 3)).Status);
    }

    /// <summary>
    /// From nine on Tuesday, 5 hours back stays within the day, 12 hours lands on Monday evening,
    /// across midnight, and the last case is 20 days.
    /// </summary>
    [Theory, InlineData(5), InlineData(12), InlineData(24 * 20)]
    public async Task AClockThatIsPutBackOpensNothing(int hours)
    {
        await Open();
        // Collects what the first login finished, so anything found ready after the clock change
        // would have been opened by it.
        foreach (var (type, task) in new[] { (Dailies, "login"), (DailyRewards, "day1"), (RookieLoginGifts, "day1") })
            await Claim(Tasks, await Get(type), task);

        Time.AdjustTime(Time.GetUtcNow().AddHours(-hours));
        await LogIn();

        foreach (var type in Enum.GetValues<EventType>())
            Assert.Empty(With(TaskStatus.Completed, await Get(type)));
        Assert.Single((await Get(ServerLaunchChallenge)).tabs, tab => tab.status != TaskStatus.None);
    }
}
