namespace kwb;

/// <summary>What the client alone remembers of the player: things shown, counted or timed on this device.</summary>
public static class PlayerDataPrefabs
{
    private const int MaxDemolitionsCounted = 10;

    /// <summary>The gold mine's tutorial has been heard to its end.</summary>
    public static bool TutBattleMysteryMine
    {
        get => GetFlag("TutBattleMysteryMine");
        set => SetFlag("TutBattleMysteryMine", value);
    }

    /// <summary>Buildings demolished so far. The first is free.</summary>
    public static int BuildingDemolition_Used
    {
        get => Prefs.Player.GetInt("BuildingDemolition_Used_Count");
        set => Prefs.Player.SetInt("BuildingDemolition_Used_Count", Math.Clamp(value, 0, MaxDemolitionsCounted));
    }

    /// <summary>Battles ended.</summary>
    public static int PlayBattleCount
    {
        get => Prefs.Player.GetInt("Play_battle_count");
        set => Prefs.Player.SetInt("Play_battle_count", value);
    }

    /// <summary>Battles started.</summary>
    public static int NumberPlayGame
    {
        get => Prefs.Player.GetInt("NumberPlayGame");
        set => Prefs.Player.SetInt("NumberPlayGame", value);
    }

    /// <summary>Battles started on the first stage.</summary>
    public static int NumberForcedSkill
    {
        get => Prefs.Player.GetInt("NumberForcedSkill");
        set => Prefs.Player.SetInt("NumberForcedSkill", value);
    }

    /// <summary>The step that the battle tutorial has reached.</summary>
    public static int NumberTutBattle
    {
        get => Prefs.Player.GetInt("NumberTutBattle");
        set => Prefs.Player.SetInt("NumberTutBattle", value);
    }

    /// <summary>The last step of it whose words are not said again, since the player has heard them to their end.</summary>
    public static int HeardTutBattle
    {
        get => Prefs.Player.GetInt("HeardTutBattle");
        set => Prefs.Player.SetInt("HeardTutBattle", value);
    }

    /// <summary>The hero's dash has been taught or used.</summary>
    public static bool KnowsDash
    {
        get => GetFlag("KnowsDash");
        set => SetFlag("KnowsDash", value);
    }

    /// <summary>The energy last shown in the lobby.</summary>
    public static int currentEnergy
    {
        get => Prefs.Player.GetInt("Current_Energy", 30);
        set => Prefs.Player.SetInt("Current_Energy", value);
    }

    /// <summary>The account level last seen; the lobby celebrates a higher one.</summary>
    public static int levelPlayer
    {
        get => Prefs.Player.GetInt("level_Player", 1);
        set => Prefs.Player.SetInt("level_Player", value);
    }

    /// <summary>At a login: a level that was gained as the game closed is still to be celebrated.</summary>
    /// <param name="level">The account's. A machine that has not seen the account before starts from there.</param>
    public static void RecallLevel(int level) =>
        levelPlayer = Math.Min(level, Prefs.Player.GetInt("level_Player", level));

    /// <summary>The piggy bank opens after the end screen.</summary>
    public static bool OpenPiggyBankEndGame
    {
        get => GetFlag("OpenPiggyBankEndGame");
        set => SetFlag("OpenPiggyBankEndGame", value);
    }

    /// <summary>1 while a victory's purple-gauntlet offer is due.</summary>
    public static int VictoryShowPurple
    {
        get => Prefs.Player.GetInt("VictoryShowPurple");
        set => Prefs.Player.SetInt("VictoryShowPurple", value);
    }

    /// <summary>The endless goodies have been reported as opened.</summary>
    public static int TrackFirstOpenEndless
    {
        get => Prefs.Player.GetInt("TrackFirstOpenEndless");
        set => Prefs.Player.SetInt("TrackFirstOpenEndless", value);
    }

    /// <summary>A choice chest has come since the bag was last opened.</summary>
    public static bool HasNewChoiceChest
    {
        get => GetFlag("HasNewChoiceChest");
        set => SetFlag("HasNewChoiceChest", value);
    }

    /// <summary>The coupon popup has been shown.</summary>
    public static bool ShowCouponPopup
    {
        get => GetFlag("ShowCouponPopup");
        set => SetFlag("ShowCouponPopup", value);
    }

    /// <summary>When the next quick patrol for an ad is allowed, in Unix seconds.</summary>
    public static int TimeAdsQuickPatrol
    {
        get => Prefs.Player.GetInt("TimeAdsQuickPatrol");
        set => Prefs.Player.SetInt("TimeAdsQuickPatrol", value);
    }

    /// <summary>The lobby reopens the daily challenge when it starts.</summary>
    public static bool ShowDailyChallenge
    {
        get => GetFlag("ShowDailyChallenge");
        set => SetFlag("ShowDailyChallenge", value);
    }

    /// <summary>The lobby reopens meteor fall when it starts.</summary>
    public static bool ShowMeteorFall
    {
        get => GetFlag("ShowMeteorFall");
        set => SetFlag("ShowMeteorFall", value);
    }

    /// <summary>When not 0, the daily challenge plays this stage instead of the server's choice.</summary>
    public static int TestIDStageChallenge => Prefs.Player.GetInt("TestIDStageChallenge");

    /// <summary>The stage, in digits, on which the trader's free reroll was used.</summary>
    public static string OneTimePerChapter
    {
        get => BattlePrefs.GetString("OneTimePerChapter");
        set => BattlePrefs.SetString("OneTimePerChapter", value);
    }

    private static bool GetFlag(string key) => Prefs.Player.GetInt(key) == 1;

    private static void SetFlag(string key, bool value) => Prefs.Player.SetInt(key, value ? 1 : 0);
}
