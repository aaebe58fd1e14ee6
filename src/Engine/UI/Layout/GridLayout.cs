namespace Duskmere.Engine;

/// <summary>Sets the children in equal cells, row by row from the top.</summary>
public sealed class GridLayout : Layout
{
    public Vector2 CellSize
    {
        get;
        set => Reshape(ref field, value);
    } = new(100);
    public Vector2 Spacing
    {
        get;
        set => Reshape(ref field, value);
    }

    /// <summary>Cells to a row; 0 for as many as fit.</summary>
    public int Columns
    {
        get;
        set => Reshape(ref field, value);
    }

    /// <summary>Cells that are kept for children which appear one after another, so that none makes room for the next.</summary>
    public int Places
    {
        get;
        set => Reshape(ref field, value);
    }

    /// <summary>Lets gravity place each row by its own width, so that a short last row is centred too.</summary>
    public bool Ragged
    {
        get;
        set => Reshape(ref field, value);
    }

    private protected override float MeasureWidth(List<Box> items) => Span(0, Columns > 0 ? Columns : CellsFor(items));

    private protected override float MeasureHeight(List<Box> items, float width) =>
        Span(1, (CellsFor(items) + ColumnsIn(width) - 1) / ColumnsIn(width));

    private protected override void Arrange(List<Box> items, Vector2 min, Vector2 room)
    {
        int columns = ColumnsIn(room.X);
        float top = room.Y - (room.Y - MeasureHeight(items, room.X)) * (1 - Gravity.Y);
        var step = CellSize + Spacing;
        for (int i = 0; i < items.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            int inRow = Ragged ? Math.Min(columns, CellsFor(items) - row * columns) : columns;
            float left = (room.X - Span(0, inRow)) * Gravity.X;
            items[i].Place(min + new Vector2(left + column * step.X, top - row * step.Y - CellSize.Y), CellSize);
        }
    }

    private int CellsFor(List<Box> items) => Math.Max(items.Count, Places);

    private int ColumnsIn(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width + Spacing.X + 0.5f) / (CellSize.X + Spacing.X)));

    private float Span(int axis, int cells) => cells * CellSize[axis] + Math.Max(cells - 1, 0) * Spacing[axis];
}
