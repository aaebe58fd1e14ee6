namespace Duskmere.Engine;

/// <summary>The states of an <see cref="Animator"/>; the first is where it starts. Immutable, and shared by copies.</summary>
public sealed class ClipSet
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

    public Clip? Find(string? name) => name == null ? null : byName.GetValueOrDefault(name);

    /// <summary>This set with clips added or replaced.</summary>
    public ClipSet With(params IEnumerable<Clip> clips) => new(All.Concat(clips));
}
