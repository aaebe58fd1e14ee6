/*
 * Builds a fixed number of gem or gold cards in a grid of three columns, then has the inherited
 * Fill spread each new group over those same cards.
 */
namespace kwb.UI;

/// <summary>The shop's section of gem packs, or of gold packs.</summary>
public sealed class ResourcesPack : ShopPack
{
    public List<ResourcesItem> resourcesItems = [];

    public override void SetData(GroupData? data) => Fill(data, resourcesItems);

    public static Node Build(PackageType type, int count)
    {
        var sellsGems = type == PackageType.GemPack;
        return Section<ResourcesPack>(
            sellsGems ? "MENU_SHOP_GEM_PACKS" : "MENU_SHOP_GOLD_PACKS",
            sellsGems ? Tone.Teal : Tone.Gold,
            section =>
            {
                var grid = Ui.Grid(3, 328, 440, [.. Enumerable.Range(0, count).Select(_ => ResourcesItem.Build(type))]);
                // Inactive cards are included, so that one hidden at this moment is still in the
                // list that Fill works on.
                section.resourcesItems = grid.GetAllInChildren<ResourcesItem>(includeInactive: true);
                return Ui.Column(grid, sellsGems ? Ui.Small("MENU_SHOP_STORE_NOTE").Light() : null);
            }
        );
    }
}
