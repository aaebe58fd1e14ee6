/*
 * Fills a shop section that holds a single supplies item; the generic Build lets a subclass reuse
 * the layout with its own type and tone.
 */
namespace kwb.UI;

/// <summary>The shop's section of top-grade supplies.</summary>
public class SGradeSuppliesPack : ShopPack
{
    public SuppliesItem _suppliesItem = null!;

    public override void SetData(GroupData? data) => Fill(data, _suppliesItem);

    public static Node Build() => Build<SGradeSuppliesPack>(Tone.Gold);

    protected static Node Build<T>(Tone tone)
        where T : SGradeSuppliesPack, new() =>
        Section<T>("MENU_SHOP_SUPPLY_CRATES", tone, section => SuppliesItem.Build().As(out section._suppliesItem));
}
