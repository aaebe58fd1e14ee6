/*
 * Listens to the skill key from the first frame on, counts the cool-down down every frame, and
 * calls the subclass's PerformSkill when a press finds the timer run out and the game unpaused.
 */
namespace kwb.CharacterPassives;

/// <summary>A character's own ability on the skill key, with its cool-down.</summary>
public abstract class SkillPassive : HeroEffect
{
    /// <summary>Seconds.</summary>
    public float cooldown;

    private float _timer;

    protected virtual void Init() { }

    protected abstract void PerformSkill();

    protected override void OnFirstFrame()
    {
        Input.Skill.Pressed.Add(OnSkillKey, this);
        Init();
    }

    protected override void OnFrame()
    {
        if (_timer > 0)
            _timer -= Clock.Delta;
    }

    private void OnSkillKey()
    {
        if (_timer > 0 || PauseController.isPaused)
            return;
        // Charged before PerformSkill, so a press that the subclass ignores still costs the
        // cool-down.
        _timer += cooldown;
        PerformSkill();
    }
}
