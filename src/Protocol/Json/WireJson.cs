using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json.Serialization;

namespace kwb.Data;

/// <summary>
/// How client and server read and write records and data tables. A text, list or record that is missing from what is read
/// is an empty one, unless its type says that it may be null.
/// </summary>
public static class WireJson
{
    private static readonly JsonSerializerSettings FieldsOnly = Create(new FieldsOnlyResolver());

    public static JsonSerializerSettings Settings { get; } = Create(new RecordResolver());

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
            && Array.TrueForAll(parts, part => SaysNothing(part.GetValue(record)));

    private static bool SaysNothing(object? part) =>
        part is null or "" or ICollection { Count: 0 }
        || (IsRecord(part.GetType()) && WriteFields(part) == WriteFields(Blank(part.GetType())));

    private static bool IsRecord(Type type) => type.Assembly == typeof(WireJson).Assembly;

    private static object? Blank(Type type) =>
        type == typeof(string) ? ""
        : type.IsArray ? Array.CreateInstanceFromArrayType(type, 0)
        : typeof(ICollection).IsAssignableFrom(type) ? Activator.CreateInstance(type)
        : IsRecord(type) ? JsonConvert.DeserializeObject("{}", type, Settings)
        : null;

    /// <summary>Writes every field, nulls included, and every readable property.</summary>
    public static string Write(object? record) => JsonConvert.SerializeObject(record, Settings);

    /// <summary>Writes stored values only. Derived ones are left out, since reading some changes the record.</summary>
    public static string WriteFields(object? record) => JsonConvert.SerializeObject(record, FieldsOnly);

    /// <summary>The record that says nothing: what an empty answer reads as.</summary>
    public static T Blank<T>(Action<T>? fill = null)
    {
        var record = Read<T>("{}")!;
        fill?.Invoke(record);
        return record;
    }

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

    private static JsonSerializerSettings Create(IContractResolver resolver) =>
        new()
        {
            Culture = CultureInfo.InvariantCulture,
            DateParseHandling = DateParseHandling.None,
            // Otherwise a list that is read would be appended to the field's default.
            ObjectCreationHandling = ObjectCreationHandling.Replace,
            ContractResolver = resolver,
        };

    private class RecordResolver : DefaultContractResolver
    {
        protected override JsonObjectContract CreateObjectContract(Type type)
        {
            var contract = base.CreateObjectContract(type);
            if (IsRecord(type) && NeverNull(type) is [_, ..] fields)
                contract.OnDeserializedCallbacks.Add((record, _) => FillIn(record, fields));
            return contract;
        }

        private static FieldInfo[] NeverNull(Type type)
        {
            var nullability = new NullabilityInfoContext();
            return Array.FindAll(
                type.GetFields(BindingFlags.Public | BindingFlags.Instance),
                field =>
                    !field.FieldType.IsValueType
                    && !IsAnswer(field)
                    && nullability.Create(field).WriteState == NullabilityState.NotNull
            );
        }

        /// <summary>An answer without data has granted nothing, which its reader must see.</summary>
        private static bool IsAnswer(FieldInfo field) =>
            (field.GetCustomAttribute<JsonPropertyAttribute>()?.PropertyName ?? field.Name) == "data";

        private static void FillIn(object record, FieldInfo[] fields)
        {
            foreach (var field in fields)
            {
                if (field.GetValue(record) is null)
                    field.SetValue(record, Blank(field.FieldType));
            }
        }
    }

    private sealed class FieldsOnlyResolver : RecordResolver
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
