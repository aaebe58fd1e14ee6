namespace kwb.Data;

/// <summary>The attack and hit points of every side-kick at every level.</summary>
public class DataStatCollectionSideKick
{
    public List<DataStatCollection> data = [];
}

/// <summary>The levels of one side-kick.</summary>
public class DataStatCollection
{
    public int id;
    public List<DataStat> data = [];
}

/// <summary>A side-kick at one level.</summary>
public class DataStat
{
    public int Level;
    public int ATK;
    public int HP;
}
