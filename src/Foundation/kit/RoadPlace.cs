namespace kwb;

/// <summary>A place on a road that winds up through columns: to the right in the lowest line, and back in the next.</summary>
/// <param name="Index">Counted from the road's beginning.</param>
public readonly record struct RoadPlace(int Index, int Columns)
{
    public int Line => Index / Columns;

    /// <summary>Its place in the line, counted along the road.</summary>
    public int Column => Index % Columns;

    /// <summary>1 where the road leads to the right, -1 where it leads to the left.</summary>
    public int Onwards => Line % 2 == 0 ? 1 : -1;

    /// <summary>Whether the road turns up here, to the next line.</summary>
    public bool IsTurn => Column == Columns - 1;

    /// <summary>Columns to the right of the road's middle.</summary>
    public float Across => Onwards * (Column - (Columns - 1) / 2f);
}
