using System.Globalization;

namespace kwb.Utilities;

/// <summary>Copies, item-id classes, time texts and other small conversions.</summary>
public static partial class GameHelper
{
    /// <summary>Designs and materials run through the building roles in this order.</summary>
    private static readonly int[] RoleByIdOrder = [1, 0, 2, 3, 4, 5];

    /// <summary>A deep copy, made through the wire format.</summary>
    public static T Clone<T>(T source) => WireJson.Read<T>(WireJson.Write(source))!;

    /// <summary>A new list of the same elements.</summary>
    public static List<T> Clone<T>(List<T> oldList) => [.. oldList];

    public static T GetEnumByIndex<T>(T e, int index)
        where T : struct, Enum => Enum.GetValues<T>()[index];

    public static int GetEnumIndex<T>(T e)
        where T : struct, Enum => Array.IndexOf(Enum.GetValues<T>(), e);

    public static T ParseEnum<T>(string value)
        where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);

    public static bool isEquipmentBuilding(int itemID) => itemID >= ItemIds.FirstBuilding;

    /// <summary>The building role that a material serves, or -1.</summary>
    public static int GetMaterialSubType(int itemID) => RoleAt(itemID - ItemIds.FirstBuildingMaterial, runs: 2);

    /// <summary>The building role that a design serves, or -1.</summary>
    public static int GetDesignSubType(int itemID) => RoleAt(itemID - ItemIds.FirstBuildingDesign, runs: 1);

    /// <summary>The two largest units: "01d 02h", "01h 00m" or "59m 59s".</summary>
    public static string ConvertTimeToStringFormat(TimeSpan t) =>
        t.TotalHours < 1 ? FormattableString.Invariant($"{t.Minutes:D2}m {t.Seconds:D2}s") : ToCoarseText(t);

    /// <summary>"01d 02h", or under a day "02h 05m".</summary>
    public static string ToCoarseText(TimeSpan t) =>
        t.Days < 1
            ? FormattableString.Invariant($"{t.Hours:D2}h {t.Minutes:D2}m")
            : FormattableString.Invariant($"{t.Days:D2}d {t.Hours:D2}h");

    public static DateTime UnixTimeToDateTime(long unixtime) => DateTime.UnixEpoch.AddSeconds(unixtime);

    /// <summary>Reads a date as file names write it: "2030-01-31 09_30_00".</summary>
    public static DateTime ConvertStringToDateTime(string s) =>
        DateTime.Parse(s.Replace('-', '/').Replace('_', ':'), CultureInfo.InvariantCulture);

    public static DateTime StartOfDay(DateTime date) => date.Date;

    /// <summary>The colour of a text such as "#AAAEBA"; clear for one that is no colour.</summary>
    public static Color GetColorFromString(string hex) => Color.TryParse(hex, out var color) ? color : Color.Clear;

    public static string Truncate(string value, int maxChars) =>
        value.Length > maxChars ? value[..maxChars] + "..." : value;

    /// <summary>Halves go to the even neighbour.</summary>
    public static float Round(float value, int digits) => MathF.Round(value, digits);

    public static int CalculateTournamentScoreByResult(int result) =>
        result switch
        {
            0 => 30000,
            1 => 40000,
            _ => 0,
        };

    /// <summary>A result of 1 scores the more the sooner it comes; one of 0 only when it has held out to the last turn.</summary>
    public static int CalculateTournamentScoreByTurn(int result, int turn) =>
        (result, turn) switch
        {
            (1, 1) => 6000,
            (1, >= 2 and <= 11) => 6000 - 500 * turn,
            (0, 12) => 10000,
            _ => 0,
        };

    private static int RoleAt(int offset, int runs) =>
        offset >= 0 && offset < runs * RoleByIdOrder.Length ? RoleByIdOrder[offset % RoleByIdOrder.Length] : -1;
}
