namespace kwb;

/// <summary>Pushes the enemies it touches away from the hero, each at most once a second.</summary>
public class Knockback : Component
{
    private const float RearmSeconds = 1;

    /// <summary>Only units whose tag contains this are pushed.</summary>
    public string hitTag = GAME_TAGE.Enemy;
    public float knockbackForce;

    /// <summary>Push radius per unit of scale.</summary>
    public float radiusTrigger = 0.9f;

    /// <summary>The projectile pushes what it hits by itself.</summary>
    public bool byPassKnockBack;

    private readonly List<AIComponent> objectPusheds = [];
    private readonly List<AIComponent> gos = [];

    protected override void OnEnable() => objectPusheds.Clear();

    protected override void OnStep()
    {
        if (byPassKnockBack)
            return;
        AIController.SharedInstance.ReAdjustAIsInArea(gos, Position, MathF.Abs(Node.LocalScale.X) * radiusTrigger);
        if (gos.Count == 0)
            return;
        objectPusheds.KeepOnly(gos);
        foreach (var enemy in gos)
        {
            if (!enemy.Node.Tag.Contains(hitTag) || enemy.moveComponent is not { knockbackImmune: false } mover)
                continue;
            if (objectPusheds.Contains(enemy))
                Rearm(enemy, mover);
            else
                Push(enemy, mover);
        }
    }

    private void Push(AIComponent enemy, MoveComponent2D mover)
    {
        enemy.PushFrom(Battlefield.Hero.Position, knockbackForce);
        mover.timeReloadKnockBack = 0;
        objectPusheds.Add(enemy);
    }

    private void Rearm(AIComponent enemy, MoveComponent2D mover)
    {
        mover.timeReloadKnockBack += Clock.StepDelta;
        if (mover.timeReloadKnockBack <= RearmSeconds)
            return;
        mover.timeReloadKnockBack = 0;
        objectPusheds.Remove(enemy);
    }
}
