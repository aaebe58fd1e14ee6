namespace kwb.RuneSystem;

// What a rune gathers over the battle. It outlasts the item's being taken off, and the battle's being loaded again.
public partial class Rune
{
    /// <summary>One rune's record, kept under its name.</summary>
    public sealed class Record
    {
        /// <summary>Times that it has grown, or come to the rescue.</summary>
        public int steps;

        /// <summary>Kills towards its next reward.</summary>
        public int kills;
    }

    /// <summary>Runes without an item, such as a difficulty's, begin afresh each time.</summary>
    protected Record Gathered => field ??= runeName == "" ? new() : LoadoutInitializer.Instance.RecordOf(runeName);

    /// <summary>Takes effect again as it stood.</summary>
    public void Regrow()
    {
        if (Gathered.steps != 0)
            ApplyGrowth(Gathered.steps);
    }

    /// <param name="steps">Fewer than none take some back.</param>
    protected void Grow(int steps = 1)
    {
        Gathered.steps += steps;
        ApplyGrowth(steps);
    }

    /// <summary>One more step, unless all of them together have reached a limit.</summary>
    protected void GrowUpTo(float limit, float step)
    {
        // The margin absorbs the rounding of many small steps.
        if (Gathered.steps * step < limit - 0.001f)
            Grow();
    }

    protected virtual void ApplyGrowth(int steps) { }
}
