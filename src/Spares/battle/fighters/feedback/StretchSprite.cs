/*
 * Wobbles a node around the scale it had when first enabled. Stretch needs that scale, so it does
 * nothing before the first OnEnable, nor while a wobble is running.
 */
namespace kwb;

/// <summary>Gives a large node a short squash-and-stretch wobble.</summary>
public sealed class StretchSprite : Component
{
    private const float StepTime = 0.05f;
    private const float SmallestScale = 2;
    private const float Settling = 0.1f;

    public float elasticityUp = 1.2f;
    public float elasticityDown = 0.8f;

    private Vector2 startScale;
    private Tween? wobble;

    protected override void OnEnable()
    {
        // Zero means not yet taken; later enables keep the first scale.
        if (startScale == Vector2.Zero)
            startScale = Node.LocalScale;
        Node.LocalScale = startScale;
    }

    protected override void OnDisable()
    {
        wobble?.Cancel();
        Node.LocalScale = startScale;
    }

    public void Stretch()
    {
        if (wobble is { IsRunning: true } || MathF.Abs(startScale.X) < SmallestScale)
            return;
        var steps = Tween.Sequence(Node);
        foreach (var settled in (ReadOnlySpan<float>)[0, Settling])
        {
            var (down, up) = (elasticityDown + settled, elasticityUp - settled);
            // With the default factors: (0.8, 1.2), (1.2, 0.8), 1, then (0.9, 1.1), (1.1, 0.9), 1;
            // six steps, 0.3 seconds.
            foreach (var factor in (ReadOnlySpan<Vector2>)[new(down, up), new(up, down), Vector2.One])
                steps.Then(Node.ScaleTo(startScale * factor, StepTime));
        }
        wobble = steps;
    }
}
