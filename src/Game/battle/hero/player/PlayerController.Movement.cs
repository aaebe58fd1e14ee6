namespace kwb;

public sealed partial class PlayerController
{
    public const string AttackIdleState = "A_ATKIDLE";
    public const string AttackRunState = "A_ATKRUN";

    /// <summary>How close to a wall the hero's feet can get.</summary>
    public const float BodyRadius = 0.6f;

    private const float MOVING_SCALE_RATIO = 1.25f;

    /// <summary>The screen is tall, so the hero covers height faster than width.</summary>
    private const float MOVING_OFFSET_RATIO_XY = 1.25f;
    private const float TopSpeed = 10;

    /// <summary>World units from a tutorial's goal at which its own arrow says enough, and the hero's would lie on the pad.</summary>
    private const float GoalInSight = 7;

    public Joystick _joystick = null!;

    /// <summary>The arrow that points to <see cref="PosMove"/>.</summary>
    public Node playerIndicator = null!;

    /// <summary>Where a tutorial wants the hero; zero is nowhere.</summary>
    public Vector2 PosMove;

    /// <summary>Tutorials and camera moves clear it to ignore the player's steering.</summary>
    public bool allowMove = true;

    /// <summary>The factor of a dash, which may go beyond the top speed.</summary>
    public float dashFactor = 1;

    /// <summary>The last steering that was not zero, as it came.</summary>
    public Vector2 lastDirection = Vector2.UnitX;

    /// <summary>Seconds left of the footstep sound.</summary>
    private float playSound;

    /// <summary>This frame's motion per unit of speed and second.</summary>
    public Vector2 moveVec { get; private set; }

    /// <summary>As he now runs, slows included.</summary>
    public float RunningSpeed => Math.Clamp(stats[StatType.MoveSpeed].Modify(0), 0, TopSpeed) * percentSlow;
    public bool IsMoving => moveVec != Vector2.Zero && !disableMove.value;

    /// <summary>1 while the hero faces right, -1 while left.</summary>
    public float Facing => playerSprite.Node.LocalScale.X < 0 ? -1 : 1;

    private static Vector2 Stride(Vector2 direction) =>
        direction.Normalized * new Vector2(1, MOVING_OFFSET_RATIO_XY) * MOVING_SCALE_RATIO;

    private void Steer(Vector2 input)
    {
        if (input.Normalized != Vector2.Zero)
            lastDirection = input;
        else if (dashFactor > 1)
            input = lastDirection;
        moveVec = allowMove ? Stride(input) : Vector2.Zero;
        SoundFootsteps(IsMoving && !PauseController.isPaused && !playerHealth.isDead);
        PointToGoal();
    }

    private void SoundFootsteps(bool walking)
    {
        var audio = AudioManager.Instance;
        if (walking && (playSound -= Clock.Delta) <= 0)
        {
            playSound = audio.GetLengthSound(SoundName.Player_Move);
            audio.PlaySoundAt(SoundName.Player_Move, Position);
        }
        else if (!walking && playSound != 0)
        {
            playSound = 0;
            if (audio.GetAudioSource(SoundName.Player_Move) is { } source)
                audio.ReturnToPoolPublic(source);
        }
    }

    private void PointToGoal()
    {
        playerIndicator.SetActive(PosMove != Vector2.Zero && Position.DistanceTo(PosMove) > GoalInSight);
        if (!playerIndicator.ActiveSelf)
            return;
        var heading = Stride(PosMove - Position);
        (playerIndicator.LocalPosition, playerIndicator.Up) = (heading * 1.3f, heading);
    }

    private void Move()
    {
        if (disableMove.value)
            return;
        // Also when standing still: a wall may just have been built on top of the hero.
        Position = Reachable(
            Physics.Slide(
                Position,
                moveVec * RunningSpeed * dashFactor * Clock.Delta * Clock.Scale,
                BodyRadius,
                ~Layers.Enemy,
                Node
            )
        );
    }

    /// <summary>Where he comes to if he makes for a point: he keeps to the ground, and to the ring while one stands.</summary>
    private Vector2 Reachable(Vector2 point)
    {
        var ring = isBossSpawning ? Arena : null;
        point = ring?.ClosestPoint(point) ?? point;
        var place = BlockPlayerMovement.ShareInstance?.GetStatablePosition(point) ?? point;
        // Where the ring cuts a pond, the nearest shore may lie outside.
        return ring is { } held && held.Contains(Position) && !held.Contains(place) ? Position : place;
    }

    private void Animate()
    {
        if (disableAnimation.value)
            return;
        // A giant takes slower steps.
        playerAnimator.Speed = mushroomBonus > 1 && IsMoving ? 1 : 1.5f;
        if (playerHealth.isDead)
            gun.isCastSkill = false;
        else if (!playerAnimator.GetBool(MountActiveSkill.IsSpecial))
            playerAnimator.Play(
                gun.isCastSkill
                    ? (IsMoving ? AttackRunState : AttackIdleState)
                    : (IsMoving ? ANIM_FIELD.Walk : ANIM_FIELD.Idle)
            );
        playerSprite.Face(moveVec == Vector2.Zero && gun.isCastSkill ? gun.aim.X : moveVec.X);
    }
}
