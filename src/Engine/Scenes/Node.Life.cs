namespace Duskmere.Engine;

public sealed partial class Node
{
    // Hooks show and hide other nodes, so activation nests; each level borrows a list of its own.
    private static readonly Stack<List<Component>> SpareLists = [];

    private bool isDying;

    /// <summary>The node's own flag. Set it in an initialiser to build a node hidden.</summary>
    public bool ActiveSelf
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OwnBox?.Unsettle();
            RefreshActive();
            Parent?.NotifyChildrenChanged();
        }
    } = true;

    /// <summary>True while the node is in the scene and it and all its ancestors are shown.</summary>
    public bool IsActive { get; private set; }
    public bool IsDestroyed { get; private set; }

    /// <summary>False for a template and for a node still being built.</summary>
    public bool IsInScene => Root.IsSceneRoot;

    internal bool IsSceneRoot { get; set; }

    /// <summary>On a root: it survives scene changes.</summary>
    internal bool IsKept { get; set; }

    /// <summary>Shows or hides the subtree. Its create, enable and disable hooks run inside this call.</summary>
    public void SetActive(bool active) => ActiveSelf = active;

    public void Show() => ActiveSelf = true;

    public void Hide() => ActiveSelf = false;

    /// <summary>
    /// Copies this subtree, a template or a live one, under a parent or else into the scene (see <see cref="Copier"/>).
    /// An active copy is created and enabled inside this call.
    /// </summary>
    public Node Copy(Node? parent = null) => Copier.Copy(this).PlaceUnder(parent);

    /// <summary>Copies to a world position, which its create and enable hooks already see.</summary>
    public Node Copy(Vector2 position, Node? parent = null)
    {
        var copy = Copier.Copy(this);
        copy.LocalPosition = parent?.ToLocal(position) ?? position;
        return copy.PlaceUnder(parent);
    }

    /// <summary>Copies without showing: none of the copy's hooks runs until it is shown.</summary>
    public Node CopyHidden(Node? parent = null)
    {
        var copy = Copier.Copy(this);
        copy.Hide();
        return copy.PlaceUnder(parent);
    }

    /// <summary>Disables, destroys and detaches the subtree, at once.</summary>
    public void Destroy() => DestroyTogether([this]);

    public void DestroyAfter(float seconds) => Alarm.After(seconds, Destroy);

    public void DestroyChildren() => DestroyTogether([.. children]);

    /// <summary>All are disabled before any is destroyed, and none counts as destroyed until every hook has run.</summary>
    internal static void DestroyTogether(List<Node> roots)
    {
        roots.RemoveAll(root => root.isDying);
        foreach (var root in roots)
            root.isDying = true;
        foreach (var root in roots)
            root.RefreshActive();

        var nodes = roots.SelectMany(root => root.Subtree()).ToList();
        nodes.ForEach(node => node.isDying = true);
        var components = nodes.SelectMany(node => node.components).ToList();
        components.ForEach(component => component.RunDestroyHook());
        components.ForEach(component => component.IsDestroyed = true);
        nodes.ForEach(node => node.IsDestroyed = true);
        roots.ForEach(root => root.Detach());
    }

    internal void RefreshActive()
    {
        if (ShouldBeActive() != IsActive)
            RefreshTogether([this]);
    }

    internal static void RefreshTogether(ReadOnlySpan<Node> nodes)
    {
        // Flags first, then hooks: whatever a hook asks about the subtree is already true. A hook may flip the
        // flags again, so each component looks at its node anew when its turn comes.
        var affected = SpareLists.TryPop(out var spare) ? spare : [];
        foreach (var node in nodes)
            node.Flip(affected);
        foreach (var component in affected)
            component.Create();
        foreach (var component in affected)
            component.RefreshRunning();
        affected.Clear();
        SpareLists.Push(affected);
    }

    internal Node PlaceUnder(Node? parent) => parent?.AddChild(this) ?? Scene.Add(this);

    private bool ShouldBeActive() =>
        ActiveSelf && !isDying && (Parent?.IsActive ?? IsSceneRoot) && (!Scene.IsUnloading || Root.IsKept);

    private void Flip(List<Component> affected)
    {
        if (ShouldBeActive() == IsActive)
            return;
        IsActive = !IsActive;
        glide = Vector2.Zero;
        affected.AddRange(components);
        foreach (var child in children)
            child.Flip(affected);
    }
}
