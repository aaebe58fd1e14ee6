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
    return Refuse($"{Title} cannot keep its data in {folder}: {error.Message}");
}

using var window = Window.TryOpen(Title);
if (window == null)
    return Refuse(Window.NoDisplay);

try
{
    using var server =
        options.Server == null
            ? GameServer.Start(new ServerOptions { DataFolder = folder, OnError = Log.Error })
            : null;
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInOrder);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInOrder);
    Chance.Seed(Random.Shared.Next());
    GameApp.Start(options.Server ?? new Uri(server!.Url));
    window.Run();
    Loop.Shutdown();
    return 0;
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

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 1;
}
