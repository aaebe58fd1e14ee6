namespace kwb;

/// <summary>An aura that shields the enemies in it, its bearer included.</summary>
public sealed class SkillEnemyReduceDamage : Component
{
    /// <summary>The half-size of its square.</summary>
    public float range;

    /// <summary>The share of damage that it takes away.</summary>
    public float percentReduce;

    private readonly List<AIComponent> enemies = [];

    protected override void OnStep()
    {
        Release();
        AIController.SharedInstance.ReAdjustAIsInArea(enemies, Position, range);
        foreach (var enemy in enemies)
            enemy.enemyReduceReciveDamage = percentReduce;
    }

    protected override void OnDisable() => Release();

    private void Release()
    {
        foreach (var enemy in enemies)
            enemy.enemyReduceReciveDamage = 0;
        enemies.Clear();
    }
}
