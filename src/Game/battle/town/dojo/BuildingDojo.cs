namespace KWB.Building;

// TODO(battle/town): a stand-in.
public class BuildingDojo : BuildingBase;
