namespace kwb;

/// <summary>Keeps a moving group sorted by its own height.</summary>
public sealed class SortingLayerGroupUpdate : SortingLayer
{
    protected override void OnEnable() => Run(Follow(Node, 0.001f, 0.05f));
}
