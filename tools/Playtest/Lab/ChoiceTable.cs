namespace Duskmere.Playtest;

/// <summary>Prints choices of a kind, the best first, and, if there are several, how far apart they are.</summary>
internal static class ChoiceTable
{
    public static void Print(Report report, string kind, string unit, IEnumerable<(string Name, double Worth)> choices)
    {
        (string Name, double Worth)[] ranked = [.. choices.OrderByDescending(choice => choice.Worth)];
        double middle = ranked[ranked.Length / 2].Worth;
        Console.WriteLine($"{kind}, {unit}");
        foreach (var (name, worth) in ranked)
            Console.WriteLine(
                $"  {name, -24} {worth, 8:0.00}"
                    + (ranked.Length > 1 ? $"  {worth / middle, 6:0.00} of the middle one" : "")
            );
        report[kind] = ranked.ToDictionary(choice => choice.Name, choice => Math.Round(choice.Worth, 2));
    }
}
