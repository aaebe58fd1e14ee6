namespace kwb;

public static partial class UtilityGame
{
    private const string DamagedPlayerRecordKey = "dataCreatePlayer_damaged";

    /// <summary>"999", "1.9K", "2.0M": always rounded down, always with one decimal.</summary>
    public static string FormatNumber(double number)
    {
        return number switch
        {
            >= 1e9 => Floored(1e9) + "B",
            >= 1e6 => Floored(1e6) + "M",
            >= 1e3 => Floored(1e3) + "K",
            _ => number.ToString(Invariant),
        };

        string Floored(double unit) => (Math.Floor(number / unit * 10) / 10).ToString("0.0", Invariant);
    }

    /// <summary>Formats a text that may come from a translator, and so may be broken.</summary>
    public static string Format(string format, params object?[] args)
    {
        try
        {
            return string.Format(Invariant, format, args);
        }
        catch (FormatException)
        {
            return "Error Content!";
        }
    }

    public static DateTime ConvertStringTime(string time) => DateTime.ParseExact(time, "yyyyMMddHHmmss", Invariant);

    public static int GetStageId(int mapId, int stageId) => mapId * 1000 + stageId;

    public static int GetEnemyID(int id) => id + 1000;

    public static void PauseGame() => (Clock.Scale, IsGamePause) = (0, true);

    public static void UnPauseGame() => (Clock.Scale, IsGamePause) = (1, false);

    /// <summary>The stored record, or a new one. A damaged text is kept under another key.</summary>
    public static DataCreatePlayer LoadDataCreatePlayer()
    {
        string stored = Prefs.Player.GetString(PlayerRecordKey);
        var record = LocalJson.Read<DataCreatePlayer>(stored);
        if (record == null && stored != "")
            Prefs.Player.SetString(DamagedPlayerRecordKey, stored);
        return record ?? new();
    }

    /// <summary>Reads a list such as "Resources:Gold:150~Artifact:7:2".</summary>
    public static List<Item> GetItemsFromString(string data) => [.. data.Split('~').Select(text => new Item(text))];
}
