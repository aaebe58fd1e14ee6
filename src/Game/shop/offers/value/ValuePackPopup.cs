/*
 * Serves three kinds of value pack with one popup, switching button, address, expiry and backdrop
 * by IAPValuePackType. A click on a home button leads to Show, which fetches the pack, updates
 * that button and then passes the pack to LoadUI or stays closed. LoadUI sets currentPackType and
 * packData, which the purchase methods rely on. A completed purchase hides the popup and withdraws
 * the button.
 */
namespace kwb.UI;

/// <summary>The one popup of the three value packs. It loads its offer afresh each time it opens.</summary>
public sealed class ValuePackPopup : OfferPopup
{
    public Label namePopup = null!;
    public RewardTiles items = null!;
    public PriceButton price = null!;
    public Countdown countdown = null!;
    public Node bg_Eqpt = null!,
        bg_Adventure = null!,
        bg_CombatCare = null!;

    /// <summary>
    /// Null until LoadUI first runs, and BuyPack does nothing until then.
    /// </summary>
    private IAPValuePackData? packData;
    private IAPValuePackType currentPackType;

    public Button buyBtn => price.button;

    /// <summary>A preference that is 1 from the first look at a pack until it is bought.</summary>
    private string SeenKey => $"{currentPackType}";

    /// <summary>
    /// The default branch stands for Eqpt, as it does in GetUrlContext and GetExpiryContext. A new
    /// type needs a branch in all three, or it would share the equipment pack's button, address and
    /// expiry.
    /// </summary>
    public static PurpleGauntletMainGameUI ButtonOf(IAPValuePackType type) =>
        type switch
        {
            IAPValuePackType.CombatCare => Home.combatCarePack,
            IAPValuePackType.Adventure => Home.adventurePack,
            _ => Home.eqptPack,
        };

    /// <summary>Asks for a pack and gives its button the answer, which a failure leaves as it is.</summary>
    public static void Fetch(IAPValuePackType type, Action<IAPValuePackData?>? then = null)
    {
        // The method is static and may run without a popup, so the button's life decides whether
        // an answer still matters.
        var button = ButtonOf(type);
        Protocol_Set.Protocol_GetIAPValuePack_Request(
            answer => Take(answer.data?.FirstOrDefault()),
            GetUrlContext(type),
            () =>
            {
                // The caller is told null, as if there were no offer, though the button keeps its
                // state.
                if (button.IsAlive())
                    then?.Invoke(null);
            }
        );

        void Take(IAPValuePackData? pack)
        {
            if (!button.IsAlive())
                return;
            // An empty or missing list gives the button null in place of an expiry. The button is
            // updated before the callback, so it is current even if the popup stays closed.
            button.Offer(pack is null ? null : GetExpiryContext(type, pack));
            then?.Invoke(pack);
        }
    }

    /// <summary>Without an offer nothing opens, and the close callback runs.</summary>
    public void Show(IAPValuePackType type) =>
        Fetch(
            type,
            pack =>
            {
                // Asked when the answer arrives, since the screen may have changed during the
                // request.
                if (pack is not null && MayOpenNow)
                    LoadUI(type, pack);
                else
                    StayClosed();
            }
        );

    public void BuyPack()
    {
        // Holds on to the pack being bought, so that OnBuyPack names that one in the rewards panel
        // whatever packData holds by then.
        if (packData is not { } pack)
            return;
        this.BuyPack<IAPValuePackBuyRespone>(
            new PurchaseReport(pack.packID, nameof(ValuePackPopup), $"{currentPackType}"),
            (success, fail) =>
                Protocol_Set.Protocol_BuyIAPValuePack_Request(
                    pack.packID,
                    GetUrlContext(currentPackType),
                    success,
                    fail
                ),
            answer => OnBuyPack(pack, answer.data.FirstOrDefault()),
            EndIfGone,
            OnBought
        );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        buyBtn.AddListener(BuyPack);
    }

    internal static string GetUrlContext(IAPValuePackType type) =>
        type switch
        {
            IAPValuePackType.CombatCare => "/api/v1/combat_care",
            IAPValuePackType.Adventure => "/api/v1/adventure",
            _ => "/api/v1/equipment_quality_up",
        };

    /// <summary>
    /// Each type has an expiry field of its own in the same data class, so the type must be the one
    /// the pack was fetched for.
    /// </summary>
    internal static long GetExpiryContext(IAPValuePackType type, IAPValuePackData pack) =>
        type switch
        {
            IAPValuePackType.CombatCare => pack.combatCareExpiry,
            IAPValuePackType.Adventure => pack.adventureExpiry,
            _ => pack.eqptQualityExpiry,
        };

    private void LoadUI(IAPValuePackType type, IAPValuePackData data)
    {
        (currentPackType, packData) = (type, data);
        // SeenKey is built from currentPackType, so the fields above must be assigned first.
        Prefs.Player.SetInt(SeenKey, 1);
        // The inherited Show without arguments, which opens the popup; the one with a type would
        // fetch again.
        Show();
        Lobby.blockInfo.Hide();
        namePopup.Text = LOCHelper.GetLOCText(data.packName);
        price.SetMoney(data.packID);
        price.Until(GetExpiryContext(type, data));
        // Lines with an amount of zero or less are left out.
        items.Set(data.itemList.Where(line => line.value > 0));
        bg_Eqpt.SetActive(type == IAPValuePackType.Eqpt);
        bg_Adventure.SetActive(type == IAPValuePackType.Adventure);
        bg_CombatCare.SetActive(type == IAPValuePackType.CombatCare);
        countdown.Until(GetExpiryContext(type, data));
        OfferTracking.Opened(data.packID, data.packPrice?.value);
    }

    /// <summary>A buy may have come too late. Nothing closes under the player's hand.</summary>
    private void EndIfGone() =>
        Protocol_Set.Protocol_GetIAPValuePack_Request(
            answer =>
            {
                // Only an empty list means that the offer is gone. Null data changes nothing.
                if (!this.IsAlive() || answer.data is not [])
                    return;
                price.SetSold("UI_ENDED");
                // Takes away the home button alone; the popup stays open with its price marked as
                // ended.
                Withdraw();
            },
            GetUrlContext(currentPackType)
        );

    private void Withdraw()
    {
        ButtonOf(currentPackType).Withdraw();
        OfferDoors.Refresh();
    }

    /// <summary>
    /// The grant is null if the answer's list is empty. The rewards panel then gets an empty list,
    /// and the purchase still ends through OnBought.
    /// </summary>
    private void OnBuyPack(IAPValuePackData pack, IAPValuePackBuyData? grant)
    {
        GameDataManager.ReloadLoginData(grant?.loginData);
        Lobby.showRewardItemsPanel.SetData(grant?.itemList ?? [], pack.packName);
        OnBought();
    }

    private void OnBought()
    {
        // Deleted while currentPackType still names the bought pack, so that another pack's mark
        // is not removed.
        Prefs.Player.Delete(SeenKey);
        Hide();
        Withdraw();
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        // The loop variable is new in each round, so every button opens its own type. The popup is
        // looked up on the click, not during set-up.
        foreach (var type in Enum.GetValues<IAPValuePackType>())
            ButtonOf(type).btn.Door.Opens(() => UIUtils.SharedInstance.GetPopup<ValuePackPopup>().Show(type));
    }

    [Template("Popups/ValuePackPopup")]
    private static Node Build() =>
        Ui.Popup<ValuePackPopup>(
            null,
            popup =>
                Ui.Column(
                    popup.bg_Eqpt = OfferPieces.Poster("Armoury"),
                    popup.bg_Adventure = OfferPieces.Poster("Adventure").Hidden(),
                    popup.bg_CombatCare = OfferPieces.Poster("Care").Hidden(),
                    OfferPieces.Counter(out popup.items, out popup.countdown, out popup.price)
                ),
            tone: Tone.Pink,
            heading: (popup, label) => popup.namePopup = label
        );
}
