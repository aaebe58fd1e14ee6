namespace kwb;

/// <summary>Turns the locks of some items into a record that can be stored, and back.</summary>
public sealed class UnlockablesManager : Component
{
    public Unlockable[] unlockables = [];

    public UnlockData unlockData => new(0) { unlocks = Array.ConvertAll(unlockables, item => !item.IsLocked) };

    /// <summary>Items that the record does not reach are locked.</summary>
    public void LoadData(UnlockData? data)
    {
        data ??= new UnlockData(0);
        Array.Resize(ref data.unlocks, unlockables.Length);
        foreach (var (item, isUnlocked) in unlockables.Zip(data.unlocks))
        {
            if (isUnlocked)
                item.Unlock();
            else
                item.Lock();
        }
    }
}

/// <summary>Which items are unlocked.</summary>
public sealed class UnlockData(int size)
{
    public bool[]? unlocks = new bool[size];
}
