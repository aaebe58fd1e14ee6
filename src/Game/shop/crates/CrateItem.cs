/*
 * Carries the purchase path shared by crates that are paid for with a video or directly. OnBuy
 * tracks the press and, for a video line, shows the video first; BuyWith then keeps the line in
 * priceData and calls OnBuyPack, which sends the purchase unless resources are lacking. The answer
 * reaches OnUpdateBuy, which hands the rewards to the subclass's ShowRewards and reloads the shop.
 * priceData has to be set before OnBuyPack, as the tracking after the answer reads it.
 */
namespace kwb.UI;

/// <summary>A crate that opens for a video (price line 0) or for keys or gems (line 1), with a wait between videos.</summary>
public abstract class CrateItem : ShopItem
{
    public Rarity crateRarity;
    public Button adsBtn = null!,
        keyBtn = null!;
    public Countdown timeCoolDown = null!;
    public Label keyTxt = null!,
        freeChangeToday = null!;
    public Node keyNoti = null!;

    /// <summary>Seconds until a video opens the crate again.</summary>
    protected int SecondsToWait => data.timeRemaining - Lobby.shopPanel.timeStayPanel();

    /// <summary>
    /// Only the first reward is looked at; a crate that lists none counts as an equipment crate.
    /// </summary>
    private bool HoldsBuildings => data.rewards is [var first, ..] && GameHelper.isEquipmentBuilding(first.itemId);

    public override void SetData(GroupItemData data, GroupData groupData)
    {
        base.SetData(data, groupData);
        var isWaiting = SecondsToWait > 0;
        timeCoolDown.Node.SetActive(isWaiting);
        if (isWaiting)
            timeCoolDown.For(SecondsToWait);
    }

    public virtual void OnBuy(PriceData? line)
    {
        if (line is null)
            return;
        TrackClick(line);
        if (line.priceType != CostType.Ads)
        {
            BuyWith(line);
            return;
        }
        // The purchase and the reminder wait for the ad manager's callback, so pressing the button
        // buys nothing by itself.
        AdsManager.instance.ShowRewardAds(
            () =>
            {
                BuyWith(line);
                AskForReminder();
            },
            Placement()
        );
    }

    public override void OnBuyPack()
    {
        // The base call comes first because isNotEnoughResource is read straight after it.
        base.OnBuyPack();
        if (!isNotEnoughResource)
            Buy(OnUpdateBuy);
    }

    public void OnUpdateBuy(BuyPackDataResponse answer)
    {
        // Kinds 1 and 2 go by rarity here; SuppliesItem reports its own openings as kind 3.
        CRMManager.CRMTriggerCheck[CRMTriggerConditionEnum.OPEN_CRATE_CRATE] = crateRarity == Rarity.Normal ? 1 : 2;
        ShowRewards(answer.data.rewards);
        Lobby.shopPanel.OnLoadShop();
        TrackAcquired(priceData);
    }

    protected abstract void ShowRewards(List<BaseRewardData> rewards);

    protected override void OnFirstFrame()
    {
        adsBtn.AddListener(() => OnBuy(Line(0)));
        keyBtn.AddListener(() => OnBuy(Line(1)));
        timeCoolDown.Ended.Add(() => Lobby.shopPanel.OnLoadShop());
    }

    private void BuyWith(PriceData line)
    {
        priceData = line;
        OnBuyPack();
    }

    /// <summary>
    /// A rarity other than Normal or Excellent yields an empty placement name.
    /// </summary>
    private string Placement() =>
        (HoldsBuildings, crateRarity) switch
        {
            (false, Rarity.Normal) => "BuyOfficerCrateRewardVideo",
            (false, Rarity.Excellent) => "BuyExecutiveCrateRewardVideo",
            (true, Rarity.Normal) => "openNormalCrateTower",
            (true, Rarity.Excellent) => "openRareCrateTower",
            _ => "",
        };

    private void AskForReminder()
    {
        var reminders = NotificationScript.Instance;
        Action<int> remind = (HoldsBuildings, crateRarity == Rarity.Excellent) switch
        {
            (true, true) => reminders.SendNotificationGachaBuilding_2,
            (true, false) => reminders.SendNotificationGachaBuilding_1,
            (false, true) => reminders.SendNotificationGachaEquipment_1,
            (false, false) => reminders.SendNotificationGachaEquipment_2,
        };
        remind(data.timeRemaining);
    }
}
