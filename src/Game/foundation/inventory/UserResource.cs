namespace kwb;

/// <summary>The holder of one type of local resource, by item id.</summary>
public abstract class UserResource
{
    public TypeResources type;

    /// <summary>Takes the item id and the change.</summary>
    public Action<int, long>? eventChangeValue;

    public void InvokeEventChange(int id, long value) => eventChangeValue?.Invoke(id, value);

    public abstract long GetValue(int id);

    public abstract void AddValue(int id, long value);

    public abstract void SubValue(int id, long value);
}

/// <summary>A holder that works directly on a list of the <see cref="Inventory"/>.</summary>
public abstract class UserResourceInventory<T> : UserResource
    where T : ItemInventory, new()
{
    public List<T> CollectionsValue { get; private set; } = [];

    public virtual void SetValue(List<T> list) => CollectionsValue = list;

    public T? GetItemById(int id) => CollectionsValue.Find(item => item.idItem == id);

    protected T Append(int id)
    {
        CollectionsValue.Add(new T { idItem = id, type = type });
        return CollectionsValue[^1];
    }
}
