namespace kwb;

/// <summary>
/// One enemy on the field: a mob, an elite or a boss. It is pooled; <see cref="EnemySetup"/> gives it its numbers before
/// each life. This file holds its life cycle and movement.
/// </summary>
public sealed partial class AIComponent : SlowUpdateMono, IAI
{
    private const float PushSeconds = 0.1f;

    /// <summary>The least time between two turns.</summary>
    private const float TurnDelay = 0.1f;

    /// <summary>For how long an enemy faces whom it attacks, though it walks on.</summary>
    private const float AttackSeconds = 0.5f;

    public Health enemyHealth = null!;
    public Animator animator = null!;
    public SpriteRenderer sprite = null!;
    public NavAgent? agent;
    public MoveComponent2D? moveComponent;
    public BuffDebuffStatusControl? buffdebuffController;

    /// <summary>Where its shots start.</summary>
    public Node specialPoint = null!;

    // Effects that its skills show.
    public Node? arrowAttack;
    public Node? explosion;
    public Node? vfxSkill;

    public int id;
    public EnemyType enemyType;

    /// <summary>The width of the square that shots hit.</summary>
    public float size = 1;
    public float damageToPlayer = 1;

    /// <summary>Its own <see cref="Pace"/>. Once it is on the field, <see cref="ScalePace"/> changes it.</summary>
    public float baseMaxMoveSpeed;
    public float baseAcceleration;

    /// <summary>Its <see cref="SkillCast.ShownSpeed"/>. What its agent walks at is <see cref="WalkingSpeed"/>.</summary>
    public float maxMoveSpeed;
    public float speedDefault;
    public bool dontLookAtPlayer;
    public bool playerPushedMob = true;

    /// <summary>Its row in the table.</summary>
    [Transient]
    public EnemyKind? kind;

    [Transient]
    public Health? targetMove,
        ForceTargetMove;

    [Transient]
    public BuildingBase? targetBuilding;

    [Transient]
    public bool is_moving_ai = true,
        targetPlayer,
        isAtk,
        isStun,
        knockbacking;

    /// <summary>Where it stood at the last slow tick.</summary>
    [Transient]
    public Vector2 lastPos;

    /// <summary>Seconds until it may turn again.</summary>
    [Transient]
    public float timeActiveRotation;

    /// <summary>A boss's detached head.</summary>
    [Transient]
    public Node? bossMini;

    /// <summary>On such a head: the boss, who suffers what the head does.</summary>
    [Transient]
    public AIComponent? parentBoss;

    [Transient]
    public BlackHole? thisBlackhole;

    [Transient]
    public ShieldBlackHole? shieldBlackHole;

    /// <summary>What a skill has put in place of the base speed, for a while or for life.</summary>
    private float? skillSpeed;
    private int holds;
    private SortGroup? veil;
    private Routine? resumeAfterAttackRoutine;
    private Action? resume;
    private Routine? leaving;
    private IEnumerable<Wait>? hideSoon;
    private Tween? knockback;

    /// <summary>Counts its lives, so that what was started in one cannot act on the next.</summary>
    public int Life { get; private set; }

    /// <summary>When its last life ended, on the game's clock.</summary>
    public float LeftAt { get; private set; } = float.MinValue;

    public bool IsActive => Node.IsActive && enemyHealth.HP > 0;

    /// <summary>Alive, and neither burrowed, airborne nor unseen. Whoever holds on to a target asks this; so does every hit.</summary>
    public bool CanBeHit => !invisible && IsActive;

    public bool canNotUpdate => isAtk || isStun || is_freeze || IsAway || enemyHealth.isDead;

    /// <summary>
    /// A skill has taken it out of sight and reach for a moment, with its bars and all that clings to it; the wave still
    /// counts it. It slips out of what holds it, so that it does not come back stuck in the ground.
    /// </summary>
    [Transient]
    public bool IsAway
    {
        get;
        set
        {
            if (field == value)
                return;
            field = invisible = value;
            animator.Node.SetActive(!value);
            (veil ??= Node.Add(new SortGroup { Alpha = 0 })).Enabled = value;
            if (!value)
                return;
            StunSystem.SharedInstance.Free(this);
            FreezeSystem.SharedInstance.Free(this);
        }
    }

    /// <summary>Its agent's speed, slows included. While it stands for a skill, this waits for the end of that.</summary>
    [Transient]
    public float WalkingSpeed
    {
        get;
        set
        {
            field = value;
            SetPace();
        }
    }

    [Transient]
    public bool FacesLeft
    {
        get => animator.Node.LocalScale.X < 0;
        set =>
            animator.Node.LocalScale = animator.Node.LocalScale.WithX(
                MathF.Abs(animator.Node.LocalScale.X) * (value ? -1 : 1)
            );
    }

    /// <summary>Twice the speed at which it walks while nothing slows it.</summary>
    public float Pace => skillSpeed ?? baseMaxMoveSpeed;

    /// <summary>It walks more slowly than it could, or is held fast.</summary>
    public bool IsSlowed => is_freeze || isStun || WalkingSpeed < this.SlowedSpeed(0);

    private bool IsSteered => IsActive && agent is { Enabled: true } && !EnemyUtils.IsIgnoreAgent(this);

    protected override void OnCreate()
    {
        maxMoveSpeed = baseMaxMoveSpeed;
        enemyHealth.ai_owner = this;
    }

    protected override void OnFirstFrame()
    {
        if (EnemyUtils.IsMovingEnemy(this))
            targetMove ??= LevelManager.Current?.mainBuilding.GetHealth();
        else
            agent?.IsStopped = true;
        SetUpWeakness();
    }

    protected override void Enable()
    {
        Life++;
        IsAway = false;
        timeActiveRotation = 0;
        is_moving_ai = EnemyUtils.IsMovingEnemy(this);
        targetPlayer = EnemyUtils.IsTargetPlayer(this);
        AIController.SharedInstance?.Register(this);
        if (agent is not null)
        {
            agent.Enabled = true;
            agent.Acceleration = baseAcceleration;
        }
        (holds, skillSpeed) = (0, null);
        WalkingSpeed = this.SlowedSpeed(0);
        ResetDebuffs();
        ResetSkills();
        EnemySetup.ShowReach(this);
    }

    protected override void Disable()
    {
        LeftAt = Clock.Time;
        AIController.SharedInstance?.UnRegister(this);
        StopAllRoutines();
        knockback?.Cancel();
        knockback = null;
        isAtk = isStun = knockbacking = isSkillCoolldow = targetPlayer = invisible = false;
        (thisBlackhole, shieldBlackHole) = (null, null);
        targetMove = ForceTargetMove = null;
        targetBuilding = null;
        skillReduceDamage?.Node.Hide();
    }

    public override void OnUpdateNightMode()
    {
        if (canNotUpdate)
            return;
        EnemyUtils.UpdateMovenet(this);
        lastPos = Position;
    }

    /// <summary>Stands still for a while. An attack under way is not prolonged unless forced.</summary>
    public void StopOnAttack(float timer_delay, bool force_stop = false)
    {
        if (isAtk && !force_stop)
            return;
        isAtk = true;
        StopAgent();
        resumeAfterAttackRoutine?.Stop();
        resumeAfterAttackRoutine = Run(
            Extensions.Delay(timer_delay, resume ??= ResumeAfterAttack),
            resumeAfterAttackRoutine
        );
    }

    public void StopAgent()
    {
        if (!IsSteered)
            return;
        agent!.Destination = Position;
        agent.IsStopped = true;
    }

    public void ResumeAfterAttack()
    {
        isAtk = false;
        if (id is not (EnemyIds.Meteor or EnemyIds.FrostMeteor or EnemyIds.VoidMeteor) && IsSteered)
            WalkOn();
    }

    /// <summary>Roots it until as many calls of <see cref="Release"/> have come.</summary>
    public void Hold()
    {
        holds++;
        SetPace();
        agent?.IsStopped = true;
    }

    public void Release()
    {
        holds--;
        SetPace();
        if (!canNotUpdate)
            WalkOn();
    }

    /// <summary>Throws it away from a point: for each point of force a unit, less for a heavy enemy, in a tenth of a second.</summary>
    public void PushFrom(Vector2 point, float force)
    {
        if (force > 0 && moveComponent is { } mover)
            KnockBack(Position + point.DirectionTo(Position) * force * mover.knockbackForce, force * PushSeconds);
    }

    /// <summary>
    /// Slides the enemy to a point, or as far towards it as the way is free. What follows a push also follows for one that
    /// nothing can push.
    /// </summary>
    public void KnockBack(Vector2 knock_vector, float timer, Action? onStart = null, Action? onFinish = null)
    {
        if (knockbacking || !IsActive)
            return;
        if (!is_moving_ai || moveComponent is { knockbackImmune: true })
        {
            onFinish?.Invoke();
            return;
        }
        knockbacking = true;
        onStart?.Invoke();
        if (!Node.IsActive)
            return;
        if (agent is not null)
        {
            agent.IsStopped = true;
            knock_vector = Navigation.Slide(Position, knock_vector - Position);
        }
        knockback = Node.MoveTo(knock_vector, timer)
            .OnComplete(() =>
            {
                knockbacking = false;
                if (IsActive && !isAtk)
                    WalkOn();
                var isCracked = id == EnemyIds.Shellback && enemyHealth.shieldBlockDame < 1;
                PlayAnim(isCracked ? ANIM_FIELD.move2 : ANIM_FIELD.move);
                onFinish?.Invoke();
            });
    }

    public bool SetBlackHole(BlackHole blackHole)
    {
        if (thisBlackhole is not null)
            return false;
        thisBlackhole = blackHole;
        return true;
    }

    public bool RemoveBlackHole(BlackHole blackHole)
    {
        if (thisBlackhole != blackHole)
            return false;
        thisBlackhole = null;
        return true;
    }

    /// <summary>Forgets the black holes that no longer hold it.</summary>
    public void CheckBlackhole()
    {
        if (thisBlackhole is { } hole && !(hole.Node.IsActive && hole.listGOMove.Contains(this)))
            thisBlackhole = null;
        if (shieldBlackHole is { Node.IsActive: false })
            shieldBlackHole = null;
    }

    /// <summary>Sets <see cref="maxMoveSpeed"/> and has the agent walk at it. Slows take their share of that.</summary>
    public void SetMoveSpeed(float speed)
    {
        skillSpeed = maxMoveSpeed = speed;
        this.UpdatePace();
    }

    /// <summary>Makes it so many times as fast. Slows take their share of that, those in force included.</summary>
    public void ScalePace(float factor)
    {
        baseMaxMoveSpeed *= factor;
        skillSpeed *= factor;
        this.UpdatePace();
    }

    /// <summary>Runs the turn timer down by a frame; true when it may turn.</summary>
    public bool IsActiveRotation()
    {
        var mayTurn = timeActiveRotation <= 0;
        timeActiveRotation = mayTurn ? TurnDelay : timeActiveRotation - Clock.Delta;
        return mayTurn;
    }

    public void FaceVictim(Node victim)
    {
        FacesLeft = victim.Position.X < Position.X;
        timeActiveRotation = AttackSeconds;
    }

    public void PlayAnim(string _anim) => animator.Play(_anim);

    /// <summary>Wired to its death. It goes at the frame's end, once everything has had its word on the kill.</summary>
    public void LeaveField() => leaving = Run((hideSoon ??= HideSoon()).GetEnumerator(), leaving);

    private void SetPace() => agent?.Speed = holds > 0 ? 0 : WalkingSpeed;

    /// <summary>A sequence, since one that is kept hands out its own finished enumerator again.</summary>
    private IEnumerable<Wait> HideSoon()
    {
        yield return Wait.EndOfFrame;
        Node.Hide();
    }

    /// <summary>Sets off again towards its move target.</summary>
    public void WalkOn()
    {
        if (agent is null || !is_moving_ai || isStun || is_freeze || holds > 0)
            return;
        agent.IsStopped = false;
        if (targetMove is not null)
            agent.Destination = targetMove.Position;
    }
}
