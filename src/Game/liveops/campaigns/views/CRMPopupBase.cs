/*
 * Fills a popup from a campaign, notes its showing and sells its packs. SetData has to run before
 * Show and Buy, which work on the campaign it stores. Hide closes the view and runs the stored
 * callback, which lets the panel go on, while HideBase closes it without that. Buying goes through
 * BuyPack to the shared BuyCampaignPack, with Hide as the step after the rewards. Derived views
 * can replace Fill to lay out their cards differently.
 */
namespace kwb.UI.CRM;

/// <summary>A campaign's view: its picture, the time left, and a card for each pack, of which one can be bought.</summary>
public class CRMPopupBase : Panel
{
    protected const string ScreenName = "CRMPopup";

    /// <summary>The template whose window the server is told of.</summary>
    private const int ReportedTemplate = 5;

    public int template;
    public Label title = null!,
        popupConent = null!;
    public Countdown timeLeft = null!;
    public Image background = null!;
    public Node plate = null!;
    public List<OfferCard> cards = [];

    private Action? currentFallback;

    protected CRMCampaignData? _campaignData { get; private set; }

    /// <summary>
    /// Used when the campaign names no background, or one that does not load.
    /// </summary>
    public int GetDefaultBackgroundID => Campaigns.DefaultId(CRMAssetType.Background, template);

    /// <param name="fallBack">Runs once, as the view hides.</param>
    public virtual void SetData(CRMCampaignData data, Action? fallBack)
    {
        (_campaignData, currentFallback) = (data, fallBack);
        // WasShown turns true in Show, so the server is told only ahead of the first showing. The
        // timer is in minutes: 90 adds 5400 seconds.
        if (data is { WasShown: false, campaignTemplate: ReportedTemplate })
            Protocol_Set.Protocol_SetTemplateExpire_Request(
                ReportedTemplate,
                Clock.UnixSeconds + data.campaignTimer * 60
            );
        (title.Text, popupConent.Text) = (data.Title, data.Description);
        // Before the first show no start is noted, so the full timer is left and the countdown
        // begins from there.
        timeLeft.Until(data.EndsAt);
        plate.SetActive(data.Description != "");
        // Packs are matched to cards by position. A card without a pack is hidden, and packs
        // beyond the last card are not shown.
        foreach (var (index, card) in cards.Index())
        {
            var pack = data.IapPacks?.ElementAtOrDefault(index);
            card.Node.SetActive(pack is not null);
            if (pack is not null)
                Fill(card, pack, index);
        }
        SetCRMAsset();
    }

    public void SetCRMAsset() =>
        background.Sprite = _campaignData?.Picture(CRMAssetType.Background, GetDefaultBackgroundID);

    public override void Show()
    {
        if (_campaignData is { } campaign)
        {
            // Must come before UpdateTriggerValue, which notes the first show and so makes
            // WasShown true.
            if (!campaign.WasShown)
                EventTracking.Instance.Track_Admin_Tool_Campaigns(campaign);
            CRMPopupPanel.UpdateTriggerValue(campaign);
            Prefs.Player.SetInt("last_crm_campaign_show", campaign.campaignID);
        }
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        Lobby.crmButtonControl.Init();
        Report("open");
    }

    public override void Hide()
    {
        // A view that is already hidden neither reports a close nor runs its callback.
        if (!Node.IsActive)
            return;
        HideBase();
        Report("close");
        (var fallback, currentFallback) = (currentFallback, null);
        // The field was cleared first, because the callback may lead to a new SetData on this
        // view, whose callback must survive.
        fallback?.Invoke();
    }

    /// <summary>Hides it without going on to whatever waits for it.</summary>
    public void HideBase() => base.Hide();

    public void Buy(int index)
    {
        Report("click");
        // Needs a campaign from SetData. The index is the card's position, which is also the
        // pack's.
        BuyPack(_campaignData!.IapPacks[index]);
    }

    /// <summary>Sent from the view, so that two of its packs cannot be bought at once.</summary>
    public void BuyPack(CRMCampaignIAPPack pack, List<int>? indices = null) =>
        this.BuyCampaignPack(
            ScreenName,
            _campaignData!.campaignID,
            pack,
            Hide,
            granted: HideKeepAlive,
            indices: indices
        );

    protected virtual void Fill(OfferCard card, CRMCampaignIAPPack pack, int index)
    {
        const int Slots = 3;
        // The card lists the first three rewards at most; a longer pack still grants what the
        // server returns.
        Fill(card, pack, index, pack.campaignRewardList?.Take(Slots));
        // A free pack cannot be pressed in this view.
        card.price.button.Interactable = pack.campaignPrice?.priceType != CostType.Free;
    }

    protected void Fill(OfferCard card, CRMCampaignIAPPack pack, int index, IEnumerable<BaseRewardData>? lines)
    {
        // The picture follows the price: 5 still gives the crate, anything above it the cartload,
        // and a missing price the bundle.
        card.Set(LOCHelper.GetLOCText(pack.campaignName ?? ""), PictureOf(pack), lines, () => Buy(index));
        card.price.SetPriceOf(pack);
        // The cards share the campaign's end, so their countdowns agree with the one on the
        // banner.
        card.price.Until(_campaignData!.EndsAt);
    }

    protected static Node Frame<T>(int template, Tone tone, Func<T, Node> packs)
        where T : CRMPopupBase, new() =>
        Ui.Popup<T>(
                null,
                view =>
                {
                    // Kept because the default background is worked out from it.
                    view.template = template;
                    var clock = Ui.Countdown(out view.timeLeft, "GLOBAL_IAP_TIME_LEFT");
                    return Ui.Column(
                        Ui.Banner("CRMAsset/2002").As(out view.background).With(clock.At(Spot.BottomRight, -20, 20)),
                        view.plate = Ui.Body(out view.popupConent),
                        packs(view),
                        Ui.Small("CAMPAIGN_ONE_PACK")
                    );
                },
                tone: tone,
                heading: (view, label) => view.title = label
            )
            .Hidden();

    public static Node Build<T>(int template, int packs, Tone tone, bool sideBySide = false)
        where T : CRMPopupBase, new() =>
        Frame<T>(
            template,
            tone,
            view =>
            {
                Node[] cards =
                [
                    .. Enumerable
                        .Range(0, packs)
                        .Select(slot =>
                            sideBySide ? OfferCard.BuildTall(out _, tone, "Buy") : OfferCard.Build(out _, tone, "Buy")
                        ),
                ];
                // Slot order is kept, as SetData and Buy pair cards with packs by index.
                view.cards = [.. cards.Select(card => card.Require<OfferCard>())];
                return sideBySide ? Ui.Row(cards).Gap(10) : Ui.Column(cards);
            }
        );

    /// <summary>The dearer the pack, the larger its picture.</summary>
    private static string PictureOf(CRMCampaignIAPPack pack) =>
        pack.campaignPrice?.priceValue switch
        {
            > 5 => "CRMAsset/Cartload",
            > 2 => "CRMAsset/Crate",
            _ => "CRMAsset/Bundle",
        };

    /// <summary>
    /// A campaign with no location, or an empty list of them, is reported under "A".
    /// </summary>
    private void Report(string action) =>
        HalvoTracking.Instance.Track_Client_Popup(
            _campaignData?.campaignName,
            action,
            _campaignData?.campaignAppearLocation?.FirstOrDefault() ?? "A",
            $"{_campaignData?.campaignID}"
        );
}
