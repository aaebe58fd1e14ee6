/*
 * Receives game moments and passes them on. Track_Stage_End does the most: it counts the battle,
 * sets the starter-pack preferences through ArmStarterPack and hands campaign results to
 * TownModManager. The other hooks forward to HalvoTracking or raise its rebuild counters.
 */
namespace kwb.Tracking;

/// <summary>One hook for each moment of the game. The end of a stage also arms the starter pack and tunes the difficulty.</summary>
public sealed partial class EventTracking : SingletonMonoDontDestroy<EventTracking>
{
    private const string OfferArmedKey = "needShowStarterPack";
    private const string OfferStageKey = "StarterPackStageID";

    /// <summary>Seconds of battle after which a defeat earns the starter-pack offer.</summary>
    private const float LongBattle = 300;

    public static EventTracking instance => Instance;

    /// <param name="result">"won", "lose" or "surrender".</param>
    public void Track_Stage_End(Stage stageData, string result)
    {
        PlayerDataPrefabs.PlayBattleCount++;
        var isNormal = GameDataManager.IsCampaign;
        // With no map or timer the comparison with null is false, so the offer is disarmed. A win,
        // a surrender or a defeat before 300 seconds disarms it as well.
        if (isNormal && result == "lose" && MapInitializer.instance?.gameTimer?.timer >= LongBattle)
            ArmStarterPack(stageData.stageID);
        else
            Prefs.Player.SetInt(OfferArmedKey, 0);

        // A result other than the three known words gives null and adds no end point.
        if (isNormal && EndTypeOf(result) is { } endType)
            TownModManager.Instance.AddDDSEndPoint(endType);
    }

    public void Track_Tutorial_End(object? step) => HalvoTracking.Instance.Track_Client_Tutorial(step);

    public void Track_InGame_Building_Skill_Up(Component? buildingBase) =>
        HalvoTracking.Instance.Track_Client_Build_Building(buildingBase);

    public void Track_Client_Ingame_Trader(object? _trader, int gem_price) =>
        HalvoTracking.Instance.Track_Client_Trade(_trader, gem_price);

    public void Track_Building_Rebuild(Component? buildingBase)
    {
        HalvoTracking.Instance.rebuild_count_wave++;
        HalvoTracking.Instance.rebuild_count_game++;
    }

    /// <summary>
    /// Reads the remembered stage before overwriting it. Losing long battles at stage 5, 5, 6 and 5
    /// stores 1, 0, 1 and 1, as just the last stage is remembered. The Has check keeps a missing
    /// key from passing for a match.
    /// </summary>
    private static void ArmStarterPack(int stageId)
    {
        var alreadyOffered = Prefs.Player.Has(OfferStageKey) && Prefs.Player.GetInt(OfferStageKey) == stageId;
        Prefs.Player.SetInt(OfferArmedKey, alreadyOffered ? 0 : 1);
        Prefs.Player.SetInt(OfferStageKey, stageId);
        StarterPackPanel.Fetch(check: false);
    }

    private static TownModManager.END_TYPE? EndTypeOf(string result) =>
        result switch
        {
            "won" => TownModManager.END_TYPE.WIN,
            "lose" => TownModManager.END_TYPE.LOSE,
            "surrender" => TownModManager.END_TYPE.QUIT,
            _ => null,
        };
}
