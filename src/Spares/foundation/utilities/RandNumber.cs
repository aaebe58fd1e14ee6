/*
 * Draws from one shared generator, made from the clock on first use and again after ResetRandom.
 */
namespace kwb;

/// <summary>Random numbers that stay out of the battle's seeded sequence.</summary>
public static class RandNumber
{
    private static Random? generator;

    private static Random Generator => generator ??= new((int)Clock.LocalNow.Ticks);

    public static void ResetRandom() => generator = null;

    public static int Random(int inclusiveMin, int exclusiveMax) => Generator.Next(inclusiveMin, exclusiveMax);

    public static float Random(float inclusiveMin, float inclusiveMax) =>
        inclusiveMin + Generator.NextSingle() * (inclusiveMax - inclusiveMin);

    /// <summary>
    /// The f suffixes choose the float overload; Random(0, 1) would take the integer one and give
    /// only 0.
    /// </summary>
    public static float Random01() => Random(0f, 1f);
}
