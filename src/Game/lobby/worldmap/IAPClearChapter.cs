/*
 * Shows a chapter's pack in one of three states and sells it. The chapter row calls
 * SetDataIAPChapter at each redraw in which the pack is visible, and the status picks the lock,
 * the price or the bought mark. A tap on the price starts the purchase, whose answer goes to
 * ClaimReward; that redraws the map, and with it this card, before the rewards are shown.
 */
namespace kwb.UI;

/// <summary>A chapter's pack, which is on sale once the chapter's chests are open.</summary>
public sealed class IAPClearChapter : Component
{
    public PriceButton price = null!;
    public Label iapChapterText = null!;
    public RewardTiles contentRewardIAP = null!;

    /// <summary>Stand in for the price while the pack is locked, and once it is bought.</summary>
    public Node lockIAP = null!,
        lockBuyIAP = null!;

    private CRMCampaignIAPPack currentData = null!;
    /// <summary>
    /// The id that requests and progress go by; the number shown to the player comes separately as
    /// num.
    /// </summary>
    private int stageID;

    public Button thisBtn => price.button;

    /// <param name="num">The chapter's number.</param>
    public void SetDataIAPChapter(CRMCampaignIAPPack iapDataStage, int num, int stageID)
    {
        (currentData, this.stageID) = (iapDataStage, stageID);
        var status = iapDataStage.status;
        // Each status matches just one of the three nodes, so they can share the same place on the
        // card.
        lockIAP.SetActive(status == ChestStatus.Locked);
        lockBuyIAP.SetActive(status == ChestStatus.Claimed);
        price.Node.SetActive(status == ChestStatus.Claimable);
        price.SetMoney(IAPManager.Instance.FindIapPack_Price(iapDataStage.campaignSku));
        // This text sits inside lockIAP, so it is seen only while the pack is locked: a cleared
        // chapter still has chests to open, and any other is named by its number.
        iapChapterText.Text = Chapters.IsCleared(stageID, WorldMapPanel.Progress)
            ? LOCHelper.GetLOCText("CHAPTER_PACK_CHESTS_FIRST")
            : LOCHelper.Format("MENU_CHCHEST_CHAPTER", num);
        contentRewardIAP.Set(iapDataStage.campaignRewardList);
    }

    public void OnClickBuyIAPChapter()
    {
        // The status is read at the moment of the tap, since the entry may have changed after the
        // card was drawn.
        if (currentData.status != ChestStatus.Claimable)
            return;
        // A redraw during the purchase can give this card another chapter, and the lambda would
        // then read the new field. The local keeps the stage that was tapped.
        var stage = stageID;
        this.BuyPack<RewardStageReworkDataRespond>(
            currentData.packId,
            (_, done, failed) => Protocol_Set.Protocol_BuyIAPRewardStage_Request(stage, done, failed),
            ClaimReward,
            () => Lobby.worldMapPanel.Reload()
        );
    }

    public void ClaimReward(RewardStageReworkDataRespond reward)
    {
        // Refills every row from the stored chapters, so SetDataIAPChapter may run again on this
        // card here.
        Lobby.worldMapPanel.Take(reward.data.rewards);
        Lobby.showRewardItemsPanel.SetData(reward.data.Items, "IAPStage", isIAPPurchase: true);
        Lobby.shopPanel.OnLoadShop(reward.data.Items);
    }

    /// <summary>
    /// Wired once here, because SetDataIAPChapter runs repeatedly and would add a listener each
    /// time.
    /// </summary>
    protected override void OnFirstFrame() => thisBtn.AddListener(OnClickBuyIAPChapter);

    public static Node Build() =>
        Ui.Piece<IAPClearChapter>(pack =>
            Ui.Card(
                    RewardTiles.Build(out pack.contentRewardIAP, 96).Gap(6),
                    Ui.Stack(
                        300,
                        104,
                        PriceButton.OnCard(out pack.price, 280).Height(104),
                        pack.lockIAP = Ui.Row(Ui.Icon("Icons/Lock", 60), Ui.Small(out pack.iapChapterText)).Gap(6),
                        pack.lockBuyIAP = Ui.Row(
                                Ui.Icon("Icons/Tick", 60),
                                Ui.Heading("UI_BOUGHT").TextScale(0.7f).Tinted(Theme.Good)
                            )
                            .Gap(6)
                    ),
                    Ui.Chip("CHAPTER_PACK", Tone.Epic).On(Spot.Top)
                )
                .Pad(new Padding(16, 34, 16, 16))
                .Gap(6)
                .Width(344)
        );
}
