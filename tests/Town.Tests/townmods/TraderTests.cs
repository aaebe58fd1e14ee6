/*
 * Plays through the trader of a battle town: the cards sold at his stall, the favours in
 * TradingPanel and the button that takes all that is free at once. Each test starts its own town
 * or battle, arranges shared game state such as the card pool, the hero's wood or the login data,
 * and then presses controls or calls their handlers directly. Where a test chooses the cards on
 * offer, KeepOnly narrows the pool before GetTownModListThisWave draws from it, and the draw comes
 * before the stall is visited. RunFor lets simulated time pass so that panels can open and buttons
 * can refresh.
 */
using static kwb.TownModManager;

namespace Duskmere.Game.Tests;

public sealed class TraderTests : TownModTest
{
    private static TownModTraderPanel Stall => UIUtils.SharedInstance.GetPopup<TownModTraderPanel>();

    /// <summary>
    /// Puts the hero into the trader's zone, after which the stall must open by itself within a
    /// second. The town has to be started first, and the offers drawn if the test depends on them.
    /// </summary>
    private void VisitStall()
    {
        Hero.Position = Level.mainBuilding.tradingGroup.traderZone.Position;
        RunFor(1);
        Assert.True(Stall.active);
    }

    [Fact]
    public void ADiscountedModIsSoldOnceAndOnlyToWhoCanPay()
    {
        StartEmptyTown();
        KeepOnly(6, 11, 9);
        (Mods.dataConfigs.discountAppearPercentage, Mods.dataConfigs.discountPercentage) = (
            1,
            [new() { discount = 0.3f, weight = 1 }]
        );
        Mods.GetTownModListThisWave();
        Assert.NotEqual(
            Mod(9),
            Assert.Single(Mods.listTownModThisWave, offer => offer.Value == TOWNMOD_TRADER_COST_TYPE.ADS).Key
        );
        VisitStall();
        Assert.Null(new ScreenDefaults().DefaultAmong(Reach.Controls()));

        var card = Assert.Single(Stall.listTownModTraderEntry, card => card.Node.IsActive && card.data.isDiscount);
        // The only discount configured is 0.3, so seven tenths of the cost remain, rounded down by
        // the integer division: a cost of 105 gives 735 / 10 = 73.
        var price = card.data.cost * 7 / 10;
        // Leaves the purse one short whatever it held: at a price of 73 it has 72, and the pick-up
        // must fail. The later gain of price + 1 makes that 146, so 73 left at the end proves a
        // single payment.
        Hero.playerWood.GainWood(price - 1 - Wood);
        card.OnPickUp();
        Assert.Empty(Mods.pickedDict);
        Hero.playerWood.GainWood(price + 1);
        Tap(card.btn_bio.Node.Box().ScreenBounds.Center);
        RunFor(1);
        Assert.True(Stall.itemInfoUI.Node.IsActive);
        Assert.DoesNotContain(Stall.itemInfoUI.btn_close, Reach.Controls());
        card.OnPickUp();
        Assert.Equal((price, 1, true), ((int)Wood, Mods.pickedDict.Count, card.img_soldout.IsActive));
    }

    /// <summary>The first Enter is pressed blind, and whoever presses on after a purchase means to leave.</summary>
    [Theory]
    [InlineData(Key.Enter, 3)]
    [InlineData(Key.PadSouth, 2)]
    public void PressingOnTakesWhatIsFreeAndLeaves(Key key, int presses)
    {
        StartEmptyTown();
        if (key == Key.PadSouth)
            TakeUpGamepad();
        PlayerDataPrefabs.NumberTutBattle = (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_TRADER;
        Mods.GetTownModListThisWave();
        // Enough wood to buy with, so that a press which paid for a card would show as a purse
        // below 5000.
        Hero.playerWood.SetWood(5000);
        VisitStall();
        // The stall must still be open before each press and closed after the last, so the number
        // of presses is exact: one too few leaves it open, one too many fails inside the loop.
        for (var press = 0; press < presses; press++)
        {
            Assert.True(Stall.active);
            PushKey(key);
            RunFor(1);
        }
        Assert.Equal((1, true, false), (Mods.pickedDict.Count, Wood >= 5000, Stall.active));
    }

    [Fact]
    public void TheFirstWareIsFreeWhateverTheNightsCardsHaveBrought()
    {
        StartEmptyTown();
        PlayerDataPrefabs.NumberTutBattle = (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_TRADER;
        Mods.GetTownModListThisWave();
        var promised = Mods.listTownModThisWave.Keys.First();
        // Takes the very card that headed the first draw, then draws again. The stall must still
        // fill three places, none of them sold out, and keep the first one free.
        Mods.PickTownMod(promised, 4);
        Mods.GetTownModListThisWave();
        VisitStall();

        var cards = Stall.listTownModTraderEntry.FindAll(card => card.Node.IsActive);
        Assert.Equal(3, cards.Count);
        Assert.DoesNotContain(cards, card => card.img_soldout.IsActive);
        Assert.True(cards[0].btn_free.Node.IsActive);
    }

    [Fact]
    public void AStageHasOneFreeRerollAndOneForAVideoEvenWithNothingLeft()
    {
        StartEmptyTown();
        GameDataManager.LoginData.skipADS = true;
        VisitStall();
        // Empties the pool only after the stall has opened, so both rerolls find nothing to offer.
        // Each must be used up all the same, with its button gone and the out-of-stock text shown.
        KeepOnly();
        Tap("freeRerollBtn");
        RunFrames();
        Tap("adsRerollBtn");
        Assert.Equal(
            (false, false, true),
            (Stall.freeRerollBtn.Node.IsActive, Stall.adsRerollBtn.Node.IsActive, Stall.outOfStockText.IsActive)
        );
    }

    [Fact]
    public void AFavourIsFreeOnceThenChargedOnceAndEndsWithItsWave()
    {
        StartBattle(SecondStage, Row(1), Row(2), Row(3));
        var (health, purse) = (Hero.playerHealth.maxHP, GameDataManager.LoginData.gem);
        List<Vector2> free = [];
        // Two waves in a row: the first favour leaves the purse as it was, the second costs 30
        // gems in all.
        foreach (var (paid, gems) in ((bool, int)[])[(false, purse), (true, purse - 30)])
        {
            Tap("btn_trader");
            RunFor(1);
            Tap("servicesBtn");
            RunFor(1);
            var row = UIUtils.SharedInstance.GetPopup<TradingPanel>().listUIs[0];
            Assert.Equal(!paid, row.btn_free.Node.IsActive);
            free.Add((paid ? row.btn_ads : row.btn_free).Box.ScreenBounds.Center);
            Tap((paid ? row.btn_gem : row.btn_free).Node.Box().ScreenBounds.Center);
            // Asks for the same favour again straight after the tap. The gems checked below show
            // that this second request charges nothing, neither in the free round nor in the paid
            // one.
            row.ActiveByGem();
            UIUtils.SharedInstance.HidePopup<TradingPanel>();
            Assert.Equal((gems, 1f), (GameDataManager.LoginData.gem, Clock.Scale));
            // Half as much health again in both rounds. Had the first favour outlived its wave,
            // the second would reach 2.25 times the starting value.
            Assert.Equal(health * 1.5f, Hero.playerHealth.maxHP, 1f);
            Stall.Hide();
            WinNight();
            RunFor(1);
            Assert.Equal((gems, health), (GameDataManager.LoginData.gem, Hero.playerHealth.maxHP));
        }
        // Who is used to the place of what is free comes upon no price there.
        Assert.Equal(free[0], free[1]);
    }

    [Theory]
    [InlineData(6, 1, false)]
    [InlineData(26, 0, true)]
    public void OnePressTakesAllThatIsFreeButNoCardWithADrawback(int card, int taken, bool isAnyLeft)
    {
        StartEmptyTown();
        KeepOnly(card);
        AddPlot("dojo", new(12, -16)).LoadData(1, BuildingSkillId.CrossbowDojo);
        AddPlot("tower", new(-12, -16)).LoadData(1, BuildingSkillId.ArrowTower);
        Mods.GetTownModListThisWave();
        Level.loseAutoSpawnRvSilver = true;
        Level.SpawnRewardVideoWood();
        // Reckoned before the press, while the chest still holds its reward: the purse, the loan
        // and the chest's silver. Since the final purse must equal this sum, the card taken along
        // cannot have cost wood.
        var wood = Wood + WoodLoaningTrader.wood_for_loan + Level.OpenWoodChest!.Require<RVSilver>().silverReward;
        RunFor(1);
        GameDataManager.LoginData.skipADS = true;
        Tap("takeAllBtn");
        RunFor(2);
        // Part of the wood may lie on the ground as logs, which count only once the hero has stood
        // where they are.
        foreach (var log in Scene.FindAll<WoodPickup>().Where(log => log.IsLying))
        {
            Hero.Position = log.Position;
            RunFor(1);
        }
        Assert.Equal((taken, wood), (Mods.pickedDict.Count, Wood));
        Assert.All(CacheConfig.SharedInstance.avaliable_Traders, favour => Assert.True(favour.active));
        // Card 26 stays behind as the gift, yet the button must vanish in that case too, as it has
        // nothing more to take.
        Assert.Equal((isAnyLeft, false), (Mods.Gift is not null, Battle.btn_trader.Node.Find("takeAllBtn")!.IsActive));
    }

    [Fact]
    public void ThePressForAllThatIsFreeTakesAVideoOnlyWhereSomethingOfItDoes()
    {
        StartEmptyTown();
        var (free, favours) = (
            Battle.btn_trader.Node.Find("takeAllBtn")!,
            CacheConfig.SharedInstance.avaliable_Traders
        );
        // With card 26 alone in the pool, which the button does not take, its price depends on the
        // favours.
        KeepOnly(26);
        Mods.GetTownModListThisWave();
        RunFor(1);
        Assert.Equal(Payment.Nothing, free.Require<Button>().Cost);
        Tap("takeAllBtn");
        RunFor(0.5f);
        Assert.All(favours, favour => Assert.True(favour.active));

        // Refund makes the favours available again but does not bring back the free turn, so the
        // same button now asks for a video.
        favours.ForEach(favour => favour.Refund());
        RunFor(1);
        Assert.Equal(Payment.Video, free.Require<Button>().Cost);
    }

    [Fact]
    public void NoFavourIsSoldThatCouldNotShortenTheWait()
    {
        StartEmptyTown();
        Assert.Equal(3, Offers());
        // The wait is as short then as the favour would make it.
        Pick(16);
        Assert.Equal(2, Offers());

        // Opens the panel afresh for each count and hides it again, so that the second count
        // reflects the card picked in between.
        static int Offers()
        {
            var panel = UIUtils.SharedInstance.GetPopup<TradingPanel>(show: true);
            var offers = panel.listUIs.Count(row => row.Node.IsActive);
            panel.Hide();
            return offers;
        }
    }

    [Fact]
    public void TheOtherFavoursLendWoodAndShortenOneNightsRevivals()
    {
        StartEmptyTown();
        var (wood, traders) = (Wood, CacheConfig.SharedInstance.avaliable_Traders);
        Assert.DoesNotContain(traders, trader => trader is BioOverloadTrader);
        // Applies the whole list twice over. The purse may grow by one loan only, so a favour
        // already in force must ignore the second call.
        traders.Concat(traders).ToList().ForEach(trader => trader.Apply(usegem: false));
        Assert.Equal(wood + WoodLoaningTrader.wood_for_loan, Wood);
        // Eight seconds after his death the hero must be up again in the first night but still
        // dead in the second, which shows that the shorter revival ends with its night.
        foreach (var isQuick in (bool[])[true, false])
        {
            StartNight();
            Hero.playerHealth.AutoKill();
            RunFor(8);
            Assert.Equal(isQuick, !Hero.playerHealth.isDead);
            Level.EndCurrentWave();
            PlayUntil(() => IsDay);
        }
    }
}
