/*
 * Lists campaign ids, the purchase count and the trigger counters as text in a window. The open
 * button calls Show, which gathers the lines and reveals the window, and the close button hides it
 * again.
 */
namespace kwb.UI.DebugTester;

/// <summary>A developer's view of the campaigns and their counters.</summary>
public sealed class TriggerCRMCount : Component
{
    public Button open = null!,
        close = null!;
    public Label info = null!;
    public Node oj = null!;

    public void Show()
    {
        // The text is a snapshot: later changes appear only after another Show. Counters whose key
        // contains CLAIM_ITEM_TIMES_ are left out.
        string[] lines =
        [
            "User crm : " + IdsOf(CRMManager.Campaigns),
            "Active crm : " + IdsOf(CRMManager.activeCampaignData),
            $"buy iap time (total)  count = {GameDataManager.LoginData.purchaseCount}",
            .. from counter in CRMManager.CRMTriggerCount
            where !counter.Key.Contains("CLAIM_ITEM_TIMES_")
            select $"{counter.Key}: count = {counter.Value}",
        ];
        info.Text = string.Join('\n', lines) + '\n';
        oj.Show();
    }

    public void Hide() => oj.Hide();

    protected override void OnFirstFrame()
    {
        open.AddListener(Show);
        close.AddListener(Hide);
    }

    /// <summary>
    /// Ids 12 and 15 give "12 15 ", and an empty list gives an empty text.
    /// </summary>
    private static string IdsOf(List<CRMCampaignData> campaigns) =>
        string.Concat(campaigns.Select(campaign => $"{campaign.campaignID} "));

    [Template("Debug/TriggerCRMCount")]
    private static Node Build() =>
        Ui.Piece<TriggerCRMCount>(view =>
            Ui.Layer(
                Ui.IconButton(out view.open, "Icons/Info").At(Spot.TopLeft, 20, -200),
                view.oj = Ui.Window(Ui.Small(out view.info).Left(), Ui.CloseButton(out view.close)).Width(900).Hidden()
            )
        );
}
