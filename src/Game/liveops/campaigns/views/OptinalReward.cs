/*
 * Edits a copy of a row's two picks, so that the row changes only when the player confirms. Init
 * copies the picks in and lists the rewards on offer, PosClickReward moves the selection to a box,
 * and GetRewardSelect puts a reward into the selected box. Confirm hides the popup and hands both
 * boxes back to the row, even if one is still empty.
 */
namespace kwb.UI.CRM;

/// <summary>Lets the player put two of a pack's rewards into its boxes.</summary>
public sealed class OptinalReward : Panel
{
    public Button confirmBtn = null!;

    /// <summary>Box 1 holds the row's first choice, and box 0 its second.</summary>
    public List<ButtonRewardSelect> listBtnReward = [];
    public Node contentReward = null!;

    /// <summary>
    /// Indexed like listBtnReward; null marks an empty box.
    /// </summary>
    private readonly BaseRewardData?[] boxed = new BaseRewardData?[2];
    private CRMTemplate7IAPPack? currentPack;
    private CRMCampaignIAPPack currentDataPack = WireJson.Blank<CRMCampaignIAPPack>();
    /// <summary>
    /// Must be 0 or 1, since GetRewardSelect finds the other box by subtraction.
    /// </summary>
    private int slotSelect;

    public List<ButtonOptinalReward> Choices { get; private set; } = [];

    public void Init(CRMTemplate7IAPPack packSelect, CRMCampaignIAPPack dataPack, int currentSlot)
    {
        (currentPack, currentDataPack) = (packSelect, dataPack);
        (boxed[0], boxed[1]) = (packSelect.rewards2, packSelect.rewards1);
        Show();
        // The first reward is fixed, so it is not offered; the row's OnBuy skips the same line.
        Choices = contentReward.ShowEach(
            dataPack.campaignRewardList?.Skip(1) ?? [],
            (ButtonOptinalReward entry, BaseRewardData line) => entry.LoadDataBasicItem(this, line)
        );
        PosClickReward(currentSlot);
    }

    public void PosClickReward(int slot)
    {
        slotSelect = slot;
        // Both boxes are loaded again, because the one that loses the selection changes too.
        foreach (var (index, box) in listBtnReward.Index())
            box.LoadDataRewardSelect(this, index, index == slotSelect, boxed[index]);
    }

    /// <summary>A reward that lies in the other box changes places, since none is given twice.</summary>
    public void GetRewardSelect(BaseRewardData dataReward)
    {
        var other = 1 - slotSelect;
        // With A in selected box 1 and B in box 0, picking B leaves A in box 0 and B in box 1. If
        // box 1 was empty, B moves over and box 0 becomes empty.
        if (boxed[other] == dataReward)
            boxed[other] = boxed[slotSelect];
        boxed[slotSelect] = dataReward;
        PosClickReward(slotSelect);
        EventTracking.Instance.Track_Client_Selection_Pack(
            $"{currentDataPack.packId}",
            currentDataPack.campaignOiginalPrice ?? 0,
            slotSelect,
            dataReward.name,
            dataReward.value
        );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        confirmBtn.AddListener(Confirm);
    }

    private void Confirm()
    {
        Hide();
        // Box 1 goes first, mirroring the copy made in Init; swapping the two would exchange the
        // row's choices.
        currentPack?.SetValueReward(boxed[1], boxed[0]);
    }

    public static Node Build() =>
        Ui.Popup<OptinalReward>(
                "CAMPAIGN_CHOOSE",
                chooser =>
                {
                    Node[] boxes = [ButtonRewardSelect.Build(), ButtonRewardSelect.Build()];
                    chooser.listBtnReward = [.. boxes.Select(box => box.Require<ButtonRewardSelect>())];
                    // The list keeps index order while the row is laid out in reverse, which puts
                    // box 1, the first choice, ahead of box 0.
                    return Ui.Column(
                        Ui.Body("CAMPAIGN_CHOOSE_HINT"),
                        Ui.Row(boxes[1], boxes[0]).Gap(48),
                        Ui.Well(
                            chooser.contentReward = Ui.Grid(
                                    0,
                                    ButtonRewardSelect.Size,
                                    ButtonRewardSelect.Size,
                                    ButtonOptinalReward.Build()
                                )
                                .Gap(14)
                                .Set<GridLayout>(grid => grid.Ragged = true)
                        ),
                        Ui.Button(out chooser.confirmBtn, "CAMPAIGN_CONFIRM", Tone.Confirm)
                    );
                },
                tone: Tone.Epic,
                width: 980
            )
            .Hidden();
}
