namespace kwb;

/// <summary>Starts its animation after a random delay, so that a flock does not move in step.</summary>
public sealed class ChickenGangController : Component
{
    private const float LongestDelay = 3f;

    protected override void OnCreate()
    {
        var animator = Node.Require<Animator>();
        animator.Enabled = false;
        Alarm.After(Chance.Range(0, LongestDelay), () => animator.Enabled = true, owner: this);
    }
}
