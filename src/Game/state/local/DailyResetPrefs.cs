using System.Globalization;

namespace kwb;

/// <summary>Clears the once-a-day flags when it is created on a later local day than before.</summary>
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
        long today = Clock.LocalNow.Date.Ticks;
        if (today <= LoadLastResetDate())
            return;
        foreach (string key in DailyKeys)
            Prefs.Player.SetInt(key, 0);
        Prefs.Player.SetString(LastResetDateKey, today.ToString(CultureInfo.InvariantCulture));
        Prefs.Save();
    }

    /// <summary>In ticks. A missing date, or a text that is none, counts as the first run.</summary>
    private static long LoadLastResetDate() =>
        long.TryParse(Prefs.Player.GetString(LastResetDateKey), CultureInfo.InvariantCulture, out long ticks)
        && ticks <= DateTime.MaxValue.Ticks
            ? ticks
            : 0;
}
