namespace kwb.UI;

/// <summary>The shop's section of a normal and an excellent supply crate.</summary>
public sealed class SupplyCratePack : ShopPack
{
    public List<SupplyCrateItem> supplyCrateItems = [];

    public override void SetData(GroupData? data) => Fill(data, supplyCrateItems);

    public static Node Build() =>
        Section<SupplyCratePack>(
            "MENU_SHOP_SUPPLY_CRATES",
            Tone.Epic,
            section =>
            {
                var row = Ui.Row(SupplyCrateItem.Build(Rarity.Normal), SupplyCrateItem.Build(Rarity.Excellent)).Gap(16);
                section.supplyCrateItems = row.GetAllInChildren<SupplyCrateItem>(includeInactive: true);
                return row;
            }
        );

    // Nothing in the game calls what follows.

    public Image? GetKeyButtonForTutorial(int index) => supplyCrateItems[index].GetKeyButtonForTutorial();
}
