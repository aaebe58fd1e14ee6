/*
 * Lists the active campaigns as cards in a popup, opened from a button on the home screen. SetUp
 * ties that button to FirstEnd, which decides whether it is shown and what it counts down to.
 * Opening it runs Init, which rebuilds the cards from CRMManager's list, and then shows the panel.
 */
namespace kwb.UI.CRM;

/// <summary>The strip of active campaigns, behind the home screen's button.</summary>
public class CRMButtonList : Panel, IBrowsingPopup
{
    public Node parent = null!;

    public List<CRMButton> crmButtons { get; private set; } = [];

    /// <summary>Of the active campaign that ends first; null when there is none.</summary>
    protected static long? FirstEnd =>
        CRMManager.activeCampaignData.Where(campaign => campaign.IsRunning).Min(campaign => (long?)campaign.EndsAt);

    public virtual void Init()
    {
        // Refreshed first, because the cards are made from this shared list and it may still hold
        // campaigns that have ended.
        CRMManager.ResetActiveCRM();
        crmButtons = parent.ShowEach(
            CRMManager.activeCampaignData,
            (CRMButton button, CRMCampaignData campaign) => button.SetUp(campaign)
        );
        Lobby.mainGameUI.onCheckUpdateFeatureList();
    }

    /// <summary>
    /// Hides the card but keeps it in crmButtons; an id without a card does nothing.
    /// </summary>
    public void RemoveCampaignButton(int campaignID) =>
        crmButtons.Find(button => button.currentData?.campaignID == campaignID)?.Hide();

    /// <summary>
    /// Generic so that a subclass can have the same layout under its own type.
    /// </summary>
    protected static Node Build<T>()
        where T : CRMButtonList, new() =>
        Ui.Popup<T>("HOME_SPECIALS", strip => strip.parent = Ui.Column(CRMButton.Build()), tone: Tone.Pink, width: 860)
            .Hidden();

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby
            .mainGameUI.CRMPopupBtn.btn.Door.ShownWhen(() => FirstEnd is not null)
            .CountsDownTo(() => FirstEnd ?? 0)
            .Opens(() =>
            {
                lobby.crmButtonControl.Init();
                lobby.crmButtonControl.Show();
            });

    [Template("Popups/CRMButtonList")]
    private static Node Build() => Build<CRMButtonList>();
}
