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

/// <summary>Sorts once, by its own height.</summary>
public sealed class SortingLayerStatic : SortingLayer
{
    protected override void OnFirstFrame() => SortBy(Node);
}

/// <summary>Sorts a sprite once, by another node's height.</summary>
public class SortingLayerStaticSprite : SortingLayer
{
    public Node parentObject = null!;

    protected override void OnFirstFrame() => SortBy(parentObject);
}

/// <summary>The same for a house's group of sprites.</summary>
public sealed class SortingLayerGroupHouse : SortingLayerStaticSprite;

/// <summary>Keeps a moving group sorted by its own height.</summary>
public sealed class SortingLayerGroupUpdate : SortingLayer
{
    protected override void OnEnable() => Run(Follow(Node, 0.001f, 0.05f));
}

/// <summary>Keeps a sprite loosely sorted by its parent's height.</summary>
public sealed class SortingLayerUpdate : SortingLayer
{
    protected override void OnEnable()
    {
        if (Node.Parent is { } parent)
            Run(Follow(parent, 0.1f, 0.25f));
    }
}
