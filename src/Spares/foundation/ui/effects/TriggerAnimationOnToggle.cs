namespace kwb.UI;

/// <summary>Fires one animation trigger when a toggle goes on and another when it goes off.</summary>
public sealed class TriggerAnimationOnToggle : Component
{
    public Toggle toggle = null!;
    public Animator animator = null!;
    public string toggleOnTrigger = "",
        toggleOffTrigger = "";

    // A trigger acts at once, so the opposite one is never left pending.
    protected override void OnFirstFrame() =>
        toggle.Changed.Add(on => animator.SetTrigger(on ? toggleOnTrigger : toggleOffTrigger));
}
