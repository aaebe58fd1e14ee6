namespace kwb;

/// <summary>
/// Gives what is drawn on its node an order from a height on the map: lower is in front. Figures on the standing layer
/// sort themselves; this is for things on other layers, and for parts that must sort by another node.
/// </summary>
public abstract class SortingLayer : Component
{
    public int sortingOrder { get; private set; }

    protected float SortedAt { get; private set; }

    protected void SortBy(Node reference)
    {
        SortedAt = reference.Position.Y;
        sortingOrder = -(int)(10 * SortedAt);
        Get<Visual>()?.Order = sortingOrder;
    }

    /// <summary>Sorts again whenever a look finds that the reference has moved by more than the tolerance.</summary>
    protected IEnumerator<Wait> Follow(Node reference, float tolerance, float period)
    {
        SortBy(reference);
        while (true)
        {
            yield return Wait.Seconds(period);
            if (MathF.Abs(reference.Position.Y - SortedAt) > tolerance)
                SortBy(reference);
        }
    }
}
