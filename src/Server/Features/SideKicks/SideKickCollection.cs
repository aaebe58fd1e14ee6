namespace Duskmere.Server;

/// <summary>A player's side-kicks, by their ids.</summary>
public sealed class SideKickCollection
{
    public Dictionary<int, int> Levels = [];

    /// <summary>The spare copies.</summary>
    public Counts<int> Duplicates = [];

    /// <summary>The three that go into battle; 0 for none.</summary>
    public int[] Slots = new int[3];
}

public sealed partial class Player
{
    public SideKickCollection SideKicks = new();
}
