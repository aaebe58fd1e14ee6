namespace kwb;

/// <summary>The camera's rumble after an explosion.</summary>
public sealed class ExplosionShake2D : Component
{
    /// <summary>World units.</summary>
    public float positionStrength = 0.3f;

    /// <summary>Degrees.</summary>
    public float rotationStrength = 0.5f;

    public void Shake() => Camera.Main?.Shake(positionStrength, 0.5f, rotationStrength);
}
