namespace Duskmere.Server;

/// <summary>A player's way up the daily challenge's ladder.</summary>
public sealed class ChallengeProgress
{
    /// <summary>The stages won or swept, which is the place of the one that is next. It stops at the last, which repeats.</summary>
    public int Cleared;
    public int ChestsOpened;
}

public sealed partial class Player
{
    public ChallengeProgress Challenge = new();
}
