using System.Collections;
using System.Reflection;

namespace Duskmere.Server;

/// <summary>Keeps a player in step with the machine's clock, which is the player's own and may jump either way.</summary>
internal static class Calendar
{
    private const string Visit = "visit";

    /// <summary>While somebody plays, his requests are seldom further apart, in seconds.</summary>
    private const long LongestPause = 600;

    /// <summary>Who has played for so many seconds since the clock was last put back is not turning it to and fro.</summary>
    private const long ProofOfPlay = 1200;

    public static void FollowClock(this PlayerCall call)
    {
        var player = call.Player;
        long jump = JumpOf(call.Now, player);
        if (jump != 0)
            ForEachMoment(player, moment => moment.Move(jump), new(ReferenceEqualityComparer.Instance));
        long step = call.Now - player.LastSeen;
        player.PlayedSteadily =
            step < -LongestPause ? 0 : player.PlayedSteadily + (step is > 0 and <= LongestPause ? step : 0);
        player.RegisteredAt = Math.Min(player.RegisteredAt, call.Now);
        player.LastSeen = call.Now;
        player.Furthest = Math.Max(player.Furthest, call.Now);
        if (call.Now < player.Furthest)
            player.ShownAgain = player.PlayedSteadily < ProofOfPlay ? Math.Max(player.ShownAgain, call.Now) : call.Now;
    }

    /// <summary>
    /// How far the clock has gone without time having passed: back, or, as it catches up, over a stretch that it had shown
    /// before. Short of that it counts as time once more, or a clock that once ran ahead would stop all that grows. What it
    /// shows for a third time is time only while somebody plays, or turning it to and fro would pay for ever. Once he has
    /// played for a while, the clock is believed again.
    /// </summary>
    private static long JumpOf(long now, Player player)
    {
        if (now < player.LastSeen)
            return now - player.LastSeen;
        if (now >= player.Furthest)
            return player.Furthest - player.LastSeen;
        return Math.Max(0, Math.Min(now, player.ShownAgain) - player.LastSeen - LongestPause);
    }

    /// <summary>The first request of a day is that day's login, whether or not the game was restarted.</summary>
    public static bool IsNewDay(this PlayerCall call) => call.Player.Daily.Used(Visit, call.Today) == 0;

    public static void CountDay(this PlayerCall call)
    {
        if (!call.Player.Daily.IsFirst(Visit, call.Today))
            return;
        call.Player.DaysPlayed++;
        call.Record(Deed.DayPlayed);
    }

    private static void ForEachMoment(object? part, Action<Moment> follow, HashSet<object> seen)
    {
        if (part is null or string || !seen.Add(part))
            return;
        if (part is Moment moment)
            follow(moment);
        else
            foreach (object? inner in PartsOf(part))
                ForEachMoment(inner, follow, seen);
    }

    private static IEnumerable<object?> PartsOf(object part)
    {
        if (((part as IDictionary)?.Values ?? part as IEnumerable) is { } items)
            return items.Cast<object?>();
        List<object?> fields = [];
        for (var type = part.GetType(); type?.Assembly == typeof(Player).Assembly; type = type.BaseType)
            fields.AddRange(
                type.GetFields(
                        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                    )
                    .Select(field => field.GetValue(part))
            );
        return fields;
    }
}
