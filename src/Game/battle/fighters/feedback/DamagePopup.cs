using System.Runtime.InteropServices;

namespace kwb;

/// <summary>A floating number: it rises a little and grows, then shrinks back and is gone.</summary>
public sealed class DamagePopup : Component
{
    /// <summary>Scale gained or lost in a second.</summary>
    private const float GrowthRate = 3.5f;
    private const float Rise = 0.5f;

    /// <summary>In a dense crowd a number stays this many seconds before hits on the same spot may replace it.</summary>
    private const float ReadingTime = 0.25f;
    private const int SpotsAcross = 64;

    /// <summary>The room that a digit takes when fully grown, in font sizes.</summary>
    private static readonly Vector2 DigitRoom = new(1.1f, 1.6f);

    /// <summary>Where a number looks for room, in its own widths and heights.</summary>
    private static readonly Vector2[] Places =
    [
        new(0, 0),
        new(0, 1),
        new(1, 0.5f),
        new(-1, 0.5f),
        new(0, 2),
        new(1, 1.5f),
        new(-1, 1.5f),
    ];

    /// <summary>Holds a number at any of the <see cref="Places"/>, in the same units.</summary>
    private static readonly Rect Reach = new(-1.6f, -0.6f, 3.2f, 3.2f);

    private static readonly List<DamagePopup> Showing = [];

    /// <summary>The room of each of <see cref="Showing"/>, side by side in memory: every hit reads them all.</summary>
    private static readonly List<Edges> Rooms = [];
    private static readonly List<int> Neighbours = [];

    /// <summary>Until when each spot, about as large as a number, is full. The spots wrap around.</summary>
    private static readonly float[] FullUntil = new float[SpotsAcross * SpotsAcross];

    public WorldText tmp = null!;
    public Node go_crit = null!;
    public Node go_weakness_strong = null!;

    /// <summary>Seconds of growing.</summary>
    public float lifetime = 0.3f;

    /// <summary>A factor of its growth.</summary>
    public float timefactor = 1;

    /// <summary>How far it moves sideways.</summary>
    public float drift;

    private float timer;
    private float scale;
    private Vector2 newPos;

    public static float RandomDrift => Chance.Range(-Rise, Rise);

    /// <summary>Whether another number could be read there. Of a crowd's thousand hits a frame, few can.</summary>
    public static bool HasRoom(Vector2 place) => FullUntil[SpotAt(place)] <= Clock.Time;

    protected override void OnEnable()
    {
        (timer, scale) = (0, 1);
        TakeRoom();
        newPos = Position + new Vector2(drift, 2 * Rise);
        Position += new Vector2(0, Rise);
        Node.LocalScale = Vector2.One;
    }

    protected override void OnDisable()
    {
        if (Showing.IndexOfSame(this) is not (>= 0 and var index))
            return;
        Showing.RemoveAt(index);
        Rooms.RemoveAt(index);
    }

    protected override void OnFrame()
    {
        if (timer < lifetime)
        {
            timer += Clock.Delta;
            Position = Position.MovedTowards(newPos, Clock.Delta * Maths.Clamp01(1 - timer / lifetime) * Rise);
            scale += Clock.Delta * GrowthRate * timefactor;
        }
        else if (scale < 1)
            Node.Hide();
        else
            scale -= Clock.Delta * GrowthRate;
        Node.LocalScale = new Vector2(scale);
    }

    /// <summary>Two numbers that touch read as one, so a new one steps aside, or in a crowd replaces those under it.</summary>
    private void TakeRoom()
    {
        var digits = tmp.Text.Length - (tmp.Text.LastIndexOf('>') + 1);
        // The half digit is the gap to a neighbour.
        var size = tmp.Size * DigitRoom * new Vector2(digits + 0.5f, 1);
        Rect? free = null;
        FindNeighbours(Rect.Around(Position + size * Reach.Center, size * new Vector2(Reach.Width, Reach.Height)));
        foreach (var place in Places)
        {
            var candidate = Rect.Around(Position + place * size * 1.01f, size);
            if (IsTaken(new Edges(candidate)))
                continue;
            free = candidate;
            break;
        }
        if (free is null)
            FullUntil[SpotAt(Position)] = Clock.Time + ReadingTime;
        var room = free ?? Rect.Around(Position, size);
        var taken = new Edges(room);
        foreach (var i in Neighbours)
        {
            if (Rooms[i].Overlaps(taken))
                Showing[i].Node.Hide();
        }
        Position = room.Center;
        Showing.Add(this);
        Rooms.Add(taken);
    }

    private static int SpotAt(Vector2 place) =>
        (Maths.Floor(place.X / 2) & SpotsAcross - 1) + SpotsAcross * (Maths.Floor(place.Y) & SpotsAcross - 1);

    /// <summary>Last first, so that hiding one leaves the indices of the rest as they are.</summary>
    private static void FindNeighbours(Rect area)
    {
        Neighbours.Clear();
        var rooms = CollectionsMarshal.AsSpan(Rooms);
        var edges = new Edges(area);
        for (var i = rooms.Length - 1; i >= 0; i--)
        {
            if (rooms[i].Overlaps(edges))
                Neighbours.Add(i);
        }
    }

    private static bool IsTaken(Edges area)
    {
        foreach (var i in Neighbours)
        {
            if (Rooms[i].Overlaps(area))
                return true;
        }
        return false;
    }
}
