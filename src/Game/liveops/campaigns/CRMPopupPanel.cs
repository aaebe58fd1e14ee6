/*
 * Collects due campaigns in a queue and opens them one by one, handing each view the callback that
 * leads on to the next. CheckCampaign and CheckCampaignLose fill the queue through Queue; ShowNext
 * takes its head, and ShowOne opens the matching view or a reminder after a short delay. When the
 * queue is empty, the panel hides and the caller's callback runs. CheckAndShowCampaign bypasses
 * the queue and can turn on paging through activeCampaignData.
 */
namespace kwb;

/// <summary>Finds the campaigns that are due and shows them one after another, each in the view of its template.</summary>
public sealed partial class CRMPopupPanel : Panel, IBrowsingPopup
{
    /// <summary>Real seconds before a campaign is shown.</summary>
    private const float Gap = 0.1f;

    /// <summary>The views of templates 1 to 7.</summary>
    public List<CRMPopupBase> views = [];
    public Button nextBtn = null!,
        previousBtn = null!;

    /// <summary>
    /// Campaigns still waiting, highest campaignOrder first. The one being shown has already been
    /// taken out.
    /// </summary>
    private readonly List<CRMCampaignData> queuePopupShow = [];
    private CRMPopupBase? _currentPopup;
    private Action? closeCRMCallback;
    /// <summary>
    /// Position in activeCampaignData while paging. At -1 both arrows stay hidden.
    /// </summary>
    private int crmIndex;

    protected override Node Layer => UIUtils.SharedInstance.crmParent;

    /// <param name="endCheckCallback">Runs when all that are due are done; at once if there is none.</param>
    public void CheckCampaign(CRMLocationCheckEnum location, Action? endCheckCallback) =>
        Queue(
            campaign =>
                (IsValidCrm(location, campaign) && CheckValid(campaign))
                || (location == CRMLocationCheckEnum.ENTER_MAIN_MENU && CheckRepopup(campaign)),
            endCheckCallback
        );

    public void CheckCampaignLose(int stageID, Action? endCheckCallback) =>
        Queue(campaign => IsValidCrmAtLose(campaign, stageID) && CheckValid(campaign), endCheckCallback);

    /// <summary>Shows one campaign out of turn.</summary>
    /// <param name="multiplePopup">Lets the player page through the other active ones.</param>
    public void CheckAndShowCampaign(CRMCampaignData data, bool multiplePopup, Action? closeCB)
    {
        crmIndex = multiplePopup ? CRMManager.activeCampaignData.FindIndex(data.IsSame) : -1;
        ShowOne(
            data,
            () =>
            {
                closeCB?.Invoke();
                Hide();
            }
        );
    }

    public void ButtonNext() => Page(1);

    public void ButtonPrevious() => Page(-1);

    public override void Hide()
    {
        // HideBase and not Hide, since the view's own Hide would run its callback and move on to
        // the next campaign.
        _currentPopup?.HideBase();
        base.Hide();
        (_currentPopup, temmpItemID) = (null, 0);
        // The wear and claim conditions read these lists, so what was gathered for one round of
        // checks must not count in the next.
        CRMManager.tempGadgetData.Clear();
        CRMManager.tempEquipmentData.Clear();
        CRMManager.tempRewardData.Clear();
    }

    protected override void OnFirstFrame()
    {
        nextBtn.AddListener(ButtonNext);
        previousBtn.AddListener(ButtonPrevious);
    }

    private void Queue(Func<CRMCampaignData, bool> isDue, Action? done)
    {
        closeCRMCallback = done;
        foreach (var campaign in CRMManager.Campaigns)
        {
            // Set before isDue runs, because conditions look up their siblings through this field.
            tempCurrentCRMData = campaign;
            // The queue is searched first, so a waiting campaign is neither added twice nor judged
            // again, which could restart its window.
            if (!queuePopupShow.Exists(campaign.IsSame) && isDue(campaign))
                queuePopupShow.Add(campaign);
        }
        tempCurrentCRMData = null;
        // Descending: orders 1, 5, 3 are shown as 5, 3, 1. The sort is not stable, so campaigns of
        // equal order may come in either sequence.
        queuePopupShow.Sort((a, b) => b.campaignOrder.CompareTo(a.campaignOrder));
        // A queued view that is already open needs no start, as closing it calls ShowNext.
        if (!active)
            ShowNext();
    }

    private void ShowNext()
    {
        crmIndex = -1;
        if (queuePopupShow is [var next, ..])
        {
            queuePopupShow.RemoveAt(0);
            // ShowNext is passed on as the closing callback, which keeps the chain going until the
            // queue is empty.
            ShowOne(next, ShowNext);
            return;
        }
        (var done, closeCRMCallback) = (closeCRMCallback, null);
        // First, since what waits for the end may ask for more campaigns.
        Hide();
        done?.Invoke();
    }

    private void ShowOne(CRMCampaignData campaign, Action closed) =>
        Lobby.StartDelayMethodRealTime(
            Gap,
            () =>
            {
                EventTracking.Instance.Track_Ops_Campaign_Eligible(campaign.campaignID, campaign.campaignName);
                // Templates count from 1 and the list from 0, so template 1 takes views[0].
                // Template 8 lies past the seven views and gives null, as does 0, and the code
                // goes on to the reminder.
                if (views.ElementAtOrDefault(campaign.campaignTemplate - 1) is { } view)
                {
                    Open(view, campaign, closed);
                    return;
                }
                Hide();
                var isReminder = campaign.campaignTemplate == Campaigns.ReminderTemplate;
                // Turns false if the callback runs before ShowRemindPopup returns. The campaign is
                // then not noted as shown.
                var isOpen = true;
                ShowRemindPopup(
                    isReminder ? (CRMRemindPopupType)campaign.remind_popupIndex : CRMRemindPopupType.NONE,
                    () =>
                    {
                        isOpen = false;
                        closed();
                    }
                );
                // Once is enough.
                if (isOpen)
                    UpdateTriggerValue(campaign);
            }
        );

    private void Open(CRMPopupBase view, CRMCampaignData campaign, Action closed)
    {
        _currentPopup = view;
        // The data must be in place before view.Show, which notes the show; SetData still needs to
        // see whether this is the first one.
        view.SetData(campaign, closed);
        Node.BringToFront();
        Show();
        view.Show();
        // With three active campaigns, index 0 has only the next arrow, 1 has both and 2 has only
        // the previous one.
        previousBtn.Node.SetActive(crmIndex > 0);
        nextBtn.Node.SetActive(crmIndex >= 0 && crmIndex < CRMManager.activeCampaignData.Count - 1);
        nextBtn.Interactable = previousBtn.Interactable = true;
    }

    private void Page(int step)
    {
        // Past either end there is no campaign, and the press does nothing.
        if (CRMManager.activeCampaignData.ElementAtOrDefault(crmIndex + step) is not { } campaign)
            return;
        // Off until Open turns them on again, so that a second press during the delay cannot page
        // twice.
        nextBtn.Interactable = previousBtn.Interactable = false;
        _currentPopup?.HideBase();
        CheckAndShowCampaign(campaign, multiplePopup: true, null);
    }

    [Template("Popups/CRMPopupPanel")]
    private static Node Build() =>
        Ui.Panel<CRMPopupPanel>(panel =>
            {
                // The order matters: ShowOne finds a view by its template number less one.
                Node[] views =
                [
                    CRMPopupBase.Build<CRMPopupBase>(template: 1, packs: 1, Tone.Accent),
                    CRMPopupBase.Build<CRMPopupBase>(template: 2, packs: 2, Tone.Primary),
                    CRMPopupBase.Build<CRMPopupBase>(template: 3, packs: 3, Tone.Confirm, sideBySide: true),
                    CRMPopupBase.Build<CRMTemplate4>(template: 4, packs: 2, Tone.Pink),
                    CRMPopupBase.Build<CRMPopupBase>(template: 5, packs: 1, Tone.Danger),
                    CRMPopupBase.Build<CRMPopupBase>(template: 6, packs: 2, Tone.Teal, sideBySide: true),
                    CRMTemplate7.Build(),
                ];
                panel.views = [.. views.Select(view => view.Require<CRMPopupBase>())];
                return Ui.Layer(views)
                    .With(
                        Ui.IconButton(out panel.previousBtn, "Icons/Left").At(Spot.Bottom, -200, 40),
                        Ui.IconButton(out panel.nextBtn, "Icons/Right").At(Spot.Bottom, 200, 40)
                    );
            })
            .Hidden();
}
