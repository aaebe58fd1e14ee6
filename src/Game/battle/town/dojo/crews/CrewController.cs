namespace kwb;

/// <summary>A soldier of a dojo. It only moves, stops and faces; its gun or summon aims by itself.</summary>
public partial class CrewController : SlowUpdateMono, IAI
{
    private const float StandStoppingDistance = 0.5f;
    private const float RingScale = 0.8f;

    public Health health = null!;
    public NavAgent agent = null!;
    public Figure figure = null!;
    public Gun gun = null!;
    public Node attackRangeObject = null!;
    public Vector2 base_size = Vector2.One;

    /// <summary>The pool of what falls in its place.</summary>
    public string remains = "";

    /// <summary>The speed when nothing slows it; <see cref="SetSpeed"/> changes it.</summary>
    public float startSpeedCrew;

    [Transient]
    public BuildingDojo dojoTower = null!;

    [Transient]
    public ACTIVE_BUILDING_TYPE dojo_type;

    /// <summary>It belongs to a squad, alive or waiting to return.</summary>
    [Transient]
    public bool isEnlisted;

    [Transient]
    public SkillAttackingSummon? skillAttackingSummon;

    /// <summary>How far from the dojo it goes after an enemy, and how near it stops to fight.</summary>
    [Transient]
    public float moveRange,
        attackRange;

    [Transient]
    public float respawnTime;

    /// <summary>Its place at the door, and in the formation.</summary>
    [Transient]
    public Vector2 start_spawn_position,
        end_spawn_position;

    /// <summary>A boss is holding it.</summary>
    [Transient]
    public bool checkAbsorb;

    /// <summary>False when its summon steers it at night.</summary>
    [Transient]
    public bool normalBahaviorNightMode = true;

    /// <summary>It moves by itself: it is neither a preview nor held by a skill.</summary>
    [Transient]
    public bool enablePhysic = true;

    /// <summary>What the kind's runes make of its speed.</summary>
    protected virtual float PaceFactor => 1;

    /// <summary>Last stands left in this life.</summary>
    protected int stack_invincible = 1;

    private Node? invicibleVFX,
        feverVFX;
    private int shields,
        flames;

    public Animator animator => figure.animator;

    public bool IsActive => Node.IsActive && !health.isDead;

    public bool IsSlowed => Slowdown.IsOn;

    private Slowdown Slowdown => field ??= new Slowdown(SetPace);

    private EnemyLure Lure => field ??= new EnemyLure(this);

    public void SetStandPosition(Vector2 start, Vector2 end)
    {
        (start_spawn_position, end_spawn_position) = (start, end);
        stack_invincible = 1;
        agent.StoppingDistance = StandStoppingDistance;
        agent.Destination = end;
        OnSpawn();
    }

    public void TakeSummon(SkillAttackingSummon? summon)
    {
        skillAttackingSummon = summon;
        summon?.animator = animator;
    }

    public virtual float GetRespawnTime() => respawnTime;

    public void EnablePhysic() => SetMoving(true);

    public void DisablePhysic() => SetMoving(false);

    public void OnDead()
    {
        if (dojoTower.IsActive)
            dojoTower.RespawnCrew(this);
        ObjectPooler.SharedInstance.Spawn(remains, Position, Node.LocalScale * figure.Facing);
        Withdraw();
    }

    /// <summary>Leaves the field.</summary>
    public void Withdraw()
    {
        AIController.SharedInstance.TargetRemove(this);
        Node.Hide();
    }

    /// <summary>A new life: from the door if it has fallen, else from where it stands.</summary>
    public void Revive()
    {
        if (!IsActive)
        {
            Position = start_spawn_position;
            figure.Node.FadeIn();
        }
        health.HP = health.maxHP;
        health.Announce();
        stack_invincible = 1;
        skillAttackingSummon?.ResetSettingOnRevive();
        Node.Show();
        EnablePhysic();
    }

    /// <summary>Its dojo was rebuilt during the night, and both are invincible for a while.</summary>
    public void ReviveOnRestore()
    {
        SetInvulnerable(true);
        Alarm.After(Town.Game.buildingReviveChecking.GetImmortalTime(), () => SetInvulnerable(false));
    }

    /// <summary>Raises a shield or takes one down. Several may overlap, and the last to go ends the protection.</summary>
    public void SetInvulnerable(bool on)
    {
        if (on)
            health.isInvincible.Flip();
        else
            health.isInvincible.UnFlip();
        shields += on ? 1 : -1;
        Town.SetEffect(ref invicibleVFX, shields > 0, TownEffects.InvincibleCrew, Node, Vector2.Zero, 1);
    }

    /// <summary>Sets it aflame or takes that back. The flames go out with the last who wanted them.</summary>
    public void SetFeverVFX(bool on)
    {
        flames += on ? 1 : -1;
        Town.SetEffect(ref feverVFX, flames > 0, TownEffects.Fever, Node, Vector2.Zero, 1);
    }

    /// <summary>A triggered slow lasts until <see cref="StopSlowCrew"/>.</summary>
    public void ActiveCrewMoveSlow(float factor, float seconds, bool triggered) =>
        Slowdown.Begin(factor, triggered ? null : seconds);

    public void StopSlowCrew() => Slowdown.End();

    /// <summary>A slow takes its share of the new speed too.</summary>
    public void SetSpeed(float speed)
    {
        startSpeedCrew = speed;
        SetPace();
    }

    public void SetPace() => agent.Speed = checkAbsorb ? 0 : Slowdown.Factor * PaceFactor * startSpeedCrew;

    /// <summary>A boss takes hold of it, or lets go.</summary>
    public void SetAbsorbed(bool held)
    {
        checkAbsorb = agent.IsStopped = gun.freezeGun = held;
        skillAttackingSummon?.freezeTower = held;
        SetPace();
    }

    public void HideAttackRange() => attackRangeObject.Hide();

    public void ShowAttackRange()
    {
        attackRangeObject.LocalScale = new Vector2(RingScale * attackRange);
        attackRangeObject.Show();
    }

    public override void OnUpdateNightMode()
    {
        if (!enablePhysic)
            return;
        if (normalBahaviorNightMode)
            CrewUtils.UpdateBehaviorInNightMod(this);
        Lure.Renew();
    }

    public override void OnUpdateDayMode()
    {
        if (enablePhysic)
            CrewUtils.UpdateBehaviorInDayMod(this);
    }

    protected virtual void OnSpawn()
    {
        Lure.Release();
        skillAttackingSummon?.ResetSettingOnRevive();
    }

    protected override void OnCreate() => health.ai_owner = this;

    protected override void Enable()
    {
        AIController.SharedInstance.TargetRegister(this);
        SetAbsorbed(false);

        // The timer that would have ended the curse stopped when it fell.
        (effectEnemy, exposure) = (0, default);
        StopSlowCrew();
        EnablePhysic();
    }

    protected override void Disable() => Lure.Release();

    protected override void OnFrame()
    {
        if (Battlefield.IsNight)
            BlockPlayerMovement.ShareInstance.Checking(Node);
    }

    private void SetMoving(bool moving)
    {
        if (!Node.IsActive)
            return;
        enablePhysic = agent.Enabled = moving;
        agent.IsStopped = !moving;
    }

    // Nothing in the game calls what follows.

    /// <summary>Whether its kind would open a gate. Gates do not ask: they open for every crew.</summary>
    public bool AcceptOpenDoor() =>
        this is MacheteCrew or CrossbowCrew or ExplosiveBotCrew or ForcefieldCrew or ShinobiCrew;

    /// <summary>Stops it thinking, but lets it finish its walk.</summary>
    public void DisablePhysicNotMove() => enablePhysic &= !Node.IsActive;
}
