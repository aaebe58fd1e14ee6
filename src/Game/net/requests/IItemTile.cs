namespace kwb.Common;

/// <summary>A tile of the gear or merge screen, as far as a request needs to know it.</summary>
public interface IItemTile
{
    EquipmentData? Item { get; }

    /// <summary>Not 0 when the tile holds a merge material instead of an item.</summary>
    int MaterialId => 0;
}
