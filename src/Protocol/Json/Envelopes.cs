namespace kwb.Data;

/// <summary>An answer that spells its code "error_code". Code 0 is success.</summary>
public abstract class SnakeEnvelope<T>
{
    [JsonProperty(Order = -3)]
    public int error_code;

    [JsonProperty(Order = -2)]
    public required T data;
}

/// <summary>An answer that spells its code "errorCode". Code 0 is success.</summary>
public abstract class CamelEnvelope<T>
{
    [JsonProperty(Order = -3)]
    public int errorCode;

    [JsonProperty(Order = -2)]
    public required T data;
}
