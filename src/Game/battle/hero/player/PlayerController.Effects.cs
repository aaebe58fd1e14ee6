namespace kwb;

public sealed partial class PlayerController
{
    private const float MushroomFactor = 1.5f;
    private const float MushroomSeconds = 10;
    private const float MushroomPitch = 1.1f;

    private static readonly StatType[] MushroomStats =
    [
        StatType.ProjectileSpeed,
        StatType.ProjectileDuration,
        StatType.ProjectileSize,
        StatType.BulletDamage,
        StatType.SummonDamage,
        StatType.MoveSpeed,
    ];

    /// <summary>Shown while a revive's protection lasts.</summary>
    public Node invicibleVFX = null!;
    private int shieldPictures;
    public Node slowVfx = null!;
    public Node levelUpVfx = null!;
    public Node vfxMushroom = null!;
    public Node debugRanger = null!;

    private readonly List<(StatMod Stat, float Amount)> timedBuffs = [];
    private int powerUpPictures;

    // An alarm, because a jump pad hides the hero, and that would end a routine with its effect still on.
    private Alarm? mushroomTimer;

    /// <summary>The share of its speed that a slow leaves the hero; 1 when not slowed.</summary>
    public float percentSlow => Slowdown.Factor;

    public bool IsSlowed => Slowdown.IsOn;

    /// <summary>The attack slow that an enemy has put on the hero. The gun shrugs it off.</summary>
    public float effectEnemy { get; private set; }
    public float mushroomBonus { get; private set; } = 1;

    private Slowdown Slowdown => field ??= new Slowdown(() => slowVfx.SetActive(IsSlowed));

    /// <param name="_percentSlow">The share of the speed that is left.</param>
    /// <param name="timeSlow">Seconds.</param>
    /// <param name="trigger">The slow lasts until <see cref="StopSlowPlayer"/> instead.</param>
    public void ActiveMoveSlow(float _percentSlow, float timeSlow, bool trigger) =>
        Slowdown.Begin(_percentSlow, trigger ? null : timeSlow);

    public void StopSlowPlayer() => Slowdown.End();

    public void SlowAttack(float percentSlow, float timeSlowAttack)
    {
        if (effectEnemy > 0)
            return;
        effectEnemy = percentSlow;
        Alarm.After(timeSlowAttack, () => effectEnemy = 0);
    }

    /// <summary>Raises the hero's speed and damage by these shares for a time. Calls pile up.</summary>
    public void ApplyEfffectCheerLeader(float subValue1, float Subvalue2, float time)
    {
        Buff(stats[StatType.MoveSpeed], subValue1, time);
        Buff(stats[StatType.BulletDamage], Subvalue2, time);
    }

    /// <summary>Makes the hero a giant for a while.</summary>
    public void ActiveMushroom()
    {
        if (mushroomBonus != 1)
            return;
        SetMushroom(MushroomFactor, MushroomPitch);
        GrowTo(MushroomFactor, 0.1f).Delayed(0.15f);
        vfxMushroom.Show();
        GameController.instance.flashScreen?.Flash(1, 0.5f);
        ShowOnHero(MapProps.RevivePool, height: 1.6f, scale: MushroomFactor, seconds: 1.5f);
        Protect(1, null);
        mushroomTimer = Alarm.After(MushroomSeconds, EndMushroom);
    }

    public void ShowVFXMagnet() => ShowOnHero("VFXMagnet", height: 0, scale: 1, seconds: 2);

    public void ShowLevelUpVFX(bool isShow) => levelUpVfx.SetActive(isShow);

    /// <summary>Protections may overlap: the bubble shows until the last has ended.</summary>
    public void CountShieldPicture(int change) => invicibleVFX.SetActive((shieldPictures += change) > 0);

    /// <summary>The same for the mark of a hero whom a card or a trader strengthens.</summary>
    public void CountPowerUpPicture(int change) => go_power_up.SetActive((powerUpPictures += change) > 0);

    private void Hold(Node? look, int change)
    {
        if (look == invicibleVFX)
            CountShieldPicture(change);
        else
            look?.SetActive(change > 0);
    }

    private void Protect(float seconds, Node? look)
    {
        playerHealth.isInvincible.Flip();
        Hold(look, 1);
        Alarm.After(
            seconds,
            () =>
            {
                playerHealth.isInvincible.UnFlip();
                Hold(look, -1);
            }
        );
    }

    private void Buff(StatMod stat, float amount, float seconds)
    {
        stat.AddBuffBonus(amount);
        timedBuffs.Add((stat, amount));
        Alarm.After(
            seconds,
            () =>
            {
                timedBuffs.Remove((stat, amount));
                stat.RemoveBuffBonus(amount);
            }
        );
    }

    private void EndMushroom()
    {
        if (mushroomBonus == 1)
            return;
        mushroomTimer?.Cancel();
        SetMushroom(1, 1);
        GrowTo(1, 0.3f);
        vfxMushroom.Hide();
    }

    /// <summary>The stats and the music outlive the battle.</summary>
    private void EndBuffs()
    {
        timedBuffs.ForEach(buff => buff.Stat.RemoveBuffBonus(buff.Amount));
        if (mushroomBonus != 1)
            SetMushroom(1, 1);
    }

    private void SetMushroom(float factor, float musicPitch)
    {
        mushroomBonus = factor;
        foreach (var type in MushroomStats)
            stats[type].mushroomBonus = factor;
        // This one is the share of a hit that the hero takes.
        stats[StatType.ReduceDamage].mushroomBonus = 1 / factor;
        // There is none left when the game itself ends.
        AudioManager.Instance?.musicSource.Pitch = musicPitch;
    }

    /// <summary>The hero may turn around meanwhile, so only the size is tweened.</summary>
    private Tween GrowTo(float size, float seconds) =>
        Tween.To(
            this,
            () => playerSprite.Node.LocalScale.Y,
            value =>
            {
                playerSprite.Node.LocalScale = new Vector2(Facing * value, value);
                gun.Node.LocalScale = new Vector2(value);
            },
            size,
            seconds
        );

    /// <summary>Lends the hero a pooled effect for a while.</summary>
    private void ShowOnHero(string tag, float height, float scale, float seconds)
    {
        if (
            ObjectPooler.SharedInstance.Spawn(tag, Position + new Vector2(0, height), new Vector2(scale))
            is not { } effect
        )
            return;
        effect.SetParent(Node);
        Alarm.After(
            seconds,
            () =>
            {
                effect.Hide();
                effect.SetParent(ObjectPooler.SharedInstance.Node);
            }
        );
    }

    // Nothing in the game calls what follows.

    public Vector2 PlayerDirection => _joystick.Direction;

    public void SetDebugRange(bool show) => debugRanger.SetActive(show);
}
