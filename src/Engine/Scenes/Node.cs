namespace Duskmere.Engine;

/// <summary>
/// A thing in the scene tree: a name, a transform, children and components. A new node is detached and inert; it comes
/// to life when it is put under a live node or given to <see cref="Scene.Add"/>.
/// </summary>
public sealed partial class Node(string name = "Node") : IDestroyable
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];

    public string Name { get; set; } = name;
    public string Tag { get; set; } = "";
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;
    public IReadOnlyList<Component> Components => components;
    public Node Root => Parent?.Root ?? this;

    /// <summary>The names from the root down, joined by "/".</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The place among the parent's children. Setting it clamps.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent?.children is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent.NotifyChildrenChanged();
        }
    }

    /// <summary>By any of its components.</summary>
    internal Hook OverriddenHooks { get; private set; }

    /// <summary>Moves the node under another. With null, a live node becomes a root of the scene.</summary>
    public void SetParent(Node? parent, bool keepWorldTransform = true)
    {
        if (parent == Parent || IsDestroyed || parent is { IsDestroyed: true })
            return;
        if (parent is not null && parent.IsWithin(this))
            throw new InvalidOperationException($"{Path} cannot be put under itself.");

        var (position, rotation, scale) = keepWorldTransform ? (Position, Rotation, Scale) : default;
        var wasInScene = IsInScene;
        Detach();
        Parent = parent;
        parent?.children.Add(this);
        if (parent is null && wasInScene)
            Scene.AddRoot(this);
        InvalidateWorld();
        OwnBox?.Unsettle();
        if (keepWorldTransform)
        {
            (Position, Rotation, Scale) = (position, rotation, scale);
            OwnBox?.FallInLine();
        }

        Scene.Additions++;
        parent?.NotifyChildrenChanged();
        RefreshActive();
    }

    /// <summary>Appends a child, which keeps its local transform, and returns it.</summary>
    public Node AddChild(Node child)
    {
        child.SetParent(this, keepWorldTransform: false);
        return child;
    }

    public Node AddChild(string childName, Vector2 localPosition = default) =>
        AddChild(new Node(childName) { LocalPosition = localPosition });

    /// <summary>Appends children (nulls are skipped) and returns this node, for templates.</summary>
    public Node With(params ReadOnlySpan<Node?> newChildren)
    {
        foreach (var child in newChildren)
            child?.SetParent(this, keepWorldTransform: false);
        return this;
    }

    /// <summary>Adds a component and returns this node, for templates.</summary>
    public Node With(Component component)
    {
        Add(component);
        return this;
    }

    /// <summary>Adds a component and hands it out for wiring: <c>node.With(new Health(), out unit.health)</c>.</summary>
    public Node With<T>(T component, out T added)
        where T : Component => With(added = component);

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>On an active node the component is created and enabled inside this call.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        component.AttachTo(this);
        components.Add(component);
        OverriddenHooks |= component.HookSet.Overridden;
        OwnBox ??= component as Box;
        OwnGroup ??= component as Group;
        OwnBox?.Unsettle();
        Scene.Additions++;
        component.Create();
        component.RefreshRunning();
        return component;
    }

    /// <summary>True for the ancestor itself and everything below it.</summary>
    public bool IsWithin(Node ancestor) => this == ancestor || (Parent?.IsWithin(ancestor) ?? false);

    public override string ToString() => Path;

    internal void Remove(Component component)
    {
        components.Remove(component);
        if (component == OwnGroup)
            OwnGroup = null;
        OverriddenHooks = 0;
        foreach (var other in components)
            OverriddenHooks |= other.HookSet.Overridden;
    }

    private void Detach()
    {
        if (IsSceneRoot)
            Scene.RemoveRoot(this);
        var parent = Parent;
        Parent = null;
        parent?.children.Remove(this);
        parent?.NotifyChildrenChanged();
    }

    private void NotifyChildrenChanged()
    {
        OwnBox?.Unsettle();
        for (var i = 0; i < components.Count; i++)
            components[i].Call(Hook.ChildrenChanged);
    }
}
