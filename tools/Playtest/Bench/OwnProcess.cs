using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>This tool, started once more. Its errors go to the same console.</summary>
internal sealed class OwnProcess(params string[] words) : IDisposable
{
    private readonly Process process = Process.Start(
        new ProcessStartInfo("dotnet", [typeof(OwnProcess).Assembly.Location, .. words])
        {
            RedirectStandardOutput = true,
        }
    )!;

    public string? ReadLine() => process.StandardOutput.ReadLine();

    /// <summary>Waits for a good end, and returns the rest of what it printed.</summary>
    public string Finish()
    {
        string output = process.StandardOutput.ReadToEnd().Trim();
        process.WaitForExit();
        return process.ExitCode == 0 ? output : throw new PlaytestException($"\"{string.Join(' ', words)}\" failed.");
    }

    public void Dispose()
    {
        process.Kill();
        process.Dispose();
    }
}
