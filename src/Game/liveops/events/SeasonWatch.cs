namespace kwb.UI.LiveOpsLottery;

/// <summary>Keeps the lobby in step with the running season: its hub, its shop and their doors.</summary>
public sealed class SeasonWatch : Component
{
    public static SeasonWatch? Instance => Scene.Sole<SeasonWatch>();

    /// <summary>The running season's; null while the player has none.</summary>
    public LiveOpsGeneralPanel? Hub { get; private set; }

    private bool isAsking;

    /// <param name="then">Runs once the answer has been taken.</param>
    public void Fetch(Action? then = null, Action? failed = null)
    {
        var known = Hub?.currentData;
        isAsking = true;
        Protocol_Set.Protocol_GetLiveOpsData_Request(
            answer =>
            {
                if (!this.IsAlive())
                    return;
                isAsking = false;
                if (answer.errorCode != 0)
                {
                    failed?.Invoke();
                    return;
                }
                // An answer that a claim has overtaken would offer that claim again.
                if (Hub?.currentData != known)
                {
                    Fetch(then, failed);
                    return;
                }
                Take(answer);
                then?.Invoke();
            },
            () =>
            {
                isAsking = false;
                failed?.Invoke();
            }
        );
    }

    /// <summary>
    /// What has met a mission may have met one of the season's, too. An open hub hears of it with its own answers, and a
    /// player who was told of no season need not ask again.
    /// </summary>
    private void FetchMissions()
    {
        if (!isAsking && Hub is not { active: true } && GameDataManager.Instance.initDataLiveOps is not { data: null })
            Fetch();
    }

    private void Take(LiveOpsDataResponse answer)
    {
        GameDataManager.Instance.initDataLiveOps = answer;
        Lobby?.mainGameUI.CheckNotiAnnouncement();
        if (Hub is not null && Hub.Serves(answer.data))
        {
            Hub.Refresh(answer);
            return;
        }
        // The ids come round again, so even the same hub starts afresh.
        Hub?.FinishLiveOps();
        GameDataManager.activeEventLiveOps = false;
        var hub = HubOf(answer.data);
        hub?.Init(answer);
        Hub = hub is { expiry: true } ? hub : null;
    }

    private static LiveOpsGeneralPanel? HubOf(LiveOpsData? season) =>
        (EventLiveOpsType?)season?.EventId switch
        {
            EventLiveOpsType.Autumn => UIUtils.SharedInstance.GetPopup<AutumnHub>(),
            EventLiveOpsType.Lottery => UIUtils.SharedInstance.GetPopup<BingoHub>(),
            EventLiveOpsType.Turkey => UIUtils.SharedInstance.GetPopup<TurkeyHub>(),
            _ => null,
        };

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        var watch = lobby.Node.Add(new SeasonWatch());
        // The last scene's hub is gone.
        GameDataManager.activeEventLiveOps = false;
        lobby.eventsPanel.JoinLiveOps(
            () => watch.Hub?.tab1Header.timer.NextEnd ?? 0,
            () => watch.Hub?.CurrentNews ?? News.None,
            () => watch.Hub?.Show()
        );
        lobby.EventsLoaded.Add(watch.FetchMissions);
    }
}
