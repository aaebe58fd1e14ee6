using System.Diagnostics;
using Duskmere.Testing;

namespace Duskmere.Playthrough;

/// <summary>A program started by a test. Disposing it ends the program if it still runs.</summary>
internal sealed class Launched : IDisposable
{
    private readonly Process process;
    private readonly Task<string> errors;

    public Launched(string program, IEnumerable<string> arguments, string? display = null)
    {
        var start = new ProcessStartInfo(program, arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (display != null)
            start.Environment["DISPLAY"] = display;
        process = Process.Start(start)!;
        errors = process.StandardError.ReadToEndAsync();
    }

    public StreamReader Output => process.StandardOutput;

    /// <summary>Starts one of the solution's programs, which are built next to the tests.</summary>
    public static Launched Ours(string name, string[] arguments, string? display = null) =>
        new("dotnet", [Path.Combine(AppContext.BaseDirectory, name + ".dll"), .. arguments], display);

    /// <summary>Starts a command of the playtest tool, with the draws that the tests' seed asks for.</summary>
    public static Launched Tool(params string[] words) =>
        Ours("Playtest", [.. words, "--seed", $"{EngineTest.DefaultSeed}"]);

    public static void RequireLinux() => Skip.IfNot(OperatingSystem.IsLinux(), "It runs on Linux only.");

    public static bool IsInstalled(string program) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "")
            .Split(Path.PathSeparator)
            .Any(folder => File.Exists(Path.Combine(folder, program)));

    /// <summary>Waits for the program's end.</summary>
    public (int Code, string Output, string Errors) Finish(int withinSeconds = 900)
    {
        var output = Output.ReadToEndAsync();
        Assert.True(
            process.WaitForExit(TimeSpan.FromSeconds(withinSeconds)),
            $"{process.StartInfo.FileName} did not end."
        );
        return (process.ExitCode, output.Result, errors.Result);
    }

    public void Dispose()
    {
        process.Kill(entireProcessTree: true);
        process.WaitForExit();
        process.Dispose();
    }
}
