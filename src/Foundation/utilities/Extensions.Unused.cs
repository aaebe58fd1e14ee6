namespace kwb;

public static partial class Extensions
{
    /// <summary>Replaces the first equal element and gives its index, or -1.</summary>
    public static int Replace<T>(this IList<T> source, T oldValue, T newValue)
    {
        ArgumentNullException.ThrowIfNull(source);
        int index = source.IndexOf(oldValue);
        if (index >= 0)
            source[index] = newValue;
        return index;
    }

    public static void ReplaceAll<T>(this IList<T> source, T oldValue, T newValue)
    {
        ArgumentNullException.ThrowIfNull(source);
        for (int i = 0; i < source.Count; i++)
        {
            if (Equals(source[i], oldValue))
                source[i] = newValue;
        }
    }

    /// <summary>The sequence with every equal element replaced, as it is read.</summary>
    public static IEnumerable<T> Replace<T>(this IEnumerable<T> source, T oldValue, T newValue) =>
        source.Select(item => Equals(item, oldValue) ? newValue : item);
}
