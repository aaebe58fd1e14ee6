namespace kwb;

/// <summary>A motion that goes there and back for as long as it is enabled.</summary>
public abstract class IdleBounce : Component
{
    /// <summary>Each way takes two seconds divided by this.</summary>
    public float bouncePerSecond = 4;

    private Tween? motion;

    protected abstract Tween Leg(float seconds);

    protected override void OnEnable() => motion = Leg(2 / bouncePerSecond).PingPong();

    protected override void OnDisable() => motion?.Cancel();
}
