namespace kwb;

/// <summary>The same for a house's group of sprites.</summary>
public sealed class SortingLayerGroupHouse : SortingLayerStaticSprite;
