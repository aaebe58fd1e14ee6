using Newtonsoft.Json.Linq;

namespace Duskmere.Server;

/// <summary>
/// From the documents whose runs held the town's works, which are now in the tallies of battles, and which knew one deed
/// for a chapter that is played and for each end that it comes to.
/// </summary>
internal static class SecondUpgrade
{
    public static void Apply(JObject player)
    {
        var tallies = new JArray();
        foreach (var session in player.SelectTokens("Sessions.Kept[*]"))
        foreach (var run in session["Runs"]?.Children<JProperty>() ?? [])
        {
            if (run.Value["Built"] is JObject { Count: > 0 } built)
                // As the client names a battle that it has from then.
                tallies.Add(
                    new JObject { ["Battle"] = Digest.Sha256($"{session["Id"]}/{run.Name}"), ["Counted"] = built }
                );
            (run.Value as JObject)?.Remove("Built");
        }
        player["Tallies"] = new JObject { ["Normal"] = tallies };

        foreach (var deeds in player.SelectTokens("$..Deeds").OfType<JObject>().ToList())
        {
            if (deeds["StagePlayed"] is { } played)
                deeds["StageEnded"] = played;
        }
    }
}
