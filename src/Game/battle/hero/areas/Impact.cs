namespace kwb;

/// <summary>An effect on the ground that acts at every physics step until its time is up.</summary>
public class Impact : Component
{
    public bool active;

    /// <summary>Seconds; 0 or less is no limit.</summary>
    public float active_timer;
    public IAI? ai_owner;

    private float active_timer_counting;

    public void SetupImpact(IAI? owner, float activeTime) =>
        (ai_owner, active_timer, active_timer_counting, active) = (owner, activeTime, 0, true);

    protected virtual void OnFixedUpdate() { }

    protected virtual void OnDeActive() { }

    protected override void OnStep()
    {
        if (!active)
            return;
        if (active_timer > 0 && (active_timer_counting += Clock.StepDelta) >= active_timer)
        {
            active = false;
            OnDeActive();
            Node.Hide();
        }
        // Also on the last step, so that a pulse due then is still dealt.
        OnFixedUpdate();
    }
}
