/*
 * Gathers names, stats and passives for an equipped, upgraded or downgraded side-kick and sends
 * them to the tracker. Callers pass the id and the levels concerned; the rest is looked up in
 * OwnedSideKicks at the time of the call.
 */
using static kwb.OwnedSideKicks;

namespace kwb;

/// <summary>What analytics are told of the side-kicks.</summary>
public static class SideKickReports
{
    /// <summary>
    /// The division drops the remainder: level 39 has earned one passive, level 40 two, as far as
    /// the last level allows.
    /// </summary>
    public const int LevelsToAPassive = 20;

    /// <summary>How many passives a level has earned.</summary>
    public static int PassiveSKillCalculated(int level) => Math.Min(level, SideKickRules.MaxLevel) / LevelsToAPassive;

    public static void Equipped(int id)
    {
        if (KindOf(id) is not { } kind)
            return;
        HalvoTracking.Instance.Track_client_Equip_SideKick(
            id,
            kind.sideKickName,
            kind.sideKickRarity,
            $"{kind.sideKickType}",
            StatsOf(id, LevelOf(id)).ATK,
            StatsOf(id, 1).HP,
            kind.sideKickName + "_Skill"
        );
    }

    /// <summary>
    /// The level is the one just reached. The next cost goes by the stored level instead, and is
    /// sent as 0 when there is none.
    /// </summary>
    public static void Upgraded(int id, int level)
    {
        var (name, before, after) = (KindOf(id)?.sideKickName, StatsOf(id, level - 1), StatsOf(id, level));
        HalvoTracking.Instance.Track_client_upgrade_sidekick(
            id,
            name,
            name + "_Skill",
            level - 1,
            level,
            before.ATK,
            after.ATK,
            before.HP,
            after.HP,
            PassiveSKillCalculated(level - 1),
            PassiveSKillCalculated(level),
            NextCostOf(id)?.token ?? 0
        );
    }

    /// <summary>
    /// A downgrade leads back to level 1, which has no passives, hence the fixed 1 and 0.
    /// </summary>
    public static void Downgraded(int id, int from, List<BaseRewardData> refund)
    {
        var (name, before, after) = (KindOf(id)?.sideKickName, StatsOf(id, from - 1), StatsOf(id, 1));
        HalvoTracking.Instance.Track_client_downgrade_sidekick(
            id,
            name,
            name + "_Skill",
            from,
            1,
            before.ATK,
            after.ATK,
            before.HP,
            after.HP,
            PassiveSKillCalculated(from),
            0,
            refund
        );
    }
}
