/*
 * Fills a small log far beyond its capacity and checks which lines survive in the file.
 */
using Duskmere.Engine;
using Duskmere.Testing;

namespace Duskmere.Playthrough;

public sealed class LogFileTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public void Dispose()
    {
        // The data folder is shared by the whole process, so it is closed before its directory is
        // deleted.
        DataFolder.Close();
        folder.Dispose();
    }

    [Fact]
    public void AFullLogKeepsItsBeginningAndItsEndAndCountsWhatRepeats()
    {
        using (var log = new LogFile(capacity: 10_000))
        {
            // Logged before there is a file, and still expected as its first line.
            Log.Info("The start");
            DataFolder.TryOpen(folder.Location);
            log.Open();
            for (var i = 0; i < 1000; i++)
            {
                Log.Info("The same");
                Log.Info($"Line {i}");
            }
            Log.Info("The reason of a crash");
        }
        // Read after the log is disposed, since the count of repeats is expected behind even the
        // last message.
        string[] lines = File.ReadAllLines(folder["duskmere.log"]);
        Assert.InRange(lines.Sum(line => line.Length), 5_000, 11_000);
        Assert.EndsWith("The start", lines[0]);
        Assert.Contains("Line 999", lines[^3]);
        Assert.Contains("The reason of a crash", lines[^2]);
        Assert.Contains("times more: The same", lines[^1]);
        Assert.InRange(lines.Count(line => line.Contains("The same")), 1, 9);
    }
}
