namespace Duskmere.Server;

/// <summary>How far down a player has dug.</summary>
public sealed class DigSite
{
    /// <summary>Counted from 1.</summary>
    public int Floor = 1;

    /// <summary>Null from the end of one board until the client posts the next.</summary>
    public Board? Board;
    public Moment ShovelGrowsSince = new();

    /// <summary>Grows by two for each shovel that lies on a new board, and falls by one for each that is used, down to 0.</summary>
    public int Luck;
}

public sealed partial class Player
{
    public DigSite Dig = new();
}
