/*
 * Connects the newcomer pack's home button and requests to PopupInterationBase, which runs the
 * offer from loading to purchase or expiry.
 */
namespace kwb.UI.NewBieUpSale;

/// <summary>A cheap pack for a player in the first chapters.</summary>
public sealed class NewbieUpSaleControl : PopupInterationBase
{
    protected override PurpleGauntletMainGameUI LobbyButton => Home.newbieUpSaleMainGameUI;

    public override void GetData(bool isShow, bool isBtn) =>
        Ask<NewbieUpSaleDataResponse>(
            Protocol_Set.Protocol_GetNewbieUpSale_Request,
            answer => answer.data is [var pack, ..] ? new(pack, pack.Expiry) : null,
            isShow
        );

    /// <summary>
    /// ProductId is read as the purchase starts, while currentData is still set; End clears it
    /// later, and the captured text still reaches the rewards panel.
    /// </summary>
    public override void Buy() =>
        Purchase<RewardNewbieUpSaleData>(
            Protocol_Set.Protocol_BuyNewbieUpSale_Request,
            answer => answer.data.ItemList,
            "NewbieUpSale",
            ProductId,
            isMarked: true
        );

    [Template("Popups/NewbieUpSaleControl")]
    private static Node Build() => Build<NewbieUpSaleControl>("Newcomer", Tone.Confirm);
}
