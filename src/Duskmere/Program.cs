using System.Runtime.InteropServices;
using Duskmere;
using Duskmere.Engine;
using Duskmere.Engine.Desktop;
using Duskmere.Server;
using kwb;
using kwb.UI;

const string Title = "Duskmere";
const string Icon = "App/Icon";

if (args.Contains("--help"))
{
    Spoken.Print(Options.Help);
    return 0;
}
if (!Options.TryParse(args, out var options, out string problem))
    return Spoken.Refuse(Title, $"{problem} Try --help.");
if (Window.FindLack() is { } lack)
    return Spoken.Refuse(Title, lack);
if (!Content.IsInstalled)
    return Spoken.Refuse(
        Title,
        $"{Title} cannot find its content in {Content.Folder}. Copy the game's whole folder, not the program alone."
    );
if (Content.FindLoss() is { } lost)
    return Spoken.Refuse(Title, DamagedContentException.Report(lost, "is missing").Message);

using var log = new LogFile();
string folder = Path.GetFullPath(options.DataFolder ?? DataFolder.DefaultLocation(Title));
try
{
    if (!DataFolder.TryOpen(folder))
        return Explain("BOOT_FAILED_RUNNING", folder, null);
    log.Open();
    WarmUp.Code(folder);
}
catch (IOException error) when (DataFolder.IsHeld(error))
{
    return Explain("BOOT_FAILED_DATA", error.Message, null);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    return Explain("BOOT_FAILED_FOLDER", folder, error);
}

Window.OnNoGraphics = () => Environment.Exit(Spoken.Refuse(Title, StartFailureScreen.Word("BOOT_FAILED_GRAPHICS", "")));

// The first damaged file that comes to light, on whichever thread, ends the game with its message.
Exception? damage = null;
DamagedContentException.Reported += StopFor;
try
{
    // The server, the game and the window start side by side: the game's first requests wait for the server at its door.
    using var door = options.Server == null ? GameServer.OpenDoor() : null;
    var address = options.Server ?? new Uri(GameServer.AddressOf(door!));
    var starting = Task.Run(() =>
        door == null
            ? null
            : GameServer.Start(
                new ServerOptions
                {
                    Door = door,
                    DataFolder = folder,
                    IsPrivate = true,
                    OnError = Log.Error,
                    OnWarning = Log.Warning,
                    OnDamage = StopFor,
                }
            )
    );
    WarmUp.Pictures(Icon);
    Chance.Seed(Random.Shared.Next());
    using var window = Window.TryOpen(
        Title,
        begin: () =>
        {
            GameApp.Start(address, isVisit: options.Server != null);
            WarmUp.FirstTown(address);
        }
    );
    using var server = starting.GetAwaiter().GetResult();
    if (window == null)
        return Spoken.Refuse(Title, Window.NoDisplay);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInOrder);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInOrder);
    window.SetIcon(Art.Get(Icon));
    window.Run();
    if (damage != null)
        throw damage;
    Loop.Shutdown();
    return 0;
}
catch (Exception error) when ((error as UnusableDataException ?? damage) is { } reason)
{
    // The screen that explains may come upon the same file, and must not be ended by it.
    DamagedContentException.Reported -= StopFor;
    return Explain("BOOT_FAILED_DATA", reason.Message, reason.InnerException);
}
catch (Exception error)
{
    Log.Error(error, "The game stopped");
    return Explain("BOOT_FAILED_CRASH", folder, error.GetBaseException());
}
finally
{
    DataFolder.Close();
}

void StopFor(Exception found)
{
    if (Interlocked.CompareExchange(ref damage, found, null) == null)
        Loop.Quit();
}

// Ctrl+C and logging out save like closing the window does. A second signal ends a game that hangs.
static void QuitInOrder(PosixSignalContext signal)
{
    signal.Cancel = !Loop.QuitRequested;
    Loop.Quit();
}

// A player who started the game from an icon has no console, so the reason also gets a window.
static int Explain(string key, string about, Exception? cause)
{
    string reason = StartFailureScreen.Word(key, about);
    string fault = cause?.Message.Split('\n')[0].Trim(' ', '.', '\r') ?? "";
    string details = reason.Contains(fault) ? reason : $"{reason} ({fault})";
    Log.Warning(details);
    // Nothing that the broken game does from here on can reach the saves.
    DataFolder.Close();
    Window.OnNoGraphics = () => Environment.Exit(Spoken.Refuse(Title, details));
    try
    {
        using var window = Window.TryOpen(Title, WindowKind.Message);
        if (window == null)
            return Spoken.Refuse(Title, details);
        Spoken.Complain(details);
        StartFailureScreen.Open(reason);
        window.Run();
        return 1;
    }
    catch (Exception error)
    {
        // What is damaged may be something that this screen needs, such as a font.
        Log.Warning($"The reason cannot be shown: {error.Message}");
        return Spoken.Refuse(Title, details);
    }
}
