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

    private static readonly List<Vector2> Drawn = [];

    /// <summary>Oldest first. An array, since a night has hundreds of trails and each further object is one more to fetch.</summary>
    private (Vector2 Place, float Time)[] points = new (Vector2, float)[8];
    private int count;

    public Trail() => (Layer, Order) = (DrawLayer.Shots, -1);

    public void Clear() => count = 0;

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint)
    {
        Drawn.Clear();
        foreach (var (place, _) in points.AsSpan(0, count))
            Drawn.Add(place);
        list.Band(CollectionsMarshal.AsSpan(Drawn), Width, view, paint, tapered: true);
    }

    protected override void OnEnable() => Clear();

    protected override void OnLateFrame()
    {
        int gone = 0;
        while (gone < count && Clock.Time - points[gone].Time > Lifetime)
            gone++;
        if (gone > 0)
            Array.Copy(points, gone, points, 0, count -= gone);
        if (!Emitting)
            return;
        var place = Node.Position;
        if (count > 0 && Vector2.Distance(points[count - 1].Place, place) < ShortestStep)
            return;
        if (count == points.Length)
            Array.Resize(ref points, 2 * count);
        points[count++] = (place, Clock.Time);
    }
}
