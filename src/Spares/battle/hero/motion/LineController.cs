/*
 * Rebuilds the line renderer's points from the targets' positions every frame, and hands points
 * and width to readers such as LineCollider.
 */
namespace kwb;

/// <summary>Keeps a beam stretched through its targets.</summary>
public class LineController : Component
{
    public LineRenderer lineRenderer = null!;
    public Node[] targets = [];

    public void SetLinePositions()
    {
        lineRenderer.Points.Clear();
        foreach (var target in targets)
            lineRenderer.Points.Add(target.Position);
    }

    /// <summary>
    /// The renderer's live list, not a snapshot: the next SetLinePositions clears and refills it.
    /// </summary>
    public IReadOnlyList<Vector2> GetPositions() => lineRenderer.Points;

    public float GetWidth() => lineRenderer.Width;

    protected override void OnFrame() => SetLinePositions();
}
