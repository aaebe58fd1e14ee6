namespace kwb.Utilities;

/// <summary>Copies, item-id classes, time texts and other small conversions.</summary>
public static partial class GameHelper
{
    /// <summary>Designs and materials run through the building roles in this order.</summary>
    private static readonly int[] RoleByIdOrder = [1, 0, 2, 3, 4, 5];

    /// <summary>A deep copy, made through the wire format.</summary>
    public static T Clone<T>(T source) => WireJson.Read<T>(WireJson.Write(source))!;

    public static bool isEquipmentBuilding(int itemID) => itemID >= ItemIds.FirstBuilding;

    /// <summary>The building role that a material serves, or -1.</summary>
    public static int GetMaterialSubType(int itemID) => RoleAt(itemID - ItemIds.FirstBuildingMaterial, runs: 2);

    /// <summary>The building role that a design serves, or -1.</summary>
    public static int GetDesignSubType(int itemID) => RoleAt(itemID - ItemIds.FirstBuildingDesign, runs: 1);

    public static DateTime UnixTimeToDateTime(long unixtime) => DateTime.UnixEpoch.AddSeconds(unixtime);

    /// <summary>The colour of a text such as "#AAAEBA"; clear for one that is no colour.</summary>
    public static Color GetColorFromString(string hex) => Color.TryParse(hex, out var color) ? color : Color.Clear;

    private static int RoleAt(int offset, int runs) =>
        offset >= 0 && offset < runs * RoleByIdOrder.Length ? RoleByIdOrder[offset % RoleByIdOrder.Length] : -1;
}
