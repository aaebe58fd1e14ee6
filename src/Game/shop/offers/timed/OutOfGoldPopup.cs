/*
 * Feeds the base popup with the gold offer's button, requests and discount; the base decides when
 * it opens, sells and ends.
 */
namespace kwb.UI.Interation;

/// <summary>The offer made to a player who is short of gold for a talent. Loading it begins it.</summary>
public sealed class OutOfGoldPopup : PopupInterationBase
{
    protected override PurpleGauntletMainGameUI LobbyButton => Home.outOfGoldMainGameUI;

    /// <summary>
    /// The last argument is evaluated after the new offer has started the countdown, so
    /// HasJustBegun judges that offer and not the one before.
    /// </summary>
    public override void GetData(bool isShow, bool isBtn) =>
        Ask<OutOfGoldDataResponse>(
            Protocol_Set.Protocol_GetOutOfGold_Request,
            answer => answer.data is [var pack, ..] ? new(pack, pack.Expiry, pack.DiscountValue) : null,
            isShow,
            () => isBtn || HasJustBegun
        );

    public override void Buy() =>
        Purchase<RewardOutOfGoldData>(
            Protocol_Set.Protocol_BuyOutOfGold_Request,
            answer => answer.data.ItemList,
            "OutOfGoldPopup",
            ProductId,
            isMarked: true
        );

    protected override void OnShown() => ReportOpened();

    [Template("Popups/OutOfGoldPopup")]
    private static Node Build() => Build<OutOfGoldPopup>("Gold", Tone.Accent, hasDiscount: true);
}
