namespace kwb.RuneSystem;

/// <summary>A rune as the rune tree shows and sells it.</summary>
public class RuneData
{
    public Sprite? icon;
    public LocalizedString nameStringID;
    public LocalizedString descriptionStringID;
    public int costPerLevel;

    /// <summary>A stored object that carries a <see cref="Rune"/>.</summary>
    public Node runePrefab = null!;
    public int level;

    public string nameString => nameStringID.Text;

    public virtual string description => descriptionStringID.Text;

    public void Apply(PlayerController player) => runePrefab.Copy().Require<Rune>().Attach(player, level);
}
