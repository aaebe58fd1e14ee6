namespace kwb;

/// <summary>A companion that fights for its owner without being a unit. It reads the hero's stats, whoever owns it.</summary>
[HookOrder(10)]
public class Summon : Component
{
    /// <summary>Power-ups choose the summons that they buff by this.</summary>
    public string SummonTypeID = "";

    /// <summary>Leave the parent on the first frame.</summary>
    public bool dontParent;

    /// <summary>The unit that the damage is sent from; set by whoever makes the summon.</summary>
    [Transient]
    public IAI ai_owner = null!;

    protected bool IsResting => PlayerController.IsFallen(ai_owner);

    public StatsHolder stats => Battlefield.Hero.stats;
    public StatMod summonAtkSpdMod => stats[StatType.SummonAttackSpeed];
    public StatMod summonDamageMod => stats[StatType.SummonDamage];
    public StatMod bulletDamageMod => stats[StatType.BulletDamage];
    public StatMod projectileSizeMod => stats[StatType.ProjectileSize];
    public StatMod projectileSpeedMod => stats[StatType.ProjectileSpeed];
    public StatMod lifeTimeDuration => stats[StatType.ProjectileDuration];
    public StatMod reloadRateMod => stats[StatType.ReloadRate];

    /// <summary>Once, on the first frame.</summary>
    protected virtual void Init() { }

    /// <summary>Calls back at every change of a stat, until this summon is destroyed.</summary>
    protected void Watch(StatMod stat, Action changed) => stat.ChangedEvent.Add(changed, this);

    protected override void OnFirstFrame()
    {
        if (dontParent)
            Node.SetParent(null);
        Init();
    }
}
