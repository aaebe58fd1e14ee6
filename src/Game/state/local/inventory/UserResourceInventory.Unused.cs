namespace kwb;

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
