namespace Duskmere.Engine;

/// <summary>The game's one random generator: the same seed and input give the same battle.</summary>
public static class Chance
{
    private static ulong state = (ulong)Random.Shared.NextInt64();

    /// <summary>From 0 up to, but without, 1.</summary>
    public static float Value => (Next() >> 40) / (float)(1 << 24);

    public static Vector2 Direction => Maths.Direction(Value * 360f);

    /// <summary>A point spread evenly over the unit disc.</summary>
    public static Vector2 InCircle => Direction * MathF.Sqrt(Value);

    public static void Seed(int seed) => state = (ulong)seed;

    public static float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>From <paramref name="min"/> up to, but without, <paramref name="max"/>; min when they are equal.</summary>
    public static int Range(int min, int max) => min + (int)((Next() >> 11) / (double)(1L << 53) * ((long)max - min));

    /// <summary>True with the given probability, 0..1.</summary>
    public static bool Roll(float probability) => Value < probability;

    public static T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    /// <summary>One of the items, by weight; the default when all weigh nothing.</summary>
    public static T? Pick<T>(IReadOnlyList<T> items, Func<T, int> weightOf)
    {
        var draw = Range(0, items.Sum(weightOf));
        return items.FirstOrDefault(item => (draw -= weightOf(item)) < 0);
    }

    public static void Shuffle<T>(IList<T> items)
    {
        for (var i = items.Count - 1; i > 0; i--)
        {
            var other = Range(0, i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }

    // SplitMix64: unlike System.Random, its sequence cannot change with the runtime.
    private static ulong Next()
    {
        var z = state += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}
