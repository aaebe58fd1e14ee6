/*
 * Fetches the state of the gold mine, the daily challenge, the meteor fall and the trials, and
 * works out the badges for the first three. Each fetch hands its answer to Take, which stores it,
 * has Redraw update the mode's screen and the lobby, and only then reports done. SetUp has the
 * lobby keep three of the states fresh. The news is worked out from the stored data whenever it is
 * read, so nothing has to reset it.
 */
using static kwb.Data.GameFeatureUnlock;

namespace kwb;

/// <summary>Keeps what the server holds of the modes in the data store, and every screen that shows it up to date.</summary>
public static class ModeStates
{
    /// <summary>
    /// Missing data compares as false, so there is no news before the first answer.
    /// </summary>
    public static bool HasMineNews => GameDataManager.goldMineData?.playRemain > 0;

    public static News MineNews => News.Choice.If(HasMineNews);

    /// <summary>
    /// The first match wins, so a waiting chest outranks tickets; missing data falls through to
    /// None.
    /// </summary>
    public static News ChallengeNews =>
        GameDataManager.dailyChallengeData switch
        {
            { status: ChallengeLadder.ChestWaiting or ChallengeLadder.ChestHighlighted } => News.Gift,
            { ticket: > 0 } => News.Choice,
            _ => News.None,
        };

    public static bool HasMeteorChances =>
        GameDataManager.meteorFallData is { limitPlayMeteorFall: > 0 } or { limitPlayMeteorFallADS: > 0 };

    /// <summary>
    /// A completed chest outranks the remaining chances. Missing data gives neither.
    /// </summary>
    public static News MeteorNews =>
        GameDataManager.meteorFallData?.listRewardChest?.Exists(chest => chest.status == (int)TaskStatus.Completed)
        == true
            ? News.Gift
            : News.Choice.If(HasMeteorChances);

    public static void FetchMine(Action? done = null, Action? failed = null) =>
        Protocol_Set.Protocol_GoldMine_Request(
            answer => Take<DailyEventPanel>(answer, () => GameDataManager.goldMineData = answer.data, done, failed),
            failed
        );

    public static void FetchChallenge(Action? done = null, Action? failed = null) =>
        Protocol_Set.Protocol_GetDailyChallengeData_Request(
            answer =>
                Take<DailyChallengePanel>(answer, () => GameDataManager.dailyChallengeData = answer.data, done, failed),
            failed
        );

    /// <summary>
    /// Only the inner meteorFallData is kept, whereas FetchTrials keeps its whole answer.
    /// </summary>
    public static void FetchMeteor(Action? done = null, Action? failed = null) =>
        Protocol_Set.Protocol_GetDataMeteorFall_Request(
            answer =>
                Take<MeteorFallPanel>(
                    answer,
                    () => GameDataManager.meteorFallData = answer.data.meteorFallData,
                    done,
                    failed
                ),
            failed
        );

    public static void FetchTrials(Action? done = null, Action? failed = null) =>
        Protocol_Set.Protocol_GetTrials_Request(
            answer =>
                Take<TrialsPanel>(answer, () => GameDataManager.Instance.trialsResponeData = answer, done, failed),
            failed
        );

    /// <summary>Shows a change of the stored state on the mode's screen, if that is open, and on its doors.</summary>
    public static void Redraw<TScreen>()
        where TScreen : ModeScreen
    {
        // Without a lobby nothing is drawn, but Take has stored the state by then and still calls
        // done.
        if (Lobby is not { } lobby)
            return;
        if (UIUtils.SharedInstance.isPopupActive<TScreen>())
            UIUtils.SharedInstance.GetPopup<TScreen>().Fill();
        lobby.modeChallengePanel.DrawCards();
        lobby.mainGameUI.OnCheckNotiEvents();
    }

    /// <summary>
    /// Uses Lobby without the check that Redraw makes, so call it only while there is one.
    /// </summary>
    public static void BadgeTab() =>
        Lobby.bottomTabGroup.UpdateNotificationTrials(MineNews.Or(ChallengeNews).Or(MeteorNews));

    private static void Take<TScreen>(object answer, Action store, Action? done, Action? failed)
        where TScreen : ModeScreen
    {
        // A refused answer changes neither the stored state nor the screens.
        if (!Answers.IsGranted(answer))
        {
            failed?.Invoke();
            return;
        }
        store();
        // The screen's Fill reads the stored state, so this has to follow store; done comes last
        // and finds both up to date.
        Redraw<TScreen>();
        done?.Invoke();
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        // A mode's battle goes by the state that it was started with.
        if (!GameDataManager.IsCampaign)
            return;
        lobby.KeepFresh(() => FetchMine(), UNLOCK_DAILYEVENT);
        lobby.KeepFresh(() => FetchChallenge(), UNLOCK_DAILYCHALLENGE);
        lobby.KeepFresh(() => FetchMeteor(), UNLOCK_METEOR);
        lobby
            .mainGameUI.dailyEventBtn.Door.ShownWhen(UNLOCK_DAILYEVENT)
            .Badged(() => MineNews)
            .Opens(() => DailyEventPanel.Open("lobby_button"));
    }
}
