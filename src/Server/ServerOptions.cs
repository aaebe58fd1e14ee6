using System.Net.Sockets;

namespace Duskmere.Server;

/// <summary>What the host of a <see cref="GameServer"/> decides. The defaults suit a server inside a test.</summary>
public sealed record ServerOptions
{
    /// <summary>Where to listen. Port 0 takes any free one.</summary>
    public string Url { get; init; } = "http://127.0.0.1:0";

    /// <summary>
    /// Listens already, in place of <see cref="Url"/>, so that the address is known before the server is up. Who calls until
    /// then waits in line.
    /// </summary>
    public Socket? Door { get; init; }

    /// <summary>The address that players are told to use, such as a proxy's. Null repeats the one that they came by.</summary>
    public string? PublicUrl { get; init; }

    /// <summary>Where the database is kept; null keeps it in memory.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Null takes the nearest "content" folder at or above the executable.</summary>
    public string? ContentFolder { get; init; }

    /// <summary>The tables in that folder, for a host that starts many servers and has read them once.</summary>
    public GameTables? Tables { get; init; }

#pragma warning disable RS0030 // The server's one source of time.
    public TimeProvider Time { get; init; } = TimeProvider.System;
#pragma warning restore RS0030

    /// <summary>More are turned away. These are some three hundred players, each with the six that a game opens.</summary>
    public int MaxConnections { get; init; } = 2000;

    /// <summary>How long a request's body may take to arrive.</summary>
    public TimeSpan BodyPatience { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>How many cents of play money a player gets each day for the store's packs. Null makes them free.</summary>
    public int? AllowancePerDay { get; init; } = 500;

    /// <summary>Makes drops repeatable. Tokens never depend on it.</summary>
    public int? Seed { get; init; }

    /// <summary>
    /// Only the game around it can reach the server. If the database holds one player, he is meant, whatever has become of
    /// the id by which he was known.
    /// </summary>
    public bool IsPrivate { get; init; }

    /// <summary>Hears of the server's own bugs, on a request's thread.</summary>
    public Action<string> OnError { get; init; } = Console.Error.WriteLine;

    /// <summary>Hears of what is amiss but does not stop play, on a request's thread.</summary>
    public Action<string> OnWarning { get; init; } = Console.Error.WriteLine;

    /// <summary>Hears, on a request's thread, that a table or the database has turned out to be damaged.</summary>
    public Action<UnusableDataException>? OnDamage { get; init; }

    /// <summary>Whether Ctrl+C is the server's to handle. Inside the game it is not.</summary>
    public bool StopsOnSignal { get; init; }
}
