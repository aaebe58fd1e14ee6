namespace kwb.UI;

/// <summary>The building crate that opens for a video, or a building key if it is offered for one, straight into the rewards popup.</summary>
public sealed class SupplyCrateItemAdsKey : CrateItem
{
    private const string ByVideo = "Shop Open Chest By ADS",
        ByKey = "Shop Open Chest By Key";

    public Node adsNoti = null!,
        lockAds = null!,
        lockKey = null!;

    private string trackingDescription = ByVideo;

    /// <summary>Sets the badges and locks. Which line is paid is settled by the button pressed.</summary>
    public override PriceData? GetPrice(List<PriceData> prices)
    {
        // With no key line the key button is hidden and hasKey is false, which also turns its
        // badge off.
        var key = prices.Find(line => line.priceType == CostType.BuildingKey);
        var hasKey = key is not null && GameDataHelper.GetResourceValue(key) > 0;
        keyTxt.Text = key is null ? "0/1" : ShopPriceValue.KeysText(key);
        keyBtn.Node.SetActive(key is not null);
        keyBtn.SetUsable(hasKey, "MENU_SHOP_NO_BUILDING_KEY");
        keyNoti.SetActive(hasKey);
        lockKey.SetActive(!hasKey);

        // A missing video line counts as none left, so the button gives the used-up reason and not
        // the waiting one.
        var videosLeft = prices.Find(line => line.priceType == CostType.Ads)?.countLimitPerDay ?? 0;
        LOCHelper.SetTextAndLOCFont(freeChangeToday, $"{LOCHelper.GetLOCText("GLOBAL_FREE")} ({videosLeft})");
        // Nobody should sit through a video whose opening the server will refuse.
        adsBtn.SetUsable(
            videosLeft > 0 && SecondsToWait < 1,
            videosLeft > 0 ? "SHOP_VIDEO_WAIT" : "GLOBAL_NO_VIDEO_LEFT"
        );
        // Follows the button's state, so it has to come after SetUsable.
        adsNoti.SetActive(adsBtn.Interactable);
        // The lock marks only a used-up allowance. With 2 videos left and 30 seconds to wait, the
        // button is unusable but bears no lock.
        lockAds.SetActive(videosLeft < 1);
        return null;
    }

    public override void OnBuy(PriceData? line)
    {
        // Set before the base call, which may start a key purchase at once. A null line is noted
        // as a key, but the base then returns without buying.
        trackingDescription = line?.priceType == CostType.Ads ? ByVideo : ByKey;
        base.OnBuy(line);
    }

    protected override void ShowRewards(List<BaseRewardData> rewards) =>
        Lobby.showRewardItemsPanel.SetData(rewards, trackingDescription);

    public static Node Build() =>
        Ui.Piece<SupplyCrateItemAdsKey>(crate =>
        {
            // The rarity is fixed, so each opening is reported as kind 1 and uses the normal
            // crate's placement and reminder.
            crate.crateRarity = Rarity.Normal;
            return SuppliesItem.Card(
                ShopOpenPackPanel.SHOP_BUILDING_NORMAL_CHEST_ANIM,
                Ui.Heading("MENU_SHOP_BUILDING_CRATE"),
                Ui.Small("MENU_SHOP_BUILDING_CRATE_INFO"),
                Ui.Countdown(out crate.timeCoolDown, "SHOP_FREE_TIMER"),
                Ui.Row(
                    Ui.PriceButton(out crate.adsBtn, out crate.freeChangeToday, "Icons/Video", Tone.Primary)
                        .Size(280, 108)
                        .TextScale(0.82f)
                        .With(Ui.Badge(out crate.adsNoti, News.Choice), Lock(out crate.lockAds)),
                    Ui.PriceButton(out crate.keyBtn, out crate.keyTxt, "Key/B_3")
                        .Size(280, 108)
                        .TextScale(0.82f)
                        .With(Ui.Badge(out crate.keyNoti, News.Choice), Lock(out crate.lockKey))
                )
            );
        });

    /// <summary>
    /// Returns the icon and also hands it out, so that it can be laid on a button here and switched
    /// by GetPrice later.
    /// </summary>
    private static Node Lock(out Node mark) => mark = Ui.Icon("Icons/Lock", 64).On(Spot.TopRight, -14, -10);
}
