using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace kwb;

/// <summary>
/// Marks <c>static RunShare ()</c>: it says how its class writes what it owns of the running battle, and how it takes that
/// up again. Every way back into a battle uses it: a restart, another loadout, the return from a mode, a retreat.
/// </summary>
/// <param name="key">The stored key.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RunShareAttribute(string key) : Attribute
{
    public string Key => key;
}

/// <summary>One owner's share of the running battle.</summary>
public sealed class RunShare
{
    private readonly Func<string> describe;
    private readonly Action<JToken?> takeUp;

    private RunShare(Func<string> describe, Action<JToken?> takeUp) =>
        (this.describe, this.takeUp) = (describe, takeUp);

    /// <param name="describe">The state as it is now: a number, a list, or a record of public fields.</param>
    /// <param name="takeUp">
    /// Runs once in every battle, when the town stands and before the first day. A new battle, or a save from before there
    /// was this share, brings a blank state.
    /// </param>
    public static RunShare Of<T>(Func<T> describe, Action<T> takeUp) =>
        new(
            () => LocalJson.Write(describe()),
            stored =>
            {
                string value = stored?.ToString(Formatting.None) ?? "null";
                takeUp((LocalJson.Read<Holder<T>>($"{{\"value\":{value}}}") ?? Blank<T>()).value);
            }
        );

    public JToken Describe() => new JRaw(describe());

    public void TakeUp(JToken? stored) => takeUp(stored);

    private static Holder<T> Blank<T>() => LocalJson.Read<Holder<T>>("{}")!;

    /// <summary>Makes a document of any state, whose missing parts are then filled in.</summary>
    private sealed class Holder<T>
    {
        public T value = default!;
    }
}
