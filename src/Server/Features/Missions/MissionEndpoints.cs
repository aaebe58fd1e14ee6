/*
 * Answers requests to list missions and to claim tasks, chests and the calendar's repeat payment.
 * A claim finds its board by id, takes a View of it, refuses unless the named entry is ready, and
 * then hands the ready entries to the board. Answer runs last and builds all lists anew, so the
 * reply already shows what was claimed.
 */
namespace Duskmere.Server;

/// <summary>Missions, achievements, the main quest, the calendar, the rookie gifts and the launch challenge.</summary>
internal static class MissionEndpoints
{
    /// <summary>
    /// The key of the daily allowance; claiming and the profile must use the same one for the
    /// number left to be right.
    /// </summary>
    private const string CalendarVideos = "calendar video";
    private const int CalendarVideosPerDay = 1;

    [Get("events")]
    private static EventsDataResponse Events(PlayerCall call) =>
        new()
        {
            data = new() { datas = [.. MissionBoard.Running(call).Select(board => board.View())], claimRewards = [] },
        };

    /// <summary>The task that is named takes all that are ready on its tab with it; a rookie gift, those of every day.</summary>
    [Post("claim_event_task")]
    private static EventsDataResponse ClaimTasks(PlayerCall call, EventRequestData request)
    {
        var board = BoardOf(call, request);
        var tabs = board.View().tabs;
        var tab = tabs.Find(tab => tab.dataId == request.tabId) ?? throw Refusal.Unknown("tab");
        RequireReady(tab.tasks, request);
        // Rookie gifts lie on several tabs, so one claim reaches across them; tabs that are not
        // open hold nothing ready.
        var reach = board.Type == EventType.RookieLoginGifts ? tabs : [tab];
        List<TaskData> ready = [.. reach.SelectMany(tab => tab.tasks).Where(IsReady)];
        // Counts one deed per task, not per request: three tasks claimed together add 3. The ready
        // list is already fixed here, so the deed cannot add to it.
        if (board.Type == EventType.Dailies)
            call.Record(Deed.DailyTaskClaimed, ready.Count);
        return Answer(call, board.Claim(ready));
    }

    /// <summary>The chest that is named opens all that are ready with it.</summary>
    [Post("claim_event_milestone")]
    private static EventsDataResponse ClaimChests(PlayerCall call, EventRequestData request)
    {
        var board = BoardOf(call, request);
        var chests = board.View().milestone;
        RequireReady(chests, request);
        return Answer(call, board.Claim(chests.FindAll(IsReady)));
    }

    [Post("claim_ads_event_task")]
    private static EventsDataResponse ClaimDayAgain(PlayerCall call, EventRequestData request)
    {
        var board = BoardOf(call, request);
        // Takes the last day whose status is Completed or ordered after it, so the order of the
        // TaskStatus values matters. Reading the first tab before the type is checked works
        // because the table rule demands a tab in each list.
        var latest = board.View().tabs[0].tasks.FindLast(day => day.status >= TaskStatus.Completed);
        if (board.Type != EventType.DailyRewards || latest is null || latest.dataId != request.taskId)
            throw Refusal.NotNow("Only the calendar's latest day is paid again.");
        call.Player.Daily.Use(CalendarVideos, CalendarVideosPerDay, call.Today);
        // Grants directly rather than through Claim, so the day's own claim is left as it was.
        return Answer(call, call.Grant(latest.rewards));
    }

    [ProfileShare]
    private static void ShowVideosLeft(PlayerCall call, LoginData profile) =>
        profile.limit_record.limit_ads_event_daily_rewards = call.Player.Daily.Left(
            CalendarVideos,
            CalendarVideosPerDay,
            call.Today
        );

    /// <summary>
    /// The id carries the day, week or round, so a request made with yesterday's id for the dailies
    /// is refused here.
    /// </summary>
    private static MissionBoard BoardOf(PlayerCall call, EventRequestData request) =>
        MissionBoard.Running(call).FirstOrDefault(board => board.Id == request.eventId)
        ?? throw Refusal.NotNow("That list of tasks is not running.");

    private static bool IsReady(TaskData task) => task.status == TaskStatus.Completed;

    private static void RequireReady(List<TaskData> tasks, EventRequestData request)
    {
        if (!tasks.Exists(task => task.dataId == request.taskId && IsReady(task)))
            throw Refusal.NotNow("There is nothing to claim there.");
    }

    private static EventsDataResponse Answer(PlayerCall call, List<BaseRewardData> given)
    {
        // The arguments are evaluated before this method starts, so the grant has been made by the
        // time the lists and the profile are read.
        var answer = Events(call);
        (answer.data.claimRewards, answer.data.userData) = (given, call.Profile());
        return answer;
    }
}
