/*
 * Plays the offers that stand outside the seasons: daily shop, chapter packs, cards, funds, piggy
 * bank and daily discounts. A row opens its panel once and keeps it, and its control function then
 * reads the button from that panel before each try. Rows that cost real money mostly share
 * ForMoney, which counts purchases, while claims count the currency that they pay out.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    /// <summary>
    /// Counts the same deed that AssertWhatCostMoneyIsReported compares with the purchase reports.
    /// Being static, it is not seen by Rows.
    /// </summary>
    private static Deal ForMoney(string path, Func<Component> control) =>
        new(path, control, player => player.Deeds.Of(Deed.Purchase));

    private static Deal FromTheDailyShop(Func<Component> control) =>
        new("shop/2320000", control, player => player.Deeds.Of(Deed.DailyShopItemBought));

    private Deal DailyShopGift()
    {
        var items = OpenDailyShop();
        return FromTheDailyShop(() => items[0].button);
    }

    private Deal DailyShopVideo()
    {
        var items = OpenDailyShop();
        return FromTheDailyShop(() => items[1].button);
    }

    /// <summary>
    /// The item only opens a confirmation, so it is pressed again before each try and the deal is
    /// tapped in the popup.
    /// </summary>
    private Deal DailyShopForGems()
    {
        var items = OpenDailyShop();
        return FromTheDailyShop(() =>
        {
            Press(items[3].button);
            return Lobby.shopDailyConfirmPopup._button;
        });
    }

    private Deal ChapterPackBuy()
    {
        var section = OpenChapterPacks(2);
        return ForMoney("shop/2310000", () => section._chapterPackItems[1].button);
    }

    private Deal CardBuy()
    {
        var panel = OpenCards();
        return ForMoney("monthly_card", () => panel.monthly.buy.button);
    }

    /// <summary>
    /// An end of 0 has to count as a card that is held, for the lifetime card's claim is expected
    /// to pay 35 gems.
    /// </summary>
    private Deal CardClaim()
    {
        var panel = OpenCards(player => player.CardEnds[30000103] = 0);
        return new("claim_monthly_card", () => panel.lifetime.claim.button, player => player.Wallet[Currency.Gem], 35);
    }

    private Deal CardVideo()
    {
        var panel = OpenCards();
        return new("claim_ads_reward", () => panel.ads.button, player => player.Wallet[Currency.Gem], 50);
    }

    private Deal CardInTheTown()
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_SHOP);
        Press(Battle.iapInGameOffer.sevenDayPackage.button);
        return ForMoney("monthly_card", () => Scene.Find<IAPInGamePopup>()!.buySCMBtn.button);
    }

    private Deal CardAtTheTraders()
    {
        var banner = OpenTradersBanner();
        return ForMoney("monthly_card", () => banner.buy.button);
    }

    private Deal FundBuy()
    {
        var panel = OpenFunds(accountLevel: 2);
        return ForMoney("v1/funds", () => panel.buyPremium.button);
    }

    /// <summary>
    /// Takes the free reward of the first row, so the fund need not be bought first.
    /// </summary>
    private Deal FundClaim()
    {
        var panel = OpenFunds(accountLevel: 2);
        return new("claim_funds", () => panel.Rows[0].free.thisBtn, player => player.Wallet[Currency.Gold], 500);
    }

    private Deal PiggyBankBuy()
    {
        var popup = OpenPiggyBank(new() { Expiry = Calendar.GetUtcNow().ToUnixTimeSeconds() });
        return new("piggy_bank", () => popup._buyBtn.button, player => player.Wallet[Currency.Gem], 600);
    }

    /// <summary>
    /// The first pack pays gems and is no purchase; the second, in DiscountForMoney, goes by the
    /// same path but counts as one.
    /// </summary>
    private Deal DiscountForAVideo()
    {
        var panel = OpenDiscounts();
        return new("daily_discount", () => panel.currentPacks[0].buyBtn, player => player.Wallet[Currency.Gem], 10);
    }

    private Deal DiscountForMoney()
    {
        var panel = OpenDiscounts();
        return ForMoney("daily_discount", () => panel.currentPacks[1].buyBtn);
    }

    /// <summary>
    /// Five days with a buy must be enough for the second chest. The track is kept from before the
    /// refusal, so it has to be usable still at the second try.
    /// </summary>
    private Deal DiscountMilestone()
    {
        var track = OpenDiscounts(daysWithABuy: 5).milestoneCtrl.track;
        return new(
            "claim_total_days",
            () => track.Chests[1].chestBtn,
            player => player.Wallet[Currency.BuildingSilverKey],
            3
        );
    }
}
