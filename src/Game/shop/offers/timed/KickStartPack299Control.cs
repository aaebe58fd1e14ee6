/*
 * Binds the base popup to this pack's home button and its two server requests, while
 * PopupInterationBase holds the offer, the countdown and the purchase flow. The first entry of an
 * answer becomes the offer; an empty or null list means there is none.
 */
namespace kwb.UI;

/// <summary>The smaller kick-start pack, offered as its feature opens.</summary>
public sealed class KickStartPack299Control : PopupInterationBase
{
    protected override PurpleGauntletMainGameUI LobbyButton => Home.kickStart299MainGameUI;

    public override void GetData(bool isShow, bool isBtn) =>
        Ask<KickStartPack299DataResponse>(
            Protocol_Set.Protocol_GetKS299_Request,
            answer => answer.data is [var pack, ..] ? new(pack, pack.Expiry) : null,
            isShow
        );

    public override void Buy() =>
        Purchase<KickStartPack299DataClaimResponse>(
            Protocol_Set.Protocol_BuyKS299_Request,
            answer => answer.data.Items,
            "KickStartPack299",
            "KickStart299"
        );

    /// <summary>
    /// Runs only after Show has found a running offer, so ReportOpened can rely on currentData.
    /// </summary>
    protected override void OnShown() => ReportOpened();

    [Template("Popups/KickStartPack299Control")]
    private static Node Build() => Build<KickStartPack299Control>("KickStart", Tone.Accent);
}
