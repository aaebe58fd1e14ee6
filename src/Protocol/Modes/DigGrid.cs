namespace kwb.Data;

/// <summary>The shape of the dig board, on which client and server must agree. Rocks count row by row from the top.</summary>
public static class DigGrid
{
    public const int Columns = 5,
        Rows = 6,
        Rocks = Columns * Rows;

    /// <summary>A rock's statuses.</summary>
    public const int Closed = 0,
        Opened = 1,
        Used = 2;

    /// <summary>The rocks across and down that a large reward of rarity 2 or 3 covers.</summary>
    public static (int Wide, int High) SizeOf(int rarity) => (rarity >= 3 ? 3 : 2, 2);

    /// <summary>
    /// The rocks over the large reward. At rarity 1, x is its rock. Above that, x and y are the point, from 0 to 1 and
    /// from the bottom left, that it has in common with the board.
    /// </summary>
    public static IEnumerable<int> RocksOver(int rarity, float x, float y)
    {
        if (rarity < 2)
            return [(int)x];
        var (wide, high) = SizeOf(rarity);
        int left = (int)MathF.Round(x * (Columns - wide));
        int top = (int)MathF.Round((1 - y) * (Rows - high));
        return from row in Enumerable.Range(top, high)
            from column in Enumerable.Range(left, wide)
            select row * Columns + column;
    }

    /// <summary>Whether what lies under a rock is a bomb that opens the rock so many columns and rows away.</summary>
    public static bool Reaches(int itemId, float columns, float rows) =>
        itemId switch
        {
            FarmDataRewardConfig.CrossBomb => columns == 0 || rows == 0,
            FarmDataRewardConfig.AreaBomb => MathF.Abs(columns) <= 1 && MathF.Abs(rows) <= 1,
            _ => false,
        };

    /// <summary>The check value that a claim carries as its "md5".</summary>
    public static string TagOf(IEnumerable<FakeBaseReward2> rewards, string word) =>
        Digest.Md5(string.Concat(rewards.Select(line => $"{line.itemId}{line.value}")) + word);
}
