namespace kwb;

/// <summary>Bounces an enemy shot off obstacles and the arena's edges, and sends a boss's throw back to the boss.</summary>
public class ReflectBullet : Component
{
    /// <summary>How far past the fence the edges lie.</summary>
    private const float EdgeMargin = 0.8f;
    private const float ReturnSpeedFactor = 1.3f;
    private const float ReturnLifetime = 100;

    public Vector2 directionStart;

    /// <summary>Units per second, after a reflection.</summary>
    public float speed;

    /// <summary>How far it looks for obstacles, per unit of scale.</summary>
    public float radiusTrigger = 0.5f;

    /// <summary>The arena's edges act on it.</summary>
    public bool eIsBounce;

    /// <summary>The thrower, to whom it returns when its bounces are used up.</summary>
    public AIComponent? boss;

    /// <summary>In a boss fight it bounces off the ends of a vertical arena instead of vanishing there.</summary>
    public bool triggerFence = true;

    /// <summary>In a boss fight the edges of a vertical arena send it back to the boss.</summary>
    public bool bounceBack;

    /// <summary>It is on its way back from an edge.</summary>
    public bool followBoss;

    private readonly List<AIComponent> touched = [];
    private Projectile? projectile;
    private Node? previousTrigger;

    protected override void OnCreate() => projectile = Get<Projectile>();

    protected override void OnEnable() => previousTrigger = null;

    protected override void OnStep()
    {
        if (projectile is null)
            return;
        if (projectile.piercing > 0)
            BounceOffObstacle();
        if (!eIsBounce)
            return;
        if (boss is not null && projectile is { IsMultiBounce: true, amountBounce: <= 0 })
            ReturnTo(boss, projectile);
        else
            BounceOffEdges(projectile);
    }

    private void BounceOffObstacle()
    {
        var obstacle = AIController
            .SharedInstance.GetClosestAI(Position, MathF.Abs(Node.LocalScale.X) * radiusTrigger)
            ?.Node;
        if (obstacle is not { Tag: GAME_TAGE.HarmfulToPlayer } || obstacle == previousTrigger)
            return;
        previousTrigger = obstacle;
        var gap = Vector2.Abs(Position - obstacle.Position);
        Reflect(gap.X >= gap.Y ? Vector2.UnitX : Vector2.UnitY);
    }

    private void BounceOffEdges(Projectile shot)
    {
        if (Fence.Area is not { } fence)
            return;
        var hero = Battlefield.Hero;
        // A shot that has turned already may take more than a step to get back in.
        var leaving = (Position - fence.Grown(EdgeMargin).ClosestPoint(Position)) * shot.vector;
        var (pastSide, pastEnd) = (leaving.X > 0, leaving.Y > 0);
        switch (SelectedMap.Stage.stageType)
        {
            case not MapType.vertical when pastSide || pastEnd:
                Reflect(pastSide ? Vector2.UnitX : Vector2.UnitY);
                break;
            case MapType.vertical when bounceBack && hero.isBossSpawning:
                if (pastEnd)
                    SendBack(shot, Vector2.UnitY);
                if (pastSide)
                    SendBack(shot, Vector2.UnitX);
                break;
            case MapType.vertical:
                if (pastSide)
                    Reflect(Vector2.UnitX);
                if (pastEnd && hero.isBossSpawning && triggerFence)
                    Reflect(Vector2.UnitY);
                else if (pastEnd && hero.isBossSpawning)
                    Node.Hide();
                break;
        }
    }

    private void Reflect(Vector2 normal)
    {
        directionStart = Vector2.Reflect(directionStart.Normalized, normal);
        projectile!.vector = directionStart * speed;
    }

    private void SendBack(Projectile shot, Vector2 normal)
    {
        if (boss is null)
            return;
        shot.SetLifeTime(ReturnLifetime);
        var heading = shot is { IsMultiBounce: true, amountBounce: >= 2 }
            ? Vector2.Reflect(directionStart.Normalized, normal)
            : Position.DirectionTo(boss.Position);
        shot.vector = heading * speed * ReturnSpeedFactor;
        followBoss = true;
    }

    private void ReturnTo(AIComponent thrower, Projectile shot)
    {
        shot.vector = Position.DirectionTo(thrower.Position) * speed * ReturnSpeedFactor;
        AIController.SharedInstance.ReAdjustAIsInArea(touched, Position, 0.1f);
        if (thrower.Node.IsActive && !touched.Contains(thrower))
            return;
        followBoss = false;
        shot.SetLifeTime(0);
        Node.Hide();
    }
}
