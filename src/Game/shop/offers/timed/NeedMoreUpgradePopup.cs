/*
 * Gives the base popup the button and requests of the offer after a defeat, passing on a discount
 * as well as the expiry.
 */
namespace kwb.UI.Interation;

/// <summary>The offer that follows a defeat.</summary>
public sealed class NeedMoreUpgradePopup : PopupInterationBase
{
    protected override PurpleGauntletMainGameUI LobbyButton => Home.needMoreUpgradeMainGameUI;

    /// <summary>
    /// Unless the player asked, a loaded offer opens only in its first 15 seconds: of 7200, 7190
    /// left opens it and 7000 runs the fallback.
    /// </summary>
    public override void GetData(bool isShow, bool isBtn) =>
        Ask<NeedMoreUpgradeDataResponse>(
            Protocol_Set.Protocol_GetNeedMoreUpgrade_Request,
            answer => answer.data is [var pack, ..] ? new(pack, pack.Expiry, pack.DiscountValue) : null,
            isShow,
            () => isBtn || HasJustBegun
        );

    public override void Buy() =>
        Purchase<RewardNeedMoreUpgradeData>(
            Protocol_Set.Protocol_BuyNeedMoreUpgrade_Request,
            answer => answer.data.ItemList,
            "NeedMoreUpgradePopup",
            "OutOfGold"
        );

    protected override void OnShown() => ReportOpened();

    [Template("Popups/NeedMoreUpgradePopup")]
    private static Node Build() => Build<NeedMoreUpgradePopup>("Upgrade", Tone.Teal, hasDiscount: true);
}
