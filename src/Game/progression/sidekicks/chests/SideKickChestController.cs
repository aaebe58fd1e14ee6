/*
 * Settles at each redraw whether keys or gems pay, and leaves the outcome in takesKeys and
 * blockBuy; a later tap reads blockBuy to choose between sending the request and showing the shop
 * popup.
 */
namespace kwb;

/// <summary>A chest that takes keys while there are enough, and else gems.</summary>
public sealed class SideKickChestController : SideKickChest
{
    public bool takesKeys { get; private set; }
    public bool blockBuy { get; private set; }

    protected override void SetupPrice(ChestInfor offer)
    {
        // The cost list must hold the gem price first and the key price second.
        var (priceGem, priceKey, profile) = (offer.cost[0].price, offer.cost[1].price, GameDataManager.LoginData);
        takesKeys = profile.sidekick_key >= priceKey;
        // With no key for a key price of 1, 80 gems against 100 block the purchase; one key would
        // lift that.
        blockBuy = !takesKeys && profile.gem < priceGem;
        priceIcon.Sprite = Art.Get(Theme.IconOf(takesKeys ? ResourceType.SidekickKey : ResourceType.Gem));
        openChest.Cost = priceIcon.Sprite.Id;
        priceText.Text = blockBuy ? $"<color=red>{priceGem}</color>" : $"{(takesKeys ? priceKey : priceGem)}";
        openChest.ShowAffordable(!blockBuy);
    }

    protected override void OnClickOpenChest()
    {
        if (blockBuy)
            Lobby.shopInsufficientPopup.SetData(CostType.Gem, Offer!.cost[0].price);
        else
            Holder.SendChange<SideKickOpenChest>(
                Request,
                answer => Holder.OnOpened(answer.data, isSuper: true),
                Camp.Reload
            );
    }
}
