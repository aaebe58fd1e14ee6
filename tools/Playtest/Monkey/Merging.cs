namespace Duskmere.Playtest;

/// <summary>Makes a merge by hand at an open forge, which takes more picks in a row than chance gets right.</summary>
internal sealed class Merging : IHabit
{
    /// <summary>For each forge in one life, so that the bot gets to merge the rest at once.</summary>
    private const int MostTaps = 9;

    private readonly Dictionary<Type, int> taps = [];

    public bool TryAct(Bot bot) =>
        (Scene.Find<UnifyPanel>() is { } forge && TryTap(bot, forge, StepsAt(forge)))
        || (Scene.Find<MergeGadgetPanel>() is { } bench && TryTap(bot, bench, StepsAt(bench)));

    private static IEnumerable<Component> StepsAt(UnifyPanel forge) =>
        from tile in forge.Node.GetAllInChildren<UnifyItem>()
        where tile is { isTargetItem: false, State: UnifyItemState.Available }
        where forge.IsFirstItemSelected || tile.noti.ActiveSelf
        select tile.button;

    private static IEnumerable<Component> StepsAt(MergeGadgetPanel bench) =>
        bench.chooseTextOb.ActiveSelf ? bench.Tiles.Where(tile => tile.notiOb.ActiveSelf) : [];

    private bool TryTap(Bot bot, Panel forge, IEnumerable<Component> picks)
    {
        var (kind, merge) = (forge.GetType(), (forge as UnifyPanel)?.mergeBtn ?? ((MergeGadgetPanel)forge).mergeBtn);
        if (taps.GetValueOrDefault(kind) >= MostTaps || !picks.Prepend(merge).Any(step => bot.TryTap(step, kind.Name)))
            return false;
        taps[kind] = taps.GetValueOrDefault(kind) + 1;
        bot.Game.RunFor(1.5f);
        return true;
    }
}
