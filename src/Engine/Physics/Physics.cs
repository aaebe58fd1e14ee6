namespace Duskmere.Engine;

/// <summary>Overlap queries and solid blocking over the enabled colliders. There are no forces.</summary>
public static partial class Physics
{
    public const int AllLayers = ~0;

    /// <summary>How far to a side a mover looks for the way round a solid that it meets head-on.</summary>
    private const float Detour = 6f;

    /// <summary>How deep in a solid a mover may stay.</summary>
    private const float Touching = 1e-4f;

    private static readonly List<Collider> All = [];
    private static readonly List<Collider> Solids = [];

    /// <summary>Fills <paramref name="results"/> as far as it has room, and returns the count.</summary>
    public static int OverlapCircle(Vector2 center, float radius, Span<Collider> results, int layers = AllLayers)
    {
        var count = 0;
        for (var i = 0; i < All.Count && count < results.Length; i++)
        {
            if ((All[i].Layer & layers) != 0 && All[i].OverlapsCircle(center, radius))
                results[count++] = All[i];
        }
        return count;
    }

    public static List<Collider> OverlapCircle(Vector2 center, float radius, int layers = AllLayers) =>
        All.FindAll(collider => (collider.Layer & layers) != 0 && collider.OverlapsCircle(center, radius));

    /// <summary>
    /// Where a circle ends up that moves by <paramref name="motion"/> and slides along the solid colliders on the given
    /// layers, and goes round one that it meets head-on. One that starts inside a solid is put out at its nearest side. The
    /// mover's own colliders are ignored.
    /// </summary>
    public static Vector2 Slide(Vector2 from, Vector2 motion, float radius, int layers = AllLayers, Node? mover = null)
    {
        var reach = Rect.Around(from, new Vector2(2f * (motion.Length() + 2f * radius + Detour)));
        Solids.Clear();
        foreach (var collider in All)
        {
            if (collider.IsTrigger || (collider.Layer & layers) == 0 || !collider.Bounds.Overlaps(reach))
                continue;
            if (mover is null || !collider.Node.IsWithin(mover))
                Solids.Add(collider);
        }

        var end = Travel(from, motion, radius);
        var isStopped = from.DistanceTo(end) < 0.5f * motion.Length();
        return isStopped ? Travel(from, WayRound(from, motion, end - from, radius) ?? motion, radius) : end;
    }

    internal static void Add(Collider collider)
    {
        collider.Slot = All.Count;
        All.Add(collider);
    }

    internal static void Remove(Collider collider)
    {
        var last = All[collider.Slot] = All[^1];
        last.Slot = collider.Slot;
        All.RemoveAt(All.Count - 1);
        collider.Slot = -1;
        while (collider.Touches.Count > 0)
            Part(collider, collider.Touches[^1].Other);
    }

    private static Vector2 Travel(Vector2 from, Vector2 motion, float radius)
    {
        // Short hops keep the centre from ever crossing a thin wall.
        var hops = Math.Clamp(Maths.Ceiling(2f * motion.Length() / radius), 1, 64);
        for (var hop = 0; hop < hops; hop++)
            from = PushOut(from + motion / hops, radius);
        return from;
    }

    /// <summary>
    /// The motion turned along the solid ahead, to its nearer edge or to the one that the mover slips to. Null if the next
    /// solid joins on there, as in a tiled wall.
    /// </summary>
    private static Vector2? WayRound(Vector2 from, Vector2 motion, Vector2 slip, float radius)
    {
        var (ahead, side) = (motion.Normalized * 2f * radius, motion.Normalized.Perpendicular);
        if (SolidAt(from + ahead, radius) is not { } obstacle)
            return null;
        var lean = Vector2.Dot(slip, side) / motion.Length();
        // What the solid took of the motion points straight into it. Turned across the motion instead, the mover would hop
        // off the solid and back in.
        var along = (motion - slip).Normalized.Perpendicular * motion.Length();
        var (left, right) = (lean > -0.05f, lean < 0.05f);
        for (var distance = radius; distance <= Detour && (left || right); distance += radius)
        {
            if (left && !obstacle.OverlapsCircle(from + distance * side + ahead, radius))
                return IsFree(distance * side) ? along : null;
            if (right && !obstacle.OverlapsCircle(from - distance * side + ahead, radius))
                return IsFree(-distance * side) ? -along : null;
        }
        return null;

        bool IsFree(Vector2 aside) =>
            SolidAt(from + aside, radius) is null && SolidAt(from + aside + ahead, radius) is null;
    }

    private static Collider? SolidAt(Vector2 center, float radius)
    {
        foreach (var solid in Solids)
        {
            // The mover may touch what it has been pushed out of.
            if (solid.OverlapsCircle(center, 0.9f * radius))
                return solid;
        }
        return null;
    }

    /// <summary>Out of the deepest solid first: taking them in any order would trip over the seams of a tiled wall.</summary>
    private static Vector2 PushOut(Vector2 center, float radius)
    {
        for (var pass = 0; pass < 3; pass++)
        {
            var (deepest, push) = (Touching, Vector2.Zero);
            foreach (var solid in Solids)
            {
                var fromEdge = center - solid.ClosestOnOutline(center);
                var side = solid.Contains(center) ? -1f : 1f;
                var depth = radius - side * fromEdge.Length();
                if (depth > deepest)
                    (deepest, push) = (depth, fromEdge.Normalized * side * depth);
            }
            if (deepest == Touching)
                return center;
            center += push;
        }
        // Inside a tiled wall, the nearest side of each tile leads into the next one.
        return SolidAt(center, 0.5f * radius) is null ? center : NearestFree(center, radius);
    }

    private static Vector2 NearestFree(Vector2 center, float radius)
    {
        const int Ways = 16;
        for (var distance = radius; distance <= Detour; distance += 0.5f * radius)
        {
            for (var way = 0; way < Ways; way++)
            {
                var place = center + distance * Maths.Direction(way * 360f / Ways);
                if (SolidAt(place, radius) is null)
                    return place;
            }
        }
        return center;
    }
}
