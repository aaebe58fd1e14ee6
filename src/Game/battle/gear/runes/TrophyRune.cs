namespace kwb.RuneSystem;

/// <summary>Comes on when the hero kills an elite or a boss, and goes off at the hero's next hurt.</summary>
public abstract class TrophyRune : Rune
{
    /// <summary>Shown while it is on.</summary>
    public Node? effect;

    public bool isActived { get; private set; }

    protected virtual void Activate() { }

    protected abstract void Deactivate();

    protected override void Init()
    {
        effect?.Hide();
        WhenHeroKills(OnKillEnemy);
        Listen(playerHealth.onHurt, _ => Switch(false));
    }

    private void OnKillEnemy(AIComponent enemy)
    {
        if (enemy.enemyType != EnemyType.Mob)
            Switch(true);
    }

    protected override void ApplyGrowth(int steps) => Switch(true);

    private void Switch(bool on)
    {
        if (isActived == on)
            return;
        isActived = on;
        Gathered.steps = on ? 1 : 0;
        effect?.SetActive(on);
        if (on)
            Activate();
        else
            Deactivate();
    }
}
