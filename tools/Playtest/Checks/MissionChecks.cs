using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>The game shows a mission whose text is missing by its name in the table, which passes for a text.</summary>
internal static class MissionChecks
{
    [Check]
    private static IEnumerable<string> EveryMissionHasItsText()
    {
        var tables = DrivenGame.PackagedTables;
        // Days have numbers instead.
        var lists = MissionList
            .All(tables)
            .Where(list => list.Key is not (EventType.DailyRewards or EventType.RookieLoginGifts));
        return from name in lists
                .SelectMany(list => list.Value.Tabs.SelectMany(tab => tab))
                .Select(mission => mission.Name)
                .Concat(
                    tables.Get<SeasonTable>("seasons").Cycle.SelectMany(season => season.Missions, (_, it) => it.Name)
                )
                .Distinct()
            let key = BaseMissionItem.KeyOf(name.Replace("{0}", ""))
            where !LOCHelper.Has(key)
            select $"The mission \"{name}\" has no text: content/text/en/missions.json lacks {key}";
    }
}
