namespace kwb;

/// <summary>What an evolved black hole leaves: it presses mobs and elites outwards, and breaks on a boss.</summary>
public class ShieldBlackHole : Component
{
    /// <summary>The radius.</summary>
    public float offsetDistance;

    private readonly List<AIComponent> list_ais = [];

    protected override void OnFrame()
    {
        AIController.SharedInstance.ReAdjustAIsInArea(list_ais, Position, offsetDistance);
        foreach (var enemy in list_ais)
        {
            if (enemy.enemyType == EnemyType.Boss)
                Node.Hide();
            else if (enemy.moveComponent is { knockbackImmune: false } && (enemy.shieldBlackHole ??= this) == this)
            {
                // Faster the farther out, so that it stands at the rim.
                enemy.Position = Navigation.Slide(enemy.Position, (enemy.Position - Position) * Clock.Delta);
                enemy.agent?.Priority = 1;
            }
        }
    }
}
