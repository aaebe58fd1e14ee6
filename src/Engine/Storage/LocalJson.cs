using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Duskmere.Engine;

/// <summary>
/// JSON for what stays on this device: public fields under their own names, whatever keys they declare
/// for the wire. In a record that was read, no text, list or nested record is null.
/// </summary>
public static class LocalJson
{
    /// <summary>Where filling in stops, for a record that holds its own kind.</summary>
    private const int MaxDepth = 8;

    [ProcessWide]
    private static readonly JsonSerializerSettings Settings = new()
    {
        ContractResolver = new FieldResolver(),
        DateParseHandling = DateParseHandling.None,
        NullValueHandling = NullValueHandling.Ignore,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
    };

    public static string Write(object? record) => JsonConvert.SerializeObject(record, Settings);

    /// <summary>The record, or null when the text is empty or damaged.</summary>
    public static T? Read<T>(string? json)
        where T : class
    {
        try
        {
            var record = JsonConvert.DeserializeObject<T>(json ?? "", Settings);
            FillIn(record, 0);
            return record;
        }
        catch (JsonException error)
        {
            Log.Warning($"A stored {typeof(T).Name} cannot be read: {error.Message}");
            return null;
        }
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => !field.IsDefined(typeof(NonSerializedAttribute)));

    private static void FillIn(object? value, int depth)
    {
        if (value is null or string or ValueType || depth > MaxDepth)
            return;
        if (value is IEnumerable items)
        {
            foreach (var item in items)
                FillIn(item, depth + 1);
            return;
        }
        foreach (var field in FieldsOf(value.GetType()))
        {
            if (field.GetValue(value) is null)
                field.SetValue(value, Blank(field.FieldType));
            FillIn(field.GetValue(value), depth + 1);
        }
    }

    private static object? Blank(Type type) =>
        type == typeof(string) ? ""
        : type.IsArray ? Array.CreateInstanceFromArrayType(type, 0)
        : type.IsAbstract ? null
        : type.GetConstructor(Type.EmptyTypes)?.Invoke(null);

    private sealed class FieldResolver : DefaultContractResolver
    {
        protected override List<MemberInfo> GetSerializableMembers(Type type) => [.. FieldsOf(type)];

        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization serialization)
        {
            var property = base.CreateProperty(member, MemberSerialization.OptOut);
            property.PropertyName = member.Name;
            property.Ignored = false;
            return property;
        }
    }
}
