namespace Duskmere.Server;

/// <summary>The ways in which a request leaves something to chance.</summary>
internal static class Draws
{
    /// <summary>They fall alike all day, for what has to be the same when it is drawn again.</summary>
    public static Random DiceOfToday(this PlayerCall call) =>
        new(unchecked(call.Player.Account * 1_000_003 + (int)call.Today.Number));

    public static T AnyOf<T>(this PlayerCall call, IReadOnlyList<T> choices) =>
        choices[call.World.Random.Next(choices.Count)];

    public static T AnyOf<T>(this PlayerCall call, IReadOnlyList<T> choices, Func<T, int> weightOf)
    {
        int roll = call.World.Random.Next(choices.Sum(weightOf));
        return choices.First(choice => (roll -= weightOf(choice)) < 0);
    }

    /// <summary>One that the player can still use, if there is any.</summary>
    public static T AnyUseful<T>(this PlayerCall call, List<T> choices, Predicate<T> isUseful) =>
        call.AnyOf(choices.FindAll(isUseful) is [_, ..] useful ? useful : choices);

    /// <summary>The numbers below <paramref name="count"/>, in any order.</summary>
    public static int[] Shuffled(this PlayerCall call, int count)
    {
        int[] order = [.. Enumerable.Range(0, count)];
        call.World.Random.Shuffle(order);
        return order;
    }
}
