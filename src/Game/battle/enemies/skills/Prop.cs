namespace kwb;

/// <summary>
/// A pooled object that a skill has put on the map. Held with <c>using</c>, it is hidden when the routine ends, however
/// it ends. Its node is null when the tag is unknown.
/// </summary>
public readonly record struct Prop(Node? Node) : IDisposable
{
    public static Prop Show(string tag, Vector2 position, float? scale = null)
    {
        if (EnemySkillsUtilities.Take(tag) is not { } node)
            return default;
        node.Position = position;
        node.LocalScale = scale is { } uniform ? new Vector2(uniform) : node.LocalScale;
        return Show(node);
    }

    /// <summary>Shows a node that is in place already, such as one of the caster's own effects.</summary>
    public static Prop Show(Node? node)
    {
        node?.Show();
        return new Prop(node);
    }

    public void Dispose() => Node?.Hide();
}

/// <summary>Undoes a passing change when the routine that holds it with <c>using</c> ends.</summary>
public readonly record struct Undo(Action Action) : IDisposable
{
    public void Dispose() => Action();
}
