namespace Duskmere.Server;

/// <summary>
/// The one place where deeds are recorded. It keeps a total of each; what counts within a period or an offer listens with
/// <see cref="OnDeedAttribute"/> and keeps its own count.
/// </summary>
internal static class Deeds
{
    private static readonly Action<PlayerCall, Deed, int>[] Listeners = Hooks.All<
        OnDeedAttribute,
        Action<PlayerCall, Deed, int>
    >();

    public static void Record(this PlayerCall call, Deed deed, int amount = 1)
    {
        if (amount == 0)
            return;
        call.Player.Deeds.Earn(deed, amount);
        foreach (var listener in Listeners)
            listener(call, deed, amount);
    }

    /// <summary>
    /// For what can be taken back and done again: only what is new counts, or it would pay without end. But the day's first
    /// always does, since a mission of the day may wait for it.
    /// </summary>
    public static void RecordRepeatable(this PlayerCall call, Deed deed, bool isNew)
    {
        if (isNew || call.Player.DailyMissions.In(call.Today).Deeds.Of(deed) == 0)
            call.Record(deed);
    }

    /// <summary>Hears the wallet, so that no endpoint has to report what it earns or spends.</summary>
    public static void RecordBalance(this PlayerCall call, Currency currency, int change)
    {
        if (currency == Currency.Gold)
            call.Record(change > 0 ? Deed.GoldEarned : Deed.GoldSpent, Math.Abs(change));
        else if (currency == Currency.Gem)
            call.Record(change > 0 ? Deed.GemsEarned : Deed.GemsSpent, Math.Abs(change));
    }
}

public sealed partial class Player
{
    /// <summary>Since the first login.</summary>
    public Counts<Deed> Deeds = [];
}
