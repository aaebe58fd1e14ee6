namespace Duskmere.Server;

/// <summary>A player's side-kicks, by their ids.</summary>
public sealed class SideKickCollection
{
    public Dictionary<int, int> Levels = [];

    /// <summary>The spare copies.</summary>
    public Counts<int> Duplicates = [];

    /// <summary>What each one's levels have cost, which a downgrade gives back.</summary>
    public Counts<int> TokensPaid = [],
        DuplicatesPaid = [];

    /// <summary>The highest that each had when levels were given back. Only what goes beyond is new.</summary>
    public Counts<int> LevelsCounted = [];

    /// <summary>The three that go into battle; 0 for none.</summary>
    public int[] Slots = new int[3];

    /// <summary>All that were ever made from chests. The chest level follows from it.</summary>
    public int Draws;
}

public sealed partial class Player
{
    public SideKickCollection SideKicks = new();
}
