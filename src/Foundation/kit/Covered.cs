namespace kwb;

/// <summary>
/// A shade, a window or a title that is not seen while another shade lies over it: there is one dim layer at a time, and no
/// title looks out from behind another. It is only a matter of drawing.
/// </summary>
public sealed class Covered : Widget
{
    private static readonly List<Covered> Shown = [];
    private static readonly HashSet<Sway> Dimmed = [];
    private static bool isStale;

    /// <summary>It is a shade.</summary>
    public bool covers;

    /// <summary>It is not drawn.</summary>
    public bool IsCovered
    {
        get
        {
            if (isStale)
                Settle();
            return field;
        }
        private set;
    }

    /// <summary>To be called when a panel appears, vanishes or is faded out. The next picture finds out what covers what.</summary>
    public static void Reconsider() => isStale = true;

    /// <summary>The piece lies under the uppermost shade.</summary>
    public static bool Dims(Sway piece)
    {
        if (isStale)
            Settle();
        return Dimmed.Contains(piece);
    }

    protected override void OnEnable()
    {
        Shown.Add(this);
        Reconsider();
    }

    protected override void OnDisable()
    {
        Shown.Remove(this);
        Reconsider();
    }

    protected override void Restyle(ref Brush brush)
    {
        if (IsCovered)
            brush.Alpha = 0;
    }

    private static void Settle()
    {
        isStale = false;
        Dimmed.Clear();
        Shown.ForEach(piece => piece.IsCovered = false);
        if (!Shown.Exists(piece => piece.covers))
            return;
        var seen = Canvas.Visible();
        var top = seen.FindLastIndex(static piece => piece is Covered { covers: true });
        foreach (var piece in seen.Take(Math.Max(top, 0)))
        {
            if (piece is Sway sway)
                Dimmed.Add(sway);
            else if (piece is Covered covered)
                covered.IsCovered = !seen[top].Node.IsWithin(piece.Node);
        }
    }
}
