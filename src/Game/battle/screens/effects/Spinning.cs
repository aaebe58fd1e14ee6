namespace kwb;

/// <summary>Turns its node without end.</summary>
public sealed class Spinning : Component
{
    /// <summary>Degrees a second about z; degrees a frame about x and y, which show as the picture flipping over.</summary>
    public Vector3 spin;

    private Vector2 tilt,
        restScale;

    public void SetSpining(float spinV) => spin.Z = spinV;

    protected override void OnCreate() => restScale = Node.LocalScale;

    protected override void OnFrame()
    {
        Node.LocalRotation += spin.Z * Clock.Delta;
        if (spin is { X: 0, Y: 0 })
            return;
        tilt += new Vector2(spin.Y, spin.X) * Maths.ToRadians;
        Node.LocalScale = restScale * Vector2.Cos(tilt);
    }
}
