/*
 * Puts the building supplies and the video-or-key crate under one heading, each filled from its
 * own group.
 */
namespace kwb.UI;

/// <summary>The shop's section of building crates, which draws on two groups.</summary>
public sealed class SupplyBuildingCratePackNew : ShopPack
{
    public SuppliesItem suppliesItem = null!;
    public SupplyCrateItemAdsKey supplyCrateItemAdsKey = null!;

    /// <summary>
    /// The single | runs both ShowPacks calls. With || a first group that has something to show
    /// would leave the second crate unfilled.
    /// </summary>
    public void SetData(GroupData? data1, GroupData? data2) =>
        SetShown(ShowPacks(data1, suppliesItem) | ShowPacks(data2, supplyCrateItemAdsKey));

    public Image? GetKeyButtonForTutorial() => suppliesItem.GetKeyButtonForTutorial();

    public static Node Build() =>
        Section<SupplyBuildingCratePackNew>(
            "MENU_SHOP_BUILDING_CRATES",
            Tone.Accent,
            section =>
                Ui.Column(
                        SuppliesItem.Build().As(out section.suppliesItem),
                        SupplyCrateItemAdsKey.Build().As(out section.supplyCrateItemAdsKey)
                    )
                    .Gap(16)
        );
}
