namespace kwb;

/// <summary>Joins the game's pack ids to the store's product ids, and knows the price of each product.</summary>
public sealed partial class IAPManager : SingletonMonoDontDestroy<IAPManager>
{
    /// <summary>A row of the product list that stands in for a store's.</summary>
    private sealed record StoreProduct(string id, string title, decimal price, string priceText);

    /// <summary>By product id.</summary>
    [Transient]
    public readonly Dictionary<string, string> localPricesString = [],
        localTitleString = [];

    [Transient]
    public readonly Dictionary<string, decimal> localPrices = [];

    private readonly OrderedDictionary<int, string> _consumableProducts = [];

    public void SetupIAPPack()
    {
        GameDataManager.iapPackDatas = GameDataManager.ReadPackaged<IapPackDatas>("iap_pack");
        foreach (var pack in GameDataManager.iapPackDatas.listIapPackData)
            _consumableProducts[pack.pack_id] = pack.sku_android;
    }

    public string GetProducIdFromItemId(int packID) => _consumableProducts.GetValueOrDefault(packID, "");

    public static string GetIAPSkuCRM(string sku) => sku;

    /// <summary>Notes which campaign the product stands for. With no store to ask, it always goes through.</summary>
    public static void BuyProductOfferCampaign(string sku, Action<bool, string> callback, int campaignID, int packID)
    {
        Prefs.Player.SetInt(LastCampaignKey, campaignID);
        Prefs.Player.SetInt(LastCampaignPackKey, packID);
        callback(true, sku);
    }

    public string FindIapPack_Price(int packID) => FindIapPack_Price(GetProducIdFromItemId(packID));

    public string FindIapPack_Price(string productID) => localPricesString.GetValueOrDefault(productID, "");

    public decimal FindIapPack_PriceValue(int packID) => localPrices.GetValueOrDefault(GetProducIdFromItemId(packID));

    protected override void OnCreate()
    {
        if (Instance != this)
        {
            Node.Destroy();
            return;
        }
        SetupIAPPack();
        foreach (var (id, title, price, text) in GameDataManager.ReadPackaged<List<StoreProduct>>("store_products"))
            (localTitleString[id], localPrices[id], localPricesString[id]) = (title, price, text);
    }

    [Template("Managers/IAPManager")]
    private static Node Build() => new Node(nameof(IAPManager)).With(new IAPManager());
}
