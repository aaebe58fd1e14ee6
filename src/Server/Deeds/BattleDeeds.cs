using kwb.Manager;

namespace Duskmere.Server;

/// <summary>
/// Counts what is done in battles, which only the client sees. A report gives all that a battle has come to so far, so
/// whatever comes late, twice or out of order is counted once.
/// </summary>
internal static class BattleDeeds
{
    private const int KeptPerMode = 8;

    /// <summary>The most that one report counts. A night is reported at its end, and the works of the day before it.</summary>
    private const int MostKills = 1000,
        MostBosses = 50,
        MostWorks = 100;

    /// <param name="battle">The client's name for it.</param>
    private sealed record Report(
        string? battle,
        PlayMode play_mode,
        int enemy,
        int boss,
        int upgrade_main_building,
        int build_barrack_or_town
    );

    [Post("battle_deeds")]
    private static EndGamePlayDataResponse Count(PlayerCall call, Report report)
    {
        if (!Enum.IsDefined(report.play_mode))
            throw Refusal.Unknown("mode");
        var counted = TallyOf(call.Player, report).Counted;
        Count(Deed.EnemyKilled, report.enemy, MostKills);
        Count(Deed.BossKilled, report.boss, MostBosses);
        if (report.play_mode == PlayMode.Normal)
        {
            Count(Deed.BaseUpgraded, report.upgrade_main_building, MostWorks);
            Count(Deed.DefenceBuilt, report.build_barrack_or_town, MostWorks);
        }
        return call.BattleResult([]);

        void Count(Deed deed, int total, int most)
        {
            int added = Math.Max(0, total - counted.Of(deed));
            counted.Earn(deed, added);
            call.Record(deed, Math.Min(added, most));
        }
    }

    private static BattleTally TallyOf(Player player, Report report)
    {
        player.Tallies.TryAdd(report.play_mode, []);
        var tallies = player.Tallies[report.play_mode];
        string battle = Digest.Sha256(report.battle ?? "");
        if (tallies.Find(tally => tally.Battle == battle) is { } known)
            return known;
        if (tallies.Count >= KeptPerMode)
            tallies.RemoveAt(0);
        tallies.Add(new() { Battle = battle });
        return tallies[^1];
    }
}

/// <summary>What has been counted of one battle.</summary>
public sealed class BattleTally
{
    /// <summary>The digest of its name.</summary>
    public string Battle = "";
    public Counts<Deed> Counted = [];
}

public sealed partial class Player
{
    /// <summary>Of the latest battles, oldest first. Each mode has its own, so none pushes out the chapter that waits.</summary>
    public Dictionary<PlayMode, List<BattleTally>> Tallies = [];
}
