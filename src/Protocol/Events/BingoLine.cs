namespace kwb.Data;

/// <summary>A row, a column or the diagonal of the bingo board, with the place of the prize at its end.</summary>
public sealed record BingoLine((int X, int Y)[] Tiles, (int X, int Y) Prize)
{
    /// <summary>Tiles along a side. The prizes lie in one more row and column.</summary>
    public const int Size = 5;

    /// <summary>With so many lines won, a board can only be reset.</summary>
    public const int PerBoard = 3;

    public static readonly IReadOnlyList<BingoLine> All =
    [
        .. Enumerable.Range(0, Size).Select(y => Along(step => (step, y))),
        .. Enumerable.Range(0, Size).Select(x => Along(step => (x, step))),
        Along(step => (step, step)),
    ];

    private static BingoLine Along(Func<int, (int, int)> place) =>
        new([.. Enumerable.Range(0, Size).Select(place)], place(Size));
}
