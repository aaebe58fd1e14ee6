using System.Collections;
using System.Reflection;

namespace Duskmere.Server;

/// <summary>Keeps a player in step with the machine's clock, which is the player's own and may jump either way.</summary>
internal static class Calendar
{
    public static void FollowClock(this PlayerCall call)
    {
        var player = call.Player;
        if (call.Now < player.LastSeen)
            PullBack(player, player.LastSeen - call.Now, call.Now, new(ReferenceEqualityComparer.Instance));
        player.RegisteredAt = Math.Min(player.RegisteredAt, call.Now);
        player.LastSeen = call.Now;
    }

    /// <summary>The first request of a day is that day's login, whether or not the game was restarted.</summary>
    public static void CountDay(this PlayerCall call)
    {
        if (!call.Player.Daily.IsFirst("visit", call.Today))
            return;
        call.Player.DaysPlayed++;
        call.Record(Deed.DayPlayed);
    }

    private static void PullBack(object? part, long by, long now, HashSet<object> seen)
    {
        if (part is null or string || !seen.Add(part))
            return;
        (part as IStoredTime)?.PullBack(by, now);
        foreach (object? inner in PartsOf(part))
            PullBack(inner, by, now, seen);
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
