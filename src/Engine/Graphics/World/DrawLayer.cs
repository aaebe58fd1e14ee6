namespace Duskmere.Engine;

/// <summary>The world's layers, back to front.</summary>
public enum DrawLayer
{
    /// <summary>Grass, roads and patches. It always darkens at night.</summary>
    Ground = -3,

    /// <summary>What lies flat on the ground: zones, warnings, scorch marks.</summary>
    Decal = -2,
    Shadow = -1,

    /// <summary>Everything that stands. Lower on the map is drawn in front.</summary>
    Standing = 0,
    Shots = 1,
    Effects = 2,

    /// <summary>Bars, numbers and markers.</summary>
    Overlay = 3,
}
