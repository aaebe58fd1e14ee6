namespace kwb;

/// <summary>A post of an arena's fence. It stings whoever runs into it, and is no target for the town's fire.</summary>
public sealed class FencePost : Component
{
    public float damageToPlayer = 1;

    protected override void OnTriggerEnter(Collider other)
    {
        if (Walker.Of(other) is { IsAlive: true } walker)
            walker.Health.Hurt(-damageToPlayer, Color.Clear, true, null);
    }
}
