namespace kwb;

/// <summary>Feeds the recycling list of its node, and reloads it without losing the player's place.</summary>
public sealed class ScrollListSource : Component
{
    public int totalCount;

    /// <summary>Listen to its <see cref="RecyclingList.CellShown"/> to fill the cells.</summary>
    public RecyclingList List => Node.Require<RecyclingList>();

    /// <summary>The position before the reload wins over the one asked for, wherever there was one to keep.</summary>
    public void ReloadDataScroller(int startItem = 0, float contentOffset = 0)
    {
        var (hadItems, hand) = (List.Count > 0, List.View.NormalizedY);
        List.Reload(totalCount);
        List.View.Distance = List.DistanceTo(startItem) + new Vector2(0, contentOffset);
        SetScrollHand(hadItems ? hand : List.View.NormalizedY);
    }

    /// <summary>1 is the top.</summary>
    public void SetScrollHand(float value)
    {
        List.View.NormalizedY = Maths.Clamp01(value);
        List.Refresh();
    }
}
