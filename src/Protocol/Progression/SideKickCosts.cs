namespace kwb.Data;

/// <summary>What every level of a side-kick costs, for each rarity.</summary>
public class DataLevelCostCollectionRarity
{
    public List<DataLevelCostCollection> data = [];

    /// <summary>The price of the level after this one; null at the last.</summary>
    /// <param name="rarity">From 1. It chooses a collection by its place, whatever that one's label says.</param>
    public DataLevelCost? After(int level, int rarity) =>
        level >= SideKickRules.MaxLevel
            ? null
            : data.ElementAtOrDefault(rarity - 1)?.data.Find(row => row.Level == level + 1);

    /// <summary>The copies that all the levels after this one take.</summary>
    public int CopiesAfter(int level, int rarity) =>
        data.ElementAtOrDefault(rarity - 1)?.data.Where(row => row.Level > level).Sum(row => row.duplicate) ?? 0;
}

/// <summary>The levels of one rarity.</summary>
public class DataLevelCostCollection
{
    public required string rarity;
    public List<DataLevelCost> data = [];
}

/// <summary>The price of reaching a level.</summary>
public class DataLevelCost
{
    public int Level;
    public int token;
    public int duplicate;
}
