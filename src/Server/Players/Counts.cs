namespace Duskmere.Server;

/// <summary>How many a player has of each of some things.</summary>
public sealed class Counts<T> : Dictionary<T, int>
    where T : notnull
{
    public int Of(T thing) => this.GetValueOrDefault(thing);

    public void Earn(T thing, int amount) =>
        this[thing] = (int)Math.Min((long)Of(thing) + NotNegative(amount), int.MaxValue);

    /// <summary>Refuses the request if there are too few.</summary>
    public void Spend(T thing, int amount) =>
        this[thing] =
            NotNegative(amount) <= Of(thing) ? Of(thing) - amount : throw Refusal.NotNow($"Not enough of {thing}.");

    private static int NotNegative(int amount) =>
        amount >= 0 ? amount : throw Refusal.Invalid("An amount cannot be negative.");
}
