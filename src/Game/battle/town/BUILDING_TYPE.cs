namespace KWB.Building;

/// <summary>What stands on a plot. The value is also the plot's <c>buildingID</c> in the building table.</summary>
public enum BUILDING_TYPE
{
    MAIN_BASE = 1,
    TOWER = 2,
    WALL = 3,
    HOUSE = 4,
    DOJO = 5,
    RESEARCH_CENTER = 15,
}
