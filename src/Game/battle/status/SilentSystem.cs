/*
 * Sets is_silent on enemies for a time that is counted down every frame; the roster clears the
 * flag when the record ends. ApplyImpact also slows the target and may raise the damage it takes,
 * even if it is silenced already.
 */
namespace kwb;

/// <summary>Keeps enemies from using their skills.</summary>
public class SilentSystem : Component
{
    private readonly StatusRoster<SilentTarget> _currentTargets = new(static silence =>
        silence.target.is_silent = false
    );

    public static SilentSystem SharedInstance => Scene.Sole<SilentSystem>()!;

    /// <summary>Silences an enemy for so many seconds from now.</summary>
    public void ApplyImpact(AIComponent target, float duration)
    {
        var bonus = Town.Bonus.EMP_Tower_Bonus;
        target.ApplyReduceMoveSpeed(bonus.slow_percent, bonus.slow_timer);
        if (bonus.vulnerable_damage_percent > 0)
            target.ApplyIncreaseReciveDamage(bonus.vulnerable_damage_percent, bonus.vulnerable_timer, false);
        if (_currentTargets.Find(target.Node) is { } silence)
        {
            // Replaces the time left, even with less: 5 seconds left and a new 2 make 2.
            silence.duration = duration;
            return;
        }
        // Add answers false for a unit off the field, so the flag is only set along with a record
        // that can clear it.
        target.is_silent = _currentTargets.Add(
            target.enemyHealth,
            new() { duration = duration },
            StatusEffects.Silence
        );
    }

    protected override void OnFrame() =>
        _currentTargets.TickAll(static silence => (silence.duration -= Clock.Delta) > 0);

    private sealed class SilentTarget : StatusRecord
    {
        public float duration;
    }

    // Nothing in the game calls what follows.

    public bool IsSilent(AIComponent target) => _currentTargets.Has(target.Node);
}
