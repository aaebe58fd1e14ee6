/*
 * Joins the skill key and the on-screen button to one Use, which spends the cool-down and leaves
 * the act to PerformSkill. Subclasses prepare in Init and add their own conditions in CanPerform.
 */
namespace kwb.CharacterPassives;

/// <summary>A character's own ability on the skill key, with its cool-down.</summary>
public abstract class SkillPassive : HeroEffect
{
    /// <summary>Seconds.</summary>
    public float cooldown;

    /// <summary>Shown by night while the hero stands.</summary>
    public SkillButton? button;

    private float _timer;

    public bool IsReady => _timer <= 0 && !PauseController.isPaused && CanPerform;

    protected virtual bool CanPerform => true;

    public void Use()
    {
        if (!IsReady)
            return;
        // Added, not set, so a timer that overshot to -0.01 with a cool-down of 4 becomes 3.99. It
        // precedes PerformSkill, so whatever that calls already finds the skill unready.
        _timer += cooldown;
        PerformSkill();
    }

    protected virtual void Init() { }

    protected abstract void PerformSkill();

    protected override void OnFirstFrame()
    {
        Input.Skill.Pressed.Add(Use, this);
        button?.btn_active.Clicked.Add(Use, this);
        Init();
    }

    protected override void OnFrame()
    {
        if (_timer > 0)
            _timer -= Clock.Delta;
        button?.Node.SetActive(
            Battlefield.IsNight && !Hero.playerHealth.isDead && Town.Game.CurrentState is not EndState
        );
        if (_timer > 0)
            button?.ShowCooldown(_timer, cooldown);
        else if (!CanPerform)
            button?.ShowHeld();
        else
            button?.ResetUI();
    }
}
