namespace kwb.RuneSystem;

/// <summary>
/// The perks of the building items, one template for each row of data/building_runes.json. Tier 0 acts from the start,
/// 1 from item level 10 and 2 from level 20.
/// </summary>
public static class BuildingRuneTemplates
{
    public static string PathOf(int item, int tier) => ResourcesFolderPath.FOLDER_EQUIPMENT_SKILLS + NameOf(item, tier);

    private static string NameOf(int item, int tier) => $"PF_BuildingSkill_{item}_{tier}";

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        RuneRow.ReadAll("building_runes").Select(row => (PathOf(row.Item, row.Tier), (Func<Node>)(() => Build(row))));

    private static Node Build(RuneRow row)
    {
        var rune = row.Create<BuildingRune>();
        rune.runeName = NameOf(row.Item, row.Tier);
        return new Node(rune.runeName).With(rune);
    }
}
