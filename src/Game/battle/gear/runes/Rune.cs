namespace kwb.RuneSystem;

/// <summary>An effect that changes the battle until a higher tier of its item replaces it, or it is destroyed.</summary>
public partial class Rune : BattleEffect
{
    /// <summary>Kinds multiply their per-level values by it.</summary>
    [Transient]
    public int level;

    /// <summary>Where the hero wears the gear that it belongs to.</summary>
    [Transient]
    public EquipmentEquipSlot? wornIn;

    /// <summary>The name of the rune's template, by which a higher tier finds the one it replaces.</summary>
    public string runeName = "";

    private readonly StatLedger ledger = new();

    public void Attach(PlayerController player, int level)
    {
        this.player = player;
        Node.SetParent(player.Node);
        Node.LocalPosition = Vector2.Zero;
        this.level = level;
        is_attached = true;
        Init();
        Regrow();
    }

    protected virtual void Init() { }

    /// <summary>The attached rune is being destroyed while its battle goes on.</summary>
    protected virtual void OnDetach() { }

    /// <summary>The hero's stats can outlive the battle, so whatever is written here is taken back on destruction.</summary>
    protected void Add(StatLayer layer, StatType type, float amount) => ledger.Add(stats[type], layer, amount);

    protected void Add(StatLayer layer, StatChange[] changes, float times = 1)
    {
        foreach (var change in changes)
            Add(layer, change.type, change.value * times);
    }

    protected bool IsTier(int item, int tier) => runeName == GearRuneTemplates.NameOf(item, tier);

    /// <summary>If this is the item's epic tier, replaces its excellent one and answers true.</summary>
    protected bool Supersedes<T>(int item)
        where T : Rune
    {
        if (!IsTier(item, GearId.EpicTier))
            return false;
        Replace<T>(item, GearId.ExcellentTier);
        return true;
    }

    /// <summary>The replaced rune ends and is hidden; the stat changes that it has made stay.</summary>
    protected void Replace<T>(int item, int tier)
        where T : Rune
    {
        Rune? lower = Scene.FindAll<T>().Find(rune => rune.IsTier(item, tier));
        lower?.End();
        lower?.Node.Hide();
    }

    protected override void OnDestroy()
    {
        if (!is_attached)
            return;
        End();
        // The rest of the battle goes with its scene.
        if (!Scene.IsUnloading)
        {
            TakeBack();
            OnDetach();
        }
        ledger.TakeBack();
    }
}
