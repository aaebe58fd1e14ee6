namespace Duskmere.Server;

/// <summary>content/server/economy.json: what a player starts with, and what playing pays and costs.</summary>
public sealed class Economy
{
    public List<BaseRewardData> Start = [];

    /// <summary>The towers and dojos that a new player owns. The first of each are in use.</summary>
    public int[] StartBuildings = [];
    public EnergyRules Energy = new();

    /// <summary>The share by which gold and experience grow with each chapter after the first.</summary>
    public float GrowthPerChapter;

    /// <summary>A won wave pays this much gold, plus <see cref="WaveGoldStep"/> for each wave before it.</summary>
    public int WaveGold;
    public int WaveGoldStep;
    public int HardWaveGems;

    public int VictoryGold;
    public int VictoryExp;

    /// <summary>The silver chest of every victory.</summary>
    public List<BaseRewardData> VictoryChest = [];

    /// <summary>The gold chest of a stage's first victory.</summary>
    public List<BaseRewardData> FirstVictoryChest = [];

    /// <summary>Paid at a defeat, once for each wave that the run has held.</summary>
    public int DefeatGoldPerWave;

    /// <summary>By which a video may multiply what a stage's end has paid.</summary>
    public float[] EndBonuses = [];

    /// <summary>The most that pickups bring from one won wave to the next. Only the client knows what was picked up.</summary>
    public int MaxDroppedGold;
    public int MaxDroppedGems;

    public int MaxBuildingLevel;

    /// <summary>A building's level-up takes these fragments, plus <see cref="BuildingFragmentsPerLevel"/> times its level.</summary>
    public int BuildingFragments;
    public int BuildingFragmentsPerLevel;

    public int FragmentsToLeave(int level) => BuildingFragments + BuildingFragmentsPerLevel * level;

    /// <summary>An amount of the first chapter, as a later stage pays it.</summary>
    public int Grown(int amount, int stageId) => (int)(amount * (1 + GrowthPerChapter * (stageId - StageIds.First)));

    [TableRule("economy")]
    private static bool PaysKnownRewards(GameTables tables) =>
        tables.CanGrant(tables.Economy.Start)
        && tables.CanGrant(tables.Economy.VictoryChest)
        && tables.CanGrant(tables.Economy.FirstVictoryChest);

    [TableRule("economy", "starting buildings that item_info.json knows")]
    private static bool StartsWithBuildings(GameTables tables) =>
        tables.Economy.StartBuildings is [_, ..] ids
        && Array.TrueForAll(ids, id => tables.Buildings.Exists(building => building.Id == id));

    [TableRule("economy", "the seconds that a point of energy takes")]
    private static bool GrowsEnergy(GameTables tables) => tables.Economy.Energy is { SecondsPerPoint: > 0 };
}

/// <summary>How energy is spent, comes back and is bought.</summary>
public sealed class EnergyRules
{
    /// <summary>Energy comes back by itself up to here; rewards may exceed it.</summary>
    public int Max;
    public int SecondsPerPoint;
    public int StageCost;
    public int GemRefill;

    /// <summary>Of the day's first refill. The second costs twice that, and so on.</summary>
    public int GemRefillPrice;
    public int GemRefillsPerDay;
    public int AdRefill;
    public int AdRefillsPerDay;
}
