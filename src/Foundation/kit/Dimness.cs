namespace kwb;

/// <summary>
/// How dark the one dim layer is. It comes and goes in a moment, not at once, and passes from one shade to the next. With
/// a shade also goes what lay on it: it is hidden by then, but drawn here until it has faded, also over what comes back to
/// light.
/// </summary>
internal sealed class Dimness : Widget
{
    /// <summary>Real seconds from full light to the usual shade.</summary>
    public const float Seconds = 0.12f;

    private static readonly float Usual = GloomOf(Theme.Shade.A);
    private static float gloom,
        asOf;

    /// <summary>The shade that was there in the last frame. Others may go with it, and have nothing to show.</summary>
    private Covered? seen;

    /// <summary>What fades, and how dark its shade was.</summary>
    private Node? past;
    private float fullDepth,
        leftAt;

    private static float Depth => 1 - MathF.Exp(-gloom);

    /// <summary>The dim layer as it is now, on its way to a shade's depth, or to none.</summary>
    public static float Toward(float wanted)
    {
        gloom = Maths.MoveTowards(gloom, GloomOf(wanted), (Clock.RealTime - asOf) * Usual / Seconds);
        asOf = Clock.RealTime;
        return Depth;
    }

    /// <summary>How much of what has gone can still be made out. A screen that opens in its place is seen at once.</summary>
    private float Remains =>
        !past.IsAlive() || fullDepth == 0 ? 0
        : Covered.Top is not { } top ? Depth / fullDepth
        : top.ShownAt < leftAt ? MathF.Max(0, 1 - (Clock.RealTime - leftAt) / Seconds)
        : 0;

    /// <summary>How dark the shade still is that has gone.</summary>
    public static float Rest => Scene.Sole<Dimness>() is { } rest ? rest.Remains * rest.fullDepth : 0;

    /// <summary>A shade has gone, perhaps without another in its place.</summary>
    public static void FadeOut(Covered shade)
    {
        if (Scene.IsUnloading || Scene.Sole<Dimness>() is not { } rest || rest.seen != shade)
            return;
        (rest.past, rest.fullDepth, rest.leftAt) = (shade.Node.Parent, shade.Depth, Clock.RealTime);
        rest.Node.Require<Canvas>().Order = shade.Node.GetInParents<Canvas>()?.Order ?? 0;
        // Shown anew, it lies over the other canvases of its order.
        rest.Hide();
        rest.Show();
    }

    public static Node Build() => Canvas.Create(nameof(Dimness)).Node.With(new Dimness());

    protected override void OnFrame()
    {
        seen = Covered.Top;
        Toward(seen?.Depth ?? 0);
        if (Remains == 0)
            past = null;
    }

    protected override void Draw(DrawList list, in Brush brush)
    {
        if (Remains is > 0 and var share)
            Node.Require<Canvas>().DrawTree(past!, list, brush with { Alpha = share });
    }

    /// <summary>What the eye takes for equal steps of darkness.</summary>
    private static float GloomOf(float depth) => -MathF.Log(MathF.Max(1 - depth, 0.01f));
}
