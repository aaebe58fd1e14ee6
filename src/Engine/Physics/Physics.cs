namespace Duskmere.Engine;

/// <summary>Overlap queries and solid blocking over the enabled colliders. There are no forces.</summary>
public static partial class Physics
{
    public const int AllLayers = ~0;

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
    /// layers. One that starts inside a solid is put out at its nearest side. The mover's own colliders are ignored.
    /// </summary>
    public static Vector2 Slide(Vector2 from, Vector2 motion, float radius, int layers = AllLayers, Node? mover = null)
    {
        var reach = Rect.Around(from, new Vector2(2f * (motion.Length() + 2f * radius)));
        Solids.Clear();
        foreach (var collider in All)
        {
            if (collider.IsTrigger || (collider.Layer & layers) == 0 || !collider.Bounds.Overlaps(reach))
                continue;
            if (mover is null || !collider.Node.IsWithin(mover))
                Solids.Add(collider);
        }

        // Short hops keep the centre from ever crossing a thin wall.
        var hops = Math.Clamp(Maths.Ceiling(2f * motion.Length() / radius), 1, 64);
        for (var hop = 0; hop < hops; hop++)
            from = PushOut(from + motion / hops, radius);
        return from;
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

    /// <summary>Out of the deepest solid first: taking them in any order would trip over the seams of a tiled wall.</summary>
    private static Vector2 PushOut(Vector2 center, float radius)
    {
        for (var pass = 0; pass < 3; pass++)
        {
            var (deepest, push) = (1e-4f, Vector2.Zero);
            foreach (var solid in Solids)
            {
                var fromEdge = center - solid.ClosestOnOutline(center);
                var side = solid.Contains(center) ? -1f : 1f;
                var depth = radius - side * fromEdge.Length();
                if (depth > deepest)
                    (deepest, push) = (depth, fromEdge.Normalized * side * depth);
            }
            if (push == Vector2.Zero)
                break;
            center += push;
        }
        return center;
    }
}
