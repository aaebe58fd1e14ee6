namespace kwb.UI;

/// <summary>Shows one price line: free, a video, or an amount of gold, gems or keys.</summary>
public sealed class ShopPriceValue : Component
{
    public Image resourceImg = null!;
    public Label value = null!,
        freeTxt = null!,
        cooldownTimeAds = null!,
        countLimitPerDayRewardVideo = null!;

    /// <summary>A video, or a clock until the next one may be watched.</summary>
    public Image ads = null!;

    /// <summary>The icon with its amount, and the badge.</summary>
    public Node _resourceObj = null!,
        _imgNoti = null!;

    /// <summary>Wears this price, and darkens while it is out of reach.</summary>
    public Button button = null!;
    private Routine? _onCoolDownAds;
    private PriceData? _data;
    private int limitPerDay;

    /// <summary>What the player held of the price's currency when its amount was last drawn.</summary>
    private float shownHeld;

    public static Sprite? IconOf(PriceData price) =>
        price.priceType switch
        {
            CostType.Key => LoadResourcesController.Instance.LoadIconKey(price.priceRarity),
            CostType.BuildingKey => LoadResourcesController.Instance.LoadIconBuildingKey(price.priceRarity),
            CostType.Gold => Art.Get(Theme.IconOf(ResourceType.Gold)),
            CostType.Gem => Art.Get(Theme.IconOf(ResourceType.Gem)),
            _ => null,
        };

    public static bool IsKey(PriceData price) => price.priceType is CostType.Key or CostType.BuildingKey;

    /// <summary>The keys held against the keys asked.</summary>
    public static string KeysText(PriceData price) => $"{GameDataHelper.GetResourceValue(price)}/{price.priceValue}";

    public void SetData(PriceData? data)
    {
        _data = data;
        _onCoolDownAds?.Stop();
        _onCoolDownAds = null;
        foreach (
            var part in (Node[])
                [cooldownTimeAds.Node, _resourceObj, freeTxt.Node, ads.Node, countLimitPerDayRewardVideo.Node]
        )
            part.Hide();
        button.ShowAffordable(true, data?.priceType == CostType.Ads ? Tone.Primary : Tone.Confirm);
        if (data is null)
            return;

        button.Cost = IconOf(data)?.Id ?? (data.priceType == CostType.Ads ? Payment.Video : Payment.Nothing);
        limitPerDay = data.countLimitPerDay;
        if (data.priceType == CostType.Free)
            freeTxt.Show();
        else if (data.priceType == CostType.Ads)
            ShowVideo();
        else
            ShowAmount(data);
    }

    protected override void OnEnable()
    {
        if (_onCoolDownAds is not null)
            _onCoolDownAds = Run(CountDownAds());
    }

    protected override void OnFrame()
    {
        // What is held changes with any other purchase.
        if (
            _data is { priceType: not (CostType.Free or CostType.Ads) } price
            && GameDataHelper.GetResourceValue(price) != shownHeld
        )
            ShowAmount(price);
        if (ads.Node.ActiveSelf && !cooldownTimeAds.Node.ActiveSelf)
            ads.Sprite = VideoMark.Picture;
    }

    private void ShowVideo()
    {
        if (!Node.IsActive)
            return;
        _onCoolDownAds = Run(CountDownAds());
        countLimitPerDayRewardVideo.Text = $"({limitPerDay})";
        countLimitPerDayRewardVideo.Node.SetActive(limitPerDay > 1);
        ads.Show();
    }

    private void ShowAmount(PriceData price)
    {
        shownHeld = GameDataHelper.GetResourceValue(price);
        var isAffordable = shownHeld >= price.priceValue;
        value.Text = IsKey(price) ? KeysText(price) : UtilityGame.ConvertKMT(price.priceValue);
        value.Color = isAffordable ? Color.White : Theme.ColorOf(Tone.Pink);
        button.ShowAffordable(isAffordable);
        resourceImg.Sprite = IconOf(price);
        _imgNoti.Tell(News.Choice.If(IsKey(price)));
        _resourceObj.Show();
    }

    private IEnumerator<Wait> CountDownAds()
    {
        var isWaiting = limitPerDay > 0 && SecondsLeft() > 0;
        cooldownTimeAds.Node.SetActive(isWaiting);
        freeTxt.Node.SetActive(!isWaiting);
        ads.Sprite = isWaiting ? Art.Get("Icons/Clock") : VideoMark.Picture;
        if (!isWaiting)
            yield break;

        _imgNoti.Hide();
        // Asked anew each second, since the clock may be put right.
        while (SecondsLeft() is > 0 and var left)
        {
            cooldownTimeAds.Text = Countdown.Text(left);
            yield return Wait.Seconds(1);
        }
        SetData(_data);
        _imgNoti.Tell(News.Choice);

        static long SecondsLeft() => VideoCooldown.LeftUntil(Prefs.Player.GetInt(DailyShopRewardVideo.KEY));
    }

    /// <summary>A buy button whose face is its price.</summary>
    public static Node OnButton(out Button button, out ShopPriceValue price, string name)
    {
        var face = Ui.Piece(
            out price,
            widget =>
                Ui.Row(
                        Ui.Amount(out widget.value, out widget.resourceImg).As(out widget._resourceObj),
                        Ui.Icon(out widget.ads, size: 60).Hidden(),
                        Ui.Number("GLOBAL_FREE").As(out widget.freeTxt).Hidden(),
                        Ui.Number(out widget.countLimitPerDayRewardVideo).Hidden(),
                        Ui.Number(out widget.cooldownTimeAds).Hidden()
                    )
                    .Gap(8)
        );
        var node = Ui.Button(out button, Tone.Confirm, face, name).Size(280, 108).With(Ui.Badge(out price._imgNoti));
        price.button = button;
        button.Price = price.value;
        return node;
    }

    // Nothing in the game calls what follows.

    public void FakePriceValue(string fakePrice) => value.Text = fakePrice;

    /// <summary>The row lays itself out.</summary>
    public void ValidatePricePosition() { }
}
