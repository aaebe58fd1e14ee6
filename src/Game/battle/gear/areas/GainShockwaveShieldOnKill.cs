namespace kwb.Equipment;

/// <summary>Killing an elite or a boss charges a shield, which the hero's next hurt releases as a shockwave.</summary>
public class GainShockwaveShieldOnKill : TrophyRune
{
    private const float BuffSeconds = 5;

    private static readonly StatChange[] Frenzy =
    [
        new() { type = StatType.MoveSpeed, value = 1 },
        new() { type = StatType.BulletDamage, value = 1 },
        new() { type = StatType.ReloadRate, value = -0.5f },
    ];

    public Node? shockwaveShield;
    public float radius = 3;

    /// <summary>The release also throws the hero into a short frenzy.</summary>
    public bool applyBuff;
    public float knockbackForce = 2;

    private Alarm? calm;

    protected override void Init()
    {
        shockwaveShield?.Hide();
        Supersedes<GainShockwaveShieldOnKill>(GearId.ThunderGirdle);
        base.Init();
    }

    protected override void Deactivate()
    {
        ActiveShockWave();
        if (applyBuff)
            ApplyBuff();
    }

    private void ActiveShockWave()
    {
        if (shockwaveShield is not null)
            Pulse(shockwaveShield, Sized(radius), enemy => enemy.PushFrom(Position, knockbackForce));
    }

    /// <summary>A release in a frenzy prolongs it: two at once would leave no reload at all.</summary>
    private void ApplyBuff()
    {
        if (calm is not { IsPending: true })
            Add(StatLayer.Buff, Frenzy);
        calm?.Cancel();
        calm = After(BuffSeconds, RemoveBuff);
    }

    private void RemoveBuff() => Add(StatLayer.Buff, Frenzy, -1);
}
