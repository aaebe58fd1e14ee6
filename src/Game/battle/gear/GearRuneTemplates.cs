namespace kwb.Equipment;

/// <summary>
/// The effects of the hero's gear, one template for each row of data/gear_runes.json. Each rarity above the lowest
/// adds a tier, which the text "{item}_item_effect{tier + 1}" describes.
/// </summary>
public static class GearRuneTemplates
{
    public static string NameOf(int item, int tier) => $"PF_EquipmentSkill_{item}_{tier}";

    public static string PathOf(int item, int tier) => ResourcesFolderPath.FOLDER_EQUIPMENT_SKILLS + NameOf(item, tier);

    public static Rune Build(RuneRow row)
    {
        var rune = row.Create<Rune>();
        rune.runeName = NameOf(row.Item, row.Tier);
        return RuneLooks.Dress(rune);
    }

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        RuneRow.ReadAll("gear_runes").Select(row => (PathOf(row.Item, row.Tier), (Func<Node>)(() => Build(row).Node)));
}
