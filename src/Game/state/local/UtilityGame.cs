using System.Globalization;

namespace kwb;

/// <summary>Short number texts, and the device with its local player record.</summary>
public static class UtilityGame
{
    private const string PlayerRecordKey = "dataCreatePlayer";
    private const string DamagedPlayerRecordKey = "dataCreatePlayer_damaged";

    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    public static bool IsGamePause { get; private set; }

    public static bool IsNoneConnectInternet => !Reachability.IsOnline;

    /// <summary>"999", "1.3K", "15.9K", "1.2M". Below 10,000 it rounds; from there on it never overstates.</summary>
    public static string ConvertKMT(float num) =>
        num switch
        {
            0 => "0",
            < 1e3f => OneDecimal(num),
            < 1e4f => OneDecimal((long)num / 1e3f) + "K",
            < 1e6f => CutDown(num, 1e3f) + "K",
            < 1e9f => CutDown(num, 1e6f) + "M",
            < 1e12f => CutDown(num, 1e9f) + "B",
            _ => CutDown(num, 1e12f) + "T",
        };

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

    /// <summary>The engine does not name its graphics device, so this machine counts as an unknown one.</summary>
    public static GraphicQuality GetDefaultGraphicQuality() =>
        GetDefaultGraphicQuality(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20, Environment.ProcessorCount, "");

    public static GraphicQuality GetDefaultGraphicQuality(long memoryMegabytes, int cores, string graphicsDevice)
    {
        if (memoryMegabytes < 7000 || cores < 8)
            return GraphicQuality.Low;
        if (Is("Adreno", "660", "650", "640", "630") || Is("Mali", "G78", "G77", "G76"))
            return GraphicQuality.High;
        if (Is("Adreno", "620", "618", "619", "612", "540") || Is("Mali", "G72", "G57", "G52"))
            return GraphicQuality.Medium;
        return GraphicQuality.Low;

        bool Is(string family, params string[] models) =>
            graphicsDevice.Contains(family) && models.Any(graphicsDevice.Contains);
    }

    /// <summary>The stored record, or a new one. A damaged text is kept under another key.</summary>
    public static DataCreatePlayer LoadDataCreatePlayer()
    {
        string stored = Prefs.Player.GetString(PlayerRecordKey);
        var record = LocalJson.Read<DataCreatePlayer>(stored);
        if (record == null && stored != "")
            Prefs.Player.SetString(DamagedPlayerRecordKey, stored);
        return record ?? new();
    }

    public static void SaveUserData(DataCreatePlayer userData)
    {
        userData.password = "";
        Prefs.Player.SetString(PlayerRecordKey, LocalJson.Write(userData));
    }

    private static string CutDown(float num, float unit) => OneDecimal((long)(num / (unit / 10)) * (unit / 10) / unit);

    private static string OneDecimal(float num) => num.ToString("0.#", Invariant);

    /// <summary>Reads a list such as "Resources:Gold:150~Artifact:7:2".</summary>
    public static List<Item> GetItemsFromString(string data) => [.. data.Split('~').Select(text => new Item(text))];
}
