namespace kwb.UI.LiveOpsLottery;

/// <summary>A season's hub. Every answer brings the season's whole record, which the hub hands out to its pages.</summary>
public abstract partial class LiveOpsGeneralPanel : Panel, IBrowsingPopup
{
    private const int StageBeforeHub = StageIds.First + 1;
    private const float ChosenTabScale = 1.2f;

    public EventLiveOpsType eventType;
    public Button closeBtn = null!;
    public LiveOpsGeneralLogin login = null!;
    public LiveOpsGeneralMission mission = null!;
    public LiveOpsGeneralExchange exChange = null!;
    public LiveOpsGeneralLottery? lottery;
    public HuntingTurkeyController? huntingTurkeyController;
    public LiveOpsGeneralHeaderBase tab1Header = null!,
        tab2Header = null!,
        tab3Header = null!;
    public List<TabItem> tabItem = [];
    public List<Node> panelTab = [];
    public Node tabs = null!;
    public BroadPlace paper = null!;

    /// <summary>Where a board takes the first page, missions and sign-in share the second under these.</summary>
    public TabBar? ticketTabs;
    public LiveOpsGeneralConfirmUnlockLogin confirmUnlockLogin = null!;
    public BuyManyItemPopup buyManyItemPopup = null!;
    public ConfirmBuyMega confirmBuyMega = null!;

    /// <summary>Lines won on the bingo board, and cards opened in the season.</summary>
    public int totalReward,
        totalItemOpen;

    /// <summary>Despite its name, true while the season is open.</summary>
    public bool expiry;

    /// <summary>Unix seconds.</summary>
    public long end;

    private bool fisrtInit;
    private Routine? waiting;
    private int chosenPage;

    /// <summary>As last shown, so that no mark gives a running spin away.</summary>
    private EventTurkey? hunt;

    public LiveOpsData currentData { get; private set; } = null!;
    public int totalToken => currentData.EventToken;
    public int totalTicket => currentData.EventTicket;
    public int EventId => (int)eventType;
    public SeasonLook Look => SeasonLook.Of(eventType);

    public News CurrentNews => tabItem.Aggregate(News.None, (news, tab) => news.Or(NewsOf(tab.tabType)));

    /// <summary>
    /// A board shows what a press has brought. It hands the answer out at the end, which would undo a later one of the
    /// pages beside it.
    /// </summary>
    private bool IsTelling => IsFlipping || huntingTurkeyController is { IsSpinning: true };

    private bool IsFlipping => lottery is { isPlayAnim: true };

    /// <summary>Takes a season's first answer, and opens its doors.</summary>
    public void Init(LiveOpsDataResponse res)
    {
        if (
            fisrtInit
            || GameDataManager.LoginData.dataStage.idStageCurrent <= StageBeforeHub
            || res.data is not { } season
        )
            return;
        fisrtInit = true;
        if (season.EventId != EventId)
            return;
        (currentData, end, hunt) = (season, season.EventEnd, null);
        GameDataManager.Instance.currentEventId = EventId;
        GameDataManager.activeEventLiveOps = expiry = Clock.UnixSeconds < end;
        Lobby.mainGameUI.liveOpsShopUI.masterPanel = this;
        Lobby.liveOpsShop.SetData(this, season);
        foreach (var (index, tab) in tabItem.Index())
            tab.RegisterSelectAction(() => OnSelectTab(index));
        buyManyItemPopup.SetUp(this);
        confirmUnlockLogin.SetUp(this);
        Refresh(res);
    }

    /// <summary>Whether a record is of the very season that the hub was set up for.</summary>
    public bool Serves(LiveOpsData? season) =>
        season?.EventId == EventId && season.EventStartValue == currentData.EventStartValue;

    /// <summary>Takes a fetched record, unless cards are turning: their own answer is at least as new.</summary>
    public void Refresh(LiveOpsDataResponse res)
    {
        if (IsFlipping)
            return;
        (totalReward, totalItemOpen) = (res.TotalRewardItem, res.CurrentOpenItem);
        LoadData(res.data, reloadMission: true);
    }

    /// <summary>Opens with a fresh record. If that is the next season's, its hub opens instead.</summary>
    public override void Show()
    {
        if (!expiry || SeasonWatch.Instance is not { } watch)
            return;
        Lobby.LoadingPurchase.OnLoad();
        HalvoTracking.Instance.Track_Client_Enter_Meta($"{eventType}", "lobby_button");
        Lobby.OpenWithAnswer(watch.Fetch, () => watch.Hub?.Open());
    }

    public override void Hide()
    {
        if (IsFlipping || !Node.IsActive)
            return;
        foreach (var popup in (Panel[])[confirmUnlockLogin, buyManyItemPopup, confirmBuyMega])
            popup.Hide();
        base.Hide();
        Lobby.OnCheckNotification();
    }

    /// <summary>Closes the season's screens and doors; <see cref="Init"/> may then take another.</summary>
    public void FinishLiveOps()
    {
        (expiry, fisrtInit) = (false, false);
        lottery?.isPlayAnim = false;
        Hide();
        Lobby.liveOpsShop.Hide();
    }

    public void LoadData(LiveOpsData? data, bool reloadMission)
    {
        // A slow answer may outlast its season.
        if (data is null || !expiry || !Serves(data))
            return;
        currentData = data;
        login.SetData(this, data.LiveOpsSignIn);
        if (reloadMission)
            mission.SetData(this, data.LiveOpsMission);
        exChange.SetData(this, data.LiveOpsExchange);
        lottery?.SetUp(this, data.LiveOpsLotteryData);
        tab1Header.SetUp(data.PlayEnd, this);
        tab2Header.SetUp(data.PlayEnd, this);
        tab3Header.SetUp(data.EventEnd, this);
        confirmBuyMega.SetUp(this, data.LiveOpsSignIn);
        Lobby.liveOpsShop.OnCheckNotiTab(data);
        ShowPages();
        ShowBadges();
        FetchTurkey();
    }

    /// <summary>For the hunt's answers, which bring these two figures in place of the record.</summary>
    public void SetHoldings(int tokens, int tickets)
    {
        (currentData.EventToken, currentData.EventTicket) = (tokens, tickets);
        exChange.SetData(this, currentData.LiveOpsExchange);
        foreach (var header in (LiveOpsGeneralHeaderBase[])[tab1Header, tab2Header, tab3Header])
            header.ShowCounts();
        ShowBadges();
    }

    public void FetchTurkey()
    {
        if (huntingTurkeyController is not null && expiry)
            // Each morning fetches it too, and must not cover the town.
            Protocol_Set.Protocol_GetTurkey(EventId, LoadTurkeyData, isloading: active);
    }

    public void LoadTurkeyData(LiveOpsDataTurkeyRespone data)
    {
        if (!this.IsAlive() || data.data?.eventTurkey is not { } hunt)
            return;
        GameDataManager.Instance.initDataTurkeyRespone = data;
        ShowHunt(hunt);
    }

    /// <summary>Takes the hunt's state, unless a spin is still being shown: its own answer is at least as new.</summary>
    public void ShowHunt(EventTurkey? state)
    {
        if (state is null || huntingTurkeyController is not { IsSpinning: false } board)
            return;
        hunt = state;
        board.SetupReward(this, state);
        ShowBadges();
    }

    /// <summary>Sends a claim or a trade of one of the pages.</summary>
    public void Send<T>(Changes.Request<T> request, Action<T> done)
        where T : class => OnceTold(() => this.SendChange(request, done, Reload));

    /// <summary>Does what the player has pressed; while a board tells, the last of it waits for what that brings.</summary>
    public void OnceTold(Action step)
    {
        waiting?.Stop();
        if (IsTelling)
            waiting = Lobby.Run(StepLater());
        else
            step();

        IEnumerator<Wait> StepLater()
        {
            yield return Wait.Until(() => !IsTelling && !Lobby.showRewardItemsPanel.active);
            step();
        }
    }

    /// <summary>After a failed change, which the server may have made all the same.</summary>
    public void Reload() => SeasonWatch.Instance?.Fetch();

    public void ShowConfirmBuy() => confirmBuyMega.Show();

    public void OnSelectTab(int index)
    {
        if (IsFlipping)
            return;
        chosenPage = index;
        ShowPages();
    }

    /// <summary>The first pages stay beside the chosen one where there is room, and need no tabs.</summary>
    private void ShowPages()
    {
        var staying = paper.Columns - 1;
        var chosen = Math.Max(IsFlipping ? 0 : chosenPage, staying);
        foreach (var (each, tab) in tabItem.Index())
        {
            tab.IsActive = each == chosen;
            tab.Node.Scaled(each == chosen ? ChosenTabScale : 1);
            tab.Node.SetActive(each >= staying);
            panelTab[each].SetActive(each < staying || each == chosen);
        }
        // It would say the same as the first.
        tab2Header.Node.SetActive(staying == 0);
        // Beside the exchange, each amount stands once, over the page that takes it.
        var isAlone = staying == 0 || !panelTab[^1].ActiveSelf;
        tab1Header.tokens.SetActive(isAlone);
        tab3Header.tickets?.SetActive(isAlone);
        // It is open for longer than the others, which matters once they have ended.
        tab3Header.timer.Node.SetActive(isAlone || !currentData.IsInPlay);
        // The ribbon hangs over the picture, but not over a page that begins beside it.
        panelTab[0].Parent!.Pad(new Padding(0, staying == 0 ? 0 : 24, 0, 0));
        tabs.SetActive(staying < tabItem.Count - 1);
    }

    /// <summary>Hands a claim's record out, and shows what it gave.</summary>
    public void TakeClaim(RewardMissionLiveOps answer, string source, bool reloadMission = true)
    {
        LoadData(answer.data.live_ops_event, reloadMission);
        ShowRewards(answer.data.item_list, source);
    }

    public void ReportTokens(List<BaseRewardData>? given, string source)
    {
        foreach (var line in given?.FindAll(line => line.type == ResourceType.EventToken) ?? [])
            HalvoTracking.Instance.Track_Client_Live_Ops_Token_Earn(
                Look.EventName,
                $"{line.itemId}",
                line.value,
                source
            );
    }

    public static void ShowRewards(List<BaseRewardData>? given, string source)
    {
        if (given is not [_, ..])
            return;
        Lobby.showRewardItemsPanel.SetData(given.Summed(), source);
        Lobby.shopPanel.OnLoadShop(given);
    }

    private void Open()
    {
        OnSelectTab(0);
        Node.BringToFront();
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    private void ShowBadges()
    {
        var season = currentData;
        ticketTabs?.SetBadge(0, News.Gift.If(season.HasDayToClaim));
        ticketTabs?.SetBadge(1, News.Gift.If(season.HasMissionToClaim));
        tabItem.ForEach(tab => tab.Tell(NewsOf(tab.tabType)));
    }

    private News NewsOf(TabItem.TabType page) =>
        page switch
        {
            TabItem.TabType.Mission => News.Gift.If(
                currentData.HasMissionToClaim || (ticketTabs is not null && currentData.HasDayToClaim)
            ),
            TabItem.TabType.Lottery => News
                .Gift.If(hunt is { HasMilestoneToClaim: true })
                .Or(News.Choice.If(totalTicket > 0 && currentData.IsInPlay)),
            TabItem.TabType.Exchange => News.Choice.If(currentData.CanExchange),
            _ => News.Gift.If(currentData.HasDayToClaim),
        };
}
