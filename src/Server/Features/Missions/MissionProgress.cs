namespace Duskmere.Server;

/// <summary>How far a player has come with one list of missions.</summary>
public sealed class MissionProgress
{
    /// <summary>Since the list opened or started afresh.</summary>
    public Counts<Deed> Deeds = [];

    /// <summary>The ids of tasks and chests.</summary>
    public HashSet<string> Claimed = [];

    /// <summary>The days that have passed since it opened.</summary>
    public int Age;

    /// <summary>The days on which the player has come, the first among them.</summary>
    public int Visits = 1;

    /// <summary>How often the calendar has started afresh.</summary>
    public int Round;

    /// <summary>The number of the day of the last visit.</summary>
    public long LastDay;

    /// <summary>
    /// Answers whether a new day has begun. The days are counted as they pass, not from a stored start, so that a clock
    /// that is put back neither opens a day nor brings one back.
    /// </summary>
    public bool Follow(Period today)
    {
        long passed = Math.Max(today.Number - LastDay, 0);
        LastDay = today.Number;
        Age += (int)passed;
        Visits += Math.Sign(passed);
        return passed > 0;
    }
}

public sealed partial class Player
{
    public Recurring<MissionProgress> DailyMissions = new(),
        WeeklyMissions = new();

    /// <summary>The other lists, from the day on which each opened.</summary>
    public Dictionary<EventType, MissionProgress> Missions = [];
}
