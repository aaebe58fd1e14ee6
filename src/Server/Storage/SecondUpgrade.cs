using Newtonsoft.Json.Linq;

namespace Duskmere.Server;

/// <summary>From the documents whose runs held the town's works. Those are now in the tallies of battles.</summary>
internal static class SecondUpgrade
{
    public static void Apply(JObject player)
    {
        foreach (var run in player.SelectTokens("Sessions.Kept[*].Runs.*").OfType<JObject>())
            run.Remove("Built");
    }
}
