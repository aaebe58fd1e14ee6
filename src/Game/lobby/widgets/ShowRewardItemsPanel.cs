namespace kwb.UI;

/// <summary>Shows what the player has just received, one icon after another.</summary>
public sealed class ShowRewardItemsPanel : Panel
{
    private const int MostInRow = 5,
        MostNamed = 3;

    /// <summary>Real seconds between two icons.</summary>
    private const float RevealInterval = 0.1f;

    public Button closeBtn = null!;
    public BasicItem itemSource = null!;
    public Node parent = null!;

    /// <summary>What the buildings and the gear are called, as long as they are few.</summary>
    public Label names = null!;

    private readonly List<BasicItem> _items = [];
    private int _rewardCount;
    private Routine? reveal;

    protected override Node Layer => UIUtils.SharedInstance.rewardParent;

    /// <param name="source">The screen or reason, for analytics.</param>
    public void SetData(
        List<BaseRewardData> datas,
        string source,
        bool isSendTracking = true,
        bool isIAPPurchase = false
    )
    {
        foreach (var line in datas)
        {
            if (isSendTracking)
                Report(line, source, isIAPPurchase);
            // Once for each reward: the shop's guide may end on it.
            Lobby?.uiTutorial.NextStep();
        }
        if (datas.Exists(line => line.itemType == EquipmentType.Choice))
            PlayerDataPrefabs.HasNewChoiceChest = true;
        Lobby?.mainGameUI.UpdateNotification();
        Present(datas, (item, line) => item.SetData(line));
    }

    /// <summary>Shows the refund for levelling an item down.</summary>
    public void SetDataRestoreEquipment(List<BaseRewardData> datas, EquipmentData selectedData, string source)
    {
        datas.ForEach(line => Report(line, source));
        Present(datas, (item, line) => item.SetDataRestoreEquipment(line, selectedData));
    }

    public override void Show()
    {
        base.Show();
        reveal?.Stop();
        reveal = Run(Reveal());
    }

    public override void Hide()
    {
        base.Hide();
        if (Lobby?.mainGameUI is not { } home)
            return;
        home.SetValueCRM(CRMLocationCheckEnum.EXIT_CLAIM_REWARD, home.CheckLoadTut());
        // What was claimed or bought may have done a task, which the town shows.
        RewardEvents.Fetch();
    }

    protected override void OnFirstFrame() => closeBtn.AddListener(OnTap);

    /// <summary>Brings out the icons that are still to come, and closes the panel if there are none.</summary>
    private void OnTap()
    {
        var missing = _items.Take(_rewardCount).Where(item => !item.Node.ActiveSelf).ToList();
        if (missing is [])
        {
            Hide();
            return;
        }
        reveal?.Stop();
        missing.ForEach(item => item.ShowWithTweenScale());
    }

    private static void Report(BaseRewardData line, string source, bool isPurchase = false)
    {
        var tracking = EventTracking.instance;
        tracking.Track_Earn_Resource(
            $"{line.itemId}",
            line.type,
            line.value,
            isPurchase ? "iap_purchase" : source,
            isPurchase ? source : "0"
        );
        if (line.type == ResourceType.Equipment)
            tracking.ReportItem(line.itemId, line.itemType, line.currentRarity, source);
    }

    private void Present(List<BaseRewardData> lines, Action<BasicItem, BaseRewardData> fill)
    {
        if (Lobby is { } lobby)
            lobby.popupQueue.ShowGain(() => Open(lines, fill));
        else
            Open(lines, fill);
    }

    private void Open(List<BaseRewardData> lines, Action<BasicItem, BaseRewardData> fill)
    {
        // A bubble that a tap has opened meanwhile would stay beneath.
        Scene
            .FindAll<IPassing>()
            .FindAll(static passing => !passing.LiesInTown)
            .ForEach(static bubble => bubble.Close());
        AudioManager.Instance.PlaySound(SoundName.Show_Reward);
        _rewardCount = lines.Count;
        // No more columns than icons, so that a short row is centred.
        var grid = parent.Require<GridLayout>();
        (grid.Columns, grid.Places) = (Math.Clamp(lines.Count, 1, MostInRow), lines.Count);
        while (_items.Count < lines.Count)
            _items.Add(itemSource.Copy(parent));
        _items.ForEach(item => item.Hide());
        foreach (var (item, line) in _items.Zip(lines))
        {
            fill(item, line);
            item.ActiveShowInforReward(line);
        }
        var named = lines.FindAll(line => line.type is ResourceType.Fragment or ResourceType.Equipment);
        names.Text = named.Count <= MostNamed ? string.Join('\n', named.Select(BasicItem.NameOf)) : "";
        names.Node.SetActive(names.Text != "");
        Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    private IEnumerator<Wait> Reveal()
    {
        for (var i = 0; i < _rewardCount; i++)
        {
            _items[i].ShowWithTweenScale();
            yield return Wait.RealSeconds(RevealInterval);
        }
    }

    [Template("Popups/ShowRewardItemsPanel")]
    private static Node Build() =>
        Ui.Overlay<ShowRewardItemsPanel>(panel =>
                Ui.Layer(
                    Ui.Rays(1000).At(Spot.Centre, 0, 80).PopsIn(),
                    Ui.TapAnywhere(out panel.closeBtn),
                    Ui.Column(
                            Ui.Ribbon("LOBBY_REWARDS", Tone.Gold),
                            Ui.Grid(0, 184, 184, BasicItem.Build(184).As(out panel.itemSource).Hidden())
                                .Set<GridLayout>(grid => grid.Ragged = true)
                                .As(out panel.parent),
                            Ui.Body(out panel.names).Light()
                        )
                        .Width(1000)
                        .At(Spot.Centre, 0, 80)
                        .PopsIn()
                )
            )
            .OnDarkGround();

    // Nothing in the game calls what follows.

    public void SetData(BaseRewardData data, string source)
    {
        Report(data, source);
        Present([data], (item, line) => item.SetData(line));
    }

    /// <summary>Takes the profile, and offers the coupon shop while the player's coupon holds.</summary>
    public void CheckShowCouponShop(LoginDataResponse data)
    {
        GameDataManager.ReloadLoginData(data);
        if (Lobby is not { } lobby)
            return;
        var profile = GameDataManager.LoginData;
        if (profile.couponShopExpiry < Clock.UnixSeconds)
            PlayerDataPrefabs.ShowCouponPopup = false;
        if (!MainGameUI.HasCoupon || PlayerDataPrefabs.ShowCouponPopup)
            return;
        PlayerDataPrefabs.ShowCouponPopup = true;
        lobby.congratsPopup.Show();
    }
}
