using System.Diagnostics;
using Duskmere.Engine.Desktop;
using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>Times an install's second start, from launching the process to the open town, in a window and in real time.</summary>
internal static class StartBench
{
    /// <summary>Makes the process the one that is timed; it takes the data folder.</summary>
    public const string StarterOption = "--start-in";

    private const string Opened = "The town is open.";
    private const float Patience = 60;

    public static void Measure(Arguments arguments, Report report)
    {
        using var folder = new TemporaryFolder();
        report["first_start_s"] = SecondsToStart(folder.Location);
        report["warm_start_s"] = SecondsToStart(folder.Location);
    }

    /// <summary>The executable's steps, with none of a driven game's shortcuts.</summary>
    public static void StartAndQuit(string folder)
    {
        DataFolder.TryOpen(folder);
        HeadStart.Begin(folder);
        var starting = Task.Run(() => GameServer.Start(new ServerOptions { DataFolder = folder, OnError = Log.Error }));
        var registering = Task.Run(GameApp.RegisterTemplates);
        using var window = Window.TryOpen("Playtest") ?? throw new PlaytestException(Window.NoDisplay);
        using var server = starting.GetAwaiter().GetResult();
        registering.GetAwaiter().GetResult();
        GameApp.Start(new Uri(server.Url));
        Loop.Post(Watch);
        window.Run();
        Console.WriteLine(DrivenGame.IsTownOpen ? Opened : "The town never opened.");
        Loop.Shutdown();
        DataFolder.Close();

        static void Watch() => Loop.Post(DrivenGame.IsTownOpen || Clock.RealTime > Patience ? Loop.Quit : Watch);
    }

    private static double SecondsToStart(string folder)
    {
        var watch = Stopwatch.StartNew();
        using var process = new OwnProcess("bench", StarterOption, folder);
        string? line = process.ReadLine();
        double seconds = watch.Elapsed.TotalSeconds;
        process.Finish();
        return line == Opened ? seconds : throw new PlaytestException(line!);
    }
}
