namespace Duskmere.Server;

/// <summary>
/// What a player has only for a while waits for him. Its time runs from when he first stands in a town that has it, not
/// from the victory that brought it; until then it has all its time.
/// </summary>
internal static class TownClocks
{
    private static readonly Action<PlayerCall>[] Clocks = Hooks.All<InTownAttribute, Action<PlayerCall>>();

    /// <summary>At a request's end, which may itself have brought something to see.</summary>
    public static void StartClocks(this PlayerCall call)
    {
        if (call.Header(TownView.Header) != WireJson.Write(new TownView(call.Player.Campaign.Current)))
            return;
        foreach (var start in Clocks)
            start(call);
    }

    /// <param name="end">Not set while the player has yet to come.</param>
    public static long EndOf(this PlayerCall call, Moment end, int hours) =>
        end.IsSet ? end : call.Now + hours * TimeSpan.SecondsPerHour;
}
