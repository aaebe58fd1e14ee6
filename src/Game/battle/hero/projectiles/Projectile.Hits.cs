namespace kwb;

public partial class Projectile
{
    private const float HeroSlowSeconds = 2;

    /// <summary>The enemies already hit, for as long as they stay in range.</summary>
    private readonly List<AIComponent> _triggedObjects = [];

    /// <summary>
    /// Whom the shots of one volley have hit, shared among them: each enemy takes one of them, and the others pass him on
    /// their way to their own targets.
    /// </summary>
    [Transient]
    public List<AIComponent>? volleyHits;

    /// <summary>
    /// Which allies the splinters of one burst have hit, shared among them. All leave the spot where the burst struck, so
    /// whoever stands there takes one of them and not the whole ring.
    /// </summary>
    [Transient]
    public HashSet<Node>? burstHits;

    /// <summary>Shared, for a step of one shot ends before that of the next begins.</summary>
    private static readonly List<AIComponent> inRange = [];

    public float normalRadius => radiusTrigger * MathF.Abs(Node.LocalScale.X);

    public virtual void OnTriggerEnemy(AIComponent ai)
    {
        if (canInteract)
            return;
        // A kind that keeps its damage for its blast does not hurt by touch, where even 0 would count as 1.
        if (harm is { damageAmount: > 0 })
            harm.HurtEnemy(ai.enemyHealth, thisIsBow);
        ProjectileImpactEvents.SharedInstance.Report(this, ai);
        FlyOn();
    }

    public virtual void OnTriggerAlly(Node go)
    {
        if (go.TryGet(out Health? health))
        {
            if (health.isDead)
                return;
            harm?.HurtAlly(health, thisIsBow);
        }

        if (piercing != 0)
            piercing--;
        else if (bounce != 0)
            BounceOff(go);
        else
            Node.Hide();
    }

    /// <summary>After a hit on an enemy: it spends a pierce or a bounce, or the flight ends.</summary>
    protected virtual void FlyOn()
    {
        if (piercing != 0)
            piercing--;
        else if (bounce != 0)
            bounce--;
        else
            Node.Hide();
    }

    /// <summary>Lets it hit again the enemies that are still in range.</summary>
    protected void ForgetHits() => _triggedObjects.Clear();

    /// <summary>Spends a bounce on glancing off at a random angle; without one the flight ends.</summary>
    protected void RicochetOrEnd()
    {
        if (bounce == 0)
        {
            Node.Hide();
            return;
        }
        bounce--;
        vector = Vector2.Reflect(Node.Right, vector).Normalized.Rotated(Chance.Range(-45, 45)) * vector.Length();
    }

    protected override void OnStep()
    {
        if (!HitsEnemies)
            return;
        if (_blockEnemyProjectTile is { Count: > 0 } blocked)
            BlockEnemyShots(blocked);
        SearchEnemies();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (HitsEnemies || !Node.IsActive || !AIUtilities.IsAllyGO(other.Node))
            return;
        if (burstHits?.Add(other.Node) == false)
            return;
        OnTriggerAlly(other.Node);
        if (percentSlow <= 0)
            return;
        if (other.Node.GetInParents<PlayerController>() is { } hero)
            hero.ActiveMoveSlow(percentSlow, HeroSlowSeconds, false);
        else
            other.Get<CrewController>()?.ActiveCrewMoveSlow(percentSlow, slowTime, false);
    }

    private void SearchEnemies()
    {
        var registry = AIController.SharedInstance;
        if (!registry.MayHaveAIsInArea(Position, normalRadius))
            return;
        if (isTriggerClosest)
        {
            if (registry.GetClosestAI(Position, normalRadius) is { enemyHealth.isDead: false } closest)
                OnTriggerEnemy(closest);
            return;
        }

        registry.ReAdjustAIsInArea(inRange, Position, normalRadius);
        if (inRange.Count == 0)
            return;
        _triggedObjects.KeepOnly(inRange);
        var searching = flight;
        for (var i = 0; i < inRange.Count && flight == searching; i++)
        {
            var enemy = inRange[i];
            if (
                enemy.enemyHealth.isDead
                || _triggedObjects.ContainsSame(enemy)
                || volleyHits?.ContainsSame(enemy) == true
                || !IsInCone(enemy.Position)
            )
                continue;
            if (kb is { byPassKnockBack: true })
                enemy.PushFrom(Battlefield.Hero.Position, kb.knockbackForce);
            _triggedObjects.Add(enemy);
            volleyHits?.Add(enemy);
            OnTriggerEnemy(enemy);
        }
        inRange.Clear();
    }

    private void BlockEnemyShots(List<string> names)
    {
        // Boss shots that were turned against their side destroy nothing.
        if (enemySkill?.id is EnemySkillIds.RollToAHalt or EnemySkillIds.StrollAndThrow or EnemySkillIds.PauseAndThrow)
            return;
        foreach (var shot in ProjectileHelper.ShotsNear(Position, 1.5f * normalRadius))
        {
            if (
                names.Contains(shot.Node.Name)
                && shot.Get<Projectile>() is not { BossProjectile: true }
                && IsInCone(shot.Position)
            )
                shot.Node.Hide();
        }
    }

    private bool IsInCone(Vector2 point) =>
        weaponAngle <= 0
        || point == Position
        || MathF.Abs(Maths.Turn(Node.Up.Angle, (point - Position).Angle)) <= weaponAngle;

    private void BounceOff(Node ally)
    {
        bounce--;
        var normal = ally.Position.DirectionTo(Position);
        vector = normal == Vector2.Zero ? -vector : Vector2.Reflect(vector, normal);
    }
}
