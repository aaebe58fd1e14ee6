/*
 * Tells the player what is missing for a purchase or an upgrade and opens the screen where it can
 * be had. Each SetData first calls Begin, which stores the cause and clears the last display, then
 * fills in the part for a currency, a design or another resource, and ends with Open. The stored
 * cause is what OnGoBuy later uses to choose the screen.
 */
namespace kwb.UI;

/// <summary>Says how much gold, gems or material is missing, and leads to where it can be had.</summary>
public sealed class ShopInsufficientPopup : Panel
{
    private const EquipmentType MaterialSheet = (EquipmentType)12;

    public Button goNowBtn = null!;
    public Image bgItem = null!,
        itemIcon = null!,
        bgDesign = null!;
    public Label insufficientTxt = null!,
        packTxt = null!,
        nameTxt = null!;

    /// <summary>
    /// A call with a price sets this and leaves the resource at None, and a call with a resource
    /// does the reverse, so OnGoBuy has to look at both to recognise gems.
    /// </summary>
    private CostType currentCostTypeType;
    private ResourceType currentResourceTypeType;

    /// <summary>The gear that the missing material is for.</summary>
    private EquipmentData? thisEquipmentData;

    private static LoadResourcesController Icons => LoadResourcesController.Instance;

    public void SetData(PriceData data) => ShowForPrice(data.priceType, data.priceValue);

    public void SetData(CostType type, int price) => ShowForPrice(type, price);

    public void SetData(ResourceData data, EquipmentData? equipmentData)
    {
        // Must come first: it hides bgDesign and empties the text and icon, which the branches
        // below fill.
        Begin(CostType.None, data.type, equipmentData);
        if (data.type is ResourceType.Gem or ResourceType.Gold)
            ShowCurrency(data.type, data.value);
        else if (data.type == ResourceType.Design)
            ShowDesign(equipmentData);
        else
        {
            LoadResourceHelper.SetResourceTypeIcon(itemIcon, data.type);
            LOCHelper.SetLOCTextAndFontByKey(insufficientTxt, $"YOU_NEED_MORE_{data.type}_type");
        }
        // The gear's type takes precedence over the resource's: missing gold without gear gives
        // the name Gold.
        Open(equipmentData?.equipmentType.ToString() ?? data.type.ToString());
    }

    public void OnGoBuy()
    {
        Hide();
        // The order of the cases matters. Gems are caught first from either field. Whatever is not
        // a design then goes to the gold shop, including a gold price, whose resource is None.
        // Only designs are left, and they go to the daily challenge without gear or to the supply
        // crates with it.
        Lobby.ShowpanelByType(
            currentCostTypeType == CostType.Gem || currentResourceTypeType == ResourceType.Gem ? ScreenType.GemPackShop
            : currentResourceTypeType != ResourceType.Design ? ScreenType.GoldPackShop
            : thisEquipmentData is null ? ScreenType.DailyChallenge
            : ScreenType.SupplyCrateShop
        );
        HalvoTracking.Instance.Track_Client_Enter_Shop(ShopPanel.TrackingId, isHadContentIdPurchaseFlow: true);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        goNowBtn.AddListener(OnGoBuy);
    }

    private void Begin(CostType cost, ResourceType resource, EquipmentData? gear)
    {
        (currentCostTypeType, currentResourceTypeType, thisEquipmentData) = (cost, resource, gear);
        (insufficientTxt.Text, itemIcon.Sprite) = ("", null);
        // A plain background to start from, which ShowCurrency replaces with one of its own.
        bgItem.Sprite = Icons.LoadIconBackgroundEquipment(Rarity.Normal);
        bgDesign.Hide();
    }

    /// <summary>
    /// A cost other than gems or gold keeps the emptied icon and amount, and shows only the two
    /// texts that Open sets.
    /// </summary>
    private void ShowForPrice(CostType type, float price)
    {
        Begin(type, ResourceType.None, null);
        if (type is CostType.Gem or CostType.Gold)
            ShowCurrency(type == CostType.Gem ? ResourceType.Gem : ResourceType.Gold, price);
        Open(type.ToString());
    }

    private void ShowCurrency(ResourceType currency, float price)
    {
        var isGem = currency == ResourceType.Gem;
        bgItem.Sprite = Icons.LoadIconBackgroundEquipment(isGem ? Rarity.Excellent : Rarity.Better);
        LoadResourceHelper.SetResourceTypeIcon(itemIcon, currency);
        // Callers pass the full amount needed, not the shortfall: a price of 500 with 320 in hand
        // shows 180.
        var missing = price - GameDataHelper.GetResourceValueByType(currency);
        LOCHelper.SetTextAndLOCFont(insufficientTxt, LOCHelper.Format($"YOU_NEED_MORE_{currency}", missing));
        HalvoTracking.Instance.Track_Client_Trigger_Iam(isGem ? IAM_ID.NEC_GEM : IAM_ID.NEC_GOLD);
    }

    private void ShowDesign(EquipmentData? gear)
    {
        bgDesign.Show();
        // Without gear, the background falls back to the general sheet and the icon to the Random
        // type.
        bgDesign.Sprite = Icons.LoadNewIconDesignBG(gear?.equipmentType ?? MaterialSheet);
        itemIcon.Sprite = Icons.LoadIconDesign(gear?.equipmentType ?? EquipmentType.Random);
        LOCHelper.SetLOCTextAndFontByKey(
            insufficientTxt,
            gear is null ? "YOU_NEED_MORE_MATERIAL" : "YOU_NEED_MORE_GEAR"
        );
        HalvoTracking.Instance.Track_Client_Trigger_Iam(IAM_ID.NEC_DESIGN);
    }

    /// <summary>
    /// The callers pass enum names, which become part of both text keys, so renaming such an enum
    /// member also changes the keys looked up here. The popup is shown last, once its content is in
    /// place.
    /// </summary>
    private void Open(string what)
    {
        LOCHelper.SetLOCTextAndFontByKey(nameTxt, $"YOU_NEED_MORE_NAME_{what}_Insufficient");
        LOCHelper.SetLOCTextAndFontByKey(packTxt, $"BUY_MORE_{what}");
        Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    [Template("Popups/ShopInsufficientPopup")]
    private static Node Build() =>
        Ui.Popup<ShopInsufficientPopup>(
            null,
            popup =>
                Ui.Column(
                    Ui.Stack(
                        360,
                        260,
                        Ui.Rays(360),
                        Ui.Icon(out popup.bgItem, size: 200)
                            .With(Ui.Icon(out popup.bgDesign, size: 170), Ui.Icon(out popup.itemIcon, size: 120))
                    ),
                    Ui.Body(out popup.insufficientTxt),
                    Ui.Small(out popup.packTxt),
                    Ui.Button(out popup.goNowBtn, "MENU_SHOP_GO_NOW", Tone.Confirm)
                ),
            heading: (popup, label) => popup.nameTxt = label
        );
}
