/*
 * Plays four purchases in the shop, all through InShop, which starts with 500 gems so that the
 * dearest, at 90, is covered. ShopGold checks the gems paid, not the gold received.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal ShopSupplies() => InShop(shop => shop.supplyCratePackNew.suppliesItem.x1Btn, Currency.Gem, -50);

    private Deal ShopCrate() => InShop(shop => shop._supplyCratePack.supplyCrateItems[0].priceBtn, Currency.Gem, -30);

    private Deal ShopGold() =>
        InShop(shop => ((ResourcesPack)shop._goldPack).resourcesItems[1]._button, Currency.Gem, -90);

    private Deal ShopGems() =>
        InShop(shop => ((ResourcesPack)shop._gemPack).resourcesItems[0]._button, Currency.Gem, 2 * 25);

    /// <summary>
    /// The panel is handed to the control function only when a try asks for it, so the button is
    /// the one shown at that moment.
    /// </summary>
    private Deal InShop(Func<ShopPanel, Component> control, Currency currency, int by)
    {
        StartAtTab(BottomTabGroup.Shop, player => player.Wallet[Currency.Gem] = 500);
        return new("/shop/", () => control(Lobby.shopPanel), player => player.Wallet[currency], by);
    }
}
