/*
 * Keeps stats by type and passes modifier and scaling requests on to them. Each such request goes
 * through Able, which looks the stat up and checks that it has the needed ability; when it returns
 * null, the request ends there after a log line. The collection recomputes a changed stat only
 * when update is true or an update method is called, so several changes can share one recompute.
 */
namespace kwb.Stats;

/// <summary>One stat per type. A request that its stat cannot serve is logged and ignored.</summary>
public class StatCollection
{
    public Dictionary<StatType, Stat> StatDict { get; } = [];

    public virtual void ConfigureStats() { }

    public bool ContainStat(StatType type) => StatDict.ContainsKey(type);

    public Stat? GetStat(StatType type) => StatDict.GetValueOrDefault(type);

    public T? GetStat<T>(StatType type)
        where T : Stat => GetStat(type) as T;

    /// <summary>It replaces a stat that the type already has.</summary>
    public T CreateStat<T>(StatType type)
        where T : Stat, new() => (T)(StatDict[type] = new T());

    /// <summary>
    /// A stat of another class under this type counts as missing, because GetStat&lt;T&gt; casts
    /// with "as"; it is then replaced, and its modifiers go with it.
    /// </summary>
    public T CreateOrGetStat<T>(StatType type)
        where T : Stat, new() => GetStat<T>(type) ?? CreateStat<T>(type);

    public void AddStatModifier(StatType target, StatModifier mod, bool update = false) =>
        Change(Able<IStatModifiable>(target, "add Stat Modifier to", holder: "Stats"), s => s.AddModifier(mod), update);

    public void RemoveStatModifier(StatType target, StatModifier mod, bool update = false) =>
        Change(Able<IStatModifiable>(target, "remove Stat Modifier from"), s => s.RemoveModifier(mod), update);

    public void ClearStatModifier(StatType target, bool update = false) =>
        Change(Able<IStatModifiable>(target, "clear Stat Modifiers from"), s => s.ClearModifiers(), update);

    public void UpdateStatModifer(StatType target) =>
        Able<IStatModifiable>(target, "Update Stat Modifiers for", "Update Stat Modifiers for a non modifiable stat")
            ?.UpdateModifiers();

    public void ScaleStat(StatType target, int level) =>
        Able<IStatScalable>(target, "Scale Stat for", "Scale Stat with a non scalable stat")?.ScaleStat(level);

    public void ClearStatModifiers(bool update = false) => ForEachType(type => ClearStatModifier(type, update));

    public void UpdateStatModifiers() => ForEachType(UpdateStatModifer);

    public void ScaleStatCollection(int level) => ForEachType(type => ScaleStat(type, level));

    private static void Change(IStatModifiable? stat, Action<IStatModifiable> change, bool update)
    {
        if (stat is null)
            return;
        change(stat);
        if (update)
            stat.UpdateModifiers();
    }

    /// <summary>
    /// Walks a copy of the keys, so an action, or a listener it sets off, may add stats without
    /// breaking the enumeration.
    /// </summary>
    private void ForEachType(Action<StatType> action) => StatDict.Keys.ToList().ForEach(action);

    /// <summary>
    /// Without unable, the second message is built from attempt: "add Stat Modifier to" becomes
    /// "add Stat Modifier to non modifiable stat".
    /// </summary>
    private T? Able<T>(StatType target, string attempt, string? unable = null, string holder = "StatCollection")
        where T : class
    {
        var stat = GetStat(target);
        if (stat is null)
            Log.Info($"[Stats] Trying to {attempt} \"{target}\", but {holder} does not contain that stat");
        else if (stat is not T)
            Log.Info($"[Stats] Trying to {unable ?? attempt + " non modifiable stat"} \"{target}\"");
        return stat as T;
    }
}
