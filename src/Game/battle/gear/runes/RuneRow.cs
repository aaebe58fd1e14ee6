using Newtonsoft.Json.Linq;

namespace kwb.RuneSystem;

/// <summary>One effect of an item, as a row of a rune table.</summary>
/// <param name="Item">The item's id.</param>
/// <param name="Tier">Its place among the item's effects, from 0.</param>
/// <param name="Kind">The name of the rune's class.</param>
/// <param name="Values">That class's fields.</param>
public sealed record RuneRow(int Item, int Tier, string Kind, JObject? Values)
{
    /// <summary>The namespaces with runes in them. A search through all types would bring every one of them to life.</summary>
    private static readonly string[] Homes = ["kwb.RuneSystem", "kwb.Equipment", "kwb"];

    public static RuneRow[] ReadAll(string table) => GameDataManager.ReadPackaged<RuneRow[]>(table);

    public T Create<T>()
    {
        var kind =
            Homes
                .Select(home => typeof(RuneRow).Assembly.GetType($"{home}.{Kind}"))
                .FirstOrDefault(type => type?.IsAssignableTo(typeof(T)) == true)
            ?? throw new InvalidDataException($"{Kind} is no {typeof(T).Name}.");
        var rune = (T)Activator.CreateInstance(kind)!;
        foreach (var (name, value) in Values ?? [])
        {
            var field = kind.GetField(name) ?? throw new InvalidDataException($"{Kind} has no value \"{name}\".");
            field.SetValue(rune, value!.ToObject(field.FieldType));
        }
        return rune;
    }
}
