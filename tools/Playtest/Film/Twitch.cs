namespace Duskmere.Playtest;

/// <summary>What twitches at one time, and probably for one reason.</summary>
internal sealed record Twitch(List<Finding> Findings)
{
    /// <summary>Frames by which one cause may show earlier in one place than in another.</summary>
    private const int Slack = 2;

    private const int MostTimes = 3;

    public int First => Findings[0].First;
    public int Last => Findings.Max(finding => finding.Last);
    public Rect Area => Findings.Select(finding => finding.Area).Aggregate((all, area) => all.Union(area));

    public static List<Twitch> In(Film film)
    {
        List<Twitch> twitches = [];
        var findings = Once([.. new Flashes(film).Find(), .. new Presence(film).Find(), .. new Movements(film).Find()]);
        foreach (var finding in findings.OrderBy(finding => finding.First))
            if (twitches is [.., var last] && finding.First <= last.First + Slack)
                last.Findings.Add(finding);
            else
                twitches.Add(new([finding]));
        return twitches;
    }

    /// <summary>What does the same again and again, as a running light does, is told of once.</summary>
    private static IEnumerable<Finding> Once(IEnumerable<Finding> findings)
    {
        foreach (var alike in findings.GroupBy(finding => (finding.Who, finding.What.Split(' ')[0])))
        {
            int times = alike.DistinctBy(finding => finding.First).Count();
            var first = alike.MinBy(finding => finding.First)!;
            if (times > MostTimes)
                yield return first with
                {
                    What = $"{first.What}, {times} times",
                };
            else
                foreach (var finding in alike)
                    yield return finding;
        }
    }

    public override string ToString() =>
        $"frame {First}: "
        + string.Join(
            "; ",
            Findings.GroupBy(finding => finding.What.Split(" by ")[0]).Select(alike => Described([.. alike]))
        );

    private static string Described(List<Finding> alike) =>
        $"{alike[0].Who}{(alike.Count > 1 ? $" (and {alike.Count - 1} more)" : "")} {alike[0].What}";
}
