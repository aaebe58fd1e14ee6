/*
 * Gives side-kicks and their spare copies. KindOf accepts a side-kick's own id or that id plus
 * DuplicateOffset, so Knows, Described and Give handle both forms. Give uses the first copy to
 * unlock a side-kick at level 1 and adds the others to Duplicates, with a line for each outcome.
 */
namespace Duskmere.Server;

/// <summary>A side-kick that the player has already becomes a spare copy, and is reported as one.</summary>
internal sealed class SideKickReward : IRewardKind
{
    public ResourceType Type => ResourceType.Sidekick;

    public static BaseRewardData Line(int itemId, int count) =>
        new()
        {
            type = ResourceType.Sidekick,
            itemId = itemId,
            value = count,
        };

    /// <summary>A line with the rarity by which the client frames it.</summary>
    public static BaseRewardData Described(GameTables tables, int itemId, int count)
    {
        var line = Line(itemId, count);
        line.currentRarity = SideKickRules.RankOf(KindOf(tables, itemId)?.sideKickRarity) switch
        {
            3 => Rarity.Epic,
            2 => Rarity.Excellent,
            _ => Rarity.Better,
        };
        return line;
    }

    public bool Knows(GameTables tables, BaseRewardData line) => KindOf(tables, line.itemId) != null;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        var (owned, id) = (call.Player.SideKicks, KindOf(call.Tables, line.itemId)!.sideKickId);
        // A value below 1 still gives one copy. Three copies of a new side-kick are answered as
        // one under its own id and two under the offset id.
        int copies = Math.Max(1, line.value);
        if (owned.Levels.TryAdd(id, 1))
        {
            copies--;
            yield return Described(call.Tables, id, 1);
        }
        if (copies == 0)
            yield break;
        owned.Duplicates.Earn(id, copies);
        yield return Described(call.Tables, id + SideKickRules.DuplicateOffset, copies);
    }

    private static SideKickData? KindOf(GameTables tables, int itemId) =>
        tables.SideKicks().Find(kind => itemId - kind.sideKickId is 0 or SideKickRules.DuplicateOffset);
}
