namespace Duskmere.Server;

/// <summary>How often the player has done each limited thing in a day, or in another kind of period.</summary>
public sealed class Limits : Recurring<Counts<string>>
{
    public int Used(string what, Period present) => In(present).Of(what);

    public int Left(string what, int limit, Period present) => Math.Max(0, limit - Used(what, present));

    /// <summary>True the first time that it is asked in a period.</summary>
    public bool IsFirst(string what, Period present)
    {
        if (Used(what, present) > 0)
            return false;
        Use(what, 1, present);
        return true;
    }

    /// <summary>Counts one use, or refuses the request if none is left.</summary>
    public void Use(string what, int limit, Period present)
    {
        if (Left(what, limit, present) == 0)
            throw Refusal.NotNow("The limit has been reached for now.");
        In(present).Earn(what, 1);
    }

    /// <summary>What was used up stays so for the rest of the day, so that putting the clock back never pays.</summary>
    protected override void ComeBackFrom(Counts<string> later)
    {
        var present = In(default);
        foreach (var (what, used) in later)
            present[what] = Math.Max(present.Of(what), used);
    }
}
