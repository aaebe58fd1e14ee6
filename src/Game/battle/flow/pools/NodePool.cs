namespace kwb;

/// <summary>Hidden copies of one template. A copy is in use while it is shown; the first is only the pattern for growth.</summary>
public sealed class NodePool
{
    private readonly Node home;

    /// <summary>The copy handed out last; the search starts after it and does not wrap.</summary>
    private int cursor;

    public NodePool(Node template, Node home, int count)
    {
        this.home = home;
        for (var i = 0; i < Math.Max(count, 1); i++)
            Copies.Add(template.CopyHidden(home));
    }

    public List<Node> Copies { get; } = [];

    /// <summary>A hidden copy for the caller to show; a new one when none after the cursor is free.</summary>
    public Node Take()
    {
        for (var i = cursor + 1; i < Copies.Count; i++)
        {
            if (Copies[i].IsActive || Copies[i].IsDestroyed)
                continue;
            cursor = i == Copies.Count - 1 ? 0 : i;
            return Copies[i];
        }
        cursor = 0;
        Copies.Add(Copies[0].CopyHidden(home));
        return Copies[^1];
    }

    /// <summary>
    /// Files a pool under a tag, by default the template's name, if the tag is free and the template has a
    /// <typeparamref name="T"/>.
    /// </summary>
    public static void Register<T>(
        Dictionary<string, NodePool> pools,
        Node template,
        string? tag,
        Node home,
        int count,
        Action<bool>? added
    )
        where T : Component
    {
        tag = string.IsNullOrEmpty(tag) ? template.Name : tag;
        if (pools.ContainsKey(tag))
            return;
        var fits = template.Get<T>() is not null;
        if (fits)
            pools[tag] = new NodePool(template, home, count);
        added?.Invoke(fits);
    }
}
