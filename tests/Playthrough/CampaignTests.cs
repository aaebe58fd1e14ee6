using System.Text.Json;

namespace Duskmere.Playthrough;

public sealed class CampaignTests
{
    [Fact]
    public void ANewcomerIsTaughtTheGameAndTheLobbyAndWinsThreeChapters()
    {
        using var bot = Launched.Ours("Playtest", ["play", "--chapters", "3"]);
        var (code, output, errors) = bot.Finish();
        Assert.True(code == 0, errors);
        var report = JsonDocument.Parse(output.Trim().Split('\n')[^1]).RootElement;
        Assert.True(report.GetProperty("won").GetBoolean());
        Assert.Equal(0, report.GetProperty("defeats").GetInt32());
    }
}
