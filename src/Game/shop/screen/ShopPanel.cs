namespace kwb.UI;

/// <summary>The shop: two pages of sections, each showing one group of what the server offers.</summary>
public sealed class ShopPanel : Panel
{
    /// <summary>The shop's id in analytics.</summary>
    public const string TrackingId = "0";

    public ChapterPack _chapterPack = null!;
    public DailyPack _dailyPack = null!;
    public FirstTimePurchasePack firstTimePurchasePack = null!;
    public ShopPack _gemPack = null!,
        _goldPack = null!,
        _supplyCratePackBuilding = null!;
    public SupplyCratePack _supplyCratePack = null!;
    public SupplyBuildingCratePackNew supplyCratePackNew = null!;

    /// <summary>No load gives these a group, so they stay hidden.</summary>
    public ShopPack _eventSuppliesPack = null!,
        _sGradeSuppliesPack = null!,
        _sGradeSuppliesPackBuilding = null!;

    public Node panelEquipmentShop = null!,
        panelBuildingShop = null!;

    /// <summary>The scrolling of the equipment page; 1 is its top.</summary>
    public ScrollView scrollbar = null!;
    public Node tabs = null!;
    public Button equipmentTabBtn = null!,
        buildingTabBtn = null!;
    public Node couponGemContent = null!;
    public Label timeCouponShopText = null!;

    /// <summary>Seconds for which the coupon holds.</summary>
    [Transient]
    public int timeLeft;

    [Transient]
    public ShopDataResponse? shopDataResponse;

    private Action? nextStepAfterLoad;

    /// <summary>Where a link leads, also if the shop has yet to load and open. The tab itself leads to what its mark tells of.</summary>
    private ScreenType? goal;

    /// <summary>When the shop data arrived, in Unix seconds.</summary>
    private long timeStay;

    /// <summary>The keys held when it arrived.</summary>
    private (int, int, int, int) keysThen;

    public ChapterPack ChapterPack => _chapterPack;

    private static LoginData Profile => GameDataManager.LoginData;
    private static (int, int, int, int) Keys =>
        (Profile.silverKey, Profile.goldKey, Profile.building_silverKey, Profile.building_goldKey);

    public override void Show()
    {
        // An offer that has run out unseen may have made room for the wagon.
        _chapterPack.kickStartShop.GetData();
        // Yesterday's prices and goods no longer hold.
        if (shopDataResponse is null || Period.Day(timeStay) != Period.Day(Clock.UnixSeconds))
        {
            OnLoadShop(Open);
            return;
        }
        OnLoadShopData(shopDataResponse);
        Open();
        // A crate asks for gems only where keys are short.
        if (keysThen != Keys)
            OnLoadShop();
    }

    public override void Hide()
    {
        Lobby.mainGameUI.UpdateNotification();
        // This also drops an opening that is still waiting for its data.
        OnLoadShop();
        goal = null;
        base.Hide();
    }

    public void OnLoadShop(Action? nextStepAfterLoad = null)
    {
        this.nextStepAfterLoad = nextStepAfterLoad;
        Protocol_Set.Protocol_GetShopInfo_Request(
            answer =>
            {
                if (this.IsAlive() && answer is { errorCode: 0, data: not null })
                    OnLoadShopData(answer);
            },
            LeaveUnopened
        );
    }

    /// <summary>Without its page, the tab would show the town and take no second tap.</summary>
    private void LeaveUnopened()
    {
        if (!this.IsAlive() || nextStepAfterLoad != Open)
            return;
        Protocol_Set.TellNoAnswer();
        Lobby.bottomTabGroup.SelectBottom(BottomTabGroup.Home);
    }

    /// <summary>Reloads if the rewards hold keys, which change the prices on offer.</summary>
    public void OnLoadShop(List<BaseRewardData>? itemRewardList)
    {
        if (itemRewardList?.Exists(reward => reward.type is ResourceType.Key or ResourceType.BuildingKey) == true)
            OnLoadShop();
    }

    public void OnLoadShopData(ShopDataResponse dataResponse, bool isCheckTutorial = false)
    {
        if (shopDataResponse != dataResponse)
            (shopDataResponse, timeStay, keysThen) = (dataResponse, Clock.UnixSeconds, Keys);

        firstTimePurchasePack.ShowHint();
        _chapterPack.SetData(GroupOf(PackageType.ChapterPack));
        _gemPack.SetData(GroupOf(PackageType.GemPack));
        _goldPack.SetData(GroupOf(PackageType.GoldPack));
        supplyCratePackNew.SetData(
            GroupOf(PackageType.SGradeSuppliesPack_building),
            GroupOf(PackageType.SupplyCratePack_building)
        );
        FillPage();
        couponGemContent.Hide();
        this.PostNotification(BottomTabGroup.BottomNotification, ScreenType.Shop);

        var step = nextStepAfterLoad;
        nextStepAfterLoad = null;
        step?.Invoke();
    }

    public void SelectEquipTab() => SelectPage(isBuildingPage: false);

    public void ScrollToPosition(ScreenType type)
    {
        goal = type;
        ScrollToGoal();
    }

    public void ScrollBuildingToPosition(ScreenType type)
    {
        if (type == ScreenType.SupplyCrateShop)
            panelBuildingShop.Require<ScrollView>().FocusOnItem(_supplyCratePackBuilding.Node.Box());
    }

    public Image? GetBuildingButtonForTutorial() => buildingTabBtn.Image;

    public Image? GetBuildingKeyButtonForTutorial() => supplyCratePackNew.GetKeyButtonForTutorial();

    /// <summary>That button asks for a key, and not for gems.</summary>
    public bool TakesBuildingKey =>
        PacksOf(PackageType.SGradeSuppliesPack_building) is [{ price: [var once, ..] }, ..]
        && ShopPriceValue.IsKey(once);

    /// <summary>The age of the shop data in seconds, by which its timers have run on.</summary>
    public int timeStayPanel() => (int)Math.Max(0, Clock.UnixSeconds - timeStay);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        equipmentTabBtn.AddListener(SelectEquipTab);
        buildingTabBtn.AddListener(() =>
        {
            SelectPage(isBuildingPage: true);
            Lobby.uiTutorial.NextStep();
        });
    }

    /// <summary>The daily shop has it, and the player has not bought it yet.</summary>
    public bool SellsToday(ResourceType reward) =>
        DailyPacks.Exists(pack => pack.rewards.Exists(line => line.type == reward) && pack.price.Exists(IsLeft));

    public bool HasDailyGift =>
        DailyPacks.Exists(pack => pack.price.Exists(line => line.priceType == CostType.Free && IsLeft(line)));

    /// <summary>Where a video or a key gets the player something, if need be after a wait.</summary>
    public ShopPack? FreeSection
    {
        get
        {
            var crate = PacksOf(PackageType.SupplyCratePack_building).FirstOrDefault();
            var hasVideo = crate?.price.Exists(line => line.priceType == CostType.Ads && IsLeft(line)) == true;
            var mustWait = crate?.timeRemaining > timeStayPanel();
            return Profile.building_silverKey > 0 || (hasVideo && !mustWait) ? supplyCratePackNew
                : PacksOf(PackageType.GemPack).Exists(pack => pack.price.Exists(line => IsFree(line) && IsLeft(line)))
                    ? _gemPack
                : PacksOf(PackageType.GoldPack) is [{ price: [var first, ..] }, ..] && IsFree(first) ? _goldPack
                : hasVideo ? supplyCratePackNew
                : null;
        }
    }

    private List<GroupItemData> DailyPacks =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_DAILYSHOP) ? PacksOf(PackageType.DailyPack) : [];

    private static bool IsLeft(PriceData line) => line.countLimitPerDay > 0;

    private static bool IsFree(PriceData line) => line.priceType is CostType.Free or CostType.Ads;

    private List<GroupItemData> PacksOf(PackageType id) => GroupOf(id)?.packItems ?? [];

    private GroupData? GroupOf(PackageType id) => shopDataResponse?.data?.Find(group => group.groupId == id);

    private void Open()
    {
        // One page needs no tabs.
        var hasBuildingPage = GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_BUILDING_SHOP);
        buildingTabBtn.Node.SetActive(hasBuildingPage);
        tabs.SetActive(hasBuildingPage);
        base.Show();
        firstTimePurchasePack.ShowGift();
        SelectEquipTab();
        ScrollToGoal();
    }

    private void ScrollToGoal()
    {
        ShopPack? section = goal switch
        {
            ScreenType.DailyShop => _dailyPack,
            ScreenType.BuildingShop => supplyCratePackNew,
            ScreenType.SupplyCrateShop => _supplyCratePack,
            ScreenType.GemPackShop => _gemPack,
            ScreenType.GoldPackShop => _goldPack,
            _ => null,
        };
        scrollbar.NormalizedY = 1;
        if (goal is null)
        {
            section = HasDailyGift ? _dailyPack : FreeSection;
            // What is free there may be in view already.
            var free = section
                ?.Node.GetAllInChildren<Button>()
                .Find(button => button.Interactable && !Payment.IsPrice(button.Cost));
            if ((free?.Node ?? section?.Node)?.Box().ScreenBounds.Y > scrollbar.Box.ScreenBounds.Y)
                return;
        }
        if (section is null)
            return;
        scrollbar.FocusOnItem(section.Node.Box());
        // It may have been in view already, as one of many.
        if (goal is not null)
            section.Node.Scaled(1).ScaleTo(1.04f, 0.12f).PingPong(2).InRealTime();
    }

    private void SelectPage(bool isBuildingPage)
    {
        (equipmentTabBtn.Interactable, buildingTabBtn.Interactable) = (isBuildingPage, !isBuildingPage);
        panelEquipmentShop.SetActive(!isBuildingPage);
        panelBuildingShop.SetActive(isBuildingPage);
        FillPage();
    }

    private void FillPage()
    {
        _dailyPack.SetData(GroupOf(PackageType.DailyPack));
        if (panelBuildingShop.ActiveSelf)
            _supplyCratePackBuilding.SetData(GroupOf(PackageType.SupplyCratePack_building));
        else
            _supplyCratePack.SetData(GroupOf(PackageType.SupplyCratePack));
    }

    [Template("Popups/ShopPanel")]
    private static Node Build() =>
        TabScreen.Build<ShopPanel>(
            columns: 4,
            body: shop =>
                Ui.Column(
                        // Hidden at first: the sections are dealt out by the room that it leaves them, long before the shop opens.
                        shop.tabs = Ui.Row(
                                Ui.Button(out shop.equipmentTabBtn, "MENU_SHOP_TAB_EQUIPMENT"),
                                Ui.Button(out shop.buildingTabBtn, "MENU_SHOP_TAB_BUILDING")
                            )
                            .Hidden(),
                        shop.panelEquipmentShop = Ui.List(
                                out _,
                                0,
                                FirstTimePurchasePack.Build().As(out shop.firstTimePurchasePack).Hidden(),
                                ChapterPack.Build().As(out shop._chapterPack).Hidden(),
                                DailyPack.Build().As(out shop._dailyPack).Hidden(),
                                SupplyBuildingCratePackNew.Build().As(out shop.supplyCratePackNew),
                                EventSuppliesPack.Build().As(out shop._eventSuppliesPack).Hidden(),
                                SGradeSuppliesPack.Build().As(out shop._sGradeSuppliesPack).Hidden(),
                                SupplyCratePack.Build().As(out shop._supplyCratePack),
                                Ui.Column(
                                        shop.couponGemContent = Ui.Plate(Ui.Number(out shop.timeCouponShopText))
                                            .Hidden(),
                                        ResourcesPack.Build(PackageType.GemPack, count: 6).As(out shop._gemPack)
                                    )
                                    .Gap(16),
                                ResourcesPack.Build(PackageType.GoldPack, count: 3).As(out shop._goldPack)
                            )
                            .InLanes(LaneOrder.TallestFirst)
                            .As(out shop.scrollbar),
                        shop.panelBuildingShop = Ui.List(
                                out _,
                                0,
                                SGradeSuppliesPack.Build().As(out shop._sGradeSuppliesPackBuilding).Hidden(),
                                SupplyCratePack.Build().As(out shop._supplyCratePackBuilding)
                            )
                            .InLanes()
                            .Hidden()
                    )
                    .Fill()
        );

    // Nothing in the game calls what follows.

    public Image? GetKeyButtonForTutorial() => _supplyCratePack.GetKeyButtonForTutorial(0);

    public IEnumerator<Wait> countTime() =>
        CouponCountdown.Run(timeLeft, (seconds, clock) => (timeLeft, timeCouponShopText.Text) = (seconds, clock));
}
