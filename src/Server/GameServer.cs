using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;

namespace Duskmere.Server;

/// <summary>
/// The game server and the publisher's services, listening on one address. Its host may also reach in, to set a
/// player up or to make requests fail; nothing of that is reachable over HTTP.
/// </summary>
public sealed class GameServer : IDisposable
{
    private const int MaxBodyBytes = 1 << 20;

    /// <summary>What is taken in for each connection before anybody reads it.</summary>
    private const int BufferBytes = 1 << 15;

    private readonly World world;
    private readonly Dispatcher dispatcher;
    private readonly WebApplication app;

    private GameServer(ServerOptions options)
    {
        // Only the tables need this thread. The native libraries are slow to load.
        Task.Run(() => Digest.Md5(""));
        Task.Run(Database.LoadLibrary);
        var building = Task.Run(() => BuildHost(options));
        world = new World(options);
        dispatcher = new Dispatcher(world, options);
        app = building.GetAwaiter().GetResult();
        app.Run(dispatcher.Serve);
    }

    /// <summary>The base address, without a closing slash.</summary>
    public string Url =>
        app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();

    public GameTables Tables => world.Tables;

    /// <inheritdoc cref="ServerOptions.AllowancePerDay"/>
    public int? AllowancePerDay
    {
        set => world.AllowancePerDay = value;
    }

    /// <summary>Raised for each request, on its thread, just before the answer is sent.</summary>
    public event Action<ServedRequest>? Served
    {
        add => dispatcher.Served += value;
        remove => dispatcher.Served -= value;
    }

    /// <summary>A socket for <see cref="ServerOptions.Door"/>, at a free port of this machine.</summary>
    public static Socket OpenDoor()
    {
        var door = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        door.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        door.Listen();
        return door;
    }

    public static string AddressOf(Socket door) => $"http://{door.LocalEndPoint}";

    /// <summary>Returns once the server is listening.</summary>
    /// <exception cref="UnusableDataException">A table or the saved game cannot be used.</exception>
    public static GameServer Start(ServerOptions options)
    {
        var server = new GameServer(options);
        try
        {
            // Read now, so that the host hears of a damaged player, instead of every login failing.
            server.world.Database.Transact(server.world.Players.FindLatest);
            // On the pool, so that a caller's synchronization context cannot block the start.
            Task.Run(() => server.app.StartAsync()).GetAwaiter().GetResult();
            return server;
        }
        catch
        {
            server.Dispose();
            throw;
        }
    }

    /// <summary>A copy of the state of the player who logged in last.</summary>
    public Player ReadPlayer() => world.Database.Transact(() => world.Players.Latest());

    /// <summary>Changes the player who logged in last. The client sees it with its next profile.</summary>
    public void EditPlayer(Action<Player> edit) =>
        world.Database.Transact(() =>
        {
            var player = world.Players.Latest();
            edit(player);
            world.Players.Save(player);
            return player;
        });

    /// <summary>Changes every player created from now on, before the first profile is sent.</summary>
    public void EditNewPlayers(Action<Player> edit) => world.PlayerCreated += edit;

    /// <summary>
    /// Fails the next requests whose path contains <paramref name="path"/>. With <paramref name="afterCommit"/> they
    /// take effect first, as when an answer is lost on its way. Code 409 is a plain refusal; any other is an outage.
    /// </summary>
    public void Fail(string path, int times = 1, int errorCode = 503, bool afterCommit = false) =>
        dispatcher.Faults.Add(new(path, errorCode, afterCommit), times);

    public void StopFailing() => dispatcher.Faults.Clear();

    /// <summary>Serves <paramref name="json"/> in place of content/data/<paramref name="name"/>.json.</summary>
    public void SetTable(string name, string json) => world.Tables.Set(name, json);

    public void WaitForShutdown() => app.WaitForShutdown();

    public void Dispose()
    {
        Task.Run(async () =>
            {
                using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2));
                await app.StopAsync(patience.Token);
                await app.DisposeAsync();
            })
            .GetAwaiter()
            .GetResult();
        world.Database.Dispose();
    }

    private static WebApplication BuildHost(ServerOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder
            .WebHost.UseKestrelCore()
            .UseUrls(options.Door == null ? options.Url : AddressOf(options.Door))
            .ConfigureKestrel(kestrel =>
            {
                kestrel.Limits.MaxRequestBodySize = MaxBodyBytes;
                kestrel.Limits.MaxRequestBufferSize = BufferBytes;
                kestrel.Limits.MaxConcurrentConnections = options.MaxConnections;
            });
        if (options.Door is { } door)
            builder.Services.Configure<SocketTransportOptions>(sockets => sockets.CreateBoundListenSocket = _ => door);
        if (!options.StopsOnSignal)
            builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        return builder.Build();
    }

    /// <summary>Leaves the process's signals to the program that the server runs in.</summary>
    private sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}

/// <summary>One answered request. Headers, and so tokens, are left out.</summary>
public sealed record ServedRequest(string Method, string Path, int Status);
