namespace kwb.UI;

/// <summary>A crate that is opened on the crate-opening screen, for a video, keys or gems.</summary>
public sealed class SupplyCrateItem : CrateItem
{
    public Button priceBtn = null!;
    public ShopPriceValue _priceValue = null!;
    public Label infoTxt = null!;
    public Image keyImg = null!;

    public override void SetData(GroupItemData data, GroupData groupData)
    {
        base.SetData(data, groupData);
        _priceValue.SetData(Line(1));
        OnCheckNotification();
        // Only the excellent crate's text varies with upOpen, with a singular form for 1. The
        // contents it names follow the player's progress: something for later until equipment is
        // unlocked, and parts as well once tech parts are.
        LOCHelper.SetTextAndLOCFont(
            infoTxt,
            LOCHelper.Format(
                crateRarity != Rarity.Excellent ? "MENU_SHOP_NORMAL_CRATE_INFO"
                    : data.upOpen == 1 ? "MENU_SHOP_CONTAINS_GOOD_BETTER_ONE"
                    : "MENU_SHOP_CONTAINS_GOOD_BETTER",
                data.upOpen,
                LOCHelper.GetLOCText(
                    !GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_EQUIPMENT) ? "MENU_SHOP_CRATE_HOLDS_FOR_LATER"
                    : GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_TECHPART) ? "MENU_SHOP_CRATE_HOLDS_PARTS"
                    : "MENU_SHOP_CRATE_HOLDS"
                )
            )
        );
    }

    /// <summary>Lays the buttons out, a key before gems. Which line is paid is settled by the button pressed.</summary>
    public override PriceData? GetPrice(List<PriceData> prices)
    {
        var video = prices.Find(line => line.priceType == CostType.Ads);
        // Free means an opening left today and less than a second to wait. Without a video line
        // the pattern fails, so this is false.
        var isFreeNow = video is { countLimitPerDay: > 0 } && SecondsToWait < 1;
        // Used up, it keeps its place, where gems would lie under the next press otherwise.
        adsBtn.Node.SetActive(video is not null);
        adsBtn.SetUsable(isFreeNow, "SHOP_VIDEO_WAIT");
        freeChangeToday.Node.SetActive(isFreeNow);
        LOCHelper.SetTextAndLOCFont(
            freeChangeToday,
            LOCHelper.Format("MENU_SHOP_FREE_CHANCE", video?.countLimitPerDay)
        );

        // A key line wins over gems: if both are offered, the gem button stays hidden.
        var key = prices.FindLast(ShopPriceValue.IsKey);
        keyBtn.Node.SetActive(key is not null);
        priceBtn.Node.SetActive(key is null && prices.Exists(line => line.priceType == CostType.Gem));
        if (key is not null)
        {
            (keyImg.Sprite, keyTxt.Text) = (ShopPriceValue.IconOf(key), ShopPriceValue.KeysText(key));
            keyBtn.Cost = keyImg.Sprite?.Id;
        }
        return null;
    }

    /// <summary>
    /// The badge shows when the player holds at least the key line's price: for a price of 1,
    /// holding 1 shows it and holding 0 does not. Without a key line it is hidden.
    /// </summary>
    public void OnCheckNotification() =>
        keyNoti.SetActive(
            data.price.Find(ShopPriceValue.IsKey) is { } key && key.priceValue <= GameDataHelper.GetResourceValue(key)
        );

    /// <summary>
    /// Goes through the popup queue, so the panel is filled only when the queue runs the callback.
    /// </summary>
    protected override void ShowRewards(List<BaseRewardData> rewards) =>
        Lobby.popupQueue.ShowGain(() => Lobby.shopOpenPackPanel.SetData(rewards, crateRarity));

    protected override void OnFirstFrame()
    {
        // The base wires the video and key buttons, which leaves only the gem button to wire here.
        base.OnFirstFrame();
        priceBtn.AddListener(() => OnBuy(Line(1)));
    }

    public static Node Build(Rarity rarity) =>
        Ui.Piece<SupplyCrateItem>(crate =>
        {
            // The rarity comes from the caller and not from the server's data. The info text, the
            // ad placement, the reminder and the chest shown on opening all depend on it.
            crate.crateRarity = rarity;
            return Ui.Card(
                Ui.Heading(rarity == Rarity.Normal ? "MENU_SHOP_NORMAL_CRATE" : "MENU_SHOP_EXCELLENT_CRATE"),
                Ui.Icon(
                    ResourcesFolderPath.FOLDER_EQUIPMENT_CHEST + ShopOpenPackPanel.ChestOf(isBuilding: false, rarity),
                    190
                ),
                Ui.Small(out crate.infoTxt).Height(126),
                Ui.Stack(
                    440,
                    60,
                    Ui.Small(out crate.freeChangeToday),
                    Ui.Countdown(out crate.timeCoolDown, "SHOP_FREE_TIMER")
                ),
                Ui.Row(
                        Ui.IconButton(out crate.adsBtn, "Icons/Video", Tone.Primary, 108),
                        ShopPriceValue.OnButton(out crate.priceBtn, out crate._priceValue, nameof(priceBtn)),
                        Ui.PriceButton(out crate.keyBtn, out crate.keyTxt, out crate.keyImg)
                            .Size(280, 108)
                            .TextScale(0.82f)
                            .With(Ui.Badge(out crate.keyNoti, News.Choice))
                    )
                    .Gap(12)
            );
        });

    // Nothing in the game calls what follows.

    public Image? GetKeyButtonForTutorial() => keyBtn.Image;

    public Image? GetGemButtonForTutorial() => keyBtn.Image;
}
