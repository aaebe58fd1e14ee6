namespace Duskmere.Engine;

/// <summary>Fades, locks or opens to the pointer a whole subtree at once. In the world it only fades.</summary>
public sealed class Group : Widget, IFadeable
{
    /// <summary>The frame in which it was last drawn.</summary>
    private int drawnIn;

    public float Alpha { get; set; } = 1;

    /// <summary>
    /// Real seconds in which the subtree comes and goes, also when it is shown and hidden. That is only a matter of drawing:
    /// it is in and out of reach at once.
    /// </summary>
    public float FadeSeconds { get; set; }

    /// <summary>How much of it can be made out: as it was last drawn.</summary>
    public float Opacity { get; private set; }

    /// <summary>Off, the controls below ignore the player.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off, the pointer passes through everything below.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Takes the colours out of everything below.</summary>
    public bool Grey { get; set; }

    /// <summary>It has been hidden, and can still be made out.</summary>
    internal bool Lingers => FadeSeconds > 0 && Opacity > 0;

    /// <summary>What it holds is new, and comes up from nothing though the subtree was seen a moment ago.</summary>
    public void Renew() => Opacity = 0;

    internal static bool LetsPointerIn(Node node) => AllAbove(node, static group => group.BlocksPointer);

    internal static bool LetsControlsAct(Node node) => AllAbove(node, static group => group.Interactable);

    protected internal override void Restyle(ref Brush brush)
    {
        brush.Alpha *= Fade();
        brush.Grey |= Grey;
    }

    protected override void OnEnable()
    {
        if (Clock.Frame > drawnIn + 1)
            Opacity = 0;
        drawnIn = Clock.Frame - 1;
    }

    /// <summary>Takes its next step, and answers how much of it is to be seen.</summary>
    internal float Fade()
    {
        float wanted = Node.ActiveSelf ? Math.Clamp(Alpha, 0, 1) : 0;
        int frames = Clock.Frame - drawnIn;
        drawnIn = Clock.Frame;
        if (FadeSeconds == 0)
            return Opacity = wanted;
        // Nothing new comes up in what is on its way out.
        if (!Node.IsActive)
            wanted = MathF.Min(wanted, Opacity);
        // What has changed while nobody saw it does not change once more.
        return Opacity =
            frames > 1 ? wanted : Maths.MoveTowards(Opacity, wanted, frames * Clock.RealDelta / FadeSeconds);
    }

    private static bool AllAbove(Node? node, Func<Group, bool> holds)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<Group>() is { Enabled: true } group && !holds(group))
                return false;
        return true;
    }
}
