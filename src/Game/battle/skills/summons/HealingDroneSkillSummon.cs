namespace kwb;

/// <summary>Never attacks: it flies its crew to a hurt ally, and heals and protects everybody around it.</summary>
public sealed class HealingDroneSkillSummon : SkillAttackingSummon
{
    private const float ProtectionSeconds = 2;

    /// <summary>The healing field; its scale is its radius.</summary>
    public Node go_effect = null!;

    /// <summary>The kinds of ally that it flies to; with <see cref="use_priority"/>, the first that has a patient wins.</summary>
    public List<AI_TYPE> listTargetType = [];
    public bool use_priority;

    /// <summary>Seconds between two searches for a patient.</summary>
    public float newCooldown = 1;

    /// <summary>How far from its patient it stops, besides their sizes.</summary>
    public float RangeStop = 2;

    private Health? target_healing;
    private float interval_timer = 1,
        cooldown_timer;

    private CrewController Crew => (CrewController)ai_owner;

    private float Radius => AttackSkillUtility.GetProjectileSize(this);

    protected override bool Attack() => false;

    protected override void OnSkillUpgrade()
    {
        Crew.normalBahaviorNightMode = false;
        go_effect.LocalScale = new Vector2(Radius);
    }

    protected override void OnUpdate()
    {
        if (!Crew.IsActive)
            return;
        if (target_healing is { } patient && !(patient.isDamaged && patient.Node.IsActive))
        {
            target_healing = null;
            Retarget();
        }
        UpdateBehavior();
        if ((interval_timer -= Clock.Delta) <= 0)
        {
            interval_timer = AttackSkillUtility.GetSkillInterval(this);
            HealAround();
        }
        if ((cooldown_timer += Clock.Delta) >= newCooldown)
            Retarget();
    }

    // A drone that is down must not keep the others from its patient.
    protected override void OnDisable() => target_healing = null;

    private void Retarget()
    {
        cooldown_timer = 0;
        target_healing ??= Targeting(Position, Radius) ?? Targeting(Crew.dojoTower.Position, Crew.moveRange);
    }

    private Health? Targeting(Vector2 center, float distance)
    {
        Health? patient = null;
        AIFinderHelper.ActionOnClosestAndLowestHPDamagedAlly(
            ref listTargetType,
            center.X,
            center.Y,
            distance,
            use_priority,
            IsFree,
            (found, health) => patient = found ? health : null
        );
        return patient;
    }

    /// <summary>Neither itself, nor its dojo, nor another drone's patient.</summary>
    private bool IsFree(IAI ally)
    {
        foreach (var crew in AIController.SharedInstance.listCrews)
        {
            if (crew.skillAttackingSummon is HealingDroneSkillSummon drone && drone.target_healing == ally.GetHealth())
                return false;
        }
        return ally != Crew && ally != Crew.dojoTower;
    }

    private void UpdateBehavior()
    {
        var goal = target_healing?.Position ?? Crew.end_spawn_position;
        var reach = target_healing is null ? 1 : ReachFor(target_healing);
        var hasArrived = Crew.Position.DistanceTo(goal) <= reach;
        (Crew.agent.Destination, Crew.agent.IsStopped) = (goal, hasArrived);
        Crew.PlayAnim(hasArrived ? ANIM_FIELD.Idle : ANIM_FIELD.move);
        CrewUtils.FacingCrew(Crew, goal.X - Crew.Position.X);
    }

    private float ReachFor(Health patient) =>
        RangeStop
        + MathF.Abs(patient.Node.Scale.X)
        + (patient.ai_owner is BuildingBase ? 0 : MathF.Abs(Crew.Node.Scale.X));

    private void HealAround()
    {
        var (x, y, radius) = (Position.X, Position.Y, Radius);
        PlayerFinder.ActionOnActivePlayer(x, y, radius, Heal);
        CrewsFinder.ActionOnActiveCrews(x, y, radius, Heal);
        BuildingFinder.ActionOnActiveBuildings(x, y, radius, static building => building is not BuildingWall, Heal);
    }

    private void Heal(IAI ally)
    {
        var (health, amount) = (ally.GetHealth(), (int)AttackSkillUtility.GetDamage(this));
        if (health.isDamaged)
        {
            health.HealingHP(amount);
            DamagePopupFactory.ShowHealing(health.Position, amount, large: true);
        }

        // Without the rune there is nothing to grant, and granting it would wipe out other effects.
        if (Town.Bonus.FORCEFIELD_CREW_Protection_Value > 0)
            ally.ApplyIncreaseReciveDamage(-Town.Bonus.FORCEFIELD_CREW_Protection_Value, ProtectionSeconds, false);
    }
}
