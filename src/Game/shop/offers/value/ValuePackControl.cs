namespace kwb.UI;

/// <summary>Whether the lobby may ask for a value pack at all. They are for players who have bought something before.</summary>
public static class ValuePackControl
{
    /// <summary>The preference that holds the seconds that a lost chapter took, until one is won.</summary>
    public const string TIME_END_STAGE = "TIME_END_STAGE";

    public const string COMBAT_CARE_EXPIRY = "COMBAT_CARE_EXPIRY";
    public const string JUST_MERGE_FINISHED = "JUST_MERGE_FINISHED";

    internal const int AdventureLevel = 20;

    public static bool CanShowEqptPack => Profile.purchaseCount > 0;
    public static bool CanShowAdventurePack => Profile is { purchaseCount: > 0, level: AdventureLevel };

    /// <summary>After a defeat that took between five and fifteen minutes.</summary>
    public static bool CanShowCombatCarePack
    {
        get
        {
            var expiry = Prefs.Player.GetInt(COMBAT_CARE_EXPIRY, -1);
            var left = expiry - Clock.UnixSeconds;
            if (left > Period.DaySeconds)
                Prefs.Player.SetInt(TIME_END_STAGE, 0);
            return Profile is { purchaseCount: > 0, dataStage.idStageSelect: > StageIds.First }
                && GameDataManager.IsCampaign
                && Prefs.Player.GetInt(TIME_END_STAGE) is > 5 * 60 and < 15 * 60
                && (expiry < 0 || left is > 0 and < Period.DaySeconds / 2);
        }
    }

    private static LoginData Profile => GameDataManager.LoginData;

    public static bool CanShow(IAPValuePackType type) =>
        type switch
        {
            IAPValuePackType.CombatCare => CanShowCombatCarePack,
            IAPValuePackType.Eqpt => CanShowEqptPack,
            IAPValuePackType.Adventure => CanShowAdventurePack,
            _ => false,
        };
}
