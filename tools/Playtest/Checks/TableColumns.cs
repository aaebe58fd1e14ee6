/*
 * Walks the loaded game tables as object graphs and notes, for the fields and properties that JSON
 * can fill, whether a row gives them anything but their default. Find ties it together: it
 * flattens the compiled code into steps, lets Tables collect the data, sends each table through
 * Visit, which reports cells to Note, and then keeps the columns that the steps read and do not
 * write. The steps and the visited objects must yield equal MemberInfo keys, because that is how
 * the two halves meet.
 */
using System.Collections;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Duskmere.Playtest;

/// <summary>Finds the columns of all tables and maps that the code reads, and whether some row sets them.</summary>
internal sealed class TableColumns
{
    /// <summary>
    /// Taken from the settings that read the tables, so that ignored and renamed members are judged
    /// here as they are in reading.
    /// </summary>
    private readonly IContractResolver contracts = JsonSerializer.Create(WireJson.Settings).ContractResolver;
    private readonly HashSet<object> visited = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<MemberInfo, bool> columns = [];

    /// <summary>What the code writes by itself may well be missing from every row.</summary>
    public static IEnumerable<(string, bool)> Find(Type[] code)
    {
        // Kept as an ordered list because Tables pairs each step with its neighbour, and the steps
        // are walked again for reads and writes.
        var steps = code.SelectMany(CompiledCode.StepsOf).ToList();
        var found = new TableColumns();
        foreach (var table in Tables(steps))
            found.Visit(table);
        // Steps that touch no member add null to these sets, which does no harm, since no column
        // has a null key.
        var (read, written) = (steps.Select(Read).ToHashSet(), steps.Select(Written).ToHashSet());
        return
        [
            .. from column in found.columns
            where read.Contains(column.Key) && !written.Contains(column.Key)
            select ($"{column.Key.DeclaringType!.Name}.{column.Key.Name}", column.Value),
        ];
    }

    /// <summary>
    /// A table that code loads by name shows up as a string directly followed by a closed generic
    /// call. The string gives the file, looked for under data and then server, and the first type
    /// argument gives the type to read it as.
    /// </summary>
    private static IEnumerable<object?> Tables(List<CompiledCode.Step> steps) =>
        [
            // The profile is no table, and the texts have checks of their own.
            .. from field in typeof(GameDataManager).GetFields(BindingFlags.Static | BindingFlags.Public)
            where field.FieldType != typeof(LoginData) && field.FieldType != typeof(DataRespone)
            select field.GetValue(null),
            .. from call in steps.Zip(steps.Skip(1))
            let name = call.First.Operand as string
            let reader = call.Second.Operand as MethodInfo
            where name is not null && reader is { IsGenericMethod: true, ContainsGenericParameters: false }
            let text = Content.ReadText($"data/{name}.json") ?? Content.ReadText($"server/{name}.json")
            where text is not null
            select JsonConvert.DeserializeObject(text, reader.GetGenericArguments()[0], WireJson.Settings),
            RuneRow.ReadAll("gear_runes"),
            RuneRow.ReadAll("building_runes"),
            .. from file in Content.List("maps", ".json")
            where Path.GetFileName(file).StartsWith("Stage")
            select MapJson.Read<MapFile>(file),
        ];

    private static MemberInfo? Read(CompiledCode.Step step) =>
        // A record compares and prints all that it has. Lambdas are made by the compiler too, but "<" begins their names.
        step.Code == OpCodes.Stfld
        || step.Method.IsDefined(typeof(CompilerGeneratedAttribute)) && step.Method.Name[0] != '<'
            ? null
            : (MemberInfo?)(step.Operand as FieldInfo) ?? PropertyOf(step, "get_");

    /// <summary>
    /// What a constructor stores is a default and not a write, so a column with an initial value is
    /// still expected in the tables.
    /// </summary>
    private static MemberInfo? Written(CompiledCode.Step step) =>
        step.Method.IsConstructor ? null
        : step.Code == OpCodes.Stfld ? step.Operand as FieldInfo
        : PropertyOf(step, "set_");

    /// <summary>
    /// Turns an accessor back into its property, since contracts know properties: "get_Price" loses
    /// its four leading characters and is looked up as "Price".
    /// </summary>
    private static PropertyInfo? PropertyOf(CompiledCode.Step step, string accessor) =>
        step.Operand is MethodInfo { IsSpecialName: true } method && method.Name.StartsWith(accessor)
            ? method
                .DeclaringType!.GetProperties(CompiledCode.Declared)
                .FirstOrDefault(property => property.Name == method.Name[accessor.Length..])
            : null;

    private void Visit(object? value)
    {
        // Objects are told apart by reference, so one that is shared or refers back to itself is
        // walked once, and the recursion ends.
        if (value is null or string or ValueType || !visited.Add(value))
            return;
        if (value is IEnumerable rows)
        {
            // A map's own entries are structs, which the test above would drop, so its values are
            // walked instead.
            foreach (var row in value is IDictionary map ? map.Values : rows)
                Visit(row);
            return;
        }
        if (value is RuneRow effect)
        {
            // The figures that a kind has by itself are set as well.
            var rune = effect.Create<Component>();
            foreach (
                var field in rune.GetType().GetFields().Where(field => !field.IsDefined(typeof(TransientAttribute)))
            )
                Note(
                    field,
                    field.GetValue(rune),
                    field.FieldType.IsValueType ? Activator.CreateInstance(field.FieldType) : null
                );
            return;
        }
        if (contracts.ResolveContract(value.GetType()) is not JsonObjectContract contract)
            return;
        // A fresh object shows what a column holds when the row leaves it out. Without a default
        // constructor it is a zeroed one, whose initializers have not run.
        var blank = contract.DefaultCreator?.Invoke() ?? RuntimeHelpers.GetUninitializedObject(value.GetType());
        foreach (var column in contract.Properties.Where(column => column is { Ignored: false, Readable: true }))
        {
            // A column that cannot be written still counts if a constructor parameter fills it, as
            // in a record.
            if (!column.Writable && contract.CreatorParameters.GetClosestMatchProperty(column.PropertyName!) is null)
                continue;
            // Looked up on the declaring type, as PropertyOf does, so that an inherited column is
            // the same key in both places.
            var member = column.DeclaringType!.GetMember(column.UnderlyingName!, CompiledCode.Declared)[0];
            var cell = column.ValueProvider!.GetValue(value);
            Note(member, cell, column.ValueProvider.GetValue(blank));
            Visit(cell);
        }
    }

    /// <summary>
    /// Once true, a column stays true: for a number that defaults to 0, rows of 0, 5 and 0 give
    /// false, true and true. A column that no row sets is still entered, as false, so that Find can
    /// report it.
    /// </summary>
    private void Note(MemberInfo column, object? cell, object? usual) =>
        columns[column] =
            columns.GetValueOrDefault(column)
            || cell is not (null or "" or ICollection { Count: 0 }) && !cell.Equals(usual);
}
