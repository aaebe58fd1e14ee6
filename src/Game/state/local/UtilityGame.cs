/*
 * Shortens numbers for display, picks a default picture quality from the hardware and writes the
 * player's record to the preferences. The pause flag can be set only within this class, where
 * PauseGame and UnPauseGame change it together with the clock's scale.
 */
using System.Globalization;

namespace kwb;

/// <summary>Short number texts, and the device with its local player record.</summary>
public static partial class UtilityGame
{
    private const string PlayerRecordKey = "dataCreatePlayer";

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

    /// <summary>The engine does not name its graphics device, so this machine counts as an unknown one.</summary>
    public static GraphicQuality GetDefaultGraphicQuality() =>
        GetDefaultGraphicQuality(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20, Environment.ProcessorCount, "");

    /// <summary>
    /// Memory and cores are tested first, so a known graphics chip cannot lift a weak machine above
    /// Low. With 8192 MB and 8 cores, "Adreno 650" gives High, "Adreno 618" Medium and an empty
    /// name Low.
    /// </summary>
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

    public static void SaveUserData(DataCreatePlayer userData)
    {
        // Blanks the password on the caller's own object, not on a copy, before it is written.
        userData.password = "";
        Prefs.Player.SetString(PlayerRecordKey, LocalJson.Write(userData));
    }

    /// <summary>
    /// Drops everything below a tenth of the unit before formatting, so that OneDecimal has nothing
    /// to round up: 15,990 with unit 1,000 becomes 159 tenths, then 15,900, then "15.9".
    /// </summary>
    private static string CutDown(float num, float unit) => OneDecimal((long)(num / (unit / 10)) * (unit / 10) / unit);

    private static string OneDecimal(float num) => num.ToString("0.#", Invariant);
}
