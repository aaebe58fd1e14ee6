namespace kwb;

/// <summary>Frozen ground: it slows the hero and the crews for as long as they are on it.</summary>
public sealed class IceFreeze : Component
{
    /// <summary>The factor of their speed.</summary>
    public float percentSlow = 1;
    public float slowTime;

    private readonly List<Walker> slowed = [];

    public void SetValueIceFreeze(float _percentSlow, float _slowTime) =>
        (percentSlow, slowTime) = (_percentSlow, _slowTime);

    protected override void OnTriggerEnter(Collider other)
    {
        if (Walker.Of(other) is not { } walker)
            return;
        slowed.Add(walker);
        walker.Slow(percentSlow, slowTime, untilFreed: true);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (Walker.Of(other) is { } walker && slowed.Remove(walker))
            walker.Free();
    }

    protected override void OnDisable()
    {
        slowed.ForEach(static walker => walker.Free());
        slowed.Clear();
    }
}
