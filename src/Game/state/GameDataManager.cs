namespace kwb.Manager;

/// <summary>
/// The game's data store: the profile, the tables and the state of the run. The statics are filled by the boot and by
/// answers from the server; the one component keeps what belongs to the next battle and the energy countdown.
/// </summary>
public partial class GameDataManager : SingletonMonoDontDestroy<GameDataManager>
{
    public enum StateStatus
    {
        None,
        Victory,
        Defeat,
    }

    /// <summary>The base address of the game server, as the version gate gave it.</summary>
    public static string TestURL = "";

    /// <summary>The most enemies alive at once.</summary>
    public static int MAX_MOB_IN_BATTLE = 100;

    /// <summary>When the last end of a stage was reported, in Unix milliseconds.</summary>
    public static long timeRequest;
    public static long timeLogin;

    public static bool showEndless = true;
    public static bool reworkSttp;
    public static bool activeEventLiveOps;

    /// <summary>The lobby opens on the trials when the player returns to it.</summary>
    public static bool ShowTrialsPanel;

    /// <summary>The mode of the next battle.</summary>
    public PlayMode playMode;

    /// <summary>What a challenge mode has chosen for the next battle.</summary>
    public List<DifficultyModifier> difficultyModifiers = [];

    /// <summary>A saved battle is to be resumed.</summary>
    public bool isLoadStageProgress;

    /// <summary>How the last battle ended.</summary>
    public StateStatus isDefeat;

    /// <summary>The main stage to return to after another mode.</summary>
    public int normalStageId;
    public int currentEventId;
    public bool purpleGauntletShowed;

    /// <summary>Seconds until the next point of energy; -1 once they have run out.</summary>
    public int currentTimeCount;

    public List<StarterPackData>? starterPackData;
    public LiveOpsDataResponse? initDataLiveOps;
    public LiveOpsDataTurkeyRespone? initDataTurkeyRespone;
    public SideKickDataRespone? sideKickDataRespone;
    public SideKickChestDataResponse? sideKickChestDataResponse;
    public TrialsRequestData? trialsRequestData;
    public TrialsDataResponse? trialsResponeData;
    public InAppMessageRespone? inAppMessageRespone;
    public DataCreatePlayer? dataCreatePlayer;

    private Routine? energyCountdownRoutine;

    /// <summary>Always the start, whatever is set: stages are played from their beginning.</summary>
    public MilestoneCheckPoint checkPoint
    {
        get => MilestoneCheckPoint.START;
        set { }
    }

    /// <summary>A copy of a stored component, beside it.</summary>
    public static T InitObject<T>(T pref)
        where T : Component => pref.Copy(pref.Node.Parent);

    public static bool IsEventStillValid(long eventEndDate) =>
        GameHelper.UnixTimeToDateTime(eventEndDate) > Clock.UtcNow;

    /// <summary>Counts <see cref="currentTimeCount"/> down in real time, in place of any running countdown.</summary>
    public void CountEnergy(int number)
    {
        currentTimeCount = number;
        energyCountdownRoutine?.Stop();
        energyCountdownRoutine = Run(CountDown());
    }

    /// <summary>Called after merges and equipment changes. Campaigns keep nothing that needs it.</summary>
    public static void ReloadCRMData() { }

    protected override void OnFirstFrame()
    {
        isDefeat = StateStatus.None;
        timeRequest = timeLogin = MomentHelper.CurrentMilliseconds();
    }

    private IEnumerator<Wait> CountDown()
    {
        do yield return Wait.RealSeconds(1);
        while (--currentTimeCount >= 0);
    }

    [Template("Managers/GameDataManager")]
    private static Node Build() => new Node(nameof(GameDataManager)).With(new GameDataManager());
}
