using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Duskmere.Playtest;

/// <summary>A run of the dotnet command, which ends when this is disposed. Its errors go to the same console.</summary>
internal sealed class DotnetProcess(params string[] words) : IDisposable
{
    private const int Terminate = 15;

    private readonly Process process = Process.Start(
        new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true }
    )!;

    public bool HasEnded => process.HasExited;

    /// <summary>Waits for a good end, and returns what it printed.</summary>
    public static string Run(params string[] words)
    {
        using var run = new DotnetProcess(words);
        string output = run.process.StandardOutput.ReadToEnd().Trim();
        run.process.WaitForExit();
        return run.process.ExitCode == 0
            ? output
            : throw new PlaytestException($"\"dotnet {string.Join(' ', words)}\" failed. {output}");
    }

    /// <summary>Runs a command of this tool in silence, and returns its summary, be it good or bad.</summary>
    public static JsonElement Summary(params string[] words)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(DotnetProcess).Assembly.Location, .. words])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            // Beside its like it has no core to spare for a collector of its own.
            Environment = { ["DOTNET_gcConcurrent"] = "0" },
        };
        using var run = Process.Start(start)!;
        var complaints = run.StandardError.ReadToEndAsync();
        string output = run.StandardOutput.ReadToEnd().Trim();
        run.WaitForExit();
        return output.Split('\n')[^1] is ['{', ..] summary
            ? JsonDocument.Parse(summary).RootElement
            : throw new PlaytestException($"\"{string.Join(' ', words)}\" ended without a word. {complaints.Result}");
    }

    /// <summary>Asks first, where there is a way to, so that a game closes as it does for a player.</summary>
    public void Dispose()
    {
        if (!process.HasExited && !OperatingSystem.IsWindows() && Signal(process.Id, Terminate) == 0)
            process.WaitForExit(TimeSpan.FromSeconds(10));
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    [DllImport("libc", EntryPoint = "kill")]
    private static extern int Signal(int process, int signal);
}
