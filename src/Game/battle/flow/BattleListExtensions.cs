namespace kwb;

/// <summary>List chores shared by guns, skills, buildings and hit areas.</summary>
public static class BattleListExtensions
{
    /// <summary>The entry of a per-level list. An index past either end reads that end.</summary>
    public static T AtOrLast<T>(this List<T> values, int index) => values[Math.Clamp(index, 0, values.Count - 1)];

    /// <summary>As <see cref="AtOrLast"/>, for a column that a table's row may leave out: it then reads as zero.</summary>
    public static T AtLevel<T>(this List<T>? values, int index)
        where T : struct => values is { Count: > 0 } ? values.AtOrLast(index) : default;

    /// <summary>Drops the entries that <paramref name="present"/> lacks, without allocating.</summary>
    public static void KeepOnly<T>(this List<T> list, List<T> present)
        where T : class
    {
        for (var i = list.Count - 1; i >= 0; i--)
        {
            if (!present.ContainsSame(list[i]))
                list.RemoveAt(i);
        }
    }
}
