/*
 * Adds, takes and counts artifacts in the bound list by item id. SetValue has to come first,
 * because it also decides whether the kind stacks, and until then AddValue does nothing.
 */
namespace kwb;

/// <summary>Holds artifacts. Only kinds that stack can be added or taken, and no change is reported.</summary>
public sealed class UserResourceCollectionItem<T> : UserResourceInventory<T>
    where T : ItemArtifact, new()
{
    public int limitStackCount = int.MaxValue;

    private bool isCanStack;

    public override void SetValue(List<T> list)
    {
        base.SetValue(list);
        list.ForEach(item => item.type = type);
        // IsCanStack belongs to instances, so a throwaway one is asked; this works for an empty
        // list too.
        isCanStack = new T().IsCanStack;
    }

    public override long GetValue(int id) =>
        isCanStack
            ? GetItemById(id)?.Value ?? 0
            : CollectionsValue.Where(item => item.idItem == id).Sum(item => item.Value);

    public override void AddValue(int id, long value)
    {
        if (!isCanStack)
            return;
        if (GetItemById(id) is not { } item)
        {
            Append(id).Add(value);
            return;
        }
        item.Add(value);
        // With a limit of 100, an entry of 95 that gains 10 ends at 100.
        item.fragment = Math.Min(item.fragment, limitStackCount);
    }

    public override void SubValue(int id, long value)
    {
        if (GetItemById(id) is { IsCanStack: true } item)
            item.Sub(value);
    }
}
