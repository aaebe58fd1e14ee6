/*
 * Slows the hero, hurts enemies ahead at a steady beat and lands one last blow after the skill's
 * time is up. MountActiveSkill.Perform drives the start and the steps; StopSkill sets the alarm
 * for the finale and then calls OnSkillFinish, so the claws vanish before the slam while the
 * slowness lasts until it. The speed taken in OnSkillStart is given back in OnFinaleEnd, so
 * debuff_speed must not change between the two.
 */
namespace kwb;

/// <summary>The bear slows down and swipes ahead, then ends with a slam that throws mobs back.</summary>
public sealed class BearActiveSkill : MountActiveSkill
{
    public const string ClawState = "Anim_VFX_claw_00";
    public const float SlamDelay = 1.5f;
    private const float SwipeSeconds = 0.5f;

    /// <summary>The share of its speed that the hero loses until the slam.</summary>
    public float debuff_speed = 0.95f;
    public Animator effect_animator = null!;
    public Node slamEffect = null!;

    /// <summary>Degrees.</summary>
    public float detectionAngle = 150;

    private float tmp_fixed_timer;

    protected override float FinaleSeconds => SlamDelay;

    /// <summary>
    /// Seconds between swipes, so a fire rate below 1 quickens them: 0.8 gives 0.4 seconds.
    /// </summary>
    private float fixed_timer => SwipeSeconds * mountController.skill_fire_rate;

    protected override void OnCreate() => effect_animator.Node.Hide();

    protected override void OnSkillStart()
    {
        base.OnSkillStart();
        Hero.stats[StatType.MoveSpeed].RemoveBuffBonus(debuff_speed);
        BeginPose();
        tmp_fixed_timer = fixed_timer;
        effect_animator.Node.Show();
        effect_animator.Restart(ClawState);
    }

    protected override void OnSkillUpdate(float timer)
    {
        base.OnSkillUpdate(timer);
        effect_animator.Node.Rotation = (Hero.IsMoving ? Hero.moveVec : Hero.lastDirection).Angle;
        if ((tmp_fixed_timer -= Clock.StepDelta) > 0)
            return;
        tmp_fixed_timer = fixed_timer;
        Play(SoundName.Bear_Skill_Swipe);
        AIController.SharedInstance.ActionOnEnemiesInArea(Position, skill.area_size, Swipe);
    }

    protected override void OnSkillFinish()
    {
        base.OnSkillFinish();
        effect_animator.Node.Hide();
    }

    protected override void OnFinaleEnd()
    {
        Play(SoundName.Bear_Skill_Slam);
        slamEffect.Show();
        Hero.stats[StatType.MoveSpeed].AddBuffBonus(debuff_speed);
        AIController.SharedInstance.ActionOnEnemiesInArea(Position, skill.area_size, ThrowBack);
    }

    /// <summary>A bear that stands still strikes all round.</summary>
    private void Swipe(AIComponent enemy)
    {
        // 150 degrees means 75 to either side of the heading: an enemy 70 degrees off is hit, one
        // 80 degrees off is not. A hero at rest has no heading to measure from.
        if (
            Hero.moveVec == Vector2.Zero
            || MathF.Abs(Maths.Turn(Hero.moveVec.Angle, (enemy.Position - Position).Angle)) <= detectionAngle / 2
        )
            enemy.enemyHealth.Hurt(-mountController.skill_damage, _sender: mountController);
    }

    private void ThrowBack(AIComponent mob)
    {
        if (mob.enemyType != EnemyType.Mob || mob.enemyHealth.isDead)
            return;
        // Without a stun the mob gets no callback and is only pushed.
        var stun = mountController.stats[StatType.Knockback].Fvalue();
        mob.KnockBack(
            mob.Position + Position.DirectionTo(mob.Position) * skill.knockback,
            0.2f,
            onFinish: stun > 0 ? Stun : null
        );

        void Stun() =>
            StunSystem.SharedInstance.Stun(
                mob,
                0,
                stun,
                () =>
                {
                    // The stun ends later, when the mob may already be inactive.
                    if (mob.IsActive)
                        mob.WalkOn();
                }
            );
    }
}
