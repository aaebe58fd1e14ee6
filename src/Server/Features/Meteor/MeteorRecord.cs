namespace Duskmere.Server;

/// <summary>How a player has done at meteor fall.</summary>
public sealed class MeteorRecord
{
    /// <summary>The most damage of any one play.</summary>
    public long BestEver;

    public Recurring<Week> Weekly = new();

    public sealed class Week
    {
        public long Best;
        public int Plays;

        /// <summary>Each by the number of plays that opens it.</summary>
        public HashSet<int> ChestsOpened = [];
    }
}

public sealed partial class Player
{
    public MeteorRecord Meteor = new();
}
