/*
 * Joins a mission list from the tables with a player's progress in it, and turns the two into the
 * event data that is sent out. Running makes the boards, View works out points, open tabs and the
 * state of each task, and Claim stores ids and grants rewards. A board itself is not stored: what
 * lasts is the MissionProgress, which the hooks here update as days pass and deeds are recorded.
 * Claim checks nothing, so its callers pass it tasks that a fresh View shows as ready.
 */
using static kwb.Data.EventType;

namespace Duskmere.Server;

/// <summary>One list of missions as it stands for a player now.</summary>
internal sealed class MissionBoard(PlayerCall call, EventType type, MissionList list, MissionProgress progress)
{
    public EventType Type => type;

    /// <summary>It changes as the list starts afresh, so a claim from the list before finds nothing.</summary>
    public string Id => $"{type}-{(type is Dailies or Weeklies ? Turn.Number : progress.Round)}";

    private Period Turn => type == Weeklies ? call.ThisWeek : call.Today;

    private IEnumerable<Mission> Claimed =>
        list.Tabs.SelectMany(tab => tab).Where(task => progress.Claimed.Contains(task.Id));

    /// <summary>
    /// A claimed calendar day is worth one point, so a chest with goal 7 there needs seven claimed
    /// days. Chests add no points, as Claimed walks the tabs alone.
    /// </summary>
    private int Points => type == DailyRewards ? Claimed.Count() : Claimed.Sum(task => task.Points);

    /// <summary>The lists that are open to the player and have not ended.</summary>
    public static IEnumerable<MissionBoard> Running(PlayerCall call) =>
        from entry in MissionList.All(call.Tables)
        let list = entry.Value
        where call.IsOpen(list.Gate)
        let progress = ProgressOf(call, entry.Key)
        where list.Days == 0 || progress.Age < list.Days + list.GraceDays
        select new MissionBoard(call, entry.Key, list, progress);

    public EventData View()
    {
        // Counted back from today: at Age 2 the list began two days ago. The end date leaves out
        // the grace days, in which Running still offers the list: with 7 days and 2 of grace it is
        // listed up to Age 8.
        long start = call.Today.Start - progress.Age * Period.DaySeconds;
        return new()
        {
            dataId = Id,
            eventId = (int)type,
            eventType = type,
            eventStatus = list.Days > 0 && list.IsDone(progress) ? EventStatus.Expired : EventStatus.Inprogress,
            eventStartDate = start,
            eventEndDate = list.Days == 0 ? 0 : start + list.Days * Period.DaySeconds,
            eventNextRestart = type is Achievement or MainQuest ? 0 : Turn.End,
            taskPoint = Points,
            tabs = [.. list.Tabs.Select(ViewOfTab)],
            milestone = list.Chests.ConvertAll(chest => ViewOf(chest, Points, isOpen: true)),
            specialCondition = [],
        };
    }

    /// <summary>Marks tasks or chests as claimed, and answers with what they gave.</summary>
    public List<BaseRewardData> Claim(List<TaskData> tasks)
    {
        progress.Claimed.UnionWith(tasks.Select(task => task.dataId));
        return call.Grant(tasks.SelectMany(task => task.rewards));
    }

    /// <summary>
    /// For a list other than the dailies and weeklies, the first look opens it by storing a
    /// progress dated today. Callers test the gate before this, or a locked list would be opened
    /// too.
    /// </summary>
    private static MissionProgress ProgressOf(PlayerCall call, EventType type)
    {
        var player = call.Player;
        if (type == Dailies)
            return player.DailyMissions.In(call.Today);
        if (type == Weeklies)
            return player.WeeklyMissions.In(call.ThisWeek);
        return player.Missions.GetValueOrDefault(type)
            ?? (player.Missions[type] = new() { LastDay = call.Today.Number, IsUnseen = true });
    }

    /// <summary>
    /// Until this clears the flag, Follow keeps moving the opening of an unseen list to today, with
    /// Age still 0.
    /// </summary>
    [InTown]
    private static void BeginDays(PlayerCall call)
    {
        foreach (var progress in call.Player.Missions.Values)
            progress.IsUnseen = false;
    }

    /// <summary>
    /// Follow has to run before the test for a restart, which reads Visits: a calendar of 7 days
    /// with everything claimed starts afresh on visit 8, not 7. The higher Round changes the
    /// board's Id.
    /// </summary>
    [Upkeep]
    private static void FollowDays(PlayerCall call)
    {
        bool isNewDay = call.IsNewDay();
        foreach (var (type, list) in MissionList.All(call.Tables))
        {
            if (type is Dailies or Weeklies || !call.IsOpen(list.Gate))
                continue;
            var progress = ProgressOf(call, type);
            progress.Follow(call.Today, isNewDay);
            // The calendar waits until all its days and chests have been collected.
            if (type == DailyRewards && progress.Visits > list.Tabs[0].Count && list.IsDone(progress))
                call.Player.Missions[type] = new() { LastDay = call.Today.Number, Round = progress.Round + 1 };
        }
    }

    /// <summary>
    /// The launch challenge earns only once it has an entry; ProgressOf would open it here without
    /// a look at its gate. Achievements and the main quest read the player's lifetime deeds
    /// instead, and the login lists go by visits.
    /// </summary>
    [OnDeed]
    private static void Count(PlayerCall call, Deed deed, int amount)
    {
        ProgressOf(call, Dailies).Deeds.Earn(deed, amount);
        ProgressOf(call, Weeklies).Deeds.Earn(deed, amount);
        call.Player.Missions.GetValueOrDefault(ServerLaunchChallenge)?.Deeds.Earn(deed, amount);
    }

    private TabData ViewOfTab(List<Mission> tab, int day)
    {
        // Tabs count from 0, so the first is open at once. Three visits open rookie tabs 0 to 2,
        // however many days lay between; other lists go by Age.
        bool isOpen = day <= (type == RookieLoginGifts ? progress.Visits - 1 : progress.Age);
        var tasks = tab.FindAll(task => call.Meets(task.Needs));
        // The main quest opens just its first unclaimed task, so a later one cannot be claimed
        // early even when its goal is met.
        var currentQuest = tasks.Find(task => !progress.Claimed.Contains(task.Id));
        return new()
        {
            dataId = $"tab{day + 1}",
            conditions = [],
            status = isOpen ? TaskStatus.Inprogress : TaskStatus.None,
            tasks = tasks.ConvertAll(task =>
                ViewOf(task, CountOf(task), isOpen && (type != MainQuest || task == currentQuest))
            ),
        };
    }

    private int CountOf(Mission task) =>
        type is RookieLoginGifts or DailyRewards
            ? progress.Visits
            : Conditions.Count(task, call.Player, type is Achievement or MainQuest ? null : progress.Deeds);

    /// <summary>
    /// The state is judged by the full count, while the value shown stops at the goal: 12 of 10 is
    /// shown as 10. For a chest the count is the list's points.
    /// </summary>
    private TaskData ViewOf(Mission task, int count, bool isOpen) =>
        new()
        {
            dataId = task.Id,
            taskName = task.Name.Replace("{0}", $"{task.Goal}"),
            conditions =
            [
                new()
                {
                    conditionType = task.Condition,
                    conditionValue = task.Goal,
                    currentValue = Math.Min(count, task.Goal),
                },
            ],
            status = TaskStatus.Of(
                isOpen && count >= task.Goal,
                progress.Claimed.Contains(task.Id),
                isOpen ? TaskStatus.Inprogress : TaskStatus.None
            ),
            isShowItemIcon = task.ShowsItem,
            rewards = call.InStep(task.Rewards),
        };
}
