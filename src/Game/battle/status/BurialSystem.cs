namespace kwb;

/// <summary>
/// Roots enemies in the ground, where they may die outright. A record is visited every two seconds but ages one: the
/// burial crew's durations are tuned to that.
/// </summary>
public class BurialSystem : Component
{
    private const float TickSeconds = 1;

    private readonly StatusRoster<BurialTarget> buried = new(static burial => burial.target.UpdatePace());

    public static BurialSystem SharedInstance => Scene.Sole<BurialSystem>()!;

    public bool IsBurial(AIComponent target) => buried.Has(target.Node);

    public void ApplyImpact(AIComponent target, float duration)
    {
        if (buried.Find(target.Node) is { } burial)
            burial.duration = duration;
        else if (buried.Add(target.enemyHealth, new() { duration = duration }, StatusEffects.Burial))
            target.UpdatePace();
        Expose(target);
    }

    public void AutoKill(AIComponent target) => target.Execute();

    protected override void OnFirstFrame()
    {
        var tick = Tick;
        Run(StatusActions.Every(Wait.Seconds(TickSeconds), () => buried.TickNextGroup(tick)));
    }

    /// <summary>Until the next visit.</summary>
    private static void Expose(AIComponent enemy)
    {
        if (Town.Bonus.BURIAL_CREW_Apply_Increase_ReciveDamage is > 0 and var share)
            enemy.ApplyIncreaseReciveDamage(share, 2 * TickSeconds, false);
    }

    private bool Tick(BurialTarget burial)
    {
        var (enemy, bonus) = (burial.target, Town.Bonus);
        burial.timer += TickSeconds;
        if ((burial.duration -= TickSeconds) <= 0)
            return false;
        enemy.UpdatePace();
        Expose(enemy);
        var isMortal =
            enemy.enemyType == EnemyType.Mob
            || (enemy.enemyType == EnemyType.Elite && bonus.BURIAL_CREW_Apply_Instant_Kill_Elite);
        var killTime = bonus.BURIAL_CREW_Apply_Instant_Kill_Timer;
        if (isMortal && killTime > 0 && burial.timer >= killTime)
            AutoKill(enemy);
        return burial.Holds;
    }

    private sealed class BurialTarget : StatusRecord
    {
        /// <summary>Seconds left, and seconds buried so far.</summary>
        public float duration,
            timer;
    }
}
