namespace kwb.RuneSystem;

/// <summary>An effect that changes the battle for as long as it stays attached to the hero.</summary>
public class Rune : Component
{
    [Transient]
    public PlayerController player = null!;

    /// <summary>Kinds multiply their per-level values by it.</summary>
    [Transient]
    public int level;

    /// <summary>The name of the rune's template, by which a higher tier finds the one it replaces.</summary>
    public string runeName = "";

    [Transient]
    public bool is_attached;

    public void Attach(PlayerController player, int level)
    {
        this.player = player;
        Node.SetParent(player.Node);
        Node.LocalPosition = Vector2.Zero;
        this.level = level;
        is_attached = true;
        Init();
    }

    protected virtual void Init() { }

    protected virtual void OnDetach() { }

    protected override void OnDestroy()
    {
        if (is_attached)
            OnDetach();
    }
}
