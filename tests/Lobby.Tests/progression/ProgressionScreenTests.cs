/*
 * Drives the talent ladder, the building screens and the gear screen by presses, taps and pad
 * keys, and reads the outcome from panels, profile, server or the running hero. The class derives
 * from DrivenGame, so every test is itself a game and must start it with one of the Start methods
 * before touching the lobby. Player data is usually set in the start callback; later changes go to
 * the server and reach the client through CatchUp. Some tests wrap RunFrame to watch what happens
 * between two frames, because an end state alone would not show an animation. Positions are
 * compared in screen bounds, often in a wide and a narrow window.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>The talent ladder, the building list and the gear screen.</summary>
public class ProgressionScreenTests : DrivenGame
{
    private TalentPanel Talents => Lobby.talentPanel;
    private static LoginData Profile => GameDataManager.LoginData;

    /// <summary>
    /// Presses through the purchase without checking that it succeeded, so it serves refused and
    /// unaffordable purchases too.
    /// </summary>
    private void BuyFirstTalent()
    {
        Press(Talents.img_tut!);
        Press(Talents.popupTalentLevelup.upLevelBtn!);
    }

    [Fact]
    public void ARefusedTalentIsTakenBackAndCanBeBoughtAgain()
    {
        StartAtTab(BottomTabGroup.Talents);
        // The failure is used up by the first request: the same purchase goes through below
        // without anything being reset.
        Server.Fail("evolve/updateEvolve/1", errorCode: 409);
        BuyFirstTalent();
        Assert.Equal((0, 200, "+0%"), (TalentHelper.Level, Profile.gold, Talents.talentInfo.txt_damage.Text));

        BuyFirstTalent();
        // The level is now read from the server, not from the client's helper, to prove that the
        // purchase was stored. Gold falls from 200 to 100, so the first rung costs 100.
        Assert.Equal(
            (1, 100, "+4%"),
            (Server.ReadPlayer().TalentLevel, Profile.gold, Talents.talentInfo.txt_damage.Text)
        );

        // A talent that is already owned opens the plain information card in place of the purchase
        // card, and a tap outside closes it.
        Press(Talents.img_tut!);
        Assert.Equal((true, false), (Talents.popupTalentInfo.Node.IsActive, Talents.popupTalentLevelup.Node.IsActive));
        Tap(new Vector2(300, 400));
        Assert.False(Talents.popupTalentInfo.Node.IsActive);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1920, 1080)]
    public void ThePadBuysOneTalentAfterAnotherAndNoneBlindly(int width, int height)
    {
        Viewport.Pixels = new(width, height);
        StartAtTab(BottomTabGroup.Talents, player => player.Wallet[Currency.Gold] = 5000);
        TakeUpGamepad();
        for (var talent = 1; talent <= 3; talent++)
        {
            // Two presses of the south button must not buy: the level is still talent - 1. Only
            // after moving right does the same button buy, so hammering one button cannot spend
            // gold.
            Push(Key.PadSouth);
            Push(Key.PadSouth);
            Assert.Equal(talent - 1, TalentHelper.Level);
            Push(Key.PadRight);
            Push(Key.PadSouth);
            Assert.Equal(talent, TalentHelper.Level);
        }

        void Push(Key key)
        {
            // The pause lets the screen settle after the previous key; the two frames afterwards
            // let the game act on this one before the level is read.
            RunFor(1);
            PushKey(key);
            RunFrames(2);
        }
    }

    [Fact]
    public void ATalentsCardHidesNoOtherOnesWordsInAWideWindow()
    {
        Viewport.Pixels = new(1920, 1080);
        // Its card is a line taller than in English.
        LOCHelper.Choose(Language.WithId("es")!);
        StartAtTab(BottomTabGroup.Talents, player => (player.TalentLevel, player.Wallet[Currency.Gold]) = (8, 5000));
        // Levels count from 1 and the list from 0, so at level 8 the entries 0 to 7 are owned and
        // entry 8 is the next to buy.
        var chosen = Talents._bonusLevelTalents[8];
        Press(chosen.statBtn);
        RunFor(1);
        var card = Talents.popupTalentLevelup.rectContentBound.ScreenBounds;
        // The chosen node is left out because the card belongs to it and may cover its words.
        Assert.DoesNotContain(
            Talents._bonusLevelTalents,
            node => node != chosen && node.effectText.Box.ScreenBounds.Overlaps(card)
        );
    }

    [Fact]
    public void ATalentsCardGoesAlongWithItsNodeAndTheGuidesHandWithItsButton()
    {
        StartAtTab(BottomTabGroup.Talents, player => (player.TalentLevel, player.Wallet[Currency.Gold]) = (8, 5000));
        // Entry 5 is already owned at level 8 and so opens the information card; entry 8 below is
        // for sale and opens the purchase card. Both kinds must follow their node.
        Press(Talents._bonusLevelTalents[5].statBtn);
        AssertFollows(Talents.popupTalentInfo, Talents._bonusLevelTalents[5]);

        Press(Talents._bonusLevelTalents[8].statBtn);
        var button = Talents.popupTalentLevelup.upLevelBtn!;
        Lobby.uiTutorial.FitToTarget(button);
        AssertFollows(Talents.popupTalentLevelup, Talents._bonusLevelTalents[8]);
        // AssertFollows has just resized the window twice, so this shows that the hand moved along
        // with the button and is not left at the place where FitToTarget put it.
        Assert.Equal(
            (true, true, button.Box.ScreenBounds.Center),
            (Lobby.uiTutorial.active, button.IsReachable, Lobby.uiTutorial.handImg.Position)
        );

        // In both window shapes the card must lie wholly inside the scroll view, begin 100 to 200
        // to the right of its node, and span the node's height. The two frames give the layout
        // time to react to the new size.
        void AssertFollows(PopupTalent card, StatTalent node)
        {
            foreach (var window in new Vector2[] { new(1920, 1080), new(540, 960) })
            {
                Viewport.Pixels = window;
                RunFrames(2);
                var (bounds, view) = (card.rectContentBound.ScreenBounds, Talents.scrollRect.Box.ScreenBounds);
                Assert.True(card.Node.IsActive && view.Contains(bounds.Min) && view.Contains(bounds.Max));
                Assert.InRange(bounds.X - node.Position.X, 100, 200);
                Assert.InRange(node.Position.Y, bounds.Y, bounds.Max.Y);
            }
        }
    }

    [Fact]
    public void AnAthleteRunsFasterFromTheTapOnAndInEveryLaterBattle()
    {
        // The enum's value is the talent's level, so one less is both the level at which it is
        // next for sale and its index in the list.
        StartAtTab(
            BottomTabGroup.Talents,
            player => (player.TalentLevel, player.Wallet[Currency.Gold]) = ((int)StatTypeTalent.Athelete - 1, 5000)
        );
        // Measured before the purchase, since both later checks expect 1.1 times this pace: first
        // in the running battle, then in a newly started one.
        var pace = Battle.hero.RunningSpeed;
        RunFor(1);
        Press(Talents._bonusLevelTalents[(int)StatTypeTalent.Athelete - 1].statBtn);
        Press(Talents.popupTalentLevelup.upLevelBtn!);
        RunFor(1);
        Assert.Equal(1.1f * pace, Battle.hero.RunningSpeed, 0.01f);
        StartNextBattle();
        Assert.Equal(1.1f * pace, Battle.hero.RunningSpeed, 0.01f);
    }

    [Fact]
    public void TheLaddersGoldenEdgeRisesWithTheLitGround()
    {
        StartAtTab(BottomTabGroup.Talents, player => (player.TalentLevel, player.Wallet[Currency.Gold]) = (8, 5000));
        var (run, before, apart) = (RunFrame, Edge(), 0f);
        // Replaces the frame step with one that runs the old step and then measures the gap
        // between edge and lit ground. The largest gap over all frames is kept, so a lag in
        // mid-animation is caught even if both end in the right place.
        RunFrame = () =>
        {
            run();
            apart = MathF.Max(apart, MathF.Abs(Edge() - Talents.bgYellow.Fill * Talents.scrollRect.Content.Height));
        };
        Press(Talents._bonusLevelTalents[8].statBtn);
        Press(Talents.popupTalentLevelup.upLevelBtn!);
        RunFor(1);
        // The edge must climb by exactly one step, while the gap may only be small enough to round
        // to 0.
        Assert.Equal((TalentPanel.Step, 0), (Edge() - before, MathF.Round(apart)));

        float Edge() => Talents.borderLine.Box().Offset.Y;
    }

    [Fact]
    public void AWideLadderIsLitAlongItsLinesAndClimbsWhereItTurns()
    {
        Viewport.Pixels = new(1920, 1080);
        StartAtTab(BottomTabGroup.Talents, player => (player.TalentLevel, player.Wallet[Currency.Gold]) = (8, 5000));
        // The tuple is evaluated from left to right, so the purchase is finished before the fill
        // is read. Talent 8 lies on the same line as the one before it and lifts the edge by 0;
        // talent 9 is past the turn and lifts it by one Step.
        Assert.Equal((0, 1), (Buy(8), Way(7).Fill));
        Assert.Equal((TalentPanel.Step, 1), (Buy(9), Way(8).Fill));

        Viewport.Pixels = new(540, 960);
        RunFrames(2);
        var (edge, last) = (Talents.borderLine.Position.Y, Talents._bonusLevelTalents[9].statBtn);
        // Back in the narrow window the edge must clear the top half of the last bought button,
        // yet not reach further than one Step above its centre.
        Assert.InRange(edge - last.Position.Y, last.Box.Height / 2, TalentPanel.Step);

        // Buys one talent and returns how far the edge rose. On the way it watches the line
        // leading to that talent, and fails unless some frame showed it partly filled, which rules
        // out a jump from empty to full.
        float Buy(int index)
        {
            var (run, before, rises) = (RunFrame, Talents.borderLine.Box().Offset.Y, false);
            RunFrame = () =>
            {
                run();
                rises |= Way(index - 1).Fill is > 0 and < 1;
            };
            Press(Talents._bonusLevelTalents[index].statBtn);
            Press(Talents.popupTalentLevelup.upLevelBtn!);
            RunFor(1);
            Assert.True(rises);
            return Talents.borderLine.Box().Offset.Y - before;
        }

        Image Way(int index) => Talents._bonusLevelTalents[index].img_fill;
    }

    [Fact]
    public void AnUnpayableTalentLeadsToTheShopsGoldAndSendsNothing()
    {
        // The first talent costs 100, so 90 gold leaves the 10 named in the message. The client
        // must notice this itself: no purchase request may be sent.
        StartAtTab(BottomTabGroup.Talents, player => player.Wallet[Currency.Gold] = 90);
        BuyFirstTalent();
        Assert.True(Shows("You need 10 more gold"));
        Assert.DoesNotContain(Requests, request => request.Url.Contains("updateEvolve"));

        Press(Talents.goNowGoldBtn);
        Assert.True(((ResourcesPack)Lobby.shopPanel._goldPack).resourcesItems[0]._button.IsReachable);
    }

    [Fact]
    public void ALevelAboveAOneRungLadderCountsThatRung()
    {
        // The table has a single rung while the player stands at level 3. The bonus must be that
        // rung's 5, without reading beyond the end, and with nothing left to buy there is no
        // notification.
        Server.SetTable("evolve", """{"bonusStats":[{"evolveID":1,"statType":0,"bonusValue":5,"cost":1}]}""");
        StartAtTab(BottomTabGroup.Talents, player => player.TalentLevel = 3);
        Assert.Equal(("+5%", false), (Talents.talentInfo.txt_damage.Text, Talents.UpdateNotification()));
    }

    [Theory]
    [InlineData(1, 2, new[] { 3100009, 3200002 }, "Reach wave 4")]
    [InlineData(1, 4, new[] { 3100000, 3100009, 3200000, 3200002 }, "Reach chapter 2")]
    [InlineData(2, 1, new[] { 3100000, 3100007, 3100009, 3200000, 3200001, 3200002 }, "Reach chapter 3")]
    public void BuildingsAreListedByChapterAndWave(int chapter, int wave, int[] listed, string next)
    {
        OwnEveryBuilding();
        // Chapters count from 1, so chapter 1 is the first stage itself. The wave is set before
        // the list is shown, because the rows are expected to reflect it.
        StartBattle(StageIds.First + chapter - 1);
        Level.currentWave = wave;
        Lobby.buildingListPanel.Show();
        RunFrames(1);
        var rows = Lobby.buildingListPanel.Node.GetAllInChildren<ItemBuildingRow>(includeInactive: true);
        // Rows without data give a null id, which OfType drops. Sorting means that the set of
        // buildings is tested, not their order on screen.
        Assert.Equal(listed, rows.Select(row => row.thisEquipmentData?.equipmentId).OfType<int>().Order());
        Assert.Equal(next, rows.Find(row => row.blockItemBuildingRow.IsActive)!.blockDescription.Text);
    }

    [Fact]
    public void TheBuildingListFollowsAProfileThatCameWhileItWasClosed()
    {
        StartAtTab(BottomTabGroup.Home);
        // The fragments change on the server only. CatchUp brings them to the client while the
        // list is closed, and opening the tab must then show the new count, not the one loaded at
        // the start.
        Server.EditPlayer(player => player.Inventory.Fragments[BuildingItemId.ArrowTower] = 99);
        Protocol_Set.CatchUp(Lobby, () => { });
        RunFor(1);
        SelectTab(BottomTabGroup.Buildings);
        Assert.True(Shows("99/"));
    }

    [Fact]
    public void ARewardPreviewOffersNoUpgrade()
    {
        StartAtTab(BottomTabGroup.Buildings, player => player.Inventory.Fragments[3100009] = 99);
        var reward = new BaseRewardData
        {
            type = ResourceType.Equipment,
            itemId = 3100009,
            itemType = EquipmentType.Addon_tower,
            currentLevel = 1,
        };
        Lobby.buildingInfoPopup.ShowInfoBuilding(reward);
        // The second showing carries a price of 5 fragments that the player's 99 would cover, so
        // the button has to stay hidden because this is a reward and not for want of a price or
        // fragments.
        reward.levelUpPrice = [new() { type = ResourceType.Fragment, value = 5 }];
        Lobby.buildingInfoPopup.ShowInfoBuilding(reward);
        Assert.Equal(
            (true, false),
            (Lobby.buildingInfoPopup.active, Lobby.buildingInfoPopup.upgradeBuildingBtn.Node.IsActive)
        );
    }

    [Fact]
    public void ABuildingYetToBeWonIsShownWithWhereToWinIt()
    {
        const int SpikeTower = 3100004;
        StartAtLoadout(player => player.Inventory.Fragments[SpikeTower] = 99);
        // Plenty of fragments do not make up for not owning the building: its tile is still among
        // the locked ones, and its popup says how to win it.
        Press(Lobby.buildingPanel.lockedItems.Find(tile => tile.Data!.equipmentId == SpikeTower)!);
        Assert.True(Shows("Win this building"));
        Assert.False(Lobby.buildingInfoPopup.upgradeBuildingBtn.Node.IsActive);
        Tap("Close");

        Server.EditPlayer(player => player.Inventory.Add(SpikeTower, Rarity.Normal));
        // Refresh is handed over as the callback, so the tiles are rebuilt once the new profile
        // has come. The building must then have left the locked list.
        Protocol_Set.CatchUp(Lobby, Lobby.buildingPanel.Refresh);
        RunFor(1);
        Assert.DoesNotContain(Lobby.buildingPanel.lockedItems, tile => tile.Data!.equipmentId == SpikeTower);
    }

    [Fact]
    public void NoBuildingLooksReadyThatHasNoNextLevel()
    {
        StartAtLoadout(player =>
        {
            // 99 fragments would normally invite an upgrade, so at level 30 only the missing next
            // level can keep the tile from looking ready.
            var tower = player.Inventory.Items.First(item => item.ItemId == BuildingItemId.ArrowTower);
            (tower.Level, player.Inventory.Fragments[tower.ItemId]) = (30, 99);
        });
        var tile = Lobby.buildingPanel.equipedItems[0];
        Assert.Equal((BuildingItemId.ArrowTower, 30), (tile.Data!.equipmentId, tile.Data.currentLevel));
        foreach (var other in Lobby.buildingPanel.lockedItems.Append(tile))
            Assert.False(other.fillProgress.Node.IsActive && other.fillProgress.Color == Theme.ColorOf(Tone.Confirm));
        Press(tile);
        Assert.True(Shows("Highest level for its rarity"));
    }

    [Fact]
    public void WornGearCountsUntilItsSlotIsEmptied()
    {
        StartBattle();
        var gear = Lobby.equipmentPanel;
        var gun = Own("gun", EquipmentType.Weapon, Rarity.Good, itemId: 42);
        (gun.baseDatas, gun.effectBonus) = (
            [new() { type = StatType.BulletDamage, value = 30 }],
            [new() { type = StatType.BulletDamage, value = 50 }]
        );
        // The flat 30 is added before the 50 percent is applied. With a bare attack of 10 that
        // would be (10 + 30) * 1.5 = 60, not 10 * 1.5 + 30 = 45.
        var bare = GameDataManager.character.baseStats.attack;

        Assert.Equal((bare + 30) * 1.5f, AttackWearing("gun"));
        gear.LoadCharacterData();
        Assert.Same(GameDataManager.weaponDatas.weapons[0], Loadout.GunSelection);
        Assert.Equal(bare, AttackWearing(""));

        float AttackWearing(string id)
        {
            // Writes the slot directly into the profile and lets the panel work out the stats
            // again. Modify starts from 0, so the result is the whole attack from character and
            // gear.
            Profile.equipmentDataResponse.equipedData.equipedWeapon = id;
            gear.OnLoadData(false);
            return Loadout.stats[StatType.BulletDamage].Modify(0);
        }
    }

    [Fact]
    public void SpareGearIsSortedAndItsMergesAreNoticed()
    {
        StartBattle();
        var gear = Lobby.equipmentPanel;
        Own("a", EquipmentType.Gloves, Rarity.Excellent, itemId: 1);
        Own("b", EquipmentType.Armor, Rarity.Good, itemId: 2);
        // One pair of gloves and one armor cannot merge. The third item below makes a second pair
        // of Excellent gloves, and the two count as mergeable although their item ids and levels
        // differ.
        Assert.False(gear.IsMergeAbleE());
        Own("c", EquipmentType.Gloves, Rarity.Excellent, itemId: 3).currentLevel = 9;
        Assert.True(gear.IsMergeAbleE());

        gear.selectedType = EquipmentPanelSelectedType.EQUIPMENT;
        gear.Show();
        RunFor(1);
        // The ids a, b and c spell out the order. At first the Excellent gloves lead and the Good
        // armor is last; after the sort button the armor comes first. In both orders c, at level
        // 9, stands before a.
        Assert.Equal("cab", Order());
        Press(gear.sortBtn);
        Assert.Equal("bca", Order());

        Press(gear.backButton);
        Assert.Contains(Requests, request => request.Url.EndsWith("equip_by_slot") && request.Succeeded);

        string Order() => string.Concat(gear._equipmentItems.Select(tile => tile.Data?.dataId));
    }

    /// <summary>
    /// Adds the item to the profile and binds the equipment data again. The object returned is the
    /// one in the list, so a caller can still set its level or bonuses afterwards.
    /// </summary>
    private static EquipmentData Own(string id, EquipmentType type, Rarity rarity, int itemId)
    {
        var item = WireJson.Blank<EquipmentData>(it =>
        {
            it.dataId = id;
            it.equipmentId = itemId;
            it.equipmentType = type;
            it.currentRarity = rarity;
        });
        Profile.equipmentDataResponse.equipmentDatas.Add(item);
        EquipmentDataHelper.BindEquipmentDatas();
        return item;
    }
}
