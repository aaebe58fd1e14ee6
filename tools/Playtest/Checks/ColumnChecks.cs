/*
 * Compares the JSON files in content's data and server folders with the types that the code reads
 * them into, and reports files and columns that no type takes in. Readers pairs files with types:
 * those that DataFiles serves, two rune tables named here, and those found by scanning compiled
 * methods for a file's name followed by a generic call. EveryColumnIsRead gathers the pairs by
 * file. Unread then walks the JSON and the serializer's contracts side by side, with ColumnOf to
 * find a column's type and KindOf for rows that name their class.
 */
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Duskmere.Playtest;

/// <summary>A column that nothing reads, such as a misspelled one, would change nothing without a word.</summary>
internal static class ColumnChecks
{
    /// <summary>From a table's name in the code to the call that reads it, in instructions that name something.</summary>
    private const int FarthestReader = 5;

    /// <summary>Of rows whose other columns depend on it.</summary>
    private const string Kind = "kind";

    /// <summary>
    /// Built from the settings of WireJson, so that names and converters are judged as that
    /// serializer sees them.
    /// </summary>
    private static readonly IContractResolver Contracts = JsonSerializer.Create(WireJson.Settings).ContractResolver;

    [Check]
    private static IEnumerable<string> EveryColumnIsRead()
    {
        // A file may have several records, and one without a reader gets an empty group rather
        // than an error.
        var readers = Readers().ToLookup(reader => reader.File, reader => reader.Record);
        foreach (string file in new[] { "data", "server" }.SelectMany(folder => Content.List(folder, ".json")))
        {
            if (!readers.Contains(file))
                yield return $"content/{file}: nothing reads it";
            var unread = Unread(JToken.Parse(Content.ReadText(file)!), [.. readers[file].Distinct()]);
            // Grouped by name, so that a misspelling repeated in a hundred rows makes one line,
            // with the path of the first.
            foreach (var cells in unread.GroupBy(cell => ((JProperty)cell.Parent!).Name))
                yield return $"content/{file}: nothing reads \"{cells.Key}\", as in {cells.First().Path}";
        }
    }

    /// <summary>The records that the code makes of each file.</summary>
    private static IEnumerable<(string File, Type Record)> Readers()
    {
        // The config lies two columns deep in the served type: in its "data", and there in
        // "config".
        foreach (var served in DataFiles.All())
            yield return (
                $"data/{served.Name}.json",
                ColumnOf(ColumnOf(served.GetType().GenericTypeArguments[0], "data")!, "config")!
            );

        foreach (string runes in (string[])["gear_runes", "building_runes"])
            yield return ($"data/{runes}.json", typeof(RuneRow[]));

        // Grouped by method, so that a name is never paired with a call in another method.
        var methods = new[] { typeof(GameApp), typeof(Server.GameTables) }
            .SelectMany(part => part.Assembly.GetTypes())
            .Where(type => !type.IsNested)
            .SelectMany(CompiledCode.StepsOf)
            .GroupBy(step => step.Method);
        foreach (var steps in methods.Select(method => method.ToList()))
        foreach (var (at, step) in steps.Index())
        {
            // A string counts if it is a path in content or becomes one, as "shop" would through
            // server/shop.json; data is tried before server. The five steps include the string's
            // own, which leaves four after it. The first generic call among them whose types are
            // all settled gives the record.
            if (
                step.Operand is string name
                && Array.Find([name, $"data/{name}.json", $"server/{name}.json"], file => Content.Find(file) != null)
                    is { } file
                && steps
                    .Skip(at)
                    .Take(FarthestReader)
                    .Select(next => next.Operand)
                    .OfType<MethodInfo>()
                    .FirstOrDefault(method => method is { IsGenericMethod: true, ContainsGenericParameters: false })
                    is { } reader
            )
                yield return (file, reader.GetGenericArguments()[0]);
        }
    }

    /// <summary>
    /// A column is read if one of the records has it, and the search goes on inside it with the
    /// types found there. What comes back are the values of the outermost columns that none of them
    /// has.
    /// </summary>
    private static IEnumerable<JToken> Unread(JToken value, List<Type> records)
    {
        if (value is JObject part && records.Contains(typeof(JObject)))
            records = [KindOf(part)];
        var contracts = records.ConvertAll(Contracts.ResolveContract);
        // A converter reads its JSON in its own way, so nothing below it can be judged by
        // contracts.
        if (value is not JContainer || contracts.Exists(contract => contract.Converter != null))
            return [];
        if (value is JArray rows)
        {
            List<Type> ofRow = [.. contracts.OfType<JsonArrayContract>().Select(list => list.CollectionItemType!)];
            return rows.SelectMany(row => Unread(row, ofRow));
        }
        return from cell in ((JObject)value).Properties()
            let ofCell = contracts.Select(contract => ColumnOf(contract, cell.Name)).OfType<Type>().ToList()
            from unread in ofCell.Count > 0 ? Unread(cell.Value, ofCell) : [cell.Value]
            where cell.Name != Kind
            select unread;
    }

    /// <summary>The class whose fields a row holds, be it by itself or in this part of it.</summary>
    private static Type KindOf(JObject part)
    {
        // The first Parent is the property that holds the part, and the second is the row with
        // that property.
        var name = (string?)(part[Kind] ?? part.Parent!.Parent![Kind]);
        return Array.Find(typeof(GameApp).Assembly.GetTypes(), type => type.Name == name)!;
    }

    private static Type? ColumnOf(Type record, string name) => ColumnOf(Contracts.ResolveContract(record), name);

    /// <summary>
    /// A dictionary takes whatever name comes. Constructor parameters count as columns too, since
    /// they can fill properties that have no setter.
    /// </summary>
    private static Type? ColumnOf(JsonContract contract, string name) =>
        contract switch
        {
            JsonDictionaryContract map => map.DictionaryValueType,
            JsonObjectContract record => record
                .Properties.Where(column => column is { Ignored: false, Writable: true })
                .Concat(record.CreatorParameters)
                .FirstOrDefault(column => string.Equals(column.PropertyName, name, StringComparison.OrdinalIgnoreCase))
                ?.PropertyType,
            _ => null,
        };
}
