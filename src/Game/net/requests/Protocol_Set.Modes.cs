/*
 * Starts, ends and claims the side modes: trials, gold mine, daily challenge and meteor fall. Each
 * mode follows the same path: a GET for its state, a POST to play where there is one, and a POST
 * with the result of the battle at the end. The end requests take their figures partly from the
 * caller and partly from shared battle state, so they belong right after the battle, before
 * another one replaces that state. None of these calls goes through Waiting.
 */
namespace kwb.Common;

// Trials, the gold mine, the daily challenge and meteor fall.
public partial class Protocol_Set
{
    public static void Protocol_GetTrials_Request(Action<TrialsDataResponse>? success, Action? fail = null) =>
        Get("trials").Send(success, fail);

    /// <summary>Writes the outcome into <paramref name="trial"/>, where a later claim finds it.</summary>
    public static void Protocol_EndTrials_Request(
        TrialsRequestData trial,
        TaskStatus status,
        string session,
        int game_result,
        Action<TrialsDataResponse>? success,
        Action? fail = null
    )
    {
        // The record is filled in before it is sent, and stays changed even if the request fails.
        trial.game_session_id = session;
        // The kills come from the running map and not from the caller, so the map of this battle
        // must still be in place.
        trial.enemyDeath = MapInitializer.instance.EnemyKilled;
        // The status travels as the enum's number, so reordering TaskStatus would change what is
        // sent.
        trial.status = (int)status;
        trial.game_result = game_result;
        // Joined puts the trial's fields and the session summary into one body.
        Post("end_trials", Joined(trial, SessionSummary())).Send(success, fail);
    }

    /// <summary>
    /// Pass the same record that Protocol_EndTrials_Request filled in; a fresh one would lack the
    /// session, the kills and the result.
    /// </summary>
    public static void Protocol_ClaimTrials_Request(
        TrialsRequestData trial,
        Action<TrialsDataResponse>? success,
        Action? fail = null
    ) => Post("trials_reward", trial).Send(success, fail);

    public static void Protocol_GoldMine_Request(Action<GoldMineDataResponse>? success, Action? fail = null) =>
        Get("gold_mine").Send(success, fail);

    public static void Protocol_PlayGoldMine_Request(Action<GoldMineDataResponse>? success, Action? fail = null) =>
        Post("play_gold_mine").Send(success, fail);

    /// <summary>
    /// MineSummary builds the body. Three of its four arguments are ints, so a swapped order would
    /// compile unnoticed.
    /// </summary>
    public static void Protocol_EndGoldMine_Request(
        int status,
        int rewardGold,
        string session,
        int game_result,
        Action<EndGamePlayDataResponse>? success,
        Action? fail = null
    ) => Post("end_gold_mine", MineSummary(status, rewardGold, session, game_result)).Send(success, fail);

    public static void Protocol_GetDailyChallengeData_Request(
        Action<DailyChallengeResponse>? success,
        Action? fail = null
    ) => Get("challenge").Send(success, fail);

    public static void Protocol_AdsChallenge_Request(
        Action<AdsTicketChallengeResponse>? success,
        Action? fail = null
    ) => Post("challenge_ads").Send(success, fail);

    public static void Protocol_ClaimDailyChallenge_Request(
        Action<MileStoneChestRewardResponse>? success,
        Action? fail = null
    ) => Post("claim_challenge").Send(success, fail);

    public static void Protocol_SweepChallenge_Request(
        Action<MileStoneChestRewardResponse>? success,
        Action? fail = null
    ) => Post("sweep_challenge").Send(success, fail);

    /// <summary>
    /// The plain way in, without a body; paying with gems has its own address and must name the
    /// kind of play.
    /// </summary>
    public static void Protocol_PlayDailyChallenge_Request(
        Action<UserEnergyDataResponse>? success,
        Action? fail = null
    ) => Post("play_challenge").Send(success, fail);

    /// <summary>
    /// The kind travels as the name of the enum member, so renaming a member of
    /// TypePlayDailyChallenge changes the request, here and for meteor fall.
    /// </summary>
    public static void Protocol_BuyGemDailyChallenge_Request(
        Action<UserEnergyDataResponse>? success,
        TypePlayDailyChallenge type,
        Action? fail = null
    ) => Post("play_daily_challenge_with_gem", new { type_play = type.ToString() }).Send(success, fail);

    /// <summary>
    /// ChallengeSummary builds the body from the numbers. Name the arguments when calling: data,
    /// enemyDeath, gold and game_result are all ints and easily swapped.
    /// </summary>
    public static void Protocol_EndDailyChallenge_Request(
        int data,
        float timeSurvivor,
        int enemyDeath,
        int gold,
        string session,
        int game_result,
        Action<EndGamePlayDataResponse>? success,
        Action? fail = null
    ) => Post("end_challenge", ChallengeSummary(data, timeSurvivor, enemyDeath, gold, game_result)).Send(success, fail);

    public static void Protocol_GetDataMeteorFall_Request(Action<MeteorFallResponse>? success, Action? fail = null) =>
        Get("meteor").Send(success, fail);

    /// <summary>
    /// The caller says which count of plays is being claimed; it is sent unchecked as play_times.
    /// </summary>
    public static void Protocol_ClaimMeteorFall_Request(
        int playTimes,
        Action<RewardMeteorFallRespone>? success,
        Action? fail = null
    ) => Post("claim_meteor", new { play_times = playTimes }).Send(success, fail);

    public static void Protocol_PlayMeteorFall_Request(Action<UserEnergyDataResponse>? success, Action? fail = null) =>
        Post("play_daily_meteor").Send(success, fail);

    public static void Protocol_BuyGemMeteorFall_Request(
        Action<UserEnergyDataResponse>? success,
        TypePlayDailyChallenge type,
        Action? fail = null
    ) => Post("play_daily_meteor_with_gem", new { type_play = type.ToString() }).Send(success, fail);

    /// <summary>
    /// The cast drops the fraction, so 1234.9 is sent as 1234. The session id is read from Tracking
    /// at the moment of the call, where trials take it as a parameter, so call this before a new
    /// session begins.
    /// </summary>
    public static void Protocol_EndMeteorFall_Request(
        double dps,
        Action<EndGamePlayDataResponse>? success,
        Action? fail = null
    ) =>
        Post("end_daily_meteor", Joined(new { dps = (long)dps, Tracking.game_session_id }, SessionSummary()))
            .Send(success, fail);
}
