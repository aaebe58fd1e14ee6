/*
 * Lets the player spread picks over the rewards of a choice chest and sends them in one order.
 * ShowInfo stores the chest and asks for its rewards, and Open builds the rows and shows the popup
 * once the answer is there. Each click on a row changes choiceItems through AddItem or RemoveItem,
 * after which ShowPicks redraws the counts and buttons from that list. Use sends the picks, and
 * the outcome leads to ClaimSuccess or to a fresh count of the bag.
 */
namespace kwb.UI.ChoiceChest;

/// <summary>Opens chests from the bag: each is worth one pick from what the server lists.</summary>
public sealed class ChoiceChestPopup : Panel, IBrowsingPopup
{
    public Image iconBg = null!,
        icon = null!,
        countIcon = null!;
    public Label countChestUse = null!;
    public Button useButton = null!;
    public Node itemGroup = null!,
        footer = null!;

    /// <summary>An entry for each pick, in their order.</summary>
    private readonly List<BaseRewardData> choiceItems = [];
    private BaseRewardData chestData = null!;

    /// <summary>The rows in use.</summary>
    public List<ChoiceChestItem> items { get; private set; } = [];

    /// <summary>
    /// The number of chests in the bag's line is the limit on picks, so a line with value 3 allows
    /// three. Can be read only after ShowInfo has set chestData.
    /// </summary>
    public int MaxValue => chestData.value;
    public int CurrentValue => choiceItems.Count;

    /// <param name="data">The bag's line for the chest.</param>
    /// <param name="isShowInfo">Only shows what there is to pick.</param>
    public void ShowInfo(BaseRewardData data, bool isShowInfo)
    {
        chestData = data;
        // Picks left from an earlier chest would count against this one's limit.
        choiceItems.Clear();
        // The footer also carries the mode to Open, which reads its active state as canPick when
        // the answer arrives.
        footer.SetActive(!isShowInfo);
        icon.Sprite = countIcon.Sprite = BasicItem.ChoiceChestOf(data);
        iconBg.Sprite = Theme.Frame(Theme.ToneOf(data.currentRarity));
        Lobby.LoadingPurchase.OnLoad();
        // Filled by the answer's handler before it calls done, so that Open finds it set.
        ChoiceChestDataResponse? chest = null;
        Lobby.OpenWithAnswer(
            (done, failed) =>
                Protocol_Set.Protocol_GetChoiceChest_Request(
                    data.itemId,
                    answer =>
                    {
                        chest = answer;
                        done();
                    },
                    failed
                ),
            () => Open(chest!)
        );
    }

    public void AddItem(BaseRewardData reward)
    {
        // A pick beyond the limit is dropped.
        if (CurrentValue < MaxValue)
            choiceItems.Add(reward);
        ShowPicks();
    }

    public void RemoveItem(BaseRewardData reward)
    {
        // Takes out one matching entry at most, so a reward picked twice keeps its other pick.
        choiceItems.Remove(reward);
        ShowPicks();
    }

    /// <summary>Chests without a pick stay in the bag.</summary>
    public void Use()
    {
        if (CurrentValue == 0)
            return;
        // The order gets its own list, with a reward picked twice listed twice.
        var order = new ChoiceItemPostData { items = [.. choiceItems] };
        this.SendChange<ChoiceChestDataResponse>(
            (success, fail) => Protocol_Set.Protocol_UseChoiceChest_Request(order, chestData.itemId, success, fail),
            ClaimSuccess,
            CountChests
        );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        useButton.AddListener(Use);
    }

    private void Open(ChoiceChestDataResponse answer)
    {
        // An answer without rewards ends here, before the popup is shown.
        if (answer.data?.Rewards is not { } choices)
            return;
        items = itemGroup.ShowEach(
            choices,
            (ChoiceChestItem row, BaseRewardData reward) => row.SetUp(reward, this, canPick: footer.ActiveSelf)
        );
        // Needs the new rows in items, and clears counts and highlights that reused rows may still
        // show.
        ShowPicks();
        UIUtils.SharedInstance.GetPopup<ChoiceChestPopup>(show: true);
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    private void ShowPicks()
    {
        countChestUse.Text = $"{CurrentValue}/{MaxValue}";
        useButton.SetUsable(CurrentValue > 0, "CHOICE_NONE_YET");
        // With a limit of 3 and picks A, A, B, the rows show 2 and 1, others show 0, and the plus
        // buttons of all rows go off together.
        foreach (var row in items)
            row.ShowCount(choiceItems.Count(pick => pick == row.currentData), canAdd: CurrentValue < MaxValue);
    }

    private void ClaimSuccess(ChoiceChestDataResponse answer)
    {
        Hide();
        // The bag behind still lists the chests that were just used.
        Lobby.myBagPopup.Hide();
        Lobby.showRewardItemsPanel.SetData(answer.data.Rewards, $"Choose chest {chestData.itemType}");
    }

    /// <summary>If the chests were opened after all, the same picks must not be sent for others.</summary>
    private void CountChests() =>
        Protocol_Set.Protocol_GetMyBag_Request(answer =>
        {
            // The popup may be gone by the time the answer comes.
            if (!this.IsAlive() || answer.data?.datas is not { } bag)
                return;
            Lobby.myBagPopup.SetData(bag);
            // A line that is missing gives null, which also differs from MaxValue, so the popup
            // closes when no chest is left. With 3 chests before and 3 now it stays open with its
            // picks, and Use can be tried again.
            if (bag.Find(line => line.itemId == chestData.itemId)?.value != MaxValue)
                Hide();
        });

    [Template("Popups/ChoiceChestPopup")]
    private static Node Build() =>
        Ui.Popup<ChoiceChestPopup>(
            "UI_TILE_CHOICE_CHEST",
            popup =>
                Ui.Column(
                    Ui.Row(Ui.IconFrame(out popup.iconBg, out popup.icon), Ui.Body("CHOICE_HINT").Left()),
                    Ui.Well(popup.itemGroup = Ui.Grid(3, 268, 316, ChoiceChestItem.Build().Hidden()).Gap(12)).Pad(14),
                    popup.footer = Ui.Row(
                        Ui.Pill(out popup.countChestUse, out popup.countIcon),
                        Ui.Button(out popup.useButton, "CHOICE_OPEN", Tone.Confirm).Takes(Payment.Chest)
                    )
                ),
            tone: Tone.Epic
        );
}
