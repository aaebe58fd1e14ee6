namespace kwb;

/// <summary>
/// A shade, a window or a title that is not seen while another shade lies over it: there is one dim layer at a time, and no
/// title looks out from behind another. It is only a matter of drawing.
/// </summary>
public sealed class Covered : Widget
{
    private static readonly List<Covered> Shown = [];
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
        Shown.ForEach(piece => piece.IsCovered = false);
        if (!Shown.Exists(piece => piece.covers))
            return;
        var seen = Canvas.Visible().OfType<Covered>().ToList();
        var top = seen.FindLastIndex(piece => piece.covers);
        foreach (var piece in seen.Take(Math.Max(top, 0)))
            piece.IsCovered = !seen[top].Node.IsWithin(piece.Node);
    }
}
