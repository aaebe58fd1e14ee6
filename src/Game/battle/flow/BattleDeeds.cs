namespace kwb;

/// <summary>
/// Tells the server what the player does in battles, for missions and seasons to count. A report gives all that a battle
/// has come to, and is kept until it is answered, so none does harm that is late, lost or sent twice.
/// </summary>
public static class BattleDeeds
{
    private const string DueKey = "battle_deeds_due";

    /// <summary>The running battle as it was on the first day that this class saw of it. Null until then.</summary>
    private static BattleReport? atFirst;

    /// <summary>Of the running battle.</summary>
    private static BattleReport? latest;

    /// <summary>The running battle goes on from the save of a version that did not know this class.</summary>
    private static bool wasBegunEarlier;

    private static Dictionary<string, BattleReport> Due =>
        LocalJson.Read<Dictionary<string, BattleReport>>(Prefs.Player.GetString(DueKey)) ?? [];

    /// <summary>What a battle brings along is not counted: its mode's town, or the kills that an earlier version reported.</summary>
    public static void BeginDay()
    {
        atFirst ??= wasBegunEarlier ? DescribeOlder() : Describe(Guid.NewGuid().ToString("N"));
        Report();
    }

    /// <summary>
    /// For whenever a night is decided or the battle left. Who gives up a chapter's night comes back to its morning, as if
    /// it had not been.
    /// </summary>
    public static void Report()
    {
        if (
            atFirst is { } first
            && LevelManager.Current is { } level
            && !(GameDataManager.IsCampaign && level.Phase == RunPhase.Night)
        )
            Note(Describe(first.battle).Since(first));
        foreach (var report in Due.Values)
            Protocol_Set.Protocol_BattleDeeds_Request(report, _ => Forget(report));
    }

    [RunShare("deeds")]
    private static RunShare ShareBattle() =>
        RunShare.Of(
            () => atFirst,
            stored =>
            {
                (atFirst, latest) = (stored, null);
                wasBegunEarlier = stored is null && LevelManager.Current._saveBattleData is not null;
            }
        );

    /// <summary>
    /// An earlier version told of a chapter's town only with its lost nights, which the server remembers under this name.
    /// </summary>
    private static BattleReport DescribeOlder() =>
        Describe($"{HalvoTracking.Instance.game_session_id}/{LevelManager.Current.currentStageID}") with
        {
            upgrade_main_building = 0,
            build_barrack_or_town = 0,
        };

    private static BattleReport Describe(string battle)
    {
        var map = MapInitializer.instance;
        return new()
        {
            battle = battle,
            play_mode = (int)GameDataManager.Instance.playMode,
            enemy = map.EnemyKilled,
            boss = map.bossKilled,
            upgrade_main_building = map.levelManager.numberUpgradeMainBuilding,
            build_barrack_or_town = map.levelManager.numberBuildBarrackOrTown,
        };
    }

    private static void Note(BattleReport report)
    {
        if (report == latest)
            return;
        latest = report;
        var due = Due;
        due[report.battle] = report;
        Keep(due);
    }

    /// <summary>More may have been done since it was sent.</summary>
    private static void Forget(BattleReport report)
    {
        var due = Due;
        if (due.GetValueOrDefault(report.battle) == report && due.Remove(report.battle))
            Keep(due);
    }

    private static void Keep(Dictionary<string, BattleReport> due) =>
        Prefs.Player.SetString(DueKey, LocalJson.Write(due));
}

/// <summary>The body of /battle_deeds: the battle's name, and its totals.</summary>
public record struct BattleReport
{
    public string battle;
    public int play_mode;
    public int enemy;
    public int boss;
    public int upgrade_main_building;
    public int build_barrack_or_town;

    public readonly BattleReport Since(BattleReport earlier) =>
        this with
        {
            enemy = enemy - earlier.enemy,
            boss = boss - earlier.boss,
            upgrade_main_building = upgrade_main_building - earlier.upgrade_main_building,
            build_barrack_or_town = build_barrack_or_town - earlier.build_barrack_or_town,
        };
}
