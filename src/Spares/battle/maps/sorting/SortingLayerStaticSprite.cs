namespace kwb;

/// <summary>Sorts a sprite once, by another node's height.</summary>
public class SortingLayerStaticSprite : SortingLayer
{
    public Node parentObject = null!;

    protected override void OnFirstFrame() => SortBy(parentObject);
}
