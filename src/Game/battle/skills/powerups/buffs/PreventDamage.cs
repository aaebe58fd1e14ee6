namespace kwb;

/// <summary>
/// The hero's shield. Once raised it absorbs every hit, and the first hit after its duration breaks it.
/// </summary>
public sealed class PreventDamage : Component
{
    private const float BreakSeconds = 0.5f;

    /// <summary>Seconds, for whoever raises the shield; the shield itself does not wait.</summary>
    public float cooldownTime;

    /// <summary>Seconds, compared with the shield's age in whole seconds.</summary>
    public float duration = 1;

    /// <summary>The shield breaks.</summary>
    public Signal OnDamagePrevented = new();

    /// <summary>The shield is raised.</summary>
    public Signal OnCooldownDone = new();

    private Health? playerHealth;
    private Routine? _waitCooldownRoutine;
    private float startTime;

    [Transient]
    public bool isActive
    {
        get => Node.ActiveSelf;
        set => Node.SetActive(value);
    }

    /// <summary>The shield is up and not breaking yet.</summary>
    public bool IsIntact { get; private set; }

    public void OnUpdatePlayer(PlayerController playerController)
    {
        playerHealth?.onDamagePrevented.Remove(OnAbsorbed);
        playerHealth = playerController.playerHealth;
        playerHealth.onDamagePrevented.Add(OnAbsorbed, this);
    }

    /// <param name="callback">Learns whether the shield rose; it does not while the hero is invincible already.</param>
    public void ApplyInvincibility(Action<bool>? callback = null)
    {
        if (playerHealth is not { isInvincible.flips: < 1 })
        {
            callback?.Invoke(false);
            return;
        }
        startTime = Clock.Time;
        playerHealth.isInvincible.Flip();
        isActive = IsIntact = true;
        callback?.Invoke(true);
        OnCooldownDone.Invoke();
    }

    protected override void OnFirstFrame() => isActive = IsIntact || _waitCooldownRoutine is { IsRunning: true };

    protected override void OnDestroy()
    {
        if (IsIntact)
            playerHealth!.isInvincible.UnFlip();
    }

    private void OnAbsorbed()
    {
        if (IsIntact && (duration <= 0 || duration < (int)(Clock.Time - startTime)))
            _waitCooldownRoutine = Run(Break(playerHealth!));
    }

    private IEnumerator<Wait> Break(Health health)
    {
        IsIntact = false;
        OnDamagePrevented.Invoke();
        // Also when a jump pad hides the hero meanwhile.
        using var lifting = new Undo(() =>
        {
            health.isInvincible.UnFlip();
            isActive = false;
        });
        yield return Wait.Seconds(BreakSeconds);
    }
}
