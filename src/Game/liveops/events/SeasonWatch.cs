namespace kwb.UI.LiveOpsLottery;

/// <summary>Keeps the lobby in step with the running season: its hub, its shop and their doors.</summary>
public sealed class SeasonWatch : Component
{
    public static SeasonWatch? Instance => Scene.Sole<SeasonWatch>();

    /// <summary>The running season's; null while the player has none.</summary>
    public LiveOpsGeneralPanel? Hub { get; private set; }

    /// <param name="then">Runs once the answer has been taken.</param>
    public void Fetch(Action? then = null, Action? failed = null) =>
        Protocol_Set.Protocol_GetLiveOpsData_Request(
            answer =>
            {
                if (!this.IsAlive())
                    return;
                if (answer.errorCode != 0)
                {
                    failed?.Invoke();
                    return;
                }
                Take(answer);
                then?.Invoke();
            },
            failed
        );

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
            () => watch.Hub?.end ?? 0,
            () => watch.Hub?.CurrentNews ?? News.None,
            () => watch.Hub?.Show()
        );
        lobby.Morning.Add(() =>
        {
            // A night may have met a mission. A player who was told of no season need not ask again.
            if (GameDataManager.Instance.initDataLiveOps is not { data: null })
                watch.Fetch();
        });
    }
}
