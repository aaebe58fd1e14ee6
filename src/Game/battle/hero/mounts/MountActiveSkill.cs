namespace kwb;

/// <summary>A mount's skill: it runs for the controller's duration, step by step, and then cools down.</summary>
public abstract class MountActiveSkill : Component
{
    /// <summary>While this animator flag is set, the hero's walking and shooting leave its animation to the skill.</summary>
    public const string IsSpecial = "IsSpecial";

    public SoundName soundActive;
    public SoundName soundLoopSkill;

    private Routine? performance;

    public bool isUsing { get; private set; }

    /// <summary>A skill moves the hero its own way, until its last move is over.</summary>
    public static bool HoldsHero => Hero.playerAnimator.GetBool(IsSpecial);

    /// <summary>Seconds that the skill's last move takes. Until it is over, the hero stays as the skill has him.</summary>
    protected virtual float FinaleSeconds => 0;

    protected static PlayerController Hero => Battlefield.Hero;
    protected MountSkill skill { get; private set; } = null!;
    protected MountController mountController { get; private set; } = null!;

    public virtual void Setup(MountSkill skill)
    {
        (this.skill, mountController) = (skill, Node.GetInParents<MountController>()!);
        OnSetup();
    }

    public virtual void Active()
    {
        isUsing = true;
        // On the battle, because a jump pad hides the hero and its mount.
        performance = GameController.instance.Run(Perform());
    }

    public virtual void StopSkill()
    {
        if (!isUsing)
            return;
        isUsing = false;
        if (FinaleSeconds > 0)
            PlayFinale();
        else
            ReleaseHero();
        OnSkillFinish();
        performance?.Stop();
    }

    protected static void BeginPose()
    {
        Hero.playerAnimator.SetBool(IsSpecial, true);
        Hero.playerAnimator.SetTrigger(ANIM_FIELD.Prepare);
    }

    protected virtual void OnSetup() { }

    protected virtual void OnSkillStart()
    {
        Play(soundActive);
        mountController.skill_button.OnSkillStart(mountController.skill_duration);
    }

    /// <param name="timer">Seconds left.</param>
    protected virtual void OnSkillUpdate(float timer) => mountController.skill_button.OnSkillUpdate(timer);

    protected virtual void OnSkillFinish() => mountController.StartSkillCooldown();

    /// <summary>The last move is over, and the hero is about to be let go.</summary>
    protected virtual void OnFinaleEnd() { }

    protected static void Play(SoundName sound) => AudioManager.Instance.PlaySound(sound);

    /// <summary>One round after another, for as long as the hero moves.</summary>
    private void KeepSounding()
    {
        if (
            soundLoopSkill != SoundName.None
            && Hero.moveVec != Vector2.Zero
            && AudioManager.Instance.GetAudioSource(soundLoopSkill) is null
        )
            Play(soundLoopSkill);
    }

    private void PlayFinale()
    {
        // He may be busy falling.
        if (!Hero.playerHealth.isDead)
            Hero.playerAnimator.SetTrigger(ANIM_FIELD.Special);
        Alarm.After(
            FinaleSeconds,
            () =>
            {
                OnFinaleEnd();
                Hero.playerAnimator.SetBool(IsSpecial, isUsing);
                ReleaseHero();
            },
            owner: this
        );
    }

    private void ReleaseHero()
    {
        if (skill.Invul)
            Hero.playerHealth.isInvincible.UnFlip();
        if (!skill.can_atk && !isUsing)
            Hero.gun.StartShooting();
    }

    private IEnumerator<Wait> Perform()
    {
        OnSkillStart();
        if (skill.Invul)
            Hero.playerHealth.isInvincible.Flip();
        if (!skill.can_atk)
            Hero.gun.StopShooting();
        for (var left = mountController.skill_duration; left > 0; )
        {
            yield return Wait.Step;
            KeepSounding();
            OnSkillUpdate(left -= Clock.StepDelta);
        }
        StopSkill();
    }
}
