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

    /// <summary>The number of the day at which it has its <see cref="Age"/>.</summary>
    public long LastDay;

    /// <summary>The player has yet to see it, and its first day waits for him.</summary>
    public bool IsUnseen;

    /// <summary>
    /// A clock that is put back opens nothing, and a list that ended while it was ahead goes on. One that opened then goes
    /// by the days on which the player comes.
    /// </summary>
    public void Follow(Period today, bool isNewDay)
    {
        if (IsUnseen)
        {
            LastDay = today.Number;
            return;
        }
        long opened = LastDay - Age;
        if (isNewDay && today.Number != opened)
            Visits++;
        Age = (int)Math.Max(today.Number - opened, Visits - 1);
        LastDay = opened + Age;
    }
}

public sealed partial class Player
{
    public Recurring<MissionProgress> DailyMissions = new(),
        WeeklyMissions = new();

    /// <summary>The other lists, from the day on which each opened.</summary>
    public Dictionary<EventType, MissionProgress> Missions = [];
}
