using Newtonsoft.Json.Linq;

namespace kwb;

/// <summary>All of the <see cref="RunShareAttribute"/> methods, by their stored keys.</summary>
public static class RunShares
{
    [ProcessWide]
    private static readonly Dictionary<string, Func<RunShare>> All = Hooks
        .Marked<RunShareAttribute>()
        .ToDictionary(hook => hook.Mark.Key, hook => hook.Method.CreateDelegate<Func<RunShare>>());

    public static Dictionary<string, JToken> Describe()
    {
        Dictionary<string, JToken> described = [];
        foreach (var (key, share) in All)
            Loop.Guard(() => described[key] = share().Describe(), $"The battle's \"{key}\"");
        return described;
    }

    /// <summary>Stores one share at once, in the middle of a night too: for what is settled for good.</summary>
    public static void Store(string key)
    {
        SaveSystem.data.battleSaveData.shares[key] = All[key]().Describe();
        SaveSystem.Save();
    }

    public static void TakeUp(Dictionary<string, JToken> stored)
    {
        foreach (var (key, share) in All)
            Loop.Guard(() => share().TakeUp(stored.GetValueOrDefault(key)), $"The battle's \"{key}\"");
    }
}
