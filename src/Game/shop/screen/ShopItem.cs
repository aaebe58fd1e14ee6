namespace kwb.UI;

/// <summary>One pack in a section of the shop: shows it, checks its price and buys it through the server.</summary>
public abstract class ShopItem : Component
{
    protected GroupData groupData = null!;
    protected GroupItemData data = null!;

    /// <summary>The price line that the next buy pays.</summary>
    protected PriceData? priceData;
    protected bool isNotEnoughResource;

    /// <summary>True when the player cannot pay. A lack of gold or gems is explained to the player.</summary>
    public virtual bool CheckPrice()
    {
        if (priceData is not { priceType: CostType.Key or CostType.Gem or CostType.Gold } price)
            return false;
        if (price.priceValue <= GameDataHelper.GetResourceValue(price))
            return false;
        // A key is asked only of those who hold one, so the shop is out of date.
        if (price.priceType == CostType.Key)
            Lobby.shopPanel.OnLoadShop();
        else
            Lobby.shopInsufficientPopup.SetData(price);
        return true;
    }

    public virtual void OnBuyPack() => isNotEnoughResource = CheckPrice();

    public virtual void SetData(GroupItemData data, GroupData groupData)
    {
        (this.data, this.groupData) = (data, groupData);
        priceData = GetPrice(data.price);
    }

    public abstract PriceData? GetPrice(List<PriceData> prices);

    protected PriceData? Line(int index) => data.price.ElementAtOrDefault(index);

    protected void Buy(Action<BuyPackDataResponse> granted)
    {
        if (priceData is { priceType: CostType.IAP })
            this.BuyPack(
                new PurchaseReport(data.packId, nameof(ShopPanel), $"{groupData.groupId}", groupData.groupOrder),
                Request,
                granted,
                Reload
            );
        else
            this.SendChange(Request, granted, Reload);

        void Request(Action<BuyPackDataResponse> success, Action fail) =>
            Protocol_Set.Protocol_ShopBuy_Request(
                groupData.groupId,
                data.packId,
                priceData,
                success,
                fail,
                isLoading: true
            );

        static void Reload() => Lobby.shopPanel.OnLoadShop();
    }

    protected void TrackClick(PriceData price) =>
        HalvoTracking.Instance.Track_Client_Click_Item(
            ShopPanel.TrackingId,
            data.packId,
            groupData.groupId.ToString(),
            groupData.groupOrder,
            price.priceType.ToString(),
            price.priceValue
        );

    protected void TrackAcquired(PriceData? price) =>
        HalvoTracking.Instance.Track_Client_Item_Acquired(
            ShopPanel.TrackingId,
            data.packId,
            groupData.groupId.ToString(),
            price?.priceType.ToString() ?? "null",
            price?.priceValue ?? 0
        );

    protected static void TrackGemsSpent(PriceData? price)
    {
        if (price is { priceType: CostType.Gem })
            HalvoTracking.Instance.TrackCurrencyOutcome("Gem", $"{price.priceValue}", "Meta");
    }
}
