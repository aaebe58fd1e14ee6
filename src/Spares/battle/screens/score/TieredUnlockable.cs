namespace kwb;

/// <summary>An item that is bought a level at a time.</summary>
public abstract class TieredUnlockable : Component
{
    public abstract int level { get; set; }
}
