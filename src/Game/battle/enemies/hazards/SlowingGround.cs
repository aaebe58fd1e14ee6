namespace kwb;

/// <summary>
/// Slows the hero and the crews while they are on it. Patches may overlap, and shots slow too, so it tries again on each
/// step and frees only those whom it has slowed itself.
/// </summary>
public abstract class SlowingGround : Component
{
    /// <summary>The share of their speed that it takes away.</summary>
    public float percentSlow = 0.2f;

    private readonly HashSet<Walker> slowed = [];

    protected override void OnTriggerStay(Collider other)
    {
        if (Walker.Of(other) is not { IsAlive: true, IsSlowed: false } walker)
            return;
        walker.Slow(1 - percentSlow);
        slowed.Add(walker);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (Walker.Of(other) is { } walker && slowed.Remove(walker))
            walker.Free();
    }
}
