namespace Duskmere.Server;

/// <summary>How often the player has done each limited thing today.</summary>
public sealed class DailyCounts
{
    [JsonProperty]
    private long day;

    [JsonProperty]
    private Counts<string> used = [];

    public int Left(string what, int limit, long today) => Math.Max(0, limit - (today > day ? 0 : used.Of(what)));

    /// <summary>Counts one use, or refuses the request if none is left.</summary>
    public void Use(string what, int limit, long today)
    {
        if (Left(what, limit, today) == 0)
            throw Refusal.NotNow("Today's limit has been reached.");
        if (today > day)
            (day, used) = (today, []);
        used.Earn(what, 1);
    }
}
