namespace kwb.Equipment;

/// <summary>A burst of speed every so many kills; at the epic tier it also turns shots aside and softens contact.</summary>
public class GainSpeedOnKill : KillCountRune
{
    private const float ContactReduction = 0.2f;

    /// <summary>Seconds.</summary>
    public float duration = 5;
    public float buffvalue = 0.3f;

    /// <summary>Shown during the burst.</summary>
    public Node? effect;

    private bool isUpgradeBuff;
    private bool active;

    public GainSpeedOnKill() => baseKillThreshold = 100;

    protected override void Init()
    {
        isUpgradeBuff = Supersedes<GainSpeedOnKill>(GearId.WindrunnerBoots);
        base.Init();
    }

    protected override void OnDetach()
    {
        if (active)
            SetBuff(false);
    }

    protected override void Reward()
    {
        if (active)
            return;
        SetBuff(true);
        After(duration, () => SetBuff(false));
    }

    private void SetBuff(bool on)
    {
        active = on;
        effect?.SetActive(on);
        Add(StatLayer.Buff, StatType.MoveSpeed, on ? buffvalue : -buffvalue);
        if (!isUpgradeBuff)
            return;
        Add(StatLayer.Buff, StatType.ReduceCollisionDamage, on ? -ContactReduction : ContactReduction);
        player.immuneBulletDamage = on;
    }
}
