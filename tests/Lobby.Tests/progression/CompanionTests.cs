/*
 * Takes side-kicks, mounts and tech parts from their screens into battle. Most tests edit the
 * player before the game starts, press through the screens, and then compare the client's state
 * with the server's record. Where strength matters, InTheNextNight goes home, starts a night,
 * measures and returns to a morning, so the loadout has to be opened again before the next change.
 * FirstHitOn and Swipe do the measuring by the health that a harmless dummy loses, with the hero's
 * gun hidden where its shots would blur the result.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Side-kicks, mounts and tech parts from their doors to the next night, by taps.</summary>
public sealed class CompanionTests : DrivenGame
{
    /// <summary>
    /// The bot's test counts upwards from Repulsor to fill several slots, so the ids after it must
    /// be parts, too.
    /// </summary>
    private const int RazorRim = 2500003,
        Repulsor = 2500004;

    /// <summary>
    /// The second number counts the doors open by then: side-kicks from chapter 6, tech parts from
    /// 8, mounts from 9.
    /// </summary>
    [Theory]
    [InlineData(5, 0), InlineData(6, 1), InlineData(7, 1), InlineData(8, 2), InlineData(9, 3)]
    public void EachDoorOpensAtItsChapterWithAGiftToSpend(int chapter, int open)
    {
        SkipToChapter(5);
        // New players are edited before Boot, so that the game finds him in the chapter from its
        // first answer on. Chapter 5 is First + 4.
        Server.EditNewPlayers(player => player.Campaign.Current = StageIds.First + chapter - 1);
        PlayerDataPrefabs.NumberTutBattle = 999;
        Boot();
        AwaitFirstDay();
        // Claims news only where a door is open; with none open the tab is left unchecked.
        Assert.True(open < 1 || Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Buildings).HasNewsBehind);
        OpenLoadout();
        var camp = OpenSideKicks();
        // A closed door leaves the camp inactive and names the chapter that opens it.
        Assert.Equal((open >= 1, open < 1), (camp.active, Shows("chapter 6")));
        // The gift is a key here, mount news in the stable, and two parts in the workshop.
        Assert.Equal(open >= 1, camp.sidekickMainScreen.gachaChestArea.sideKickChest1.takesKeys);
        camp.Hide();
        var stable = OpenMounts();
        Assert.Equal((open >= 3, open >= 3), (stable.active, MountsManager.ShareInstance.HasNews));
        stable.Hide();
        var workshop = OpenTechParts();
        Assert.Equal((open >= 2, open >= 2 ? 2 : 0), (workshop.active, TechParts.Owned.Count));
        // The workshop is left open on purpose: changing the tab has to close it.
        SelectTab(BottomTabGroup.Home);
        Assert.False(workshop.active);
    }

    [Fact]
    public void ChestsOpenByKeyGemsAndTwoVideosAndTheFourthLevelOpensTheSecondSlot()
    {
        // The key is used first and leaves the 100 gems alone; the second chest takes those. From
        // 25 draws, three chests do not reach level 4, but the fourth does.
        StartWithCompanions(player =>
            (player.Wallet[Currency.SidekickKey], player.Wallet[Currency.Gem], player.SideKicks.Draws) = (1, 100, 25)
        );
        var main = OpenSideKicks().sidekickMainScreen;
        var (paid, video) = (main.gachaChestArea.sideKickChest1, main.gachaChestArea.sideKickChestAdsReward);
        Open(paid);
        Assert.Equal(
            (0, 100, "100"),
            (GameDataManager.LoginData.sidekick_key, GameDataManager.LoginData.gem, paid.priceText.Text)
        );
        Open(paid);
        Open(video);
        Press(main.sideKickSlotSelections[1]);
        Assert.True(Shows("Opens at chest level 4"));
        Open(video);
        Assert.Equal((0, "0/2"), (GameDataManager.LoginData.gem, video.priceText.Text));

        // Gems and videos are both used up, so neither press may send a request: the count stays
        // at two paid chests and two videos.
        Press(video.openChest);
        Press(paid.openChest);
        Assert.True(Shows("You need 100 more gems"));
        Press(Lobby.shopInsufficientPopup.closeButton!);
        Assert.Equal(4, RequestsTo("sidekick_open_chest"));
        Press(main.sideKickSlotSelections[1]);
        Press(main.listSideKickManager.listElement[0]);
        var chosen = Server.ReadPlayer().SideKicks.Slots[1];
        Assert.Equal(OwnedSideKicks.State.SideKicks[0].SideKickid, chosen);
        // Those who are owned but in no slot walk about the camp, so the one just chosen must be
        // gone from there.
        Assert.Equal(
            Server.ReadPlayer().SideKicks.Levels.Keys.Except([chosen]).Order(),
            Scene.FindAll<SideKickControllerUiPreview>().Select(walker => walker.id).Order()
        );
        // The camp was left open.
        SkipTime(UntilTomorrow);
        Assert.Equal("Free (2)", video.priceText.Text);

        void Open(SideKickChest chest) => Collect(chest.openChest);
    }

    [Fact]
    public void ALockedMountLeadsToTheShopOnlyOnADayOnWhichThatSellsShards()
    {
        // Marks the daily shop as unlocked and already shown, so that it can offer shards at all.
        StartWithCompanions(player =>
            player.Features[GameFeatureUnlock.UNLOCK_DAILYSHOP] = GameFeatureStatus.UNLOCK_SHOWED
        );
        var stable = OpenMounts();
        Press(stable.scollViewUI.listUI[2]);
        var leads = 0;
        // The goods change from day to day, so days are skipped until one sells shards. On each
        // the shop button must agree with the stock, and leads ends the search.
        for (var day = 0; day < 60 && leads == 0; day++)
        {
            Press(stable.btn_unlock);
            var shop = stable.unlockUI.unlock_fail_btn_shop;
            var sells = Lobby.shopPanel._dailyPack._dailyShopItems.Exists(item =>
                item.rewardItem.Data?.type == ResourceType.MountShard
            );
            Assert.Equal(sells, shop.Node.ActiveSelf);
            if (sells)
                leads++;
            else
            {
                Press(stable.unlockUI.closeButton!);
                SkipTime(UntilTomorrow);
            }
        }
        // Fails if sixty days went by without shards, since the way to the shop would then be
        // untested.
        Assert.Equal(1, leads);
        Press(stable.unlockUI.unlock_fail_btn_shop);
        Assert.True(Shows("Random mount shard"));
    }

    [Fact]
    public void AMountLacksNothingWhereOnlyTheServerDoesNotAnswer()
    {
        // There are coins in the wallet, so a message about missing horseshoes could only come
        // from misreading the server's silence.
        StartWithCompanions(player => player.Wallet[Currency.MountCoin] = 100);
        var stable = OpenMounts();
        Press(stable.btn_upgrade);
        // Enough failures to outlast repeated attempts.
        Server.Fail("mount_upgrade_level", times: 99);
        Press(stable.upgradeUI.levelUI.btn_level_up);
        RunFor(1);
        Assert.True(Shows("The server is not answering"));
        Assert.False(Shows("Not enough horseshoes"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatAMountLacksIsSaidAtTheButtonForThreeSecondsFromTheLastPress(bool isWide)
    {
        StartWithCompanions(static _ => { });
        if (isWide)
            Viewport.Pixels = new(1920, 1080);
        var stable = OpenMounts();
        // A wide window has the upgrades open beside the list, so the button may not be there to
        // press.
        PressIfShown(stable.btn_upgrade);
        var (levelUp, message) = (stable.upgradeUI.levelUI.btn_level_up, stable.upgradeUI.mountNotification);
        Press(levelUp);
        RunFor(1.5f);
        Press(levelUp);
        // At least 1.5 + 1.7 = 3.2 seconds after the first press the message still stands, so the
        // second press must have started its time anew.
        RunFor(1.7f);
        Assert.True(Shows("Not enough horseshoes"));
        // The message stands above the button, with a gap of at most 60 and no overlap.
        Assert.InRange(message.callout.card.ScreenBounds.Min.Y - levelUp.Box.ScreenBounds.Max.Y, 0, 60);
        RunFor(0.5f);
        Assert.False(message.Node.IsActive);

        Press(levelUp);
        Assert.True(message.Node.IsActive);
        // A refresh takes the message down at once, without waiting for its time to run out.
        stable.RefreshInfo();
        Assert.False(message.Node.IsActive);
    }

    [Theory, InlineData(0), InlineData(1)]
    public void AHandPointsAtTheFirstChestOnlyWhileAKeyOpensIt(int keys)
    {
        StartWithCompanions(player => player.Wallet[Currency.SidekickKey] = keys);
        // The number of keys is also the number of hands expected: none without a key, one with
        // it.
        Assert.Equal(keys, OpenSideKicks().sidekickMainScreen.tutorial.listHandTut.Count(hand => hand.IsActive));
    }

    [Fact]
    public void AHandPointsAtTheListOnlyWhileNobodyIsInASlot()
    {
        StartWithCompanions(player =>
            (player.SideKicks.Levels[SideKickId.WoodKeeper], player.SideKicks.Slots) = (
                1,
                [SideKickId.WoodKeeper, 0, 0]
            )
        );
        var main = OpenSideKicks().sidekickMainScreen;
        Press(main.sideKickSlotSelections[0]);
        Assert.DoesNotContain(main.tutorial.listHandTut, hand => hand.IsActive);

        // These two presses leave the slot empty and chosen, so now the list has the hand.
        Press(main.listSideKickManager.listElement[0]);
        Press(main.sideKickSlotSelections[0]);
        Assert.Contains(main.tutorial.listHandTut, hand => hand.IsActive);
    }

    [Fact]
    public void ASlottedSideKickFightsInTheNextNightAndHarderAfterAnUpgrade()
    {
        // Twelve tokens pay for the one upgrade pressed below.
        StartWithCompanions(player =>
            (player.SideKicks.Levels[SideKickId.WoodKeeper], player.Wallet[Currency.SidekickToken]) = (1, 12)
        );
        var main = OpenSideKicks().sidekickMainScreen;
        Press(main.sideKickSlotSelections[0]);
        Press(main.listSideKickManager.listElement[0]);
        var before = Blow();

        OpenLoadout();
        Press(OpenSideKicks().bottomBar.sideKickBtn);
        Press(Lobby.sideKickPanel.sideKickUpgradeManager.upgradeBtn);
        Assert.True(Blow() > before);

        float Blow() =>
            InTheNextNight(() =>
            {
                // With the hero's gun hidden, the first loss comes from the side-kick. Single
                // fails unless exactly one is in the field.
                Hero.gun.Node.Hide();
                return FirstHitOn(
                    SpawnDummy(SideKickManager.Instance.listSideKick.Single().Position + new Vector2(2, 0), damage: 0)
                );
            });
    }

    [Fact]
    public void WhoIsChosenIsDescribedAndThenTrainedFirst()
    {
        StartWithCompanions(player =>
        {
            // So many draws that the second slot is open as well.
            player.SideKicks.Draws = 60;
            // Relies on the ids from WoodKeeper to Priest following one another without a gap.
            for (var id = SideKickId.WoodKeeper; id <= SideKickId.Priest; id++)
                player.SideKicks.Levels[id] = 1;
        });
        var camp = OpenSideKicks();
        Press(camp.sidekickMainScreen.sideKickSlotSelections[1]);
        Assert.True(Shows("Cleaves through the enemies"));
        Press(camp.sidekickMainScreen.listSideKickManager.listElement[0]);

        Press(camp.bottomBar.sideKickBtn);
        var training = camp.sideKickUpgradeManager;
        Assert.Equal(SideKickId.WoodKeeper, training.id);
        // Being selected is not enough: his tile must also be within reach in the list.
        Assert.True(training.listElement.Single(tile => tile.id == training.id).selecBtn!.IsReachable);
    }

    [Fact]
    public void AWindowThatIsWidenedShowsAtOnceWhatTookTurnsAndKeepsWhatWasChosen()
    {
        StartWithCompanions(player =>
        {
            player.SideKicks.Draws = 60;
            player.SideKicks.Levels = new() { [SideKickId.WoodKeeper] = 1, [SideKickId.Doggo] = 1 };
            player.SideKicks.Slots = [SideKickId.WoodKeeper, 0, 0];
        });
        var camp = OpenSideKicks();
        var main = camp.sidekickMainScreen;
        Press(main.sideKickSlotSelections[0]);
        Widen(true);
        // A narrow window shows either the chests or the list; widening must bring both and keep
        // the lit slot.
        Assert.True(main.gachaChestArea.Node.IsActive && main.listSideKickManager.Node.IsActive);
        Assert.Equal([true, false, false], Lights());
        Press(main.sideKickSlotSelections[1]);
        Press(camp.bottomBar.backBtn);
        Assert.False(camp.active);

        // An empty slot is lit by itself, and one tap fills it.
        OpenSideKicks();
        // The first slot is taken, so the light goes to the second, the next one that is empty.
        Assert.Equal([false, true, false], Lights());
        Press(main.listSideKickManager.listElement.Find(row => row.id == SideKickId.Doggo)!);
        Assert.Equal([SideKickId.WoodKeeper, SideKickId.Doggo, 0], Server.ReadPlayer().SideKicks.Slots);

        // Another leaves him there, and the next choice where it would go.
        Press(main.listSideKickManager.listElement.Find(row => row.id == SideKickId.Doggo)!);
        Assert.Equal([SideKickId.WoodKeeper, SideKickId.Doggo, 0], Server.ReadPlayer().SideKicks.Slots);
        // Sending one home empties his slot only; Doggo keeps the second and does not move up.
        Press(main.sideKickSlotSelections[0].homeBtn);
        Assert.Equal([0, SideKickId.Doggo, 0], Server.ReadPlayer().SideKicks.Slots);
        Press(camp.bottomBar.backBtn);

        Widen(false);
        var stable = OpenMounts();
        Press(stable.btn_upgrade);
        Press(stable.upgradeUI.tabs.tabs[MountUpgradeUI.EvolveTab]);
        // In the narrow window the evolve tab hides both the list and the level part. Widening
        // shows the three together, and narrowing returns to the tab that was chosen.
        Assert.Equal((false, false, true), Parts());
        Widen(true);
        Assert.Equal((true, true, true), Parts());
        Press(stable.upgradeUI.levelUI.btn_level_up);
        Assert.True(Shows("Not enough horseshoes"));
        Widen(false);
        Assert.Equal((false, false, true), Parts());

        bool[] Lights() => [.. main.sideKickSlotSelections.Select(slot => slot.lightShow.IsActive)];

        (bool Mounts, bool Level, bool Steps) Parts() =>
            (
                stable.scollViewUI.Node.IsActive,
                stable.upgradeUI.levelUI.Node.IsActive,
                stable.upgradeUI.evolveUI.Node.IsActive
            );

        void Widen(bool isWide)
        {
            Viewport.Pixels = isWide ? new(1920, 1080) : new(540, 960);
            RunFrames(2);
        }
    }

    [Fact]
    public void AWideWindowsListComesWithTheFirstSideKick()
    {
        StartWithCompanions(player => player.Wallet[Currency.SidekickKey] = 1);
        Viewport.Pixels = new(1920, 1080);
        var main = OpenSideKicks().sidekickMainScreen;
        Press(main.sideKickSlotSelections[0]);
        // With nobody owned there is no list, even in a wide window, but an invitation to open a
        // chest.
        Assert.Equal((true, false), (Shows("Open a chest to meet"), main.listSideKickManager.Node.IsActive));
        Collect(main.gachaChestArea.sideKickChest1.openChest);
        // The slot was chosen before the list existed, and that choice must still hold for the
        // first side-kick.
        Press(main.listSideKickManager.listElement[0]);
        Assert.Equal(OwnedSideKicks.State.SideKicks[0].SideKickid, Server.ReadPlayer().SideKicks.Slots[0]);
    }

    [Fact]
    public void AHeldButtonGoesOnLevellingUntilItIsLetGo()
    {
        // Tokens and copies are plentiful, so that only letting go ends the levelling.
        StartWithCompanions(player =>
        {
            (player.SideKicks.Levels[SideKickId.WoodKeeper], player.Wallet[Currency.SidekickToken]) = (1, 100_000);
            player.SideKicks.Duplicates.Earn(SideKickId.WoodKeeper, 1000);
        });
        Press(OpenSideKicks().bottomBar.sideKickBtn);
        var training = Lobby.sideKickPanel.sideKickUpgradeManager;
        var button = training.upgradeBtn.Position;

        // A drag that ends where it began is a press held for three seconds.
        Drag(button, button, 3);
        RunFor(1);
        var reached = training.level;
        // Five or more proves that the button repeats; the upper bound keeps it from racing away.
        Assert.InRange(reached, 5, 60);
        // One more press must add exactly one level on both sides, which shows that the hold has
        // ended and that the server counted what the client showed.
        Press(training.upgradeBtn);
        RunFor(1);

        Assert.Equal(
            (reached + 1, reached + 1),
            (training.level, Server.ReadPlayer().SideKicks.Levels[SideKickId.WoodKeeper])
        );
    }

    [Fact]
    public void ALevelsGainsStandOverNobodyElse()
    {
        StartWithCompanions(player =>
        {
            player.SideKicks.Levels = new() { [SideKickId.Doggo] = 2, [SideKickId.Lady] = 3 };
            player.Wallet[Currency.SidekickToken] = 1000;
            player.SideKicks.Duplicates.Earn(SideKickId.Lady, 1000);
        });
        Press(OpenSideKicks().bottomBar.sideKickBtn);
        var training = Lobby.sideKickPanel.sideKickUpgradeManager;
        // A plain Tap and a wait catch the gain while it is still on the screen; stepping aside
        // must then clear it.
        Tap(training.upgradeBtn.Node);
        RunUntil(() => training.hpBonusTxt.Node.IsActive);
        Tap(training.rightBtn.Node);
        Assert.Equal((SideKickId.Doggo, false), (training.id, training.hpBonusTxt.Node.IsActive));
    }

    [Fact]
    public void TheRefundShownIsThatOfTheSideKickSteppedTo()
    {
        StartWithCompanions(player =>
        {
            // The two sums differ so that the refund shows whose it is. Lady is shown first, and a
            // step to the right leads to Doggo, so 12 is expected and not 39.
            player.SideKicks.Levels = new() { [SideKickId.Doggo] = 2, [SideKickId.Lady] = 3 };
            (player.SideKicks.TokensPaid[SideKickId.Doggo], player.SideKicks.TokensPaid[SideKickId.Lady]) = (12, 39);
        });
        Press(OpenSideKicks().bottomBar.sideKickBtn);
        var training = Lobby.sideKickPanel.sideKickUpgradeManager;
        Press(training.rightBtn);
        Press(training.downGradeBtn);
        Assert.Equal(12, training.sideKickDownGrade.listEquipment.Items.Single().Data!.value);
        Press(training.sideKickDownGrade.downgrade);
        // Back at level 1 there is nothing more to refund, so the button is gone.
        Assert.Equal(
            (12, "1", false),
            (OwnedSideKicks.State.token, training.levelTxt.Text, training.downGradeBtn.Node.IsActive)
        );
        Assert.Equal(3, Server.ReadPlayer().SideKicks.Levels[SideKickId.Lady]);
    }

    [Fact]
    public void TheOddsAtTheLastLevelHaveOnlyTheWayBack()
    {
        // Far more draws than the last level, 15, can need. The odds open at the chest's own
        // level, so there is only a way to the left.
        StartWithCompanions(player => player.SideKicks.Draws = 9999);
        var chests = OpenSideKicks().sidekickMainScreen.gachaChestArea;
        var odds = chests.sideKickChestPopup;
        Press(chests.informationBtn);
        Assert.Equal((15, true, false), (odds.level, odds.leftBtn.Node.IsActive, odds.rightBtn.Node.IsActive));
        Press(odds.leftBtn);
        Assert.Equal((14, true), (odds.level, odds.rightBtn.Node.IsActive));
    }

    [Fact]
    public void TheOddsFollowAChestThatBringsTheLastCopyOfARarity()
    {
        StartWithCompanions(player =>
        {
            var owned = player.SideKicks;
            // Everyone is at level 120 except Doggo at 119, whose three copies are one short. He
            // is the one who can still use a draw.
            owned.Levels = Server
                .Tables.Get<SideKickDatas>("sidekick")
                .listSideKick.ToDictionary(kind => kind.sideKickId, _ => 120);
            (owned.Levels[SideKickId.Doggo], owned.Duplicates[SideKickId.Doggo]) = (119, 3);
            player.Wallet[Currency.SidekickKey] = 1;
        });
        var levels = Server.Tables.Get<SideKickChestTable>("sidekick_chests").Levels;
        // The lowest chest level is made to give commons alone, so the draw is certain: Doggo's
        // fourth copy. No common is needed after it, and the odds must say 0% without a reload.
        levels[0] = levels[0] with { Common = 100, Rare = 0, Epic = 0 };
        var chests = OpenSideKicks().sidekickMainScreen.gachaChestArea;
        Collect(chests.sideKickChest1.openChest);
        Assert.Equal(4, OwnedSideKicks.DuplicatesOf(SideKickId.Doggo));
        Press(chests.informationBtn);
        Assert.Equal("0%", chests.sideKickChestPopup.value1.Text);
    }

    [Fact]
    public void TheBearIsUnlockedAndRiddenAndALevelAndAStepEachRaiseItsBlow()
    {
        // The coins pay for one level; the second press below must find too few.
        StartWithCompanions(player => (player.MountShards[MountId.Bear], player.Wallet[Currency.MountCoin]) = (30, 20));
        var stable = OpenMounts();
        Press(stable.scollViewUI.listUI[1]);
        Press(stable.btn_unlock);
        Press(stable.unlockUI.btn_unlock);
        Press(stable.unlockUI.unlock_sucess_btn_equip);
        // The bear's blow at its first level is 270. One level makes it 297, a tenth more, and the
        // step multiplies that by 1.5 to 445.5.
        Assert.Equal(270, InTheNextNight(() => Swipe(this)));

        Press(Upgrades().levelUI.btn_level_up);
        Press(Lobby.mountPanel.upgradeUI.levelUI.btn_level_up);
        Assert.True(Shows("Not enough horseshoes"));
        Assert.Equal(297, InTheNextNight(() => Swipe(this)));

        Press(Upgrades().tabs.tabs[MountUpgradeUI.EvolveTab]);
        Press(Lobby.mountPanel.upgradeUI.evolveUI.btn_upgrade_up);
        Assert.Equal(445.5f, InTheNextNight(() => Swipe(this)));

        // Each measured night ends in a new morning, so the way to the upgrades is walked again.
        MountUpgradeUI Upgrades()
        {
            OpenLoadout();
            Press(OpenMounts().btn_upgrade);
            return Lobby.mountPanel.upgradeUI;
        }
    }

    [Fact]
    public void WhatCompanionsHaveLearnedIsTakenUpWhereTheTownStandsAsInOneThatIsLoaded()
    {
        StartWithCompanions(player =>
        {
            player.SideKicks.Levels = new() { [SideKickId.WoodKeeper] = 20, [SideKickId.Engineer] = 39 };
            player.SideKicks.Slots = [SideKickId.Engineer, SideKickId.WoodKeeper, 0];
            player.SideKicks.Duplicates.Earn(SideKickId.Engineer, 1000);
            player.Wallet[Currency.SidekickToken] = 100_000;
            // Rides the horse and unlocks it in one statement; the inner assignment also yields
            // the key.
            player.Mounts.Unlocked[player.Mounts.Ridden = MountId.Horse] = new() { Step = 5 };
            (player.MountShards[MountId.Horse], player.Wallet[Currency.MountCoin]) = (1000, 20);
        });
        RunFor(6);
        // The battle is kept to prove later that the town was not loaded anew when the upgrades
        // were taken up.
        var (town, before) = (Battle, Describe());
        Press(OpenSideKicks().bottomBar.sideKickBtn);
        Press(Lobby.sideKickPanel.sideKickUpgradeManager.upgradeBtn);
        Lobby.sideKickPanel.Hide();
        Press(OpenMounts().btn_upgrade);
        Press(Lobby.mountPanel.upgradeUI.levelUI.btn_level_up);
        Press(Lobby.mountPanel.upgradeUI.tabs.tabs[MountUpgradeUI.EvolveTab]);
        Press(Lobby.mountPanel.upgradeUI.evolveUI.btn_upgrade_up);
        SelectTab(BottomTabGroup.Home);
        RunFor(6);
        var after = Describe();
        Assert.Equal((town, 2), (Battle, Scene.FindAll<SideKickController>().Count));
        // One side-kick is trained, yet each line must change, including that of the other one,
        // the mount's skill and the hero.
        Assert.All(before.Zip(after), pair => Assert.NotEqual(pair.First, pair.Second));

        // The same upgrades are now read by a freshly loaded town, and again after a night. Equal
        // descriptions mean that the change in place left nothing out and applied nothing twice.
        ControlMoveScene.LoadMorning();
        RunUntil(() => town.IsDestroyed);
        AwaitFirstDay();
        RunFor(6);
        Assert.Equal(after, Describe());
        StartNight();
        StartNextBattle();
        RunFor(6);
        Assert.Equal(after, Describe());

        // Compared as text, so any difference in one value shows, and a failure names whom it
        // concerns.
        string[] Describe() =>
            [
                .. SideKickManager.Instance.listSideKick.Select(unit =>
                    $"{unit.iDSideKick}: {unit.health.HP} {unit.Power} {unit.gun!.gunData.id} {unit.respawnTime}"
                ),
                $"skill: {Mount.skill_damage} {Mount.skill_coolown} {Mount.skill_duration}",
                $"hero: {Hero.playerHealth.HP} {Hero.GetOwnerBaseDamage()} {Hero.stats[StatType.MoveSpeed].Modify(0)}",
            ];
    }

    [Fact]
    public void TheFirstBattleAfterAStartRidesTheMountThatTheServerHas()
    {
        Server.EditNewPlayers(player =>
        {
            player.Features[GameFeatureUnlock.UNLOCK_MOUNT] = GameFeatureStatus.UNLOCK_SHOWED;
            // Level 2 and step 1 are what the bear's test reaches by presses, hence the same 270 ×
            // 1.1 × 1.5 = 445.5, here without opening the stable.
            player.Mounts.Unlocked[player.Mounts.Ridden = MountId.Bear] = new() { Level = 2, Step = 1 };
        });
        StartQuietNight();
        Assert.Equal(445.5f, Swipe(this));
    }

    [Fact]
    public void WornPartsAddToTheHeroAndAnExcellentOneChangesItsSkillUntilTakenOff()
    {
        StartWithCompanions(player =>
        {
            // Three alike are what a merge takes. One of them is worn, so the merge must also deal
            // with a part in use.
            for (var copy = 0; copy < 3; copy++)
                player.TechParts.Add(RazorRim, Rarity.Better);
            player.TechParts.Add(Repulsor, Rarity.Good);
        });
        var workshop = OpenTechParts();
        // The first and the fourth slot: one takes the attack part, the other the health part.
        foreach (var slot in new[] { 0, 3 })
        {
            Press(workshop.slots[slot].emptyBtn);
            Press(workshop.equipGadgetPopup.Rows[0].equipBtn);
        }
        Assert.Equal(("5", "70"), (workshop.atkTechPartText.Text, workshop.hpTechPartText.Text));
        var worn = InTheNextNight(Gauge);

        OpenLoadout();
        Press(OpenTechParts().mergeBtn);
        var merging = Lobby.techPartPanel.mergeGadgetPanel;
        Press(merging.Tiles[1]);
        Press(merging.filter.filterBtn);
        Press(merging.filter.choices[TechPartRules.Attack]);
        // Choosing a filter drops the parts picked before, so the tile has to be pressed again.
        Assert.False(merging.mergeBtn.Node.IsActive);
        Press(merging.Tiles[1]);
        Assert.True(Shows("30% more damage"));
        Press(merging.mergeBtn);
        Tap(Vector2.Zero);
        Press(merging.filter.filterBtn);
        Press(merging.filter.choices[TechPartRules.Attack]);
        // The three have become one, so no merge is left among the attack parts.
        Assert.True(Shows("You have no three parts alike."));
        Press(merging.closeButton!);
        var merged = InTheNextNight(Gauge);

        OpenLoadout();
        workshop = OpenTechParts();
        foreach (var slot in new[] { 0, 3 })
        {
            Press(workshop.slots[slot].tile);
            Press(workshop.techPartInfoPopup.unequipBtn);
        }
        // Measured last, as the base from which the two earlier results are reckoned. The merged
        // part's 16 more for each shot stand for 8 attack, against 5 before.
        var bare = InTheNextNight(Gauge);

        // The revolver's shot is twice the hero's attack.
        Assert.Equal((bare.Shot + 10, bare.Health + 70, bare.Shot + 16), (worn.Shot, worn.Health, merged.Shot));
        // The buckler grows with the hero's attack, so dividing by the shot leaves the skill's own
        // factor. Plain parts keep it, and the Excellent one raises it to 1.3 times.
        Assert.Equal(bare.Buckler / bare.Shot, worn.Buckler / worn.Shot, 0.05f);
        Assert.Equal(1.3f * bare.Buckler / bare.Shot, merged.Buckler / merged.Shot, 0.05f);

        (float Shot, float Health, float Buckler) Gauge()
        {
            // Without critical hits the blows can be compared between nights.
            Hero.stats[StatType.CritRate].UpdateBaseValue(0);
            var dummy = SpawnDummy(Hero.Position + new Vector2(5, 0), damage: 0);
            var shot = FirstHitOn(dummy);
            Hero.gun.Node.Hide();
            // Shots already in the air land before the buckler is given, so they are not taken for
            // its hit.
            RunFor(1);
            GiveSkill(SkillId.CaptainShield);
            return (shot, Hero.playerHealth.maxHP, FirstHitOn(dummy));
        }
    }

    [Fact]
    public void OnlyThePartsThatWentIntoAMergeOfAllSwirl()
    {
        StartWithCompanions(player =>
        {
            // One copy more than a merge uses: it stays behind and must not swirl with the other
            // three.
            for (var copy = 0; copy < 4; copy++)
                player.TechParts.Add(RazorRim, Rarity.Normal);
        });
        Press(OpenTechParts().mergeBtn);
        var merging = Lobby.techPartPanel.mergeGadgetPanel;
        Press(merging.mergeAllBtn);
        Assert.Equal(3, merging.mergeAllTechPartSuccessPanel._fakeItem.Count(swirler => swirler.Node.IsActive));
    }

    [Fact]
    public void APartSaysThatItWouldMoveAndASpareOneIsPutOnFromTheListOfAll()
    {
        StartWithCompanions(player =>
        {
            // The first part is worn and the second is spare, so the two rows of the picker have
            // to differ.
            player.TechParts.Worn["attack_1"] = player.TechParts.Add(RazorRim, Rarity.Better).Id;
            player.TechParts.Add(RazorRim, Rarity.Good);
        });
        var workshop = OpenTechParts();
        Press(workshop.slots[1].emptyBtn);
        var picker = workshop.equipGadgetPopup;
        Assert.Equal(["Move here", "Equip"], picker.Rows.Select(row => row.equipText.Text));
        Press(picker.closeButton!);
        Press(workshop.slots[0].tile);
        Press(workshop.techPartInfoPopup.replaceBtn);
        // The part already in this slot has no button when a replacement is sought; the spare one
        // has.
        Assert.Equal([false, true], picker.Rows.Select(row => row.equipBtn.Node.IsActive));
        Press(picker.closeButton!);

        Press(workshop.myPartBtn);
        Press(workshop.myPartPanel.stock.Tiles[1]);
        Press(workshop.techPartInfoPopup.equipBtn);
        // Put on from the list of all, the spare goes into the free second slot and does not push
        // out the first.
        Assert.Equal(["part1", "part2"], TechParts.Worn[..2].Select(part => part?._id));
        Assert.All(workshop.myPartPanel.stock.Tiles, tile => Assert.True(tile.equippedOb.ActiveSelf));
    }

    [Theory]
    [InlineData(Rarity.Normal, false)]
    [InlineData(Rarity.Good, false)]
    [InlineData(Rarity.Better, true)]
    public void EnterPutsOnASparePartOnlyWhereThatIsFiner(Rarity rarity, bool isPutOn)
    {
        StartWithCompanions(player =>
        {
            // Fills the first three slots with Good parts, so that a spare can only come in by
            // replacing one. An equal rarity is not finer and must not do so.
            foreach (var (index, slot) in TechPartRules.SlotKeys.Take(3).Index())
                player.TechParts.Worn[slot] = player.TechParts.Add(2500001 + index, Rarity.Good).Id;
            player.TechParts.Add(2500007, rarity);
        });
        var workshop = OpenTechParts();
        Press(workshop.slots[0].tile);
        Press(workshop.techPartInfoPopup.replaceBtn);
        PressEnter(workshop.equipGadgetPopup);
        Assert.Equal(isPutOn, TechParts.Owned[^1].IsWorn);
        // Once it is worn there is no spare left to try the second way with.
        if (isPutOn)
            return;

        // The second way is the part's own card, where Enter must close it and change nothing.
        Press(workshop.myPartBtn);
        Press(workshop.myPartPanel.stock.Tiles.Find(tile => !tile.thisGadget.IsWorn)!);
        PressEnter(workshop.techPartInfoPopup);
        Assert.False(TechParts.Owned[^1].IsWorn);

        // Requires the popup to be open before and closed after, so a press that does nothing
        // cannot pass.
        void PressEnter(Panel popup)
        {
            Assert.True(popup.active);
            // Among the rows of a list, the first press only shows the ring.
            for (var presses = 0; presses < 2 && popup.active; presses++)
            {
                RunFor(0.5f);
                PushKey(Key.Enter);
            }
            RunFor(0.5f);
            Assert.False(popup.active);
        }
    }

    [Fact]
    public void OnlyTheFirstOfTwoLikePartsPromisesItsEffect()
    {
        StartWithCompanions(player =>
        {
            // Both are Excellent, so either alone would carry the effect; the second card has to
            // say that it does not add up.
            foreach (var slot in TechPartRules.SlotKeys.Take(2))
                player.TechParts.Worn[slot] = player.TechParts.Add(RazorRim, Rarity.Excellent).Id;
        });
        var cards = OpenTechParts().slots[..2];
        Assert.Equal(
            ["The Bouncing Buckler deals 30% more damage.", "Two alike improve Bouncing Buckler only once."],
            cards.Select(card => card.effectText.Text)
        );
    }

    [Fact]
    public void TheBotSpendsOnAllThreeBeforeTheFirstNight()
    {
        SkipToChapter(9);
        Server.EditNewPlayers(player =>
        {
            (player.Wallet[Currency.SidekickKey], player.Wallet[Currency.SidekickToken]) = (3, 100);
            (player.Wallet[Currency.MountCoin], player.MountShards[MountId.Bear]) = (20, 30);
            // Three alike for the bot to merge into an Excellent one.
            for (var copy = 0; copy < 3; copy++)
                player.TechParts.Add(RazorRim, Rarity.Better);
            foreach (var (index, slot) in TechPartRules.SlotKeys.Skip(3).Index())
                player.TechParts.Worn[slot] = player.TechParts.Add(Repulsor + index, Rarity.Good).Id;
            // Finer than the Good Repulsor worn in its slot, so the bot has to exchange the two.
            player.TechParts.Add(Repulsor, Rarity.Better);
        });
        Boot();
        new Bot(this).PlayUntil(() => Bot.IsInBattle && IsNight);

        var ridden = Mount.mount_selected;
        Assert.Equal((MountId.Bear, true, 1), (ridden.id, ridden.GetLevel() > 1, ridden.GetEvolveLevel()));
        // OfType drops the empty slots, which are null.
        var worn = TechParts.Worn.OfType<Gadget>().Select(part => (part.itemID, part.current_rarity)).ToList();
        Assert.Contains((RazorRim, Rarity.Excellent), worn);
        Assert.Contains((Repulsor, Rarity.Better), worn);
        Assert.Equal(2, SideKickManager.Instance.listSideKick.Count);
        // No news is left at these doors, so the bot has spent what it could there.
        Assert.False(CompanionDoors.MountsHaveNews || CompanionDoors.TechPartsHaveNews);
    }

    [Fact]
    public void OneChapterPaysForAllThree()
    {
        // Nothing is added to the wallet here: what the bot has by chapter 10 must come from
        // playing one short chapter.
        StartInChapter(9, waves: Row(1));
        new Bot(this).PlayUntil(() =>
            Bot.IsInBattle && Level.nightMode && Level.currentStageID == StageIds.OfChapter(10)
        );

        var player = Server.ReadPlayer();
        Assert.True(player.SideKicks.Levels.Count > 1);
        // Each open slot has a fighter in the field, and below, each part slot is filled.
        Assert.Equal(OwnedSideKicks.OpenSlots, SideKickManager.Instance.listSideKick.Count);
        Assert.Equal(TechPartRules.SlotKeys.Count, player.TechParts.Worn.Count);
        Assert.Equal((8, true), (player.MountShards[MountId.Bear], Mount.mount_selected.GetLevel() > 1));
    }

    [Fact]
    public void AServedTableIsTriedOnceAndThenReadFromItsKeptCopy()
    {
        StartEmptyTown();
        var costs = SideKickCostUpgrade.ShareInstance;
        // Emptied so that a price can only come from the load that follows.
        costs.data = new();
        Server.Fail("game_config", times: 9, errorCode: 409);
        // Up to nine failures are ready, but one request is counted: a refused table is not asked
        // for again in the same load.
        Assert.Equal((1, null), Load());
        Server.StopFailing();
        Assert.Equal((2, 12), Load());
        // Emptied once more: the price returns while the count stays at two, so it was read from
        // the kept copy.
        costs.data = new();
        Assert.Equal((2, 12), Load());

        (int Downloads, int? FirstPrice) Load()
        {
            costs.LoadMountConfigData(GameDataManager.gameVersionData);
            RunFor(2);
            return (Requests.Count(call => call.Url.Contains(SideKickRules.CostTable)), costs.data.After(1, 1)?.token);
        }
    }

    private static float Swipe(DrivenGame game)
    {
        // Leaves the mount's skill as the source of damage. The key is held to carry the hero on
        // towards the dummy while the skill is active.
        game.Hero.gun.Node.Hide();
        var dummy = game.SpawnDummy(game.Hero.Position + new Vector2(3, 0), damage: 0);
        game.Tap(game.Mount.skill_button.btn_active.Position);
        game.Hold(Key.D, 0.6f);
        // The dummy is new, so its whole loss belongs to this one use.
        return Lost(dummy);
    }

    private float FirstHitOn(AIComponent dummy)
    {
        // Earlier damage is subtracted, so the same dummy can serve for several measurements.
        var before = Lost(dummy);
        RunUntil(() => Lost(dummy) > before, 20);
        return Lost(dummy) - before;
    }

    /// <summary>Goes home, measures something by night, and retreats to the morning.</summary>
    private T InTheNextNight<T>(Func<T> measure)
    {
        GoHomeWithNewLoadout();
        StartNight();
        var measured = measure();
        // The value is taken before the retreat, since the new morning replaces the battle it was
        // measured in.
        StartNextBattle();
        return measured;
    }
}
