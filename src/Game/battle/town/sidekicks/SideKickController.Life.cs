namespace kwb;

// Hit points, death and return.
public abstract partial class SideKickController
{
    public const float RespawnBarWidth = 0.8f;

    public Node deathStage = null!;
    public Node normalStage = null!;
    public Node hpbar = null!;

    /// <summary>The respawn bar, and its fill.</summary>
    public Node loadingBarHolder = null!;
    public SpriteRenderer loadingBar = null!;
    public SoundName soundRevive;

    /// <summary>The pool of what falls in its place.</summary>
    public string remains = "";

    /// <summary>Seconds from its death to its return.</summary>
    [Transient]
    public float respawnTime;

    /// <summary>The maximum hit points before the passives, and the percentage that they add.</summary>
    private float defaultHP,
        percentHPbonus;

    private Routine? countdown;
    private Alarm? revival;

    /// <summary>Adds a percentage of the level's hit points to the maximum, and fills it.</summary>
    public void RaiseMaxHP(float percent)
    {
        percentHPbonus += percent;
        health.maxHP = defaultHP * (1 + percentHPbonus / 100);
        Restore();
    }

    public void OnDeath(IAI? sender) => OnDead();

    public void OnDead()
    {
        CancelRespawn();
        ObjectPooler.SharedInstance.Spawn(remains, Position, Node.LocalScale * figure.Facing);
        ShowLook(alive: false);
        countdown = Run(FillRespawnBar());
        revival = Alarm.After(respawnTime, LoadReive, owner: this);
    }

    public void Revive() => LoadReive();

    public void LoadReive()
    {
        if (health.isDead)
            Town.PlayAt(soundRevive, Position);
        Restore();
    }

    private void EndWave(object? sender, object? args) => Restore();

    private void Restore()
    {
        CancelRespawn();
        skillAttackingSummon?.ResetSettingOnRevive();
        ShowLook(alive: true);
        if (health.isDead)
            PlayAnim(SideKickBuilder.Return);
        health.HP = health.maxHP;
        health.Announce();
    }

    private void CancelRespawn()
    {
        countdown?.Stop();
        revival?.Cancel();
    }

    private void ShowLook(bool alive)
    {
        normalStage.SetActive(alive);
        hpbar.SetActive(alive);
        deathStage.SetActive(!alive);
        loadingBarHolder.SetActive(!alive);
        agent.Avoids = alive;
    }

    private IEnumerator<Wait> FillRespawnBar()
    {
        for (var currentTime = 0; currentTime <= respawnTime; currentTime++)
        {
            loadingBar.Size = new Vector2(
                RespawnBarWidth * currentTime / MathF.Max(respawnTime, 1),
                UnitBar.FillHeight
            );
            yield return Wait.Seconds(1);
        }
    }
}
