namespace kwb;

/// <summary>Something that a power-up leaves in the world for the hero.</summary>
public class Spawn : Component
{
    [Transient]
    public PlayerController player = null!;
}
