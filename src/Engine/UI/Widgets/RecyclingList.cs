namespace Duskmere.Engine;

/// <summary>
/// Fills the <see cref="ScrollView"/> of its node with any number of equal cells, of which only those in view exist.
/// </summary>
public sealed class RecyclingList : Widget
{
    /// <summary>Raised with a cell and the index of the item that it must now show.</summary>
    public readonly Signal<Node, int> CellShown = new();

    /// <summary>A hidden child of the content; its box gives the cells' size.</summary>
    public Node Cell = null!;
    public float Spacing;

    /// <summary>Free room before the first cell and after the last.</summary>
    public float Margin;

    private readonly Dictionary<int, Node> shown = [];
    private readonly Stack<Node> spare = [];
    private int first,
        last = -1;

    public int Count { get; private set; }

    /// <summary>The cells that exist, by item index.</summary>
    public IReadOnlyDictionary<int, Node> Shown => shown;
    public ScrollView View => Node.Get<ScrollView>()!;

    private int Axis => View.Vertical ? 1 : 0;
    private float CellLength => Cell.Box().Size[Axis];

    /// <summary>Sets the number of items and fills every cell in view anew.</summary>
    public void Reload(int count)
    {
        Count = count;
        var content = View.Content;
        content.Fit = Axes.None;
        content.Extent = content.Extent.WithElement(Axis, MathF.Max(StartOf(count) - Spacing + Margin, 0));
        View.Distance = Vector2.Clamp(View.Distance, Vector2.Zero, View.Range);
        Show(0, -1);
        Refresh();
    }

    /// <summary>
    /// The <see cref="ScrollView.Distance"/> that lines an item up with the view: at their starts for an
    /// <paramref name="alignment"/> of 0, their centres for 0.5, their ends for 1.
    /// </summary>
    public Vector2 DistanceTo(int index, float alignment = 0) =>
        Vector2.Zero.WithElement(
            Axis,
            Math.Clamp(StartOf(index) + (CellLength - Box.Size[Axis]) * alignment, 0, View.Range[Axis])
        );

    public void JumpTo(int index, float alignment = 0)
    {
        View.Distance = DistanceTo(index, alignment);
        View.Stop();
        Refresh();
    }

    /// <summary>Brings the cells up to date with the view's position. It happens by itself in each frame.</summary>
    public void Refresh()
    {
        float from = View.Distance[Axis] - Margin,
            step = CellLength + Spacing;
        Show(Math.Max((int)(from / step), 0), Math.Min((int)((from + Box.Size[Axis]) / step), Count - 1));
    }

    protected override void OnLateFrame() => Refresh();

    private float StartOf(int index) => Margin + index * (CellLength + Spacing);

    private void Show(int from, int to)
    {
        for (int index = first; index <= last; index++)
        {
            if ((index >= from && index <= to) || !shown.Remove(index, out var cell))
                continue;
            cell.SetActive(false);
            spare.Push(cell);
        }
        (first, last) = (from, to);
        for (int index = from; index <= to; index++)
            if (!shown.ContainsKey(index))
                Add(index);
    }

    private void Add(int index)
    {
        var cell = shown[index] = spare.Count > 0 ? spare.Pop() : Cell.Copy(View.Content.Node);
        var box = cell.Box();
        float edge = View.Vertical ? 1 : 0,
            centre = StartOf(index) + CellLength / 2;
        box.Floats = true;
        box.Pivot = Box.Middle;
        box.AnchorMin = box.AnchorMin.WithElement(Axis, edge);
        box.AnchorMax = box.AnchorMax.WithElement(Axis, edge);
        box.Offset = View.Vertical ? new Vector2(0, -centre) : new Vector2(centre, 0);
        cell.SetActive(true);
        CellShown.Invoke(cell, index);
    }
}
