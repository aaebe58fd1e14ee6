namespace kwb;

/// <summary>A short jolt of the camera.</summary>
public sealed class ShortShake2D : Component
{
    /// <summary>Five bounces at 25 a second.</summary>
    private const float Seconds = 5 / 25f;

    /// <summary>World units.</summary>
    public float positionStrength = 0.02f;

    /// <summary>Degrees.</summary>
    public float rotationStrength = 0.2f;

    public void Shake() => Camera.Main?.Shake(positionStrength, Seconds, rotationStrength);

    public void Shake(float posStrength, float rotateStrength, float delayTime)
    {
        (positionStrength, rotationStrength) = (posStrength, rotateStrength);
        Alarm.After(delayTime, Shake, owner: this);
    }
}
