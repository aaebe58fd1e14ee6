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

    /// <summary>The last one that was uppermost, and the one before.</summary>
    private static Covered? latest,
        former;

    /// <summary>When another shade came over it, in real seconds; null if none lies there.</summary>
    private float? coveredAt;

    /// <summary>It is a shade.</summary>
    public bool covers;

    /// <summary>In real seconds.</summary>
    internal float ShownAt { get; private set; }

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

    /// <summary>
    /// How much of it can still be made out after another shade has come over it. It fades late, for the shade veils it first.
    /// </summary>
    private float Remains =>
        IsCovered ? MathF.Max(0, 1 - MathF.Pow((Clock.RealTime - coveredAt!.Value) / Dimness.Seconds, 2)) : 1;

    /// <summary>What the uppermost shade adds to the one that it has covered, as that goes, to make the one dim layer.</summary>
    private float Addition
    {
        get
        {
            var going = former is { Node.IsActive: true, IsCovered: true }
                ? former.Depth * former.Remains
                : Dimness.Rest;
            return MathF.Max(0, 1 - (1 - Dimness.Toward(Depth)) / (1 - going));
        }
    }

    /// <summary>How dark it makes what lies under it.</summary>
    internal float Depth => Node.Require<Image>().Alpha;

    /// <summary>It is not drawn, once it has faded.</summary>
    public bool IsCovered
    {
        get
        {
            if (isStale)
                Settle();
            return coveredAt is not null;
        }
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
        // What appears under a shade was never seen.
        (coveredAt, ShownAt) = (float.MinValue, Clock.RealTime);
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
        brush.Alpha *= this == Top && Depth > 0 ? Addition / Depth : Remains;
    }

    private static void Settle()
    {
        isStale = false;
        Dimmed.Clear();
        HashSet<Covered> covered = [];
        var seen = Shown.Exists(static piece => piece.covers) ? Canvas.Visible() : [];
        var index = seen.FindLastIndex(static piece => piece is Covered { covers: true });
        if (index >= 0)
        {
            var shade = (Covered)seen[index];
            // A banner that has yet to fade in under it is not to shine through either.
            foreach (var piece in Canvas.Visible(alsoFaded: true).TakeWhile(piece => piece != shade))
            {
                if (piece is Sway sway)
                    Dimmed.Add(sway);
                else if (piece is Covered under && !shade.Node.IsWithin(piece.Node))
                    covered.Add(under);
            }
            if (!seen.Skip(index).Any(IsPage))
                top = shade;
            if (top is not null && top != latest)
                (former, latest) = (latest, top);
        }
        Shown.ForEach(piece => piece.coveredAt = covered.Contains(piece) ? piece.coveredAt ?? Clock.RealTime : null);
    }

    /// <summary>It hides all below it, and stays for longer than clouds do.</summary>
    private static bool IsPage(Widget piece) =>
        piece is Image { Mode: ImageMode.Backdrop, Alpha: 1 }
        && piece.Node.GetInParents<Canvas>()!.Order < CanvasOrder.Transition;
}
