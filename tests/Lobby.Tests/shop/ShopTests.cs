/*
 * Opens the shop for a player with a set number of gems or keys, presses prices and looks at three
 * things: how many requests went out, whether rewards are shown, and what the wallets hold. Offer
 * gives the tests short names for prices. Faults are brought in through Server.Fail or by
 * answering requests in Http.Intercept, and time passes only as the tests run or skip it. Other
 * tests deal with scrolling, early taps and repeated taps, where the question is whether a touch
 * counts as a purchase.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Buying in the shop, by taps, from the real server.</summary>
public class ShopTests : DrivenGame
{
    private ShopPanel Shop => Lobby.shopPanel;
    private SuppliesItem Supplies => Shop.supplyCratePackNew.suppliesItem;
    private SupplyCrateItem WatchCrate => Shop._supplyCratePack.supplyCrateItems[0];
    /// <summary>
    /// Counts requests and not purchases, so one that is repeated after a lost answer counts twice.
    /// A press that is turned down before anything is sent leaves it at 0.
    /// </summary>
    private int Buys => Requests.Count(request => request.Url.Contains("/shop/"));
    private bool ShowsRewards => Lobby.showRewardItemsPanel.active || Lobby.shopOpenPackPanel.active;
    private static LoginData Profile => GameDataManager.LoginData;

    private static ResourcesItem Pack(ShopPack section, int index) => ((ResourcesPack)section).resourcesItems[index];

    private void OpenShop(int gems) => StartAtTab(BottomTabGroup.Shop, player => player.Wallet[Currency.Gem] = gems);

    /// <summary>
    /// Any name but the three listed, such as "gems", stands for the first gem pack.
    /// </summary>
    private Button Offer(string name) =>
        name switch
        {
            "supplies" => Supplies.x1Btn,
            "crate" => WatchCrate.priceBtn,
            "gold" => Pack(Shop._goldPack, 1)._button,
            _ => Pack(Shop._gemPack, 0)._button,
        };

    [Fact]
    public void ATooltipGoesAsTheWheelTakesAwayWhatItIsAbout()
    {
        OpenChapterPacks(5);
        var tile = Scene.FindAll<RewardTiles>().SelectMany(tiles => tiles.Items).First(tile => IsUncovered(tile.Node));
        Tap(tile.Position);
        RunFor(1);
        Assert.True(Lobby.blockInfo.Node.IsActive);
        // The wheel is turned for one frame and set back to 0, since the input that was fed last
        // would otherwise go on scrolling.
        Input.Feed(Input.Latest with { Wheel = -1 });
        RunFrames();
        Input.Feed(Input.Latest with { Wheel = 0 });
        RunFor(0.5f);
        Assert.False(Lobby.blockInfo.Node.IsActive);
    }

    [Theory]
    [InlineData(85)]
    [InlineData(-85)]
    public void WhoScrollsAslantFromAPriceBuysNothing(float way)
    {
        OpenChapterPacks(5);
        var prices = Shop.Node.GetAllInChildren<Button>().Where(price => price is { Cost: not null, IsUsable: true });
        var tried = 0;
        foreach (var price in prices.ToList())
        {
            var list = Shop.scrollbar;
            list.FocusOnItem(price.Box);
            RunFor(1);
            // A price that cannot be touched, or a list that is at its end in the direction of the
            // drag, could not show whether the list follows.
            if (!price.IsReachable || !list.HasMore(new Vector2(0, -way)))
                continue;
            var (start, place) = (list.Distance.Y, price.Box.ScreenBounds.Center);
            Input.FeedPointer(place, down: true);
            RunFrames();
            // With the pointer down on the price, the hand first moves 24 sideways and then 85
            // along the list. The slant must neither press the price nor keep the list from moving
            // by more than 40.
            var turn = place + new Vector2(24, 0);
            Drag(turn, turn + new Vector2(0, way), 0.2f);
            Assert.True(MathF.Abs(list.Distance.Y - start) > 40, $"{price} held the list.");
            RunFor(1);
            tried++;
        }
        // More than five prices must really have been tried, or a list that skipped them all would
        // pass.
        Assert.Equal((true, 0, false), (tried > 5, Buys, ShowsRewards));
    }

    /// <summary>He turns it up and down, by one to six notches, and goes to a control that he sees then.</summary>
    [Fact]
    public void WhoPressesSoonAfterTurningTheWheelIsHeard()
    {
        const int presses = 50;
        const float travelTime = 0.1f;
        OpenChapterPacks(5);
        var heard = 0;
        var buttons = Shop.scrollbar.Content.Node.GetAllInChildren<Button>(includeInactive: true);
        foreach (var button in buttons)
        {
            // The buttons lose what they do and count instead, so that fifty presses neither buy
            // nor open anything over the list.
            button.Clicked.RemoveAll();
            button.Clicked.Add(() => heard++);
        }
        for (var (press, way) = (0, -1); press < presses; press++)
        {
            if (!Shop.scrollbar.HasMore(new Vector2(0, way)))
                way = -way;
            // Runs from press % 6 down to 0, so press 0 turns one notch and press 5 turns six.
            for (var notches = press % 6; notches >= 0; notches--)
            {
                Input.Feed(Input.Latest with { Wheel = way });
                RunFrames(4);
            }
            // The travel time is taken off here and run below with the pointer already at its
            // goal. From the last notch to the press it is thus 0.4 seconds for press 0 and 0.9
            // for press 10.
            RunFor(0.4f + press % 11 * 0.05f - travelTime);
            var open = buttons.FindAll(button => button.IsReachable);
            // The place is chosen before the hand travels, as a person aims at what he sees. If
            // the list still moved, the press would miss, and heard would fall short of fifty.
            var place = open[press % open.Count].Box.ScreenBounds.Center;
            Input.FeedPointer(place, down: false);
            RunFor(travelTime);
            Drag(place, place, 0.1f);
            RunFor(1);
        }
        Assert.Equal(presses, heard);
    }

    [Fact]
    public void AShopThatDoesNotLoadSaysSoAndLeadsBackToTheTown()
    {
        Server.Fail("shop", times: 99);
        StartBattle(SecondStage + 1);
        Tap("ShopTab");
        RunFor(1);
        // The failed load must bring a message and also set the tab back to the town, so that the
        // same tab can be tapped again once the server answers.
        Assert.Equal(
            (true, BottomTabGroup.Home),
            (Shows("The server is not answering"), Lobby.bottomTabGroup.GetCunrrentIndexTab())
        );
        Server.StopFailing();
        Tap("Close");
        Tap("ShopTab");
        RunFor(1);
        Assert.True(Lobby.shopPanel.active);
    }

    /// <summary>
    /// Once the gift of the daily shop is taken, a key tells of the crates, and then a video of the gold at the end, since
    /// that of the crates has to wait.
    /// </summary>
    [Fact]
    public void TheTabLeadsToWhatItsMarkTellsOf()
    {
        StartInChapter(ChapterOf(GameFeatureUnlock.UNLOCK_DAILYSHOP));
        AssertLeadsTo(Shop._dailyPack._dailyShopItems[0].notiImg, "Icons/Alert");
        Collect(Shop._dailyPack._dailyShopItems[0].button);

        Server.EditPlayer(player => player.Wallet[Currency.BuildingSilverKey] = 1);
        AssertLeadsTo(Supplies.x1Price._imgNoti, "Icons/Dot");

        // The key is taken away and the video of this pack is put off by 100 seconds, which leaves
        // the gold as the next thing to tell of.
        Server.EditPlayer(player =>
        {
            player.Wallet[Currency.BuildingSilverKey] = 0;
            player.Packs[2390001] = new() { AdReadyAt = Clock.UnixSeconds + 100 };
        });
        AssertLeadsTo(Pack(Shop._goldPack, 0)._button.Node, "Icons/Dot");

        void AssertLeadsTo(Node marked, string look)
        {
            // He starts from the town each time, because the mark is checked there and the tab
            // must then scroll to its place by itself. Profile and shop are fetched first, as the
            // changes were made on the server alone.
            SelectTab(BottomTabGroup.Home);
            Protocol_Set.Protocol_GetProfile_Request(Profile.token, GameDataManager.ReloadLoginData);
            Shop.OnLoadShop();
            RunFor(1);
            Assert.Equal(look, Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Shop).notiImg.Sprite!.Id);
            SelectTab(BottomTabGroup.Shop);
            Assert.True(Shop.scrollbar.Box.ScreenBounds.Contains(marked.Position), $"{marked}");
        }
    }

    [Fact]
    public void APriceThatAnotherPurchasePutsOutOfReachSaysSoAtOnce()
    {
        OpenShop(gems: 500);
        var ten = Supplies.x10Price.value;
        Assert.Equal(Color.White, ten.Color);
        Press(Lobby.header.addEnergyBtn);
        Press(Scene.Find<EnergyPanel>()!.gemBtn);
        // Ten crates cost 450. The energy takes 100 of the 500 gems, so the label noted above has
        // to turn pink without the page being opened again.
        Assert.Equal((400, Theme.ColorOf(Tone.Pink)), (Profile.gem, ten.Color));
    }

    /// <summary>
    /// He has 10 gems, so a price of 50 leaves 40 missing, 30 leaves 20 and 90 leaves 80. The
    /// shortfall is worked out before anything is sent.
    /// </summary>
    [Theory]
    [InlineData("supplies", 40)]
    [InlineData("crate", 20)]
    [InlineData("gold", 80)]
    public void AnUnpayableBuyNamesTheShortfallAndSendsNothing(string offer, int missing)
    {
        OpenShop(gems: 10);
        Press(Offer(offer));
        Assert.True(Shows($"You need {missing} more gems"));
        Assert.Equal(0, Buys);

        Press(Lobby.shopInsufficientPopup.goNowBtn);
        Assert.True(Pack(Shop._gemPack, 3)._button.IsReachable);
    }

    [Fact]
    public void AWideShopOpensAtItsTopWhereTheGiftIsInViewThere()
    {
        Viewport.Pixels = new(1920, 1080);
        OpenKickStartShop();
        // A gift usually draws the page towards it. Here there is more below, yet the list must
        // stay at 1, its top, because the gift is in view from there.
        Assert.True(Shop.HasDailyGift && Shop.scrollbar.HasMore(-Vector2.UnitY));
        Assert.Equal(1, Shop.scrollbar.NormalizedY);
    }

    [Theory]
    [InlineData(6, true)]
    [InlineData(7, false)]
    public void AWideShopShowsAllAtOnceOrElseTheFirstSectionsWhole(int chapter, bool showsAll)
    {
        Viewport.Pixels = new(1920, 1080);
        SkipToChapter(chapter);
        StartInChapter(chapter);
        SelectTab(BottomTabGroup.Shop);
        var view = Shop.scrollbar;
        Assert.Equal(showsAll, !view.HasMore(-Vector2.UnitY));
        ShopPack[] first = [Shop._chapterPack, Shop._dailyPack, Shop.supplyCratePackNew, Shop._supplyCratePack];
        Assert.All(first, section => Assert.True(section.Node.Box().ScreenBounds.Y > view.Box.ScreenBounds.Y));
    }

    /// <summary>The page has lain there, unseen, since the lobby was loaded.</summary>
    [Fact]
    public void TheFirstOpeningTakesNoPressBeforeItCanBeSeen()
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_SHOP, player => player.Wallet[Currency.Gem] = 500);
        RunFor(1);
        Tap("ShopTab");
        RunUntil(() => Shop.active);
        // The first two clicks fall within about 0.4 seconds of the opening and must do nothing.
        // The third comes some 0.3 seconds later and buys, which also shows that the place was
        // right.
        Click();
        RunFor(0.35f);
        Click();
        Assert.Equal(0, Buys);
        RunFor(0.3f);
        Click();
        Assert.Equal(1, Buys);

        void Click()
        {
            Input.Tap(Offer("supplies").Position);
            RunFrames(2);
        }
    }

    /// <summary>The hand is still on its way as it clicks, and trembles. The rewards come just before its second click.</summary>
    [Fact]
    public void ADoubleClickOnAPriceLeavesTheRewardsInView()
    {
        OpenShop(gems: 500);
        var price = Offer("supplies").Box.ScreenBounds.Center;
        // The hand comes from 60 to the left and clicks at 24 and then 16 left of the middle. With
        // a lag of 0.06 seconds and 0.17 between the clicks, the second finds the rewards open and
        // must not put them away.
        Input.FeedPointer(price - new Vector2(60, 0), down: false);
        RunFor(0.3f);
        Http.Lag = static _ => 0.06f;
        foreach (var x in (float[])[-24, -16])
        {
            Input.Tap(price + new Vector2(x, 0));
            RunFor(0.17f);
        }
        Assert.True(ShowsRewards);
    }

    [Fact]
    public void OnlyAPriceWithinReachIsGreenAndThatFollowsEachBuy()
    {
        OpenShop(gems: 80);
        Assert.Equal(Theme.Button(Tone.Confirm), Offer("supplies").Image!.Sprite);

        // This takes 50 of the 80 gems. Another for 50 is then out of reach, while the crate costs
        // exactly the 30 that are left and so stays green.
        Press(Offer("supplies"));
        Assert.Equal(Theme.Button(Tone.Dark), Offer("supplies").Image!.Sprite);
        Assert.Equal(Theme.Button(Tone.Confirm), Offer("crate").Image!.Sprite);
    }

    [Fact]
    public void KeysThatCameByAnotherWayPayForTenCrates()
    {
        OpenShop(gems: 500);
        Assert.Equal("450", Supplies.x10Price.value.Text);
        SelectTab(BottomTabGroup.Home);
        RunFor(1);
        Server.EditPlayer(player => player.Wallet[Currency.BuildingSilverKey] = 10);
        // The profile is not fetched here, so the keys are entered on both sides by hand. Opening
        // the tab again must be enough to turn the price from gems to keys.
        Profile.building_silverKey = 10;
        SelectTab(BottomTabGroup.Shop);
        RunFor(1);
        Assert.Equal("10/10", Supplies.x10Price.value.Text);
    }

    [Theory]
    [InlineData(Currency.BuildingSilverKey, 50)]
    [InlineData(Currency.SilverKey, 30)]
    public void WhoTapsOnAfterHisLastKeyKeepsHisGemsUntilHeHasSeenThePrice(Currency key, int price)
    {
        StartAtTab(BottomTabGroup.Shop, player => (player.Wallet[key], player.Wallet[Currency.Gem]) = (1, 500));
        // The supplies have one button whose price changes from key to gems, while the watch crate
        // swaps one button for another. Both come to the same danger: gems being asked where a key
        // was tapped.
        var isSupplies = key == Currency.BuildingSilverKey;
        var byKey = isSupplies ? Supplies.x1Btn : WatchCrate.keyBtn;
        var byGems = isSupplies ? Supplies.x1Btn : WatchCrate.priceBtn;
        byKey.Node.GetInParents<ScrollView>()!.FocusOnItem(byKey.Box);
        RunFor(1);
        var place = byKey.Box.ScreenBounds.Center;
        for (var taps = 0; taps < 30; taps++)
        {
            Drag(place, place, 0);
            RunFor(0.2f);
        }
        // Of thirty taps on one spot, the first spends the key and the rest must spend nothing,
        // though the price in gems now lies under that very spot. A press made after that does
        // buy, for 50 or 30 gems.
        Assert.Equal((1, 500), (Buys, Server.ReadPlayer().Wallet[Currency.Gem]));
        Assert.Equal(byGems.Node, Pointer.PressTargetAt(place));
        Press(byGems);
        Assert.Equal(500 - price, Server.ReadPlayer().Wallet[Currency.Gem]);
    }

    [Fact]
    public void ACrateWhoseLastKeyWentUnnoticedIsOfferedForGemsAfterATap()
    {
        StartAtTab(BottomTabGroup.Shop, player => player.Wallet[Currency.SilverKey] = 1);
        // The shop was drawn with one key. Taking it away on both sides without a redraw leaves a
        // key button that no longer holds true, and the tap on it must bring the price in gems.
        Profile.silverKey = 0;
        Server.EditPlayer(player => player.Wallet[Currency.SilverKey] = 0);

        Press(WatchCrate.keyBtn);

        Assert.True(WatchCrate.priceBtn.Node.IsActive);
    }

    /// <summary>A late answer can bring the crate over a screen that holds the pause, and that then cannot be reached.</summary>
    [Fact]
    public void ACrateWithASuperItemOpensUnderThePause()
    {
        OpenShop(gems: 100);
        Press(Offer("crate"));
        var crate = Lobby.shopOpenPackPanel;
        crate.Hide();
        // The pause is held by something that never lets go of it here, so the opening has to run
        // on time that does not stand still. The four seconds outlast the three of a super reward.
        PauseController.SharedInstance.Hold(Shop);

        crate.SetData(
            [
                new()
                {
                    type = ResourceType.Gold,
                    value = 1,
                    isSupper = true,
                },
            ],
            Rarity.Excellent
        );
        RunFor(4);

        Assert.True(crate.tapToContinueBtn.IsReachable && crate.tapToContinueBtn.Interactable);
    }

    [Fact]
    public void ARefusedBuyShowsNoReward()
    {
        OpenShop(gems: 100);
        // A refusal is an answer, so it is not asked for again: one request goes out, whereas an
        // answer that is lost leads to a second.
        Server.Fail("shop/", errorCode: 409);
        Press(Offer("gems"));
        Assert.Equal((1, false), (Buys, ShowsRewards));
    }

    [Fact]
    public void APackThatIsTooDearSaysWhatIsMissingAndWhenItIsThere()
    {
        Server.AllowancePerDay = 500;
        OpenShop(gems: 0);
        Press(Offer("gems"));
        RunFor(5);
        TapAway();
        int gems = Profile.gem;

        Press(Pack(Shop._gemPack, 1)._button);

        Assert.True(Shows("You need $0.98 more"));
        Assert.Equal((gems, false), (Profile.gem, ShowsRewards || Lobby.LoadingPurchase.active));
    }

    [Fact]
    public void ACrateWhoseAnswerIsLostIsChargedOnceAndTheNextOneAgain()
    {
        OpenShop(gems: 100);
        // The server books the purchase and then fails to answer. The game asks again, which makes
        // two requests, but the server must know the second for the same purchase: 100 - 30 = 70,
        // with the reward shown.
        Server.Fail("shop/2350000", afterCommit: true);
        Press(Offer("crate"));
        Assert.Equal((2, true, 70), (Buys, ShowsRewards, Server.ReadPlayer().Wallet[Currency.Gem]));

        // Invoked directly, because the rewards still lie over the button. This is a new purchase
        // and must not be taken for a repeat, so 70 goes down to 40.
        WatchCrate.priceBtn.Clicked.Invoke();
        RunFor(1);
        Assert.Equal(40, Server.ReadPlayer().Wallet[Currency.Gem]);
    }

    [Theory]
    [InlineData(507, "{}", "closeBtn")]
    [InlineData(401, """{"errorCode":405}""", "quitButton")]
    public void ANoticeThatOpensAsTheSceneChangesCanBeAnswered(int status, string answer, string button)
    {
        OpenShop(gems: 100);
        Http.Intercept = _ =>
        {
            // It removes itself before it answers, so one request alone gets this status and those
            // that follow reach the server.
            Http.Intercept = null;
            return new HttpAnswer(status, answer);
        };
        // The scene changes as the call ends, the same moment in which the notice opens. The
        // notice must still be uncovered and at its full size, not stopped halfway through its
        // opening.
        Http.Ended += call =>
        {
            if (call.Answer?.Status == status)
                Scene.Load(BattleScene.Name);
        };
        Press(Offer("gold"));
        RunFor(1);
        var way = Assert.Single(Controls, control => control.Name == button && IsUncovered(control));
        Assert.Equal(Vector2.One, way.GetInParents<GeneralPopupTweener>()!.Node.LocalScale);
    }

    [Theory]
    [InlineData(507, "Not saved", "cannot be saved")]
    [InlineData(503, "Connection", "not answering")]
    public void AServerThatCannotSaveOrIsGoneIsToldOf(int status, string title, string message)
    {
        OpenShop(gems: 100);
        Http.Intercept = _ => new HttpAnswer(status, "{}");
        Press(Offer("gold"));
        Assert.True(Shows(title) && Shows(message));
        Tap("Close");
        RunFor(1);
        Assert.False(Shows(message));
    }

    /// <summary>
    /// Both answers come with status 200, so that alone must not count as success. The first even
    /// carries gold next to its error code, and none of it may be shown.
    /// </summary>
    [Theory]
    [InlineData("""{"errorCode":7,"data":{"item_list":[{"content":"Gold","value":5}]}}""")]
    [InlineData("""{"errorCode":0}""")]
    public void AnAnswerWithAnErrorOrWithoutDataIsNoGrant(string answer)
    {
        OpenShop(gems: 100);
        Http.Intercept = _ => new HttpAnswer(200, answer);
        Press(Offer("gold"));
        Assert.Equal((1, false, 100), (Buys, ShowsRewards, Profile.gem));
    }

    [Fact]
    public void SuppliesTakeAKeyWhileThereIsOneAndThenGems()
    {
        StartAtTab(BottomTabGroup.Shop, player => player.Wallet[Currency.BuildingSilverKey] = 1);
        Press(Supplies.x1Btn);
        Assert.Equal((true, 0, 100), (ShowsRewards, Profile.building_silverKey, Profile.gem));
        // With the key gone, the same button asks for 50 gems and the counter reads "0/1". The
        // gems are still 100, since the key paid.
        Assert.Equal(
            ("50", "0/1"),
            (Supplies.x1Price.value.Text, Shop.supplyCratePackNew.supplyCrateItemAdsKey.keyTxt.Text)
        );
        TapAway();
        Press(Shop.supplyCratePackNew.supplyCrateItemAdsKey.keyBtn);
        Assert.True(Shows("You need a building key"));
    }

    [Fact]
    public void ACrateThatWasFreeTodayIsSoAgainAtMidnightAndItsTimerRunsOnWhileThePageIsAway()
    {
        OpenShop(gems: 0);
        Profile.skipADS = true;
        Press(WatchCrate.adsBtn);
        Press(Lobby.shopOpenPackPanel.skipBtn);
        Press(Lobby.shopPackReceivedPanel.closeBtn);
        SkipTime(UntilTomorrow - TimeSpan.FromSeconds(160));
        // The page is hidden for a minute, during which its timer is not drawn. When it comes
        // back, the countdown must stand where the clock is and not where it was left.
        Shop.panelEquipmentShop.Hide();
        RunFor(60);
        Shop.SelectEquipTab();
        Assert.StartsWith("Free in 00m", WatchCrate.timeCoolDown.label.Text);
        Assert.Equal((true, false), (WatchCrate.adsBtn.Node.IsActive, WatchCrate.adsBtn.Interactable));

        RunFor(41);
        Assert.True(WatchCrate.adsBtn.Interactable);
        Assert.True(Shows("Free today: 1"));
    }

    [Fact]
    public void MissingGroupsAndShortListsHideTheirWidgets()
    {
        // The table holds one group with one pack. The other sections get no data and have to
        // vanish, so that the gold pack is the sole shop item still active.
        Server.SetTable(
            "shop",
            """[{"id":2370000,"packs":[{"id":2370001,"prices":[{"id":"a","type":"Free"}],"rewards":[{"content":"Gold","value":5}]}]}]"""
        );
        OpenShop(gems: 0);
        Assert.True(Shop.active);
        Assert.Equal([Pack(Shop._goldPack, 0)], Shop.Node.GetAllInChildren<ShopItem>());
    }

    [Fact]
    public void TheWatchCrateEndsInTheListOfWhatItHeld()
    {
        OpenShop(gems: 100);
        Press(Offer("crate"));
        Press(Lobby.shopOpenPackPanel.skipBtn);
        var list = Lobby.shopPackReceivedPanel;
        Assert.Equal((true, 2), (list.active, list.Node.GetAllInChildren<BasicItem>().Count));
    }

    [Fact]
    public void AnOpeningRevealsOneRewardATapAndThenListsThemAll()
    {
        OpenShop(gems: 0);
        var (opening, list) = (Lobby.shopOpenPackPanel, Lobby.shopPackReceivedPanel);
        opening.SetData(
            [
                new()
                {
                    type = ResourceType.Fragment,
                    itemId = 3100009,
                    currentRarity = Rarity.Good,
                    value = 3,
                },
                new()
                {
                    type = ResourceType.Equipment,
                    itemId = 3100000,
                    currentRarity = Rarity.Legend,
                    isSupper = true,
                },
            ],
            Rarity.Normal
        );
        RunFor(0.6f);
        Assert.True(Shows("Arrow Tower"));

        // A second tap during the super reward's three seconds must not skip it.
        Press(opening.tapToContinueBtn);
        // The first tap brings on the super reward and this one falls into its build-up. The
        // tower's name must not show yet, and must be there 1.7 seconds later.
        Press(opening.tapToContinueBtn);
        Assert.False(Shows("Rocket Tower"));
        RunFor(1.7f);
        Assert.True(Shows("Rocket Tower"));

        Press(opening.tapToContinueBtn);
        Assert.Equal((false, 2), (opening.active, list.Node.GetAllInChildren<BasicItem>().Count));
    }

    [Fact]
    public void TheCatalogueJoinsPacksProductsAndPrices()
    {
        Prepare();
        var store = IAPManager.Instance;
        Assert.Equal(("$0.99", 0.99m), (store.FindIapPack_Price(2360001), store.FindIapPack_PriceValue(2360001)));
        // Unknown ids give empty text, zero or -1 and do not throw, so callers can ask without
        // checking first.
        Assert.Equal(
            ("", 0m, "", -1),
            (
                store.FindIapPack_Price(1),
                store.FindIapPack_PriceValue(1),
                store.GetRestoreGroup(1),
                store.GetItemIDFromProductID("x")
            )
        );
        Assert.Equal(300000805, store.GetItemIDFromProductID(store.GetProducIdFromItemId(300000805)));
    }

    [Fact]
    public void GoldForAVideoIsShownOnlyOnceItIsGranted()
    {
        OpenShop(gems: 0);
        var (gold, button) = (Profile.gold, Pack(Shop._goldPack, 0)._button);
        Profile.skipADS = true;
        // One press sends the request and repeats it once, which uses up both failures. The gold
        // must not have moved by then; it grows by 300 only after the later press has been
        // answered.
        Server.Fail("shop/2370000/2370001", times: 2);
        Press(button);
        Assert.Equal((2, false, gold), (Buys, ShowsRewards, Profile.gold));
        Assert.True(Shows("The server is not answering"));
        Tap("Close");

        // Set again for the second try, so that it does not depend on what the first press left
        // behind.
        Profile.skipADS = true;
        Press(button);
        Assert.Equal((true, gold + 300), (ShowsRewards, Profile.gold));
    }
}
