namespace kwb;

/// <summary>The ids of the side-kicks.</summary>
public static class SideKickId
{
    /// <summary>A slot that holds less is empty.</summary>
    public const int Lowest = 3001;

    public const int WoodKeeper = 3300001;
    public const int Lady = 3300002;
    public const int HealingDrone = 3300003;
    public const int Doggo = 3300004;
    public const int Veteran = 3300005;
    public const int CheerLeader = 3300006;
    public const int Priest = 3300007;
    public const int Engineer = 3300009;
}
