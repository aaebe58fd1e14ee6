namespace kwb.UI;

/// <summary>An icon that trembles, and then spirals into the middle of its parent.</summary>
public sealed class FakeMergeItem : Component
{
    public Vector2 defaultPos;

    /// <summary>The radius runs from 1 to 0, in <see cref="speedRotate"/> seconds.</summary>
    public float speedRotate = 1.1f;

    /// <summary>It turns by 25 degrees a second for each of this.</summary>
    public float rotationSpeed = 18;
    public Image glow = null!;

    public void StartRotate() => Run(Rotate());

    protected override void OnEnable()
    {
        (Node.Box().Offset, Node.LocalScale) = (defaultPos, Vector2.One);
        glow.Color = glow.Color.WithAlpha(0);
    }

    private IEnumerator<Wait> Rotate()
    {
        yield return Wait.RealSeconds(0.4f);
        Node.Shake(25, 0.5f).InRealTime();
        yield return Wait.RealSeconds(0.7f);
        for (float radius = 1, degrees = 0; radius > 0; )
        {
            yield return Wait.Frame;
            radius = MathF.Max(0, radius - Clock.RealDelta / speedRotate);
            degrees -= rotationSpeed * Clock.RealDelta * 25;
            Node.Box().Offset = Turned(defaultPos * radius, degrees);
        }
    }

    private static Vector2 Turned(Vector2 point, float degrees) =>
        Vector2.Transform(point, Matrix3x2.CreateRotation(degrees * Maths.ToRadians));

    /// <summary>Makes an icon one of <paramref name="count"/> on a ring.</summary>
    public static Node Build(Node icon, int index, int count) =>
        Ui.Piece<FakeMergeItem>(item =>
        {
            item.defaultPos = Turned(new(0, 340), 360f * index / count);
            return Ui.Stack(200, 200, icon, Ui.Glow(340).Tinted(Color.White).As(out item.glow))
                .On(Spot.Centre)
                .Hidden();
        });
}
