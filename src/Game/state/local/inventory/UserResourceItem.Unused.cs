/*
 * Keeps one amount per id on top of the inherited inventory: writers look the entry up, change it,
 * then raise the change event.
 */
namespace kwb;

/// <summary>Holds counted resources, and reports each change.</summary>
public sealed class UserResourceItem<T> : UserResourceInventory<T>
    where T : ItemResources, new()
{
    public override long GetValue(int id) => GetItemById(id)?.Value ?? 0;

    public override void AddValue(int id, long value)
    {
        (GetItemById(id) ?? Append(id)).Add(value);
        InvokeEventChange(id, value);
    }

    public override void SubValue(int id, long value)
    {
        // An id without an entry stays absent, and no event is raised.
        if (GetItemById(id) is not { } item)
            return;
        item.Sub(value);
        // Subtracting 5 reports -5.
        InvokeEventChange(id, -value);
    }

    /// <summary>Reports the new amount, not the difference.</summary>
    public void AddOrOverrideValue(int id, long value)
    {
        (GetItemById(id) ?? Append(id)).value = value;
        InvokeEventChange(id, value);
    }
}
