namespace Duskmere.Server;

/// <summary>content/server/patrol.json: what the patrol earns. Gold and experience grow with the chapter.</summary>
public sealed class PatrolRules
{
    public int GoldPerHour;
    public int ExpPerHour;
    public List<Find> Finds = [];
    public int ClaimAfterSeconds;
    public int MaxHours;

    /// <summary>A quick patrol pays what so many hours do.</summary>
    public int QuickHours;
    public int QuickEnergy;
    public int QuickForEnergyPerDay;
    public int QuickForVideoPerDay;

    public static PatrolRules Of(GameTables tables) => tables.Get<PatrolRules>("patrol");

    [TableRule("patrol", "finds that take some hours, of rewards that a player can hold")]
    private static bool IsSound(GameTables tables) =>
        tables.Each(Of(tables).Finds, find => find is { Hours: > 0 } && tables.CanGrant([find.Reward]));

    /// <summary>Something that turns up once in so many hours.</summary>
    public sealed record Find(int Hours, BaseRewardData Reward);
}
