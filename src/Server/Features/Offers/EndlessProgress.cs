namespace Duskmere.Server;

/// <summary>How far a player has come in one week's endless goodies.</summary>
public sealed class EndlessProgress
{
    public int StepsTaken;
}

public sealed partial class Player
{
    public Recurring<EndlessProgress> EndlessGoodies = new();
}
