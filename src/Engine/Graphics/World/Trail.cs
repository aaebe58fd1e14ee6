using System.Runtime.InteropServices;

namespace Duskmere.Engine;

/// <summary>A band that follows its node and thins away behind it. Showing the node starts it afresh.</summary>
public sealed class Trail : Renderer
{
    private const float ShortestStep = 0.15f;

    /// <summary>At the head, in world units.</summary>
    public float Width = 0.5f;

    /// <summary>Seconds that a point of the trail lasts.</summary>
    public float Lifetime = 0.2f;
    public bool Emitting = true;

    private readonly List<Vector2> points = [];
    private readonly List<float> times = [];

    public Trail() => (Layer, Order) = (DrawLayer.Shots, -1);

    public void Clear()
    {
        points.Clear();
        times.Clear();
    }

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint) =>
        list.Band(CollectionsMarshal.AsSpan(points), Width, view, paint, tapered: true);

    protected override void OnEnable() => Clear();

    protected override void OnLateFrame()
    {
        while (times.Count > 0 && Clock.Time - times[0] > Lifetime)
        {
            points.RemoveAt(0);
            times.RemoveAt(0);
        }
        if (!Emitting || (points.Count > 0 && Vector2.Distance(points[^1], Node.Position) < ShortestStep))
            return;
        points.Add(Node.Position);
        times.Add(Clock.Time);
    }
}
