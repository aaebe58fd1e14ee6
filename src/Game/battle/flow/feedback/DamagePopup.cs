namespace kwb;

/// <summary>A floating number: it rises a little and grows, then shrinks back and is gone.</summary>
public sealed class DamagePopup : Component
{
    /// <summary>Scale gained or lost in a second.</summary>
    const float GrowthRate = 3.5f;
    const float Rise = 0.5f;

    /// <summary>The room that a digit takes when fully grown, in font sizes.</summary>
    static readonly Vector2 DigitRoom = new(1.1f, 1.6f);

    /// <summary>Where a number looks for room, in its own widths and heights.</summary>
    static readonly Vector2[] Places =
    [
        new(0, 0),
        new(0, 1),
        new(1, 0.5f),
        new(-1, 0.5f),
        new(0, 2),
        new(1, 1.5f),
        new(-1, 1.5f),
    ];

    static readonly List<DamagePopup> Showing = [];

    public WorldText tmp = null!;
    public Node go_crit = null!;
    public Node go_weakness_strong = null!;

    /// <summary>Seconds of growing.</summary>
    public float lifetime = 0.3f;

    /// <summary>A factor of its growth.</summary>
    public float timefactor = 1;

    float timer;
    float scale;
    Vector2 newPos;
    Rect room;

    protected override void OnEnable()
    {
        (timer, scale) = (0, 1);
        TakeRoom();
        newPos = Position + new Vector2(Chance.Range(-Rise, Rise), 2 * Rise);
        Position += new Vector2(0, Rise);
        Node.LocalScale = Vector2.One;
    }

    protected override void OnDisable() => Showing.Remove(this);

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
    void TakeRoom()
    {
        var digits = tmp.Text.Length - (tmp.Text.LastIndexOf('>') + 1);
        // The half digit is the gap to a neighbour.
        var size = tmp.Size * DigitRoom * new Vector2(digits + 0.5f, 1);
        room = Rect.Around(Position, size);
        foreach (var place in Places)
        {
            var candidate = Rect.Around(Position + place * size * 1.01f, size);
            if (IsTaken(candidate))
                continue;
            room = candidate;
            break;
        }
        for (var i = Showing.Count - 1; i >= 0; i--)
        {
            if (Showing[i].room.Overlaps(room))
                Showing[i].Node.Hide();
        }
        Position = room.Center;
        Showing.Add(this);
    }

    static bool IsTaken(Rect area)
    {
        foreach (var popup in Showing)
        {
            if (popup.room.Overlaps(area))
                return true;
        }
        return false;
    }
}
