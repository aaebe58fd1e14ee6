namespace Duskmere.Engine;

/// <summary>Free space inside the edges of a box.</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public Padding(float x, float y)
        : this(x, y, x, y) { }

    public Vector2 Size => new(Left + Right, Top + Bottom);

    public static implicit operator Padding(float all) => new(all, all);
}

/// <summary>Gives each shown child its place of rest. While it is disabled, the children stay where they are.</summary>
public abstract class Layout : Widget, IBoxContent
{
    private readonly List<Box> items = [];
    private bool switchedOff;

    public Padding Padding
    {
        get;
        set => Reshape(ref field, value);
    }

    /// <summary>Where the children gather when there is room to spare: (0, 0) is bottom left, (1, 1) top right.</summary>
    public Vector2 Gravity
    {
        get;
        set => Reshape(ref field, value);
    } = Box.Middle;

    float IBoxContent.ContentWidth() => MeasureWidth(Items()) + Padding.Size.X;

    float IBoxContent.ContentHeight(float width) => MeasureHeight(Items(), width - Padding.Size.X) + Padding.Size.Y;

    internal void Arrange(Rect area) =>
        Arrange(Items(), area.Min + new Vector2(Padding.Left, Padding.Bottom), area.Size - Padding.Size);

    protected override void OnEnable()
    {
        if (!switchedOff)
            return;
        Box.Unsettle();
        foreach (var item in Items())
            item.FallInLine();
    }

    protected override void OnDisable()
    {
        switchedOff = !Enabled;
        if (!switchedOff)
            return;
        // Changes still pending are laid out one last time, as if they had been at once.
        Box.Unsettle();
        Arrange(Box.Rect);
    }

    private protected abstract float MeasureWidth(List<Box> items);
    private protected abstract float MeasureHeight(List<Box> items, float width);
    private protected abstract void Arrange(List<Box> items, Vector2 min, Vector2 room);

    private List<Box> Items()
    {
        items.Clear();
        for (int i = 0; i < Node.Children.Count; i++)
            if (Node.Children[i].OwnBox is { Flows: true } child)
                items.Add(child);
        return items;
    }
}
