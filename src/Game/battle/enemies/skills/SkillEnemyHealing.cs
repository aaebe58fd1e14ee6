namespace kwb;

/// <summary>An aura whose pulses heal the enemies in it, and hurt the hero and the crews by as much.</summary>
public sealed class SkillEnemyHealing : Component
{
    public float range;

    /// <summary>Seconds between pulses.</summary>
    public float timeHealing;
    public float value;

    private readonly List<AIComponent> enemies = [];

    protected override void OnEnable() => Run(Pulse());

    private IEnumerator<Wait> Pulse()
    {
        // The skill gives it this life's numbers in the frame in which it is shown.
        yield return Wait.EndOfFrame;
        while (true)
        {
            AIController.SharedInstance.ReAdjustAIsInArea(enemies, Position, range);
            foreach (var enemy in enemies)
                enemy.enemyHealth.HealingHP(value);
            CrewsFinder.ActionOnActiveCrews(Position.X, Position.Y, range, crew => crew.health.TakeDamage(value));
            PlayerFinder.Within(Position, range * range)?.playerHealth.TakeDamage(value);
            yield return Wait.Seconds(timeHealing);
        }
    }
}
