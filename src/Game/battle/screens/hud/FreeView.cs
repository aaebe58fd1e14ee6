namespace kwb.UI;

/// <summary>
/// What the HUD leaves free of a window of any shape. There the town's signs find their places. All is in screen space.
/// </summary>
public static class FreeView
{
    /// <summary>Real seconds for which a list of what is covered holds.</summary>
    private const float Freshness = 0.1f;

    /// <summary>Canvas units by which the badges of buttons stand out, and a banner's ribbon.</summary>
    private const float BadgeRoom = 16;

    /// <summary>How much farther away a place may lie for every unit by which it is nearer to the window's edge.</summary>
    private const float EdgeWorth = 0.2f;

    /// <summary>Canvas units by which another place has to be better before something leaves its own for it.</summary>
    private const float MoveWorth = 250;

    /// <summary>Canvas units in a frame that are no leap.</summary>
    private const float Stride = 20;

    /// <summary>How many places a search looks at before it gives up.</summary>
    private const int MostLooks = 400;

    private static readonly List<Rect> Covered = [];
    private static float staleAt;

    /// <summary>What a search has to keep clear of, and the places that it has yet to look at and has seen.</summary>
    private static readonly List<Rect> Taken = [];
    private static readonly PriorityQueue<Vector2, float> Open = new();
    private static readonly HashSet<Vector2> Seen = [];

    /// <summary>In a tall window the HUD stays on the canvas, short of the window's edges, and the signs with it.</summary>
    private static Rect Window => Rect.Around(Vector2.Zero, Viewport.Size with { Y = Viewport.Canvas.Y });

    /// <summary>Where something lies whose middle has to be <paramref name="reach"/> from the window's edges.</summary>
    public static Vector2 InWindow(Vector2 place, float reach) => Window.Grown(-reach).ClosestPoint(place);

    /// <summary>The player sees what is there, with as much of its surroundings.</summary>
    public static bool Shows(Vector2 place, float reach)
    {
        if (!Window.Grown(-reach).Contains(place))
            return false;
        foreach (var piece in CoveredNow())
        {
            if (piece.Grown(reach).Contains(place))
                return false;
        }
        return true;
    }

    /// <summary>What is covered has changed.</summary>
    public static void LookAgain() => staleAt = 0;

    /// <summary>The free place nearest to one in the window, or null if there is none.</summary>
    /// <param name="reach">How far what is to lie there stands out from its middle.</param>
    /// <param name="others">What its middle has to keep out of besides.</param>
    /// <param name="last">Where it lies already. It does not leap to and fro for little.</param>
    public static Vector2? Nearest(Vector2 place, float reach, List<Rect> others, Vector2? last)
    {
        Taken.Clear();
        Taken.AddRange(others);
        foreach (var piece in CoveredNow())
            Taken.Add(piece.Grown(reach + BadgeRoom));
        Open.Clear();
        Seen.Clear();
        var window = Window.Grown(-reach);
        Look(place);
        // Out of whatever takes a place, the ways lead straight to its four sides.
        while (Open.TryDequeue(out var next, out _))
        {
            if (FindTaken(next) is not { } taken)
                return
                    last is { } own
                    && own.DistanceTo(next) > Stride
                    && CostOf(own) < CostOf(next) + MoveWorth
                    && window.Contains(own)
                    && FindTaken(own) is null
                    ? own
                    : next;
            Look(next with { Y = taken.Y });
            Look(next with { X = taken.X });
            Look(next with { X = taken.Max.X });
            Look(next with { Y = taken.Max.Y });
        }
        return null;

        void Look(Vector2 at)
        {
            if (window.Contains(at) && Seen.Count < MostLooks && Seen.Add(at))
                Open.Enqueue(at, CostOf(at));
        }

        float CostOf(Vector2 at) => at.DistanceTo(place) + EdgeWorth * DepthOf(at);
    }

    private static float DepthOf(Vector2 place)
    {
        var room = Window.Size / 2 - Vector2.Abs(place);
        return MathF.Min(room.X, room.Y);
    }

    /// <summary>Its edge is free.</summary>
    private static Rect? FindTaken(Vector2 place)
    {
        foreach (var taken in Taken)
        {
            if (place.X > taken.X && place.X < taken.Max.X && place.Y > taken.Y && place.Y < taken.Max.Y)
                return taken;
        }
        return null;
    }

    private static List<Rect> CoveredNow()
    {
        if (Clock.RealTime < staleAt)
            return Covered;
        staleAt = Clock.RealTime + Freshness;
        Covered.Clear();
        HudPiece.AddCovered(Covered);
        return Covered;
    }
}
