/*
 * Keeps the figures of the running battle and sends the funnel steps of its waves.
 * Track_Client_Enter_Game zeroes the counters, the hooks for revives, retries, trades and rebuilds
 * raise them, and Track_Client_End_Wave clears those of the wave. ShareSession packs the
 * whole-battle figures into a Session and puts them back. Funnel names are built from the selected
 * stage and the current wave at the moment of the call, so a hook must run while both still fit
 * the event.
 */
namespace kwb.Tracking;

public sealed partial class HalvoTracking
{
    /// <summary>The preference that carries <see cref="game_session_id"/> over a restart.</summary>
    public const string GameSessionKey = "game_session_id";

    /// <summary>The server's name for the running battle; every wave and end report sends it back.</summary>
    public string game_session_id = "";

    /// <summary>When the battle started or was resumed, in Unix milliseconds.</summary>
    public long game_session_playtime;

    /// <summary>
    /// Gems held on entering the battle. A reconnect does not touch it; ShareSession can restore
    /// it.
    /// </summary>
    public int game_session_start_gem;

    /// <summary>Counts of the whole battle. Only revives paid with tokens count.</summary>
    public int revive_count_game,
        rebuild_count_game,
        trade_count_game,
        retry_count_game;

    /// <summary>Counts of the current wave.</summary>
    public int revive_count_wave,
        rebuild_count_wave,
        retry_count_wave;

    private static int Chapter => StageIds.ChapterOf(SelectedMap.Stage.stageID);

    /// <summary>
    /// Gives 0 when there is no map or level manager, so a funnel name can still be built.
    /// </summary>
    private static int CurrentWave => MapInitializer.instance?.levelManager?.currentWave ?? 0;

    /// <summary>Takes the id that a play request answered with, and keeps it for a resumed battle.</summary>
    public void KeepGameSession(string id)
    {
        game_session_id = id;
        Prefs.Player.SetString(GameSessionKey, id);
    }

    /// <summary>
    /// For a new battle only: it wipes the counters, which a resumed battle must keep.
    /// </summary>
    public void Track_Client_Enter_Game(Stage? stageData, BaseStats? statsPlayer)
    {
        UpdateDataCommon();
        Prefs.Player.SetInt("KWB_StartStageCount", Prefs.Player.GetInt("KWB_StartStageCount") + 1);
        game_session_playtime = NowMilliseconds;
        game_session_start_gem = GameDataManager.LoginData.gem;
        revive_count_game = rebuild_count_game = trade_count_game = retry_count_game = 0;
        ResetWaveCounts();
    }

    /// <summary>
    /// Restarts the clock but leaves the counters and the starting gems as they are, so they go on
    /// from the earlier part of the battle.
    /// </summary>
    public void Track_Client_Reconnect_Game(int stageID, int currentWave)
    {
        UpdateDataCommon();
        game_session_playtime = NowMilliseconds;
    }

    public void Track_Client_Start_Wave(double nextWaveWood)
    {
        UpdateDataCommon();
        Track_StartWave_New();
    }

    public void Track_Client_End_Wave(string result, bool isBattle)
    {
        UpdateDataCommon();
        ResetWaveCounts();
        Track_EndWave_New(isBattle);
        // Anything but "lose" is reported as a win. Each call thus sends two steps, "end" and then
        // "win" or "lose".
        if (result == "lose")
            Track_LoseWave_New(isBattle);
        else
            Track_WinWave_New(isBattle);
    }

    public void Track_Client_Respawn(string type, int spent_gem, int spent_live)
    {
        UpdateDataCommon();
        // Other kinds of revive still refresh the common data but leave both counters alone.
        if (type != "live")
            return;
        revive_count_wave++;
        revive_count_game++;
    }

    public void Track_Client_Retry_Wave(int spentGem)
    {
        UpdateDataCommon();
        retry_count_wave++;
        retry_count_game++;
    }

    public void Track_Client_Trade(object? trader, int gem_spent)
    {
        UpdateDataCommon();
        trade_count_game++;
    }

    public void Track_Client_Ingame_Tutorial(int step)
    {
        var key = $"step_tutorial_ingame_{step}";
        if (Prefs.Player.GetInt(key) != 0)
            return;
        // The mark is set before the step is checked, so even a number that is no step is
        // remembered and returns early next time.
        Prefs.Player.SetInt(key, 1);
        if (GetBattleTutorialEnumName(step) != "0")
            UpdateDataCommon();
    }

    public void Track_StartWave_New() => TrackWave("start", isBattle: false);

    public void Track_EndWave_New(bool isBattle) => TrackWave("end", isBattle);

    public void Track_WinWave_New(bool isBattle) => TrackWave("win", isBattle);

    public void Track_LoseWave_New(bool isBattle) => TrackWave("lose", isBattle);

    /// <summary>After a victory both the selected stage and the wave have already moved on by one.</summary>
    public void Track_ClaimWave(bool isWinBattle)
    {
        // With the selection at chapter 3 and wave 8, a victory sends "claim_c2_w7"; otherwise it
        // sends "claim_c3_w8".
        var ahead = isWinBattle ? 1 : 0;
        UlmoAnalytics.TrackFunnel($"claim_c{Chapter - ahead}_w{CurrentWave - ahead}");
    }

    /// <summary>
    /// Counts from zero: a chapter equal to StageIds.First is sent as "c0".
    /// </summary>
    public void Track_World_Map_End_CX(int chapter) =>
        UlmoAnalytics.TrackFunnel($"world_map_end_c{chapter - StageIds.First}");

    private sealed class Session
    {
        /// <summary>
        /// The -1 marks a session that was never filled in, since a real gem count is not negative.
        /// </summary>
        public int gemsAtStart = -1,
            revives,
            rebuilds,
            trades,
            retries;
    }

    [RunShare("session")]
    private static RunShare ShareSession() =>
        RunShare.Of(
            () =>
                new Session
                {
                    gemsAtStart = Instance.game_session_start_gem,
                    revives = Instance.revive_count_game,
                    rebuilds = Instance.rebuild_count_game,
                    trades = Instance.trade_count_game,
                    retries = Instance.retry_count_game,
                },
            session =>
            {
                // An unfilled session is ignored as a whole, so its zeros do not overwrite the
                // running counters.
                if (session.gemsAtStart < 0)
                    return;
                Instance.game_session_start_gem = session.gemsAtStart;
                (Instance.revive_count_game, Instance.rebuild_count_game) = (session.revives, session.rebuilds);
                (Instance.trade_count_game, Instance.retry_count_game) = (session.trades, session.retries);
            }
        );

    /// <summary>
    /// With isBattle the wave is one lower: at chapter 1 and current wave 5, an "end" step is
    /// "end_c1_w4" with it and "end_c1_w5" without.
    /// </summary>
    private static void TrackWave(string step, bool isBattle) =>
        UlmoAnalytics.TrackFunnel($"{step}_c{Chapter}_w{CurrentWave - (isBattle ? 1 : 0)}");

    /// <summary>
    /// Trades are missing here because they are counted for the whole battle only.
    /// </summary>
    private void ResetWaveCounts() => revive_count_wave = rebuild_count_wave = retry_count_wave = 0;
}
