namespace kwb;

/// <summary>A crystal that keeps the enemies around it burning.</summary>
public sealed class EHCrystal : Hazard
{
    private const float Period = 0.1f;
    private const float BurnTime = 1.1f;

    public FlashSprite flashSprite = null!;

    /// <summary>The half-size of its square.</summary>
    public float range = 4;

    /// <summary>Of its square, from the crystal.</summary>
    public Vector2 center;

    private readonly List<AIComponent> enemies = [];
    private float tmpTime = Period;

    protected override void OnFrame()
    {
        if (!Battlefield.IsNight || (tmpTime -= Clock.Delta) > 0)
            return;
        tmpTime = Period;
        AIController.SharedInstance.ReAdjustAIsInArea(enemies, Position + center, range);
        if (enemies.Count > 0)
            flashSprite.Flash();
        foreach (var enemy in enemies)
            FlameSystem.SharedInstance.Flame(enemy.enemyHealth, damage, BurnTime, null, true, Color.Clear);
    }
}
