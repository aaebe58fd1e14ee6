/*
 * Supplies the base popup with the home button, requests and reward lookup of this pack, and
 * leaves loading, expiry and closing to PopupInterationBase.
 */
namespace kwb.UI;

/// <summary>The larger kick-start pack, which follows the smaller.</summary>
public sealed class KickStartPack499Control : PopupInterationBase
{
    protected override PurpleGauntletMainGameUI LobbyButton => Home.kickStart499MainGameUI;

    /// <summary>
    /// isBtn plays no part: a loaded offer that was to be shown opens whether or not the player
    /// asked.
    /// </summary>
    public override void GetData(bool isShow, bool isBtn) =>
        Ask<KickStartPack499DataResponse>(
            Protocol_Set.Protocol_GetKS499_Request,
            answer => answer.data is [var pack, ..] ? new(pack, pack.Expiry) : null,
            isShow
        );

    /// <summary>
    /// Purchase does nothing while no offer is held.
    /// </summary>
    public override void Buy() =>
        Purchase<KickStartPack499DataClaimResponse>(
            Protocol_Set.Protocol_BuyKS499_Request,
            answer => answer.data.Items,
            "KickStartPack499",
            "KickStart499"
        );

    [Template("Popups/KickStartPack499Control")]
    private static Node Build() => Build<KickStartPack499Control>("HeadStart", Tone.Primary);
}
