namespace kwb;

/// <summary>Mud: it slows the hero and the crews while they are in it.</summary>
public sealed class EHMub : Component
{
    private const float SlowTime = 2;

    public float percentSlow = 0.2f;

    protected override void OnTriggerStay(Collider other)
    {
        if (Walker.Of(other) is { IsAlive: true } walker)
            walker.Slow(1 - percentSlow, SlowTime);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (Walker.Of(other) is { IsAlive: true } walker)
            walker.Free();
    }
}
