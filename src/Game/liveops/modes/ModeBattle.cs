namespace kwb;

/// <summary>
/// The way into a challenge mode's battle, and back. Both happen between two scenes, when no battle is there to save
/// itself in the wrong place; and any reload that was not asked for here leads back to the campaign's morning.
/// </summary>
public static class ModeBattle
{
    private static Entry? next;

    /// <summary>Granted after the player had moved on, so it begins when the town is clear.</summary>
    private static Entry? waiting;

    /// <summary>The chapter that waits; null while it is being played.</summary>
    private static Stage? campaignStage;

    private sealed record Entry(PlayMode Mode, Stage Stage, string Session, List<DifficultyModifier> Modifiers)
    {
        public int GemsOwed { get; init; }
    }

    /// <summary>What the chapter that waits has bought with gems, and pays once its wave is won.</summary>
    public static int GemsOwed { get; private set; }

    /// <summary>A play has been paid for, and its scene is about to load.</summary>
    public static bool IsStarting => next is not null;

    /// <summary>The chapter before the player's furthest, which sets the strength of both sides in the mine and at meteor fall.</summary>
    public static Stage LastWonStage =>
        GameDataManager.stages.listStages.FindLast(stage =>
            stage.stageID + 1 == GameDataManager.LoginData.dataStage.idStageCurrent
        ) ?? GameDataManager.stages.listStages[0];

    private static GameDataManager Store => GameDataManager.Instance;

    /// <summary>
    /// Has a play granted that costs something. Only one is on its way at a time, and it outlives its scene, so that none is
    /// paid for and not fought.
    /// </summary>
    /// <param name="granted">Starts it.</param>
    /// <param name="video">The placement of the video that the play takes, if it does.</param>
    public static void Pay<T>(Changes.Request<T> request, Action<T> granted, Action failed, string? video = null)
        where T : class
    {
        if (IsStarting)
            return;
        if (waiting is not null)
            SetOutLate();
        else if (video is not null)
            Store.SendChangeAfterVideo(video, request, granted, failed);
        else
            Store.SendChange(request, granted, failed, unheard: GiveUp);

        void GiveUp()
        {
            Protocol_Set.TellNoAnswer();
            failed();
        }
    }

    /// <summary>Begins at once if the player is still on the screen from which he started it.</summary>
    /// <param name="session">The server's id of the play, if it gave one.</param>
    /// <param name="modifiers">Those that are missing are skipped.</param>
    public static void Start(
        Component screen,
        PlayMode mode,
        Stage stage,
        string? session = null,
        IEnumerable<DifficultyModifier?>? modifiers = null
    )
    {
        if (string.IsNullOrEmpty(session))
            session = $"{GameDataManager.LoginData.seq_id}_{Clock.UnixMilliseconds}";
        var entry = new Entry(mode, stage, session, [.. (modifiers ?? []).OfType<DifficultyModifier>()]);
        if (!IsStarting && screen.IsAlive() && screen.Node.IsActive)
            SetOut(entry);
        else
            waiting = entry;
    }

    private static void SetOutLate()
    {
        var entry = waiting!;
        waiting = null;
        SetOut(entry);
    }

    private static void SetOut(Entry entry)
    {
        next = entry with { GemsOwed = campaignStage is null ? BattleGemController.SetAside : GemsOwed };
        Lobby.loadingScenePanel.Show();
        if (LevelManager.Current is { hasDayBegun: true } level)
            level.SaveBattleData();
        PauseController.SharedInstance.UnPause();
        ControlMoveScene.MoveToBattle();
    }

    /// <summary>Called between two battles.</summary>
    public static void Switch()
    {
        if (campaignStage is not null)
            ResumeCampaign(campaignStage);
        if (next is not null)
            Enter(next);
        next = null;
    }

    private static void Enter(Entry entry)
    {
        (campaignStage, GemsOwed) = (SelectedMap.Stage, entry.GemsOwed);
        SaveSystem.Switch(BattlePrefs.KeepApart);
        (Store.playMode, SelectedMap.Stage, Store.difficultyModifiers) = (entry.Mode, entry.Stage, entry.Modifiers);
        Store.isLoadStageProgress = false;
        HalvoTracking.Instance.game_session_id = entry.Session;
        ModeLanding.Expect(entry.Mode);
    }

    private static void ResumeCampaign(Stage stage)
    {
        (campaignStage, GemsOwed) = (null, 0);
        SaveSystem.Switch(BattlePrefs.UseStored);
        (Store.playMode, SelectedMap.Stage, Store.difficultyModifiers) = (PlayMode.Normal, stage, []);
        Store.isLoadStageProgress = true;
        HalvoTracking.Instance.game_session_id = Prefs.Player.GetString(HalvoTracking.GameSessionKey);
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby.popupQueue.Enqueue(PopupTurn.Loadout, SetOutLate, when: () => waiting is not null);
}
