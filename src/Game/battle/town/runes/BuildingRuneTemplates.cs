using Newtonsoft.Json.Linq;

namespace kwb.RuneSystem;

/// <summary>The perks of the building items, one template for each row of data/building_runes.json.</summary>
public static class BuildingRuneTemplates
{
    /// <param name="Item">The building item.</param>
    /// <param name="Tier">0 from the start, 1 from item level 10, 2 from level 20.</param>
    /// <param name="Kind">The name of a <see cref="BuildingRune"/> class.</param>
    /// <param name="Values">That class's fields.</param>
    sealed record Row(int Item, int Tier, string Kind, JObject? Values);

    public static string PathOf(int item, int tier) => "EquipmentSkills/" + NameOf(item, tier);

    static string NameOf(int item, int tier) => $"PF_BuildingSkill_{item}_{tier}";

    [TemplateFamily]
    static IEnumerable<(string, Func<Node>)> All() =>
        JArray
            .Parse(Content.ReadText("data/building_runes.json")!)
            .ToObject<Row[]>()!
            .Select(row => (PathOf(row.Item, row.Tier), (Func<Node>)(() => Build(row))));

    static Node Build(Row row)
    {
        var kind = Type.GetType($"{typeof(BuildingRune).Namespace}.{row.Kind}", throwOnError: true)!;
        var rune = (BuildingRune)Activator.CreateInstance(kind)!;
        foreach (var (name, value) in row.Values ?? [])
        {
            var field = kind.GetField(name) ?? throw new InvalidDataException($"{row.Kind} has no value \"{name}\".");
            field.SetValue(rune, value!.ToObject(field.FieldType));
        }
        rune.runeName = NameOf(row.Item, row.Tier);
        return new Node(rune.runeName).With(rune);
    }
}
