/*
 * Takes a test straight to one of the standing offers or a section of the shop. Each method first
 * starts a game with the feature that it needs, handing over any change to the player as an edit,
 * and then presses the same buttons as a player would. It returns the panel or items that this
 * brings up, ready to be checked.
 */
using Duskmere.Server;

namespace Duskmere.Testing;

// Shortcuts to the shop's sections and the standing offers.
public partial class DrivenGame
{
    public MonthlyCardPanel OpenCards(Action<Player>? edit = null)
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_MONTHLYCARD, edit);
        return OpenFromHome<MonthlyCardPanel>(Lobby.mainGameUI.vipBtn);
    }

    /// <summary>Opens the trader's services as a regular, to whom they show the ad-free card.</summary>
    public SuperMonthlyCardBanner OpenTradersBanner()
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_MONTHLYCARD);
        // Has to come after the start and before the trader is pressed, so that the panel opens
        // for a trader who has already been used.
        CacheConfig.Instance.avaliable_Traders[0].FreeUse = 2;
        Press(Battle.btn_trader);
        Press(Scene.Find<TownModTraderPanel>()!.servicesBtn);
        // Press runs the game for a second after each tap, so the banner has had time to appear
        // before it is looked up.
        return Scene.Find<SuperMonthlyCardBanner>()!;
    }

    public GrowthFundsPanel OpenFunds(int accountLevel)
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_GROWFUND, player => player.Level = accountLevel);
        return OpenFromHome<GrowthFundsPanel>(Lobby.mainGameUI.growFundBtn);
    }

    public PiggyBankPopup OpenPiggyBank(PiggyBank bank)
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_PIGGYBANK, player => player.PiggyBank = bank);
        return OpenFromHome<PiggyBankPopup>(Lobby.mainGameUI.piggyBankBtn);
    }

    public DailyDiscountPanel OpenDiscounts(int daysWithABuy = 0)
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_DAILYDISCOUNT, player => player.Discounts.Days = daysWithABuy);
        return OpenFromHome<DailyDiscountPanel>(Lobby.mainGameUI.dailyDiscountBtn);
    }

    public List<DailyShopItem> OpenDailyShop(int gems = 500)
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_DAILYSHOP, player => player.Wallet[Currency.Gem] = gems);
        SelectTab(BottomTabGroup.Shop);
        return Lobby.shopPanel._dailyPack._dailyShopItems;
    }

    public ChapterPack OpenChapterPacks(int chaptersCleared)
    {
        // StartAtTab applies the edit before the town starts, so the shop first opens with these
        // chapters already won.
        StartAtTab(
            BottomTabGroup.Shop,
            player =>
            {
                // With 3 chapters cleared, the stages First, First + 1 and First + 2 get one win
                // each; with 0 none does.
                for (int chapter = 0; chapter < chaptersCleared; chapter++)
                    player.Campaign.RecordOf(StageIds.First + chapter).Wins = 1;
            }
        );
        return Lobby.shopPanel.ChapterPack;
    }
}
