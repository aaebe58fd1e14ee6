namespace kwb;

/// <summary>Sorts once, by its own height.</summary>
public sealed class SortingLayerStatic : SortingLayer
{
    protected override void OnFirstFrame() => SortBy(Node);
}
