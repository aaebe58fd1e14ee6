using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>A run of the dotnet command, which ends when this is disposed. Its errors go to the same console.</summary>
internal sealed class DotnetProcess(params string[] words) : IDisposable
{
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

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }
}
