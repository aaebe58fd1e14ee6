namespace Duskmere.Engine;

/// <summary>The states of an <see cref="Animator"/>; the first is where it starts. Immutable, and shared by copies.</summary>
public sealed record ClipSet
{
    public static readonly ClipSet Empty = new();

    private readonly Dictionary<string, Clip> byName = [];

    /// <summary>Of two clips with one name, the later counts.</summary>
    public ClipSet(params IEnumerable<Clip> clips)
    {
        foreach (var clip in clips)
        {
            First ??= clip.Name;
            byName[clip.Name] = clip;
        }
    }

    public string? First { get; }
    public IEnumerable<Clip> All => byName.Values;
    internal (string Parameter, int Value, string State)[] Rules { get; private init; } = [];

    public Clip? Find(string? name) => name == null ? null : byName.GetValueOrDefault(name);

    /// <summary>This set with clips added or replaced.</summary>
    public ClipSet With(params IEnumerable<Clip> clips) => new(All.Concat(clips)) { Rules = Rules };

    public ClipSet OnBool(string parameter, string whenTrue, string whenFalse) =>
        OnInt(parameter, 1, whenTrue).OnInt(parameter, 0, whenFalse);

    public ClipSet OnInt(string parameter, int value, string state) =>
        this with
        {
            Rules = [.. Rules, (parameter, value, state)],
        };

    internal string? StateFor(string parameter, int value)
    {
        foreach (var rule in Rules)
            if (rule.Parameter == parameter && rule.Value == value)
                return rule.State;
        return null;
    }
}
