namespace Duskmere.Server;

/// <summary>An entry of content/server/missions.json, under its <see cref="EventType"/>.</summary>
public sealed class MissionList
{
    /// <summary>The feature that it opens with.</summary>
    public GameFeatureUnlock Gate;

    /// <summary>How many days it runs from when the player first sees it; 0 for ever.</summary>
    public int Days;

    /// <summary>For how many days more it can still be claimed.</summary>
    public int GraceDays;

    /// <summary>Where there are several, one opens each day.</summary>
    public List<List<Mission>> Tabs = [];

    /// <summary>Their goals are points.</summary>
    public List<Mission> Chests = [];

    public static Dictionary<EventType, MissionList> All(GameTables tables) =>
        tables.Get<Dictionary<EventType, MissionList>>("missions");

    /// <summary>There is nothing left in it to earn or claim.</summary>
    public bool IsDone(MissionProgress progress) =>
        Tabs.SelectMany(tab => tab).Concat(Chests).All(task => progress.Claimed.Contains(task.Id));

    [TableRule(
        "missions",
        "a tab in each list, and tasks with an id of their own, a goal, something to count and a reward"
    )]
    private static bool AreSound(GameTables tables) =>
        tables.Each(All(tables).Values, list => list is { Tabs: [_, ..], Chests: not null } && list.IsSound(tables));

    private bool IsSound(GameTables tables)
    {
        List<Mission> tasks = [.. Tabs.SelectMany(tab => tab ?? [])],
            all = [.. tasks, .. Chests];
        return !Tabs.Contains(null!)
            && tables.Each(all, row => row is { Goal: > 0, Rewards: [_, ..] } && tables.CanGrant(row.Rewards))
            && tables.Each(all.CountBy(row => row.Id), id => id.Value == 1)
            && tables.Each(tasks, Conditions.CanCount);
    }
}
