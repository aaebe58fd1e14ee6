using System.Runtime.InteropServices;
using Duskmere;
using Duskmere.Engine;
using Duskmere.Engine.Desktop;
using Duskmere.Server;
using kwb;

const string Title = "Duskmere";

Loop.UseInvariantCulture();
if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
if (!Options.TryParse(args, out var options, out string problem))
    return Refuse($"{problem} Try --help.");

using var log = new LogFile();
string folder = Path.GetFullPath(options.DataFolder ?? DataFolder.DefaultLocation(Title));
try
{
    if (!DataFolder.TryOpen(folder))
        return Refuse($"{Title} is already running with the data in {folder}.");
    log.Open(folder);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    return Explain($"{Title} cannot keep its data in {folder}: the disk is full or the folder is read-only.", error);
}

try
{
    // The server, the templates and the window need nothing of each other, so they get ready side by side.
    var starting = Task.Run(() =>
        options.Server == null ? GameServer.Start(new ServerOptions { DataFolder = folder, OnError = Log.Error }) : null
    );
    var registering = Task.Run(GameApp.RegisterTemplates);
    using var window = Window.TryOpen(Title);
    // Both have ended before either can throw: the screen that explains a failure needs the templates at rest.
    Task.WhenAll(starting, registering).GetAwaiter().GetResult();
    using var server = starting.Result;
    if (window == null)
        return Refuse(Window.NoDisplay);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInOrder);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInOrder);
    Chance.Seed(Random.Shared.Next());
    GameApp.Start(options.Server ?? new Uri(server!.Url));
    window.Run();
    Loop.Shutdown();
    return 0;
}
catch (UnusableDataException error)
{
    return Explain(error.Message, error.InnerException);
}
catch (Exception error)
{
    Log.Error(error, "The game stopped");
    return Refuse($"{Title} had to stop. Its log is in {folder}.");
}
finally
{
    DataFolder.Close();
}

// Ctrl+C and logging out save like closing the window does. A second signal ends a game that hangs.
static void QuitInOrder(PosixSignalContext signal)
{
    signal.Cancel = !Loop.QuitRequested;
    Loop.Quit();
}

// A player who started the game from an icon has no console, so the reason also gets a window.
static int Explain(string reason, Exception? cause)
{
    string details = cause == null ? reason : $"{reason} ({cause.Message})";
    Log.Warning(details);
    int code = Refuse(details);
    using var window = Window.TryOpen(Title);
    if (window == null)
        return code;
    try
    {
        kwb.UI.StartFailureScreen.Open(reason);
        window.Run();
    }
    catch (Exception error)
    {
        // The screen's own texts may be the damaged table.
        Log.Warning($"The reason cannot be shown: {error.Message}");
    }
    return code;
}

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 1;
}
