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
                covered.Add(piece.Node.Box().ScreenBounds);
        }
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
