namespace kwb.UI;

/// <summary>
/// Says of a piece of the HUD that it covers the town, for as long as it is seen: see <see cref="FreeView"/>. It comes and
/// goes gradually.
/// </summary>
public sealed class HudPiece : Component
{
    private static readonly List<HudPiece> Shown = [];

    private bool IsSeen
    {
        get
        {
            for (var node = Node; node is not null; node = node.Parent)
            {
                if (node.Get<Group>() is { Alpha: 0 })
                    return false;
            }
            return true;
        }
    }

    /// <summary>Adds, in screen space, what is covered now.</summary>
    public static void AddCovered(List<Rect> covered)
    {
        foreach (var piece in Shown)
        {
            if (piece.IsSeen)
                covered.Add(InFull(piece.Node, piece.Node.Box().Rect));
        }
    }

    /// <summary>Where a part of a piece lies in screen space once the piece has sprung up: it takes all its place at once.</summary>
    /// <param name="part">Around the piece's pivot.</param>
    public static Rect InFull(Node piece, Rect part)
    {
        var (place, scale) = (piece.Position, piece.Parent!.Scale);
        return Rect.Between(place + part.Min * scale, place + part.Max * scale);
    }

    protected override void OnCreate() => Node.Gradual();

    protected override void OnEnable()
    {
        Shown.Add(this);
        FreeView.LookAgain();
    }

    protected override void OnDisable()
    {
        Shown.Remove(this);
        FreeView.LookAgain();
    }
}
