/*
 * Makes a node and puts the matching building component on it. Plot picks the class from the kind
 * string, and any string but "tower" or "dojo" gives a plain BuildingBase, which is how Wall gets
 * its result.
 */
namespace kwb;

// TODO(battle/town): a stand-in.
public static class TownBuilder
{
    public static BuildingMainBase MainBase() =>
        new Node("MainBase").Add(
            new BuildingMainBase
            {
                buildingType = BUILDING_TYPE.MAIN_BASE,
                tradingGroup = new Node().Add<TradingGroup>(),
            }
        );

    public static BuildingBase Plot(string kind, int unlockLevel) =>
        new Node(kind).Add<BuildingBase>(
            kind switch
            {
                "tower" => new BuildingTower(),
                "dojo" => new BuildingDojo(),
                _ => new BuildingBase(),
            }
        );

    public static BuildingBase Wall(int unlockLevel, Vector2[] line, Vector2[] gates) => Plot("wall", unlockLevel);
}
