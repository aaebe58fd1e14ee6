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
    private static Covered? top;

    /// <summary>It is a shade.</summary>
    public bool covers;

    /// <summary>The uppermost shade, the only one that is seen, unless a whole page lies over it.</summary>
    internal static Covered? Top
    {
        get
        {
            if (isStale)
                Settle();
            return top;
        }
    }

    /// <summary>How far the uppermost shade has darkened.</summary>
    private static float Progress => Top is { Depth: > 0 and var depth } ? Dimness.Toward(depth) / depth : 1;

    /// <summary>How dark it makes what lies under it.</summary>
    internal float Depth => Node.Require<Image>().Alpha;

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
    public static void Reconsider() => (isStale, top) = (true, null);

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
        if (covers)
            Dimness.FadeOut(this);
    }

    protected override void Restyle(ref Brush brush)
    {
        // What fades after its shade is drawn as it was.
        if (!Node.IsActive)
            return;
        if (IsCovered)
            brush.Alpha *= 1 - Progress;
        else if (this == Top)
            brush.Alpha *= Progress;
    }

    private static void Settle()
    {
        isStale = false;
        Dimmed.Clear();
        Shown.ForEach(piece => piece.IsCovered = false);
        if (!Shown.Exists(piece => piece.covers))
            return;
        var seen = Canvas.Visible();
        var index = seen.FindLastIndex(static piece => piece is Covered { covers: true });
        if (index < 0)
            return;
        var shade = (Covered)seen[index];
        // A banner that has yet to fade in under it is not to shine through either.
        foreach (var piece in Canvas.Visible(alsoFaded: true).TakeWhile(piece => piece != shade))
        {
            if (piece is Sway sway)
                Dimmed.Add(sway);
            else if (piece is Covered covered)
                covered.IsCovered = !shade.Node.IsWithin(piece.Node);
        }
        if (!seen.Skip(index).Any(IsPage))
            top = shade;
    }

    /// <summary>It hides all below it, and stays for longer than clouds do.</summary>
    private static bool IsPage(Widget piece) =>
        piece is Image { Mode: ImageMode.Backdrop, Alpha: 1 }
        && piece.Node.GetInParents<Canvas>()!.Order < CanvasOrder.Transition;
}
