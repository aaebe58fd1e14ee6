namespace kwb.Data;

/// <summary>The item ids that code needs by name.</summary>
public static class ItemIds
{
    public const int StartingGun = 1110000;
    public const int Gem = 2400002;
    public const int Gold = 2400003;
    public const int Wood = 2400057;

    /// <summary>The first of six building designs, one for each role.</summary>
    public const int FirstBuildingDesign = 2401000;
    public const int FirstBuilding = 3100000;
    public const int FirstDojo = 3200000;

    /// <summary>The first of twelve building materials: two runs of the six roles.</summary>
    public const int FirstBuildingMaterial = 3200104;
}
