/*
 * Hands out hidden copies of a template and takes them back. Spawn prefers a stored copy and makes
 * a new one only when none is left; Despawn hides a copy and stores it.
 */
namespace kwb;

/// <summary>The copies of one template, for the <see cref="SmartPool"/>.</summary>
public sealed class Pool(Node template, int quantity)
{
    private readonly Stack<Node> inactive = new(quantity);
    private int nextId;

    public Node Container { get; } = Scene.Add(new Node(template.Name + "_pool"));

    public bool CheckPoolExist() => Container.IsAlive();

    public Node Spawn(Vector2 position, float rotation)
    {
        Node? copy;
        // Discards stored copies that were destroyed meanwhile. An empty stack leaves copy null,
        // which leads to a new one.
        while (inactive.TryPop(out copy) && !copy.IsAlive()) { }
        if (copy is null)
        {
            // The mark lets SmartPool find this pool from the copy alone.
            copy = template.CopyHidden(Container).With(new PoolIdentify { pool = this });
            copy.Name = $"{template.Name}_{nextId++:D2}";
        }
        (copy.Position, copy.Rotation) = (position, rotation);
        copy.Show();
        return copy;
    }

    public void Despawn(Node copy)
    {
        // A second return would hand the same copy out twice.
        if (inactive.Contains(copy))
            return;
        copy.Hide();
        inactive.Push(copy);
    }

    public void ReturnPool()
    {
        // Reaches only active copies that are still children of the container.
        foreach (var copy in Container.Children.Where(child => child.ActiveSelf).ToList())
            Despawn(copy);
    }

    public void DestroyAll()
    {
        inactive.Clear();
        Container.Destroy();
    }
}
