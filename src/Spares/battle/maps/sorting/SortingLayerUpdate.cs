namespace kwb;

/// <summary>Keeps a sprite loosely sorted by its parent's height.</summary>
public sealed class SortingLayerUpdate : SortingLayer
{
    protected override void OnEnable()
    {
        if (Node.Parent is { } parent)
            Run(Follow(parent, 0.1f, 0.25f));
    }
}
