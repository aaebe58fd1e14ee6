namespace kwb.Common;

// Energy, the main stages, spending in battle and the chapter chests.
public partial class Protocol_Set
{
    /// <summary>Real seconds.</summary>
    private const float SessionRetryGap = 1;

    private const string EndOfStage = "end_main_stage_v2";

    public static void Protocol_GetEnergyUserData_Request(
        Action<UserEnergyDataResponse>? success,
        Action? fail = null
    ) => Get("energy").Send(success, fail);

    public static void Protocol_BuyEnergyByGem_Request(Action<UserEnergyDataResponse>? success, Action? fail = null) =>
        Post("buy_energy_gem").Waiting().Send(success, fail);

    public static void Protocol_BuyEnergyByAds_Request(Action<UserEnergyDataResponse>? success, Action? fail = null) =>
        Post("buy_energy_ads").Waiting().Send(success, fail);

    /// <summary>Opens a play session.</summary>
    public static void Protocol_PlayMainStage_Request(Action<UserEnergyDataResponse>? success, Action? fail = null) =>
        Post("play_main_stage").Send(success, fail);

    /// <summary>Asks until a session is granted, and keeps it: no wave can be reported without one.</summary>
    public static void OpenPlaySession() =>
        Protocol_PlayMainStage_Request(
            answer => Tracking.KeepGameSession(answer.data.gameSessionID),
            () => Instance.StartDelayMethodRealTime(SessionRetryGap, OpenPlaySession)
        );

    /// <summary>Reports a won wave. The town-mod level and experience are not sent.</summary>
    public static void FinishWave(
        int currentWave,
        int mod_level,
        int mod_exp,
        Action<WaveFinishData>? success,
        Action? fail = null
    ) =>
        Post(
                "finish_wave",
                Joined(
                    new
                    {
                        Tracking.game_session_id,
                        wave = currentWave,
                        chapter = SelectedMap.Stage.stageID,
                    },
                    GameDataManager.IsCampaign ? null : new { play_mode = (int)GameDataManager.Instance.playMode }
                )
            )
            .Send(success, fail);

    /// <summary>Of any mode. What missions count of a battle comes from here, and not from the other reports.</summary>
    public static void Protocol_BattleDeeds_Request(
        BattleReport report,
        Action<EndGamePlayDataResponse>? success,
        Action? fail = null
    ) => Post("battle_deeds", report).Send(success, fail);

    /// <summary><paramref name="data"/> is 1 for a victory; the session sent is always the running one.</summary>
    public static void Protocol_EndMainStage_Chest_Request(
        int wave,
        int data,
        float timeSurvivor,
        IReadOnlyList<int> pickUp,
        int gold,
        string session,
        int game_result,
        Action<EndGamePlayDataResponse>? success,
        Action? fail = null
    ) =>
        Post(EndOfStage, Joined(StageSummary(data, timeSurvivor, pickUp, gold, game_result), new { wave }))
            .Send(success, fail);

    public static void Protocol_PostEndMainStageBonus_Request(
        BonusReward bonus,
        Action<EndGamePlayDataResponse>? success,
        Action? fail = null
    ) => Post("end_main_stage_bonus", bonus).Send(success, fail);

    public static void Protocol_PostEndMainStageBonus_RequestEnemyDrop(
        EnemyDropRw drops,
        Action<EndGamePlayDataResponse>? success,
        Action? fail = null
    ) => Post("enemy_drop", drops).Send(success, fail);

    public static void Protocol_Revival_Request(
        string resourceType,
        int priceValue,
        string placement,
        Action<DataReviveResponse>? success,
        Action? fail = null
    ) =>
        Post(
                "revive",
                new
                {
                    price_type = resourceType,
                    price_value = priceValue,
                    placement,
                }
            )
            .Send(success, fail);

    public static void Protocol_Consume_Request(
        string type,
        int amount,
        GEM_SOURCE source,
        Action<ConsumeResponse>? success,
        Action? fail = null
    ) =>
        Post("consume", Joined(new { type, amount }, PlacementOf(source) is { } placement ? new { placement } : null))
            .Send(success, fail);

    /// <summary>Claims the earliest chapter chest that is due.</summary>
    public static void Protocol_GetRewardStage_Request(
        Action<GetRewardStageDataRespond>? success,
        Action? fail = null
    ) => Post("reward_stage").Waiting().Send(success, fail);

    public static void Protocol_GetDataRewardStageRework_Request(
        Action<RewardStageReworkDataRespond>? success,
        Action? fail = null
    ) => Get("reward_stage_v2").Send(success, fail);

    public static void Protocol_BuyIAPRewardStage_Request(
        int id,
        Action<RewardStageReworkDataRespond>? success,
        Action? fail = null
    ) => Grant("buy_reward_stage_iap_v2", new { stage_id = id }).Send(success, fail);

    /// <summary>
    /// A battle saved against another server, or before its data was restored, resumes a run that this server lacks. Its
    /// reports would be refused for ever, restarts included. The report's next try goes under the renewed session.
    /// </summary>
    private static void RenewSessionIfUnknown(HttpCall refused)
    {
        if (IsRefused(refused, ErrorCodes.UnknownSession))
            Post("renew_main_stage", new { Tracking.game_session_id })
                .Send<UserEnergyDataResponse>(
                    renewed =>
                    {
                        Tracking.KeepGameSession(renewed.data.gameSessionID);
                        // A victory counts only after the wave before it.
                        if (refused.Url.EndsWith(EndOfStage) && LevelManager.Current is { currentWave: > 1 } level)
                            FinishWave(level.currentWave - 1, mod_level: 0, mod_exp: 0, success: null);
                    },
                    null
                );
    }

    private static string? PlacementOf(GEM_SOURCE source) =>
        source switch
        {
            GEM_SOURCE.TRADER => "trader",
            GEM_SOURCE.GEM_BUILDING => "gem_building",
            GEM_SOURCE.DEMOLITION => "demolition",
            GEM_SOURCE.TOWN_MOD => "town_mod_reroll",
            _ => null,
        };
}
