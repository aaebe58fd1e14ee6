using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Duskmere.Playtest;

/// <summary>
/// Work on many samples, for which a command starts itself once for each core, since a process runs one game at a time. Each
/// takes the next piece that none has taken.
/// </summary>
/// <param name="folder">Where they note what is taken.</param>
internal sealed class SharedWork(string folder)
{
    /// <summary>Marks a process that shares the work with others, by the folder.</summary>
    private const string Option = "--share";

    /// <summary>Fewer samples are not worth a process of their own.</summary>
    private const int FewestSamples = 6;

    /// <summary>The work that this process has been started for, if it has.</summary>
    public static SharedWork? Of(Arguments arguments) =>
        arguments.Text(Option) is { } folder ? new SharedWork(folder) : null;

    /// <returns>What each process has reported.</returns>
    public static List<JsonElement> Do(string command, Arguments arguments, int samples)
    {
        int processes = Math.Clamp(samples / FewestSamples, 1, Environment.ProcessorCount);
        using var taken = new TemporaryFolder();
        // They end too soon to gain from code that is compiled a second time.
        Environment.SetEnvironmentVariable("DOTNET_TieredCompilation", "0");
        return
        [
            .. Enumerable
                .Range(0, processes)
                .AsParallel()
                .WithDegreeOfParallelism(processes)
                .Select(_ => DotnetProcess.Summary([command, .. arguments.Words, Option, taken.Location])),
        ];
    }

    /// <summary>The texts that all of them have reported under one name, in order.</summary>
    public static List<string> Texts(List<JsonElement> reports, string name) =>
        [
            .. reports
                .SelectMany(report => report.GetProperty(name).EnumerateArray())
                .Select(text => text.GetString()!)
                .Distinct()
                .Order(StringComparer.Ordinal),
        ];

    /// <summary>Takes each item as it is asked for, unless another process has it.</summary>
    public IEnumerable<T> Untaken<T>(List<T> all, string kind) =>
        all.Index().Where(entry => TryTake(kind + entry.Index)).Select(entry => entry.Item);

    /// <summary>Whether this process is the first to ask for the work with this name, which any text will do for.</summary>
    public bool TryTake(string name)
    {
        string file = Path.Combine(folder, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(name))));
        if (File.Exists(file))
            return false;
        try
        {
            new FileStream(file, FileMode.CreateNew).Dispose();
            return true;
        }
        catch (IOException) when (File.Exists(file))
        {
            return false;
        }
    }
}
