using System.Globalization;

namespace kwb;

/// <summary>Clears the once-a-day flags when it is created on another local day than before.</summary>
public class DailyResetPrefs : Component
{
    public const string LastResetDateKey = "LastResetDate";
    public const string FirstOpenBuySuperMonthlyCard = "First_Open_Buy_Super_Monthly_Card";

    private static readonly string[] DailyKeys =
    [
        DailyChallengePref.KEY,
        IDStageCurrentPlay.KEY,
        DailyRewardPref.KEY,
        AnnouncementPref.KEY,
        FirstOpenLiveOpsShop.KEY,
        FirstOpenLiveOps.KEY,
        FirstOpenRockie.KEY,
        FirstOpenBuySuperMonthlyCard,
    ];

    protected override void OnCreate() => ResetOnNewDay();

    public static void ResetOnNewDay()
    {
        string today = Clock.LocalNow.Date.Ticks.ToString(CultureInfo.InvariantCulture);
        // An earlier day is a new one, too: the clock has run ahead, and is right again.
        if (today == Prefs.Player.GetString(LastResetDateKey))
            return;
        foreach (string key in DailyKeys)
            Prefs.Player.SetInt(key, 0);
        Prefs.Player.SetString(LastResetDateKey, today);
        Prefs.Save();
    }
}
