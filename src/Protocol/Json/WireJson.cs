using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json.Serialization;

namespace kwb.Data;

/// <summary>How client and server read and write records and data tables.</summary>
public static class WireJson
{
    private static readonly JsonSerializerSettings FieldsOnly = Create(new FieldsOnlyResolver());

    public static JsonSerializerSettings Settings { get; } = Create(null);

    /// <summary>Null for an empty text or "null"; throws <see cref="JsonException"/> for a malformed one.</summary>
    public static T? Read<T>(string json) => JsonConvert.DeserializeObject<T>(json, Settings);

    /// <summary>Like <see cref="Read"/>, but null too for a table that <see cref="IsBlank"/>.</summary>
    public static T? ReadTable<T>(string json) => Read<T>(json) is var table && IsBlank(table) ? default : table;

    /// <summary>Whether a record has lists or parts and all are missing or empty, as when it was read from another kind of table.</summary>
    public static bool IsBlank([NotNullWhen(false)] object? record) =>
        record is null
        || Array.FindAll(
            record.GetType().GetFields(),
            field => field is { IsStatic: false, FieldType.IsValueType: false }
        )
            is [_, ..] parts
            && Array.TrueForAll(parts, part => part.GetValue(record) is null or ICollection { Count: 0 });

    /// <summary>Writes every field, nulls included, and every readable property.</summary>
    public static string Write(object? record) => JsonConvert.SerializeObject(record, Settings);

    /// <summary>Writes stored values only. Derived ones are left out, since reading some changes the record.</summary>
    public static string WriteFields(object? record) => JsonConvert.SerializeObject(record, FieldsOnly);

    /// <summary>A deep copy.</summary>
    public static T Clone<T>(T record) => Read<T>(WriteFields(record))!;

    /// <summary>Works out how each record is read and written, which otherwise delays its first use.</summary>
    public static void LearnRecords()
    {
        var resolver = JsonSerializer.Create(Settings).ContractResolver;
        foreach (
            var type in typeof(WireJson).Assembly.GetExportedTypes().Where(type => !type.ContainsGenericParameters)
        )
            resolver.ResolveContract(type);
    }

    private static JsonSerializerSettings Create(IContractResolver? resolver) =>
        new()
        {
            Culture = CultureInfo.InvariantCulture,
            DateParseHandling = DateParseHandling.None,
            // Otherwise a list that is read would be appended to the field's default.
            ObjectCreationHandling = ObjectCreationHandling.Replace,
            ContractResolver = resolver,
        };

    private sealed class FieldsOnlyResolver : DefaultContractResolver
    {
        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization serialization)
        {
            var property = base.CreateProperty(member, serialization);
            // The properties of an anonymous type are read-only too, but they are its data.
            property.Ignored |= member is PropertyInfo { CanWrite: false } && member.DeclaringType!.Namespace != null;
            return property;
        }
    }
}
