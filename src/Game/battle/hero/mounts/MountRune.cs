namespace kwb;

/// <summary>The stat changes that one evolution step of a mount brings. Its node is named "{mount}_{step}".</summary>
public abstract class MountRune : Component
{
    public const string Folder = "Mounts/";

    public string description = "";
    public StatChange[] statChanges = [];

    private readonly StatLedger ledger = new();

    public MountController mount { get; private set; } = null!;
    public bool is_attached { get; private set; }

    public void Attach(MountController mount)
    {
        (this.mount, is_attached) = (mount, true);
        OnAttach();
    }

    protected virtual void OnAttach() { }

    protected virtual void OnDetach() { }

    protected override void OnDestroy()
    {
        ledger.TakeBack();
        if (is_attached)
            OnDetach();
    }

    /// <returns>False, with nothing changed, for a rune that the mount-wide stats hold already.</returns>
    protected bool ApplyTo(StatsHolder stats)
    {
        if (MountsManager.ShareInstance.applied_global_stats.Contains(Node.Name))
            return false;
        foreach (var change in statChanges)
        {
            ledger.Add(stats[change.type], StatLayer.Equipment, change.value);
            if (change.isFlatMod)
                ledger.Add(stats[change.type], StatLayer.Flat, change.flatValue);
        }
        return true;
    }
}
