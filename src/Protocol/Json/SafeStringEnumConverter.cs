using Newtonsoft.Json.Converters;

namespace kwb.Data;

/// <summary>Writes an enumeration by member name, and reads whatever names no member as a default.</summary>
public sealed class SafeStringEnumConverter(object defaultValue) : StringEnumConverter
{
    public object DefaultValue { get; } = defaultValue;

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        try
        {
            return base.ReadJson(reader, type, existing, serializer);
        }
        catch (JsonSerializationException)
        {
            reader.Skip();
            return DefaultValue;
        }
    }
}
