namespace kwb;

/// <summary>
/// The kit that screens are composed from. Every piece is a node; <c>out</c> parameters hand out the components that the
/// screen keeps, and <see cref="Placement"/> sizes and pins it. Text parameters are keys of content/text.
/// </summary>
public static partial class Ui
{
    /// <summary>From top to bottom; as wide as its parent and as tall as its children.</summary>
    public static Node Column(params ReadOnlySpan<Node?> children) =>
        Flowing("Column", new ColumnLayout { Spacing = Theme.Gap }).With(children);

    /// <summary>Side by side and centred. Columns, rows, bars and sentences in it share the spare width.</summary>
    public static Node Row(params ReadOnlySpan<Node?> children) =>
        Flowing("Row", new RowLayout { Spacing = Theme.Gap }).With(children);

    /// <summary>Equal cells, row by row. With 0 columns, as many as fit.</summary>
    public static Node Grid(int columns, float cellWidth, float cellHeight, params ReadOnlySpan<Node?> children) =>
        Flowing(
                "Grid",
                new GridLayout
                {
                    Columns = columns,
                    CellSize = new(cellWidth, cellHeight),
                    Spacing = new(16),
                    Gravity = Spot.Top,
                }
            )
            .With(children);

    /// <summary>A room of a fixed size whose children lie on each other, centred unless they are pinned.</summary>
    public static Node Stack(float width, float height, params ReadOnlySpan<Node?> children) =>
        Blank("Stack").Size(width, height).With(children);

    /// <summary>A stack that covers its parent.</summary>
    public static Node Layer(params ReadOnlySpan<Node?> children) => Blank("Layer").Fill().With(children);

    /// <summary>A layer whose edges are the window's, however wide that is.</summary>
    public static Node WindowLayer(params ReadOnlySpan<Node?> children) => Layer(children).With(new WindowLayer());

    /// <summary>Takes up whatever a row, or a column of fixed height, has to spare.</summary>
    public static Node Spacer() => Blank("Spacer").Wide().Tall();

    public static Node Spacer(float size) => Blank("Spacer").Size(size, size);

    public static Node Divider() => Surface("Divider", "Ui/Plate", Theme.SoftInk.WithAlpha(0.25f)).Height(6).Wide();

    /// <summary>A column that scrolls. Without a height it takes what its parent has to spare.</summary>
    public static Node List(out Node content, float height = 0, params ReadOnlySpan<Node?> children) =>
        Scroll(content = Column(children).Gap(16).Align(Spot.Top), height);

    /// <summary>A grid that scrolls.</summary>
    public static Node GridList(
        out Node content,
        int columns,
        float cellWidth,
        float cellHeight,
        float height = 0,
        params ReadOnlySpan<Node?> children
    ) => Scroll(content = Grid(columns, cellWidth, cellHeight, children), height);

    /// <summary>A row that scrolls sideways.</summary>
    public static Node Strip(out Node content, float height, params ReadOnlySpan<Node?> children)
    {
        content = Row(children).Gap(16).Pad(10).At(Spot.Left).Tall();
        return Scroller(new ScrollView { Horizontal = true, Vertical = false }, content, height);
    }

    /// <summary>A list that makes only as many copies of its cell as are in view.</summary>
    public static Node Recycler(out RecyclingList list, Node cell, float height = 0, bool horizontal = false)
    {
        var content = Blank("Content").With(cell.Hidden());
        var view = horizontal
            ? Scroller(new ScrollView { Horizontal = true, Vertical = false }, content.At(Spot.Left).Tall(), height)
            : Scroll(content.Wide(), height);
        return view.With(new RecyclingList { Cell = cell, Spacing = 16 }, out list);
    }

    /// <summary>Lets any piece scroll up and down.</summary>
    public static Node Scroll(Node content, float height = 0)
    {
        // Room for what swells or sticks out at the edges.
        content.Get<Layout>()?.Padding = 10;
        var view = new ScrollView
        {
            Thumb = Art.Get("Ui/Plate"),
            ThumbColor = Theme.ColorOf(Tone.Neutral).WithAlpha(0.7f),
        };
        return Scroller(view, content.At(Spot.Top), height);
    }

    /// <summary>A stage for figures and particles, which keep the size that they are drawn at.</summary>
    public static Node Showcase(params ReadOnlySpan<Node?> things) =>
        Blank("Showcase").With(new Showcase()).With(things).Scaled(Sprite.PixelsPerUnit);

    /// <summary>A box that shows nothing.</summary>
    public static Node Blank(string name) => new Node(name).With(new Box());

    private static Node Flowing(string name, Layout layout) => Blank(name).With(layout).Hug().Wide();

    private static Node Scroller(ScrollView view, Node content, float height)
    {
        view.Content = content.Named("Content").Box();
        var node = Blank("List").With(view).With(content).Wide();
        node.Box().Clips = true;
        return height > 0 ? node.Height(height) : node.Tall();
    }
}
