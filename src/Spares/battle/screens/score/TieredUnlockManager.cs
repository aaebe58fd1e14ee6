namespace kwb;

/// <summary>Turns the levels of some items into a record that can be stored, and back.</summary>
public sealed class TieredUnlockManager : Component
{
    public TieredUnlockable[] unlockables = [];

    public TieredUnlockData unlockData => new(0) { unlocks = Array.ConvertAll(unlockables, item => item.level) };

    /// <summary>Items that the record does not reach go to level 0.</summary>
    public void LoadData(TieredUnlockData? data)
    {
        data ??= new TieredUnlockData(0);
        Array.Resize(ref data.unlocks, unlockables.Length);
        foreach (var (item, level) in unlockables.Zip(data.unlocks))
            item.level = level;
    }
}

/// <summary>The level of each item.</summary>
public sealed class TieredUnlockData(int size)
{
    public int[]? unlocks = new int[size];
}
