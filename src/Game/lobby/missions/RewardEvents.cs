namespace kwb.UI;

/// <summary>The stored events answer, and the claims that all its screens make in the same way.</summary>
public static class RewardEvents
{
    private static int claimsAnswered;

    public static List<EventData> All => GameDataManager.eventsDataResponse?.data?.datas ?? [];

    public static EventData? Of(EventType type) => All.Find(entry => entry.eventType == type);

    /// <summary>Those of the first tab.</summary>
    public static List<TaskData> TasksOf(EventData? data) => data?.tabs?.FirstOrDefault()?.tasks ?? [];

    public static bool IsReady(TaskData task) => task.status == TaskStatus.Completed;

    /// <summary>In any of its tabs: each day's gift, for one, has its own.</summary>
    public static bool IsClaimable(EventData? data) =>
        (data?.tabs ?? []).SelectMany(tab => tab.tasks ?? []).Concat(data?.milestone ?? []).Any(IsReady);

    public static bool AnyClaimable(params EventType[] types) => types.Select(Of).Any(IsClaimable);

    /// <summary>What is ready, then what is under way, then what has been claimed.</summary>
    public static IOrderedEnumerable<TaskData> ReadyFirst(IEnumerable<TaskData> tasks) =>
        tasks.OrderByDescending(IsReady).ThenBy(task => task.status == TaskStatus.Claimed);

    public static EventRequestData RequestFor(EventData data, TaskData task, TabData? tab = null) =>
        new(data.dataId, task.dataId, (tab ?? data.tabs[0]).dataId);

    public static void Fetch()
    {
        var claimsBefore = claimsAnswered;
        Protocol_Set.Protocol_GetEvent_Request(answer =>
        {
            // An answer that a claim has overtaken would offer that claim again.
            if (claimsAnswered == claimsBefore && answer is { errorCode: 0, data.datas: not null })
                Take(answer);
        });
    }

    /// <summary>Stores the answer, and has the buttons and the open screens redrawn.</summary>
    public static void Take(EventsDataResponse answer)
    {
        GameDataManager.eventsDataResponse = answer;
        Lobby?.EventsLoaded.Invoke();
    }

    /// <summary>
    /// Sends one of the three claims. What it has paid is shown once the answer is there, equal things as one; if it
    /// fails, the events are fetched anew.
    /// </summary>
    /// <param name="source">For analytics.</param>
    /// <param name="done">Runs before the answer is drawn.</param>
    public static void SendClaim(
        this Panel popup,
        Action<EventRequestData, Action<EventsDataResponse>, Action> claim,
        EventRequestData request,
        string source,
        Action? done = null,
        Action? failed = null
    ) =>
        popup.SendChange<EventsDataResponse>(
            (success, fail) => claim(request, success, fail),
            answer =>
            {
                claimsAnswered++;
                done?.Invoke();
                Take(answer);
                Lobby.showRewardItemsPanel.SetData(answer.data.claimRewards.Summed(), source);
                Lobby.shopPanel.OnLoadShop(answer.data.claimRewards);
                Lobby.OnCheckNotification();
            },
            () =>
            {
                failed?.Invoke();
                Fetch();
            }
        );
}
