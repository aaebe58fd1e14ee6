/*
 * Keeps the two rewards picked for one pack and turns them into positions in the pack's reward
 * list when the player buys. SetData fills the row and clears both picks; a slot's button, or a
 * purchase with a pick missing, opens the parent's chooser on the matching box. The chooser
 * answers through SetValueReward, and once both picks are there OnBuy passes the positions to the
 * parent's BuyPack.
 */
namespace kwb.UI.CRM;

/// <summary>A pack of one fixed reward and two that the player chooses.</summary>
public sealed class CRMTemplate7IAPPack : Component
{
    /// <summary>The chooser counts its boxes from the right.</summary>
    private const int FirstBox = 1,
        SecondBox = 0;

    public Label titleText = null!;
    public PriceButton price = null!;

    /// <summary>The fixed reward, and the two choices.</summary>
    public List<BasicItem> itemList = [];
    public Button slot1Btn = null!,
        slot2Btn = null!,
        reselect1Btn = null!,
        reselect2Btn = null!;

    private CRMCampaignIAPPack thisDataPack = WireJson.Blank<CRMCampaignIAPPack>();
    /// <summary>
    /// Null until SetData; before that Choose and OnBuy have no effect.
    /// </summary>
    private CRMTemplate7? parentPanel;

    /// <summary>Null until chosen.</summary>
    public BaseRewardData? rewards1 { get; private set; }
    public BaseRewardData? rewards2 { get; private set; }

    public void SetData(CRMCampaignIAPPack dataPack, CRMTemplate7 parent, long endsAt)
    {
        (thisDataPack, parentPanel) = (dataPack, parent);
        titleText.Text = LOCHelper.GetLOCText(dataPack.campaignName ?? "");
        price.SetPriceOf(dataPack);
        price.Until(endsAt);
        // The first line of the list is the fixed reward; with a null or empty list, the item is
        // given null.
        itemList[0].ShowIfAny(dataPack.campaignRewardList?.FirstOrDefault());
        // A row that is filled again must not keep picks made from another pack.
        SetValueReward(null, null);
    }

    public void SetValueReward(BaseRewardData? first, BaseRewardData? second)
    {
        (rewards1, rewards2) = (first, second);
        itemList[1].ShowIfAny(first);
        itemList[2].ShowIfAny(second);
        // The change button shows only while its slot is filled.
        reselect1Btn.Node.SetActive(first is not null);
        reselect2Btn.Node.SetActive(second is not null);
    }

    /// <summary>With a box still empty, the player is asked to fill it.</summary>
    public void OnBuy()
    {
        if (rewards1 is null || rewards2 is null)
        {
            // With both empty, the first choice is asked for; filling one box and pressing buy
            // again then asks for the other.
            Choose(rewards1 is null ? FirstBox : SecondBox);
            return;
        }
        // Numbering comes before the skip, so each index is a place in the whole list. From [A, B,
        // C, D] with D picked first and B second, the lines left are 1 and 3, and BuyPack gets [0,
        // 1, 3]: list order, not the order of picking.
        var chosen = (thisDataPack.campaignRewardList ?? [])
            .Index()
            .Skip(1)
            .Where(line => line.Item == rewards1 || line.Item == rewards2);
        parentPanel?.BuyPack(thisDataPack, [0, .. chosen.Select(line => line.Index)]);
    }

    protected override void OnFirstFrame()
    {
        foreach (var button in (Button[])[slot1Btn, reselect1Btn])
            button.AddListener(() => Choose(FirstBox));
        foreach (var button in (Button[])[slot2Btn, reselect2Btn])
            button.AddListener(() => Choose(SecondBox));
        price.button.AddListener(OnBuy);
    }

    private void Choose(int box) => parentPanel?.chooser.Init(this, thisDataPack, box);

    public static Node Build() =>
        Ui.Piece<CRMTemplate7IAPPack>(row =>
            Ui.Card(
                    OfferCard.Header(out row.titleText, Tone.Epic, Ui.Spacer()),
                    Ui.Row(
                            Tile(row),
                            Slot(row, out row.slot1Btn, out row.reselect1Btn),
                            Slot(row, out row.slot2Btn, out row.reselect2Btn),
                            PriceButton.OnCard(out row.price, 290, "Buy")
                        )
                        .Gap(20)
                )
                .Pad(new Padding(16, 16, 16, 26))
        );

    private static Node Tile(CRMTemplate7IAPPack row)
    {
        var tile = BasicItem.Build(ButtonRewardSelect.Size).As(out BasicItem item);
        // Build order sets the index: the fixed tile becomes 0 and the slots 1 and 2, as SetData
        // and SetValueReward expect.
        row.itemList.Add(item);
        return tile;
    }

    private static Node Slot(CRMTemplate7IAPPack row, out Button choose, out Button change) =>
        Ui.Stack(
            ButtonRewardSelect.Size,
            ButtonRewardSelect.Size,
            Ui.Icon("CRMAsset/Slot", ButtonRewardSelect.Size).Clickable(out choose),
            Tile(row),
            Ui.IconButton(out change, "Icons/Refresh", size: 68).On(Spot.TopRight, -10, -10)
        );
}
