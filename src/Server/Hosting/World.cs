/*
 * Builds the clock, tables, database and stores once from the options, then hands them out through
 * properties. The order in the constructor matters, because the stores are built on the database.
 */
namespace Duskmere.Server;

/// <summary>What all requests share. Only one request at a time is inside it: see <see cref="Database"/>.</summary>
internal sealed class World
{
    public World(ServerOptions options)
    {
        Time = options.Time;
        PublicUrl = options.PublicUrl?.TrimEnd('/');
        Warn = options.OnWarning;
        AllowancePerDay = options.AllowancePerDay;
#pragma warning disable RS0030 // The server's one source of chance.
        // The same seed gives the same sequence of draws.
        Random = options.Seed is { } seed ? new Random(seed) : new Random();
#pragma warning restore RS0030
        // Tables in the options win; only without them is ContentFolder used.
        Tables = options.Tables?.Copy() ?? new GameTables(options.ContentFolder);
        Database = new Database(options.DataFolder);
        Players = new PlayerStore(Database, options.IsPrivate);
        // Needs both Database and Players to be set already.
        ServerId = Database.Transact(Players.ServerId);
        Tokens = new TokenStore(Database);
        Receipts = new Receipts(Database);
    }

    public TimeProvider Time { get; }
    public Action<string> Warn { get; }
    public string? PublicUrl { get; }

    /// <inheritdoc cref="PlayerStore.ServerId"/>
    public string? ServerId { get; }
    public Random Random { get; }
    public GameTables Tables { get; }
    public Database Database { get; }
    public PlayerStore Players { get; }
    public TokenStore Tokens { get; }
    public Receipts Receipts { get; }
    public int? AllowancePerDay { get; set; }
    public Action<Player>? PlayerCreated { get; set; }
}
