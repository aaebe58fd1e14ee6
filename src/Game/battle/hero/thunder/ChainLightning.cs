namespace kwb;

/// <summary>Draws one bolt of a chain lightning, flickers through its frames, and hides.</summary>
public class ChainLightning : Component
{
    private static readonly Vector2 Chest = new(0, 1);
    private static readonly (int Frame, float Seconds)[] FirstBolt = [(1, 0.1f), (2, 0.1f), (3, 0.1f), (4, 0.1f)];
    private static readonly (int Frame, float Seconds)[] Hop = [(0, 0.25f), (5, 0.1f), (6, 0.1f)];

    public LineRenderer lineRenderer = null!;

    /// <summary>Seven frames.</summary>
    public Sprite[] chainMaterial = [];

    /// <param name="isChain">A hop from an enemy, which is thinner than the first bolt.</param>
    public void SetPoint(Vector2 source, Vector2 target, bool isChain)
    {
        lineRenderer.Set(isChain ? source + Chest : source, target + Chest);
        lineRenderer.Width = isChain ? 1 : 2;
        Run(Flicker(isChain ? Hop : FirstBolt));
    }

    private IEnumerator<Wait> Flicker((int Frame, float Seconds)[] frames)
    {
        foreach (var (frame, seconds) in frames)
        {
            lineRenderer.Sprite = chainMaterial[frame];
            yield return Wait.Seconds(seconds);
        }
        Node.Hide();
    }
}
