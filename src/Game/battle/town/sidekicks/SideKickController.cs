namespace kwb;

/// <summary>A companion that follows the hero. Its kind adds a weapon or a skill.</summary>
public abstract partial class SideKickController : SlowUpdateMono, IAI
{
    /// <summary>It walks while the hero is farther away; also the radius of the circle that the places lie on.</summary>
    private const float followDistance = 3;
    private const float DegreesPerPlace = 120;

    /// <summary>Seconds that it walks on once it has come to its place, or it would stumble after a hero who walks.</summary>
    private const float FollowThrough = 0.2f;

    /// <summary>Units a second from which it is seen to walk, be it because the hero pushes it along.</summary>
    private const float LeastStride = 1;

    /// <summary>Seconds that it looks one way at least, and the units, or units a second, to a side that are worth a turn.</summary>
    private const float TurnDelay = 0.4f,
        WorthTurning = 1;

    public Health health = null!;
    public NavAgent agent = null!;
    public Figure figure = null!;
    public SkillAttackingSummon? skillAttackingSummon;

    [Transient]
    public int iDSideKick,
        level;

    /// <summary>Its place number, from which <see cref="offset"/> follows.</summary>
    [Transient]
    public int index;

    /// <summary>Its place, from the hero and in the world.</summary>
    [Transient]
    public Vector2 offset,
        standPosition;

    /// <summary>The enemy that it stands up to.</summary>
    [Transient]
    public AIComponent? prey;

    /// <summary>How far it looks for an enemy to chase, and the reach of its attack and of its kind's special.</summary>
    [Transient]
    public float moveRange = 1,
        attackRange,
        specRange;

    /// <summary>The base of its damage and of its heals.</summary>
    [Transient]
    public float abilityValue;

    /// <summary>Seconds between two casts, and of one.</summary>
    [Transient]
    public float coolDown,
        castDuration;

    /// <summary>Numbers of the table that each kind reads its own way.</summary>
    [Transient]
    public float subValue1,
        subValue2;

    /// <summary>Numbers of the passives that each kind reads its own way; 0 until one sets them.</summary>
    [Transient]
    public float numberAffective,
        numberAffective2,
        numberAffective3;

    /// <summary>A cast holds it in place.</summary>
    [Transient]
    public bool isCastSkillIdle;

    /// <summary>A jump pad carries it.</summary>
    [Transient]
    public bool activeOnJumpad;

    [Transient]
    public bool enablePhysic = true;

    private readonly List<int> applied_equipment = [];
    private List<int> mileStoneLv = [];
    private float startSpeedCrew;
    private float followsUntil,
        turnsFrom;
    private Vector2 lastPosition;

    public Animator animator => figure.animator;

    public bool IsActive => Node.IsActive && !health.isDead;

    /// <summary>The hero is far enough away to be walked after.</summary>
    public bool IsFollowing => !isCastSkillIdle && Position.DistanceTo(Battlefield.Hero.Position) > followDistance;

    /// <summary>Alive, and it is night.</summary>
    protected bool IsOnDuty => !health.isDead && Battlefield.IsNight;

    /// <summary>Gives it the numbers of its kind and its level.</summary>
    public void SetStandPosition(SideKickData data, DataStat stat)
    {
        ShowLook(alive: true);
        health.maxHP = defaultHP = stat.HP;
        health.Announce();
        (iDSideKick, mileStoneLv, abilityValue) = (data.sideKickId, data.levelmileStone, stat.ATK);
        (moveRange, attackRange, specRange) = (data.ranger, data.rangerAbility, data.rangerSpecialAbility);
        (respawnTime, coolDown, castDuration) = (data.sideKickReSpawn, data.sideKickCoolDown, data.sideKickDuration);
        (subValue1, subValue2) = (data.sideKickAtkBase, data.sideKickHpBase);
        (sizeProjectile, damagemutiplier) = (data.projectileSize, data.dmg_multiplier);
        standPosition = Battlefield.Hero.Position;
        LoadPassiveByLevel();
    }

    public void TakePlace(int number) =>
        (index, offset) = (number, Maths.Direction(number * DegreesPerPlace) * followDistance);

    public void LoadPassive(int lv)
    {
        level = lv;
        LoadPassiveByLevel();
    }

    public void LoadPassiveByLevel()
    {
        foreach (var milestone in mileStoneLv.TakeWhile(milestone => milestone <= level))
            LoadPassiveSkill(milestone);
    }

    /// <summary>Where a kind derives its values from the passives; it runs after each of them.</summary>
    public virtual void Initilizer() { }

    public void PlayAnim(string _anim) => animator.Play(_anim);

    /// <summary>Plays a standing or walking state, but lets an attack or a cast finish.</summary>
    public void PlayGait(string state)
    {
        if (animator.State is ANIM_FIELD.Idle or ANIM_FIELD.move)
            animator.Play(state);
    }

    public void WalkTo(Vector2 destination) => (agent.IsStopped, agent.Destination) = (false, destination);

    public void EnablePhysic() => SetMoving(true);

    public override void OnUpdateDayMode()
    {
        if (!activeOnJumpad)
            SideKickUtils.UpdateBehaviorInDaySideKick(this);
    }

    public override void OnUpdateNightMode()
    {
        if (!activeOnJumpad && enablePhysic)
            SideKickUtils.UpdateBehaviorInNightSideKick(this);
    }

    protected override void OnCreate() => (health.ai_owner, startSpeedCrew) = (this, agent.Speed);

    protected override void Enable()
    {
        this.AddObserver(EndWave, Notifications.EndWave);
        this.AddObserver(EndWave, Notifications.WaveRetried);
        gun?.freezeGun = false;
        skillAttackingSummon?.freezeTower = false;
        effectEnemy = 0;
        EnablePhysic();
    }

    protected override void Disable()
    {
        this.RemoveObserver(EndWave, Notifications.EndWave);
        this.RemoveObserver(EndWave, Notifications.WaveRetried);
    }

    // The fallen follow too, as ghosts.
    protected override void OnFrame()
    {
        if (activeOnJumpad || Clock.Delta == 0)
            return;
        standPosition = Battlefield.Hero.Position + offset;
        var post = SideKickUtils.PostOf(this);
        var slack = SideKickUtils.SlackOf(this, isOnItsWay: Clock.Time < followsUntil);
        if (IsFollowing || Position.SquaredDistanceTo(post) > slack)
            followsUntil = Clock.Time + FollowThrough;
        if (isCastSkillIdle || Clock.Time >= followsUntil)
            agent.IsStopped = true;
        else
            WalkTo(post);

        var stride = (Position - lastPosition) / Clock.Delta;
        lastPosition = Position;
        var isWalking = stride.Length() > LeastStride;
        PlayGait(isWalking ? ANIM_FIELD.move : ANIM_FIELD.Idle);
        var side = isWalking ? agent.Velocity.X : SideKickUtils.GazeOf(this);
        if (Clock.Time >= turnsFrom && MathF.Abs(side) > WorthTurning && side < 0 != figure.Node.LocalScale.X < 0)
            Turn(side);
    }

    /// <summary>It then looks that way for a moment, whatever it does.</summary>
    private void Turn(float directionX)
    {
        SideKickUtils.FacingSideKick(this, directionX);
        turnsFrom = Clock.Time + TurnDelay;
    }

    private void LoadPassiveSkill(int lv)
    {
        if (lv % SideKickManager.CollectionLevelStep == 0)
            return;
        if (!applied_equipment.Contains(lv) && SideKickManager.LoadPassiveSkill(lv, iDSideKick, this))
            applied_equipment.Add(lv);
        Initilizer();
    }

    private void SetMoving(bool moving)
    {
        if (IsRunning)
            (enablePhysic, agent.Enabled, agent.IsStopped) = (moving, moving, !moving);
    }
}
