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
