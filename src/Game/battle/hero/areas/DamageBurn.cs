namespace kwb;

/// <summary>An aura that hurts every enemy around it at an interval.</summary>
public class DamageBurn : Component
{
    /// <summary>Only units with this tag, or with one that extends it, are hurt; and so are enemy obstacles.</summary>
    public string hitTag = GAME_TAGE.Enemy;
    public float damage;

    /// <summary>Seconds between ticks.</summary>
    public float interval = 0.5f;
    public Color _color = Color.White;
    public int IDForCalculateTotalDamage;

    /// <summary>The radius per unit of scale.</summary>
    public float radiusTrigger = 0.5f;

    /// <summary>A factor on the slow of the kinds that slow.</summary>
    public float slowEffectPercentage = 1;
    public IAI? owner;

    private Action<AIComponent>? touch;
    private float time;

    protected float Radius => radiusTrigger * MathF.Abs(Node.LocalScale.X);

    private float Reach => Radius + (Battlefield.Hero.isBossSpawning ? AIController.SharedInstance.bossRadius : 0);

    public static bool IsCollisionFence(Node other) => TrailBurn.IsCollisionFence(other);

    /// <summary>The first tick then comes at once.</summary>
    public void SetValue(IAI? owner, float damage, float interval, int skillID, float slowEffectPercentage)
    {
        (this.owner, this.damage, this.interval, time) = (owner, damage, interval, interval);
        (IDForCalculateTotalDamage, this.slowEffectPercentage) = (skillID, slowEffectPercentage);
    }

    protected override void OnStep()
    {
        if ((time += Clock.StepDelta) < interval)
            return;
        time -= interval;
        TouchEnemies(Reach);
    }

    protected void TouchEnemies(float reach)
    {
        if (!PlayerController.IsFallen(owner))
            AIController.SharedInstance.ActionOnEnemiesInArea(Position, reach, touch ??= Touch);
    }

    protected virtual void Touch(AIComponent enemy)
    {
        if (
            enemy.Position.DistanceTo(Position) <= Reach
            && (enemy.Node.Tag.Contains(hitTag) || IsCollisionFence(enemy.Node))
        )
            HarmfulHelper.HurtAndCount(enemy, damage, owner, IDForCalculateTotalDamage, _color);
    }
}
