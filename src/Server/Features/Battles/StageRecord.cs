namespace Duskmere.Server;

/// <summary>How the player has done on one stage.</summary>
public sealed class StageRecord
{
    public int Wins;
    public int Losses;

    /// <summary>The highest wave that was won.</summary>
    public int BestWave;
}
