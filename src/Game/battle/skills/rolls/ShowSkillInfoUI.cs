/*
 * Passes a skill to its icon and runs the caller's callback on closing.
 */
namespace kwb.UI;

/// <summary>A skill's detail card.</summary>
public sealed class ShowSkillInfoUI : UITweener
{
    public PowerupIcon skillInfo = null!;

    private Action? closeCallback;

    public void SetData(SkillData skill, Action? closeCB) => (skillInfo.data, closeCallback) = (skill, closeCB);

    public override void Show() { }

    public override void SetOff() { }

    public override void Hide()
    {
        // The field is cleared before the call, so a Hide from inside the callback cannot run it
        // twice.
        var callback = closeCallback;
        closeCallback = null;
        callback?.Invoke();
    }
}
