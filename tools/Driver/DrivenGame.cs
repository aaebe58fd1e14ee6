using Duskmere.Server;

namespace Duskmere.Testing;

/// <summary>
/// The real game with the real server, headless, on a virtual clock that stands still while a request is in flight.
/// Tests make one or derive from it. It resets the statics, so a process runs one at a time.
/// </summary>
public partial class DrivenGame : EngineTest
{
    /// <summary>A Monday, well in the past. Every new save begins here, so that runs repeat.</summary>
    private static readonly DateTimeOffset FirstMorning = new(2025, 1, 6, 9, 0, 0, TimeSpan.Zero);

    private static readonly Lazy<GameTables> Tables = new(() => new GameTables(contentFolder: null));

    private readonly Lazy<GameServer> server;
    private readonly int seed;
    private readonly string? dataFolder;
    private readonly bool isVisit;
    private bool isClosed;

    /// <param name="seed">Of the game's chance and the server's.</param>
    /// <param name="dataFolder">Where saves are kept; null keeps them in memory.</param>
    /// <param name="date">When the game is started; by default a fixed morning for a new save, and now for an old one.</param>
    /// <param name="host">The folder and address of another server to play on, in place of the game's own.</param>
    public DrivenGame(
        int? seed = null,
        string? dataFolder = null,
        DateTimeOffset? date = null,
        ServerOptions? host = null
    )
    {
        (this.seed, this.dataFolder, isVisit) = (seed ?? DefaultSeed, dataFolder, host != null);
        bool isNewSave = !Directory.Exists(dataFolder) || !Directory.EnumerateFileSystemEntries(dataFolder).Any();
        if (dataFolder != null && !DataFolder.TryOpen(dataFolder))
            throw new IOException($"Another game is using {dataFolder}.");
        if (host != null)
            Prefs.Visit(new Uri(host.Url));
        Chance.Seed(this.seed);
        Clock.Calendar = Calendar = new FrameCalendar(date ?? (isNewSave ? FirstMorning : DateTimeOffset.UtcNow));
        Background.Lockstep = true;
        Http.Ended += Requests.Add;
        server = new(() =>
            GameServer.Start(
                (host ?? new() { DataFolder = dataFolder, IsPrivate = true }) with
                {
                    Tables = Tables.Value,
                    Time = Calendar,
                    Seed = this.seed,
                    AllowancePerDay = null,
                    OnError = Log.Error,
                    OnWarning = Log.Warning,
                }
            )
        );
    }

    /// <summary>What the content says, without a game.</summary>
    public static GameTables PackagedTables => Tables.Value;

    /// <summary>The date as the game and the server both see it.</summary>
    public FrameCalendar Calendar { get; }

    /// <summary>Starts when first asked for, so it can be set up before <see cref="Start"/>.</summary>
    public GameServer Server => server.Value;

    /// <summary>Every request that has ended, in order.</summary>
    public List<HttpCall> Requests { get; } = [];

    /// <summary>For <see cref="Prepare"/>, in place of the current language's.</summary>
    public Dictionary<string, string?>? OwnTexts { get; set; }

    /// <summary>Loads the templates, texts and packaged tables without starting the game, to look at one thing alone.</summary>
    public void Prepare()
    {
        GameApp.RegisterTemplates();
        GameDataManager.LoadItemInfoData();
        LOCHelper.UseTexts(OwnTexts ?? PackagedTexts.TableOf(LOCHelper.CurrentLanguageID));
    }

    /// <summary>Starts the game as the executable does.</summary>
    public void Start() => GameApp.Start(new Uri(Server.Url), isVisit);

    /// <summary>Starts the game and plays through the loading screen.</summary>
    public void Boot()
    {
        Start();
        RunUntil(() => Scene.Name == BattleScene.Name, 60);
        RunFrames(2);
    }

    public override void Dispose()
    {
        if (isClosed)
            return;
        isClosed = true;
        try
        {
            base.Dispose();
        }
        finally
        {
            DataFolder.Close();
            if (server.IsValueCreated)
                Server.Dispose();
        }
    }
}
