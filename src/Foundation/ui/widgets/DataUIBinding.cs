namespace kwb;

/// <summary>Shows one record, and redraws whenever the record is replaced.</summary>
public abstract class DataUIBinding<T> : Component
    where T : class
{
    [Transient]
    public T? data
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public abstract void Refresh();

    protected override void OnFirstFrame() => Refresh();
}
