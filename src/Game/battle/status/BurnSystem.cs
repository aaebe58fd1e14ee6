/*
 * Keeps at most one burn record per target in a roster, and one routine per record that deals its
 * damage. Burn starts a record or adds a stack to the one that runs; each stack has a timer that
 * takes its damage off again, and the burn ends when the sum reaches zero. WhipBurn starts a
 * record with fixed damage and a countdown instead. Both loops deal damage through Scorch and
 * close the record with End.
 */
namespace kwb;

/// <summary>
/// Damage over time by the hero's gear: the stacking burn, whose stacks fade one by one, and the one-second whip burn.
/// </summary>
public class BurnSystem : Component
{
    public const string InflictBurnEvent = "BurnSystem.InflictBurnEvent";

    /// <summary>Seconds between the ticks of the burns that triggers start.</summary>
    public const float UsualInterval = 0.1f;
    private const float WhipSeconds = 1;

    /// <summary>
    /// Read at every tick, so a change also affects burns that are already running.
    /// </summary>
    public readonly StatMod burnDamageMultiplier = new();
    /// <summary>
    /// Read when a stack is added; stacks already burning keep their time.
    /// </summary>
    public readonly StatMod burnDurationMultiplier = new();

    /// <summary>Seconds.</summary>
    public float baseBurnDuration = 4;

    private readonly StatusRoster<BurnTarget> _currentTargets = new();

    public static BurnSystem SharedInstance => Scene.Sole<BurnSystem>()!;

    /// <summary>Seconds that one stack lasts.</summary>
    public float burnDuration => burnDurationMultiplier.Modify(baseBurnDuration) + 0.1f;

    public bool IsBurning(Node target) => _currentTargets.Has(target);

    /// <param name="interval">Only the call that starts a burn sets it.</param>
    public void Burn(Node target, int burnDamage, float interval)
    {
        if (target.Tag == GAME_TAGE.Player)
            return;
        // A further hit only adds a stack. The loop that runs deals the new sum at its old
        // interval.
        if (_currentTargets.Find(target) is { } burning)
            Run(AddBurnCR(burning, burnDamage, burnDuration));
        else if (target.TryGet(out Health? health))
            Run(StartBurnCR(health, burnDamage, interval));
        this.PostNotification(InflictBurnEvent);
    }

    /// <param name="slow_on_mob">The share of a mob's speed that it takes away.</param>
    public void WhipBurn(Node target, int burnDamage, float interval, float slow_on_mob)
    {
        if (target.Tag == GAME_TAGE.Player)
            return;
        // The running burn keeps its damage, interval and slow; only its time is set anew.
        if (_currentTargets.Find(target) is { } burning)
            AddDurationBurnCR(burning, WhipSeconds);
        else if (target.TryGet(out Health? health))
            Run(StartBurnCRWithDuration(health, burnDamage, WhipSeconds, interval, slow_on_mob));
        this.PostNotification(InflictBurnEvent);
    }

    protected override void OnFirstFrame() => ObjectPooler.SharedInstance.Prepare(StatusEffects.Burn, 10);

    /// <summary>
    /// Sets the time and does not add to it: a whip burn with 0.4 seconds left goes back to 1, not
    /// to 1.4.
    /// </summary>
    private static void AddDurationBurnCR(BurnTarget burn, float duration) => burn.duration = duration;

    /// <summary>
    /// Each stack takes away just what it added. With stacks of 5 and 3 a tick starts from 8, and
    /// from 3 once the first has run out.
    /// </summary>
    private static IEnumerator<Wait> AddBurnCR(BurnTarget burn, int burnDamage, float duration)
    {
        burn.damage += burnDamage;
        yield return Wait.Seconds(duration);
        burn.damage -= burnDamage;
    }

    private IEnumerator<Wait> StartBurnCR(Health health, int burnDamage, float interval)
    {
        var burn = new BurnTarget();
        if (!_currentTargets.Add(health, burn, StatusEffects.Burn))
            yield break;
        // The first stack must be counted before the loop's first test, which a damage of 0 would
        // fail.
        Run(AddBurnCR(burn, burnDamage, burnDuration));
        yield return Wait.EndOfFrame;
        while (burn is { Holds: true, damage: > 0 })
        {
            yield return Wait.Seconds(interval);
            Scorch(burn);
        }
        // Stack timers may outlive the burn, but they only change this dropped record; a new burn
        // gets its own.
        _currentTargets.End(burn);
    }

    private IEnumerator<Wait> StartBurnCRWithDuration(
        Health health,
        int burnDamage,
        float duration,
        float interval,
        float slow_on_mob
    )
    {
        var burn = new BurnTarget { damage = burnDamage, duration = duration };
        if (!_currentTargets.Add(health, burn, StatusEffects.Burn))
            yield break;
        yield return Wait.EndOfFrame;
        while (burn is { Holds: true, damage: > 0, duration: > 0 })
        {
            // Renewed at each round and one step shorter than it, so that a slow has run out when
            // the next is applied.
            if (slow_on_mob > 0 && health.ai_owner is AIComponent { enemyType: EnemyType.Mob } mob)
                SlowSystem.SharedInstance.ApplyImpact(mob, slow_on_mob, interval - Clock.StepDelta);
            yield return Wait.Seconds(interval);
            Scorch(burn);
            // A duration of 1 at an interval of 0.25 gives four ticks, the first after 0.25
            // seconds.
            burn.duration -= interval;
        }
        _currentTargets.End(burn);
    }

    private void Scorch(BurnTarget burn)
    {
        // The target may have been lost during the wait, so the record is tested again. The cast
        // drops fractions: 7.9 hurts for 7.
        if (burn.Holds)
            burn.health.Hurt(-(int)burnDamageMultiplier.Modify(burn.damage));
    }

    private sealed class BurnTarget : StatusRecord
    {
        /// <summary>The sum of the active stacks.</summary>
        public int damage;

        /// <summary>Seconds left of a whip burn.</summary>
        public float duration;
    }
}
