/*
 * Runs the playtest tool's random player with faults switched on and reads its closing JSON
 * report.
 */
using System.Text.Json;

namespace Duskmere.Playthrough;

public sealed class MonkeyTests
{
    [Fact]
    public void RandomInputABadNetworkAndKillsBreakNothing()
    {
        using var monkey = Launched.Tool("monkey", "--minutes", "5", "--faults", "--from", "3", "--lifespan", "40");
        var (code, output, errors) = monkey.Finish();
        Assert.True(code == 0, errors);
        var report = JsonDocument.Parse(output.Trim().Split('\n')[^1]).RootElement;
        // These minimums keep a run that hardly got anywhere from passing; the output is shown
        // when one is missed.
        Assert.True(report.GetProperty("kills").GetInt32() >= 2, output);
        Assert.True(report.GetProperty("screens").GetInt32() >= 15, output);
        // The first gold chest lies six chapters on.
        Assert.Contains("GoldRollUI", report.GetProperty("screens_unseen").GetRawText());
    }
}
