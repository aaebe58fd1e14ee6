namespace kwb.Data;

/// <summary>
/// Travels in a header with whatever the game asks while the player stands in his town by day. What he has only for a while
/// begins to run then, and not before he could see it.
/// </summary>
/// <param name="furthestStage">As the game knows it: a request that comes late may tell of the town before a victory.</param>
public sealed record TownView(int furthestStage)
{
    public const string Header = "town";
}
