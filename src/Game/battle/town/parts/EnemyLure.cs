namespace kwb;

/// <summary>The enemies that a tower or crew has drawn onto itself.</summary>
public sealed class EnemyLure
{
    private readonly IAI bait;
    private readonly List<AIComponent> drawn = [];
    private readonly Action<AIComponent> draw;

    public EnemyLure(IAI bait) => (this.bait, draw) = (bait, Draw);

    /// <summary>Lets the last ones go and draws those that are in range now.</summary>
    public void Renew()
    {
        var range = bait.GetDrawRange();
        if (range <= 0)
            return;
        Release();
        var centre = bait.GetHealth().Position;
        AIController.SharedInstance.ActionOnEnemiesInArea(centre, range, draw);
    }

    public void Release()
    {
        foreach (var enemy in drawn)
        {
            // Another lure may have taken it over since.
            if (enemy.ForceTargetMove == bait.GetHealth())
                enemy.ForceTargetMove = null;
        }
        drawn.Clear();
    }

    private void Draw(AIComponent enemy)
    {
        // One that besieges a building cannot walk, and would only stand idle.
        if (
            EnemyUtils.draw_ignore.Contains(enemy.id)
            || !bait.IsDrawEnemyCondition(enemy.enemyType)
            || enemy.targetBuilding is not null
        )
            return;
        enemy.ForceTargetMove = bait.GetHealth();
        drawn.Add(enemy);
    }
}
