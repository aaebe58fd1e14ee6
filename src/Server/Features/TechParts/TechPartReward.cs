/*
 * Gives tech parts of the line's kind, or of kinds picked by AnyUseful when the item id is 0. Give
 * adds them to the player's collection one at a time, then answers with one line for each kind.
 */
namespace Duskmere.Server;

/// <summary>A line without an item id gives parts of kinds drawn at random.</summary>
internal sealed class TechPartReward : IRewardKind
{
    public ResourceType Type => ResourceType.Gadget;

    public bool Knows(GameTables tables, BaseRewardData line) =>
        line.currentRarity <= TechPartRules.Finest
        && (line.itemId == 0 || TechPartKind.Find(tables, line.itemId) != null);

    public bool IsOfUse(PlayerCall call, BaseRewardData line) =>
        TechPartKind
            .All(call.Tables)
            .Exists(kind => (line.itemId == 0 || line.itemId == kind.Id) && !call.Player.TechParts.IsFinished(kind.Id));

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        var (kinds, owned) = (TechPartKind.All(call.Tables), call.Player.TechParts);
        // The query is lazy, so each draw already sees the parts added before it and can pass over
        // a kind finished on the way. It must be run only once, as CountBy does below: a second
        // run would add the parts again.
        var parts = Enumerable
            .Range(0, Math.Max(1, line.value))
            .Select(_ => line.itemId != 0 ? line.itemId : call.AnyUseful(kinds, kind => !owned.IsFinished(kind.Id)).Id)
            .Select(itemId => owned.Add(itemId, line.currentRarity));
        foreach (var (itemId, count) in parts.CountBy(part => part.ItemId))
        {
            var given = line.Copy();
            (given.itemId, given.value) = (itemId, count);
            yield return given;
        }
    }
}
