namespace kwb.Data;

/// <summary>A data file as it is served.</summary>
public class TableFile<T> : SnakeEnvelope<TableFile<T>.Content>
{
    public class Content
    {
        public required T config;
    }
}
