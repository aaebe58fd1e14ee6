/*
 * Drives the equipment, building and merge screens with simulated presses and keys, then checks
 * what the panels show, what the server has stored or how hard a battle hits. A test stocks the
 * player in the callback of its start helper, takes a reading, makes its change and reads again.
 * Changes to gear reach the fight through GoHomeWithNewLoadout, so a check on the battle must come
 * after it. Hits are measured by LeastHitBeside during a night, and a test must retreat before it
 * opens a panel again.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Gear and buildings from their doors to the night that they are felt in.</summary>
public sealed class GearTests : DrivenGame
{
    /// <summary>
    /// Amulet and Pendant are both necklaces and draw on the same Necklace materials, which the
    /// merge tests rely on when they mix the two.
    /// </summary>
    private const int Amulet = 2110000,
        Coat = 2100001,
        Pendant = 2100002,
        SpikeTower = 3100004;

    private EquipmentPanel Gear => Lobby.equipmentPanel;
    private UnifyPanel Forge => Lobby.mergePanel;

    [Fact]
    public void WornGearCountsFromTheNextNightOnUntilItIsTakenOff()
    {
        StartAtGear(player =>
        {
            // Two pendants are given so that a spare stays in the stock beside the worn one.
            Give(player, Rarity.Normal, Pendant, Pendant, Coat, GunId.Shotgun);
            player.Wallet[Currency.Gold] = 9000;
        });
        // Read before anything is worn, since the later expectations are sums and ratios over
        // these bare figures.
        var bare = OnScreenStats();
        Press(OpenItem(Pendant).equipBtn);
        Press(OpenItem(Coat).equipBtn);
        foreach (var item in (int[])[Pendant, Coat])
        {
            Press(OpenItem(item).maxLevelBtn);
            Tap("Close");
        }
        var geared = OnScreenStats();
        // The sum for both pieces at the level that the gold and designs allow: bare stats of 100
        // and 500, say, must now read 105 and 628.
        Assert.Equal((bare.Attack + 5, bare.Health + 128), geared);

        var battle = Battle;
        GoHomeWithNewLoadout();
        // The same battle object must live on, so the new stats have to be carried into a running
        // game and cannot come from a fresh one.
        Assert.Same(battle, Battle);
        var hit = HeroHitTonight();
        // The hero's stats are cut to whole numbers because the panel's figures are whole too.
        Assert.Equal(geared, ((int)Hero.GetOwnerBaseDamage(), (int)Hero.playerHealth.HP));

        // A talent is levelled between two nights. Gear that was dropped or counted twice when
        // stats are worked out again would change the hit or the health compared below.
        Retreat();
        SelectTab(BottomTabGroup.Talents);
        Press(Lobby.talentPanel.img_tut!);
        Press(Lobby.talentPanel.popupTalentLevelup.upLevelBtn!);
        SelectTab(BottomTabGroup.Home);
        Assert.Equal((hit, geared.Health), (HeroHitTonight(), (int)Hero.playerHealth.HP));

        Retreat();
        OpenGear();
        Press(OpenItem(Pendant).equipBtn);
        Press(OpenItem(Coat).equipBtn);
        GoHomeWithNewLoadout();
        // The panel showed 5 more attack, but the damage scales by 5.5, as the screen leaves out
        // the fraction. With a bare attack of 100 the hit must fall to 100/105.5 of what it was,
        // within 1.
        Assert.Equal(hit * bare.Attack / (bare.Attack + 5.5f), HeroHitTonight(), 1f);
        Assert.Equal(bare.Health, Hero.playerHealth.HP);
    }

    /// <summary>With the same key, he goes on to the building that gives way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoPressesOnAfterEquipHasEquipped(bool inGear)
    {
        // Both cases own one spare building and differ in the door: the gear screen with its
        // popup, or the tile in the loadout tab.
        StartAtLoadout(player => Give(player, Rarity.Good, SpikeTower));
        TakeUpGamepad();
        if (inGear)
        {
            Lobby.equipmentPanel.Show();
            Press(Gear.BuildingButton);
            Press(OpenItem(SpikeTower).equipBtn);
        }
        else
            Press(Lobby.buildingPanel.buildingItems[0].equipBtn!);
        // Equip asks for a slot first, so time must pass before the key is pressed, and again
        // afterwards for the change to reach the server.
        RunFor(1);
        PushKey(Key.PadSouth);
        RunFor(2);
        // Read from the server, since a panel could show the tower in its slot before the change
        // is stored.
        var owned = Server.ReadPlayer().Inventory;
        Assert.Equal(SpikeTower, owned.Get(owned.Slots[EquipmentEquipSlot.Tower1]).ItemId);
    }

    /// <summary>
    /// Equip leaves the player in the middle of a choice, and the layout changes twice around it:
    /// the choice has to survive the first change and its result the second.
    /// </summary>
    [Fact]
    public void AChoiceOfSlotOutlastsAWindowThatIsWidenedToShowBothLoadouts()
    {
        StartAtGear(player =>
        {
            Wear(player, Coat, Rarity.Normal);
            Give(player, Rarity.Good, SpikeTower);
        });
        Press(Gear.BuildingButton);
        Press(OpenItem(SpikeTower).equipBtn);
        Viewport.Pixels = new(1920, 1080);
        RunFrames(2);
        Assert.True(Gear.isChoosingBuilding && Gear.myEquipmentPanel.IsActive);
        // In the wide layout gear and buildings stand side by side, so each slot that is not for a
        // tower must refuse the press while a tower is being placed.
        Assert.All(
            Gear.equipedItems,
            slot => Assert.Equal(slot.EquipmentType == EquipmentType.Addon_tower, slot.button.Interactable)
        );
        // The list of slots is indexed by the number of the enum value, so its order has to match
        // EquipmentEquipSlot.
        Press(Gear.equipedItems[(int)EquipmentEquipSlot.Tower2]);
        Viewport.Pixels = new(540, 960);
        RunFrames(2);
        Assert.Equal(
            (SpikeTower, false),
            (Gear.equipedItems[(int)EquipmentEquipSlot.Tower2].Data!.equipmentId, Gear.myEquipmentPanel.IsActive)
        );
    }

    [Fact]
    public void AWindowThatIsWidenedAndNarrowedAgainRanksTheStockAnewAlsoWithAnItemOnTheAnvil()
    {
        // Twelve tiles fill neither layout evenly: rows of five give 5, 5, 2 and rows of ten give
        // 10, 2, so a stale layout shows up in the counts.
        StartAtGear(player => Give(player, Rarity.Excellent, [.. Enumerable.Repeat(Coat, 12)]));
        Compare(Gear._equipmentItems.Select(tile => tile.Node));
        Press(Gear.unifyBtn);
        // One coat now lies on the anvil, yet the rows must still add up to twelve, so its tile
        // keeps its place in the grid.
        Press(Forge.unifyItems[0]);
        RunFor(1);
        Compare(Forge.unifyItems.Select(tile => tile.Node));

        // The sequence is lazy, so each call of Rows looks at the tiles as they are at that moment
        // and not as they were when Compare was called.
        void Compare(IEnumerable<Node> tiles)
        {
            var narrow = Viewport.Pixels;
            Assert.Equal([5, 5, 2], Rows());
            Viewport.Pixels = new(1920, 1080);
            RunFrames(2);
            Assert.Equal([10, 2], Rows());
            Viewport.Pixels = narrow;
            RunFrames(2);
            Assert.Equal([5, 5, 2], Rows());

            // Tiles with the same whole Y form a row. Groups come in the order in which their
            // first tile is met, so the counts follow the order of the tiles.
            IEnumerable<int> Rows() =>
                tiles.Where(tile => tile.IsActive).CountBy(tile => (int)tile.Position.Y).Select(row => row.Value);
        }
    }

    [Fact]
    public void AWonTowerIsEquippedAndLevelledAndItsSpareCopyChangesNothing()
    {
        StartAtLoadout(player =>
        {
            Give(player, Rarity.Good, SpikeTower);
            Give(player, Rarity.Normal, SpikeTower);
            player.Inventory.Fragments[SpikeTower] = 99;
        });
        var power = int.Parse(Lobby.buildingPanel.combatPowerText.Text);
        // The place in the list is kept, not the building, so that both measurements look up
        // whatever stands on the plot on that night.
        var plot = Level.listBuilding.IndexOf(
            BuildPlot<BuildingTower>(1, BuildingHelper.GetSkillIDFromEquipmentID(SpikeTower))
        );
        // The hit before the tower is equipped or levelled, as the base for the factor below.
        var hit = TowerHit();
        Press(Lobby.buildingPanel.buildingItems[0].equipBtn!);
        // The fourth slot is not open to a tower, while the second one takes it on the next press.
        Assert.False(Lobby.buildingPanel.equipedItems[3].button.Interactable);
        Press(Lobby.buildingPanel.equipedItems[1].button);
        LevelUp(Lobby.buildingPanel.equipedItems[1], times: 5);
        Assert.True(int.Parse(Lobby.buildingPanel.combatPowerText.Text) > power);
        var levelledHit = TowerHit();
        // Equipping the tower and five levels together must give half as much again: a hit of 20
        // becomes 30, give or take 1.5.
        Assert.Equal(hit * 1.5f, levelledHit, 1.5f);

        // The worn copy has left the stock, so the first tile of this kind is the Normal spare.
        var spare = Lobby.buildingPanel.buildingItems.Find(tile => tile.Data!.equipmentId == SpikeTower)!;
        // The spare must not be coloured as ready to level, though fragments of its kind were
        // stocked, because its page offers no upgrade while another copy is in use.
        Assert.NotEqual(Theme.ColorOf(Tone.Confirm), spare.fillProgress.Color);
        Press(spare.button);
        Assert.Equal(
            (false, true),
            (Lobby.buildingInfoPopup.upgradeBuildingBtn.Node.IsActive, Shows("Another copy of it is in use"))
        );
        // Owning two copies must not enter the same skill twice in the list of tower skills.
        Assert.Distinct(BuildingConfigs.ShareInstance.tower_skills.Select(skill => skill.id));

        // The better copy leaves its slot only when the player says so.
        Tap("Close");
        Press(spare.equipBtn!);
        Assert.True(Shows("The copy in use is better"));
        var slots = Lobby.buildingPanel.equipedItems;
        // A second copy may go into no slot but the one that its twin holds, so one kind is never
        // worn twice.
        Assert.Equal([slots[1]], slots.Where(slot => slot.button.Interactable));
        Assert.Equal(Rarity.Good, slots[1].Data!.currentRarity);
        Press(slots[1].button);
        Assert.Equal(Rarity.Normal, slots[1].Data!.currentRarity);

        void LevelUp(kwb.UI.BuildingItem tile, int times)
        {
            Press(tile.button);
            Assert.False(Lobby.buildingInfoPopup.thisItemBuilding.blockItemBuildingRow.IsActive);
            for (var i = 0; i < times; i++)
                Press(Lobby.buildingInfoPopup.upgradeBuildingBtn);
            Tap("Close");
        }

        // Goes home for a night and comes back to the loadout, so callers can go on pressing its
        // buttons. The tower must already stand on the plot.
        float TowerHit()
        {
            SelectTab(BottomTabGroup.Home);
            StartNight();
            // Without this the hero's own shots would also hurt the dummy and be counted as the
            // tower's.
            Hero.gun.Hide();
            var least = LeastHitBeside(Level.listBuilding[plot].Position);
            Retreat();
            OpenLoadout();
            return least;
        }
    }

    /// <summary>A rarer copy of fewer levels may be the weaker one, and what a perk weighs against higher stats is open.</summary>
    [Fact]
    public void OfABuildingsCopiesTheStarTheWarningAndTheBattleFavourWhatFightsBetter()
    {
        // Each kind has one copy of the starting rarity and a rarer spare of fewer levels. Swap
        // wears the stocked copy and reports whether it was starred and whether the game warned.
        const int Weaker = BuildingItemId.ArrowTower,
            AsGood = BuildingItemId.RocketTower,
            LessPerks = BuildingItemId.NanoShieldTower,
            Unequipped = BuildingItemId.PlasmaTower;
        StartAtLoadout(player =>
        {
            Own(player, Weaker, level: 9, Rarity.Good, spareLevel: 4);
            Own(player, AsGood, level: 13, Rarity.Good, spareLevel: 11);
            Own(player, LessPerks, level: 10, Rarity.Good, spareLevel: 9);
            Own(player, Unequipped, level: 20, Rarity.Excellent, spareLevel: 9);
        });
        var tab = Lobby.buildingPanel;
        // The level 4 spare is worse than the worn level 9: no star, and a warning. Once swapped,
        // the old copy is the one in stock, so it gets the star and goes on without a warning.
        Assert.Equal((false, true), Swap(Weaker));
        Assert.Equal((true, false), Swap(Weaker));
        // Each building is swapped there and back. Neither direction may star or warn, as neither
        // copy is clearly the better one.
        foreach (var building in (int[])[AsGood, AsGood, LessPerks, LessPerks])
            Assert.Equal((false, false), Swap(building));

        Assert.DoesNotContain(tab.buildingItems, tile => tile.shouldEquiped.ActiveSelf);
        // Single fails if both copies of the unworn building are listed, and the level shows that
        // the one of level 20 stands for its kind and not the rarer one of level 9.
        Assert.Equal(20, BuildingConfigs.OwnedItems().Single(item => item.equipmentId == Unequipped).currentLevel);

        static void Own(Player player, int building, int level, Rarity spare, int spareLevel)
        {
            // Relies on the player owning a copy of this building from the start. It must be found
            // before the spare is added, or the search could meet two.
            player.Inventory.Items.Find(item => item.ItemId == building)!.Level = level;
            player.Inventory.Add(building, spare).Level = spareLevel;
        }

        (bool Starred, bool Warned) Swap(int building)
        {
            var spare = tab.buildingItems.Find(tile => tile.Data!.equipmentId == building)!;
            // Both are read before the press, because the swap may give this tile another item.
            var (id, starred) = (spare.Data!.dataId, spare.shouldEquiped.ActiveSelf);
            Press(spare.equipBtn!);
            var warned = Shows("The copy in use is better");
            // Without a warning the swap is made at once. With one, the game waits for a press on
            // the slot that it leaves open.
            if (warned)
                Press(tab.equipedItems.Find(slot => slot.button.Interactable)!.button);
            Assert.Contains(tab.equipedItems, slot => slot.Data!.dataId == id);
            return (starred, warned);
        }
    }

    [Fact]
    public void ThreeAmuletsMakeAGoodOneWhoseEffectActs()
    {
        StartAtGear(player =>
        {
            // The worn amulet is the third copy, so the merge has to accept an equipped item along
            // with the two from the stock.
            Wear(player, Amulet, Rarity.Normal, level: 9);
            Give(player, Rarity.Normal, Amulet, Amulet, Coat);
        });
        Press(Gear.unifyBtn);
        Press(Forge.unifyItems[0]);
        // Choosing an amulet narrows the grid to what fits it: the coat goes and the three amulets
        // stay.
        Assert.Equal(3, Forge.unifyItems.Count(tile => tile.Node.IsActive));
        Press(Forge.unifyItems[1]);
        Press(Forge.unifyItems[2]);
        // Pressing a filled slot takes its item out again. The merge button must vanish until the
        // same tile refills it.
        Press(Forge.slots[1]);
        Assert.False(Forge.mergeBtn.Node.IsActive);
        Press(Forge.unifyItems[1]);
        Press(Forge.mergeBtn);
        RunFor(1);
        Assert.True(Shows("Attack +5%"));
        RunUntil(() => !UIUtils.SharedInstance.isPopupActive<MergeSuccessPanel>(), 3);

        Press(Forge.backBtn);
        // Read after the merge, so it holds the new amulet's own attack. The 5% is not in this
        // figure and has to appear in battle: 100 on screen hits with 105.
        var attack = OnScreenStats().Attack;
        GoHomeWithNewLoadout();
        StartNight();
        Assert.Equal(attack * 1.05f, Hero.GetOwnerBaseDamage(), 0.01f);
    }

    [Fact]
    public void QuickPicksTakeASlotEachAResetForgetsTheMaterialAndNoStarIsUsedUp()
    {
        var material = ItemIds.Of(ResourceType.Material, Rarity.Excellent, EquipmentType.Necklace);
        StartAtGear(player =>
        {
            Give(player, Rarity.Excellent_1, GearId.TrophyTorc);
            Give(player, Rarity.Excellent, Pendant);
            player.Inventory.Materials[material] = 2;
        });
        Press(Gear.unifyBtn);
        Press(Forge.unifyItems[0]);
        Assert.True(Shows("Needs 2x Excellent"));
        // A material is laid in and the main item is then taken off, which must empty the
        // ingredient slots too before the item is chosen again.
        Press(Forge.unifyMaterials[0]);
        Press(Forge.slots[0]);

        Press(Forge.unifyItems[0]);
        // Three picks in a row for two free slots, with no time run by the test between them. Had
        // two landed in one slot, the merge would lack an ingredient.
        Tap(Forge.unifyItems[0].Position);
        Tap(Forge.unifyMaterials[0].Position);
        Tap(Forge.unifyMaterials[1].Position);
        RunFor(1);
        Press(Forge.mergeBtn);

        // One of the two materials is left, so the last pick was neither taken nor paid for.
        var owned = Server.ReadPlayer().Inventory;
        Assert.Equal(
            (GearId.TrophyTorc, Rarity.Excellent_2, 1),
            (owned.Items[^1].ItemId, owned.Items[^1].Rarity, owned.Materials[material])
        );
    }

    [Fact]
    public void ABuildingsPageSaysBeforeAndAfterAMergeWhatTheForgeSays()
    {
        StartAtLoadout(player =>
        {
            Give(player, Rarity.Normal, SpikeTower, SpikeTower, SpikeTower);
            // The slice holds the same item objects as the inventory, so this sets the levels of
            // the three towers just added at its end.
            player.Inventory.Items[^3..].ForEach(copy => copy.Level = 5);
        });
        var (tab, page) = (Lobby.buildingPanel, Lobby.buildingInfoPopup);
        Press(tab.buildingItems.Find(tile => tile.Data!.equipmentId == SpikeTower)!.button);
        var before = page.atkBuilding.Text;
        Press(page.closeButton!);
        Press(tab.unifyBtn);
        for (var copy = 0; copy < 3; copy++)
            Press(Forge.unifyItems[copy]);
        // Kept as text before merging, because the forge's description changes with the merge. The
        // building's page must later show exactly this.
        var promised = Forge.descriptionGroup.newHpTxt.Text;
        Assert.Equal($"ATK {before}", Forge.descriptionGroup.hpTxt.Text);

        Press(Forge.mergeBtn);
        RunUntil(() => !UIUtils.SharedInstance.isPopupActive<MergeSuccessPanel>(), 10);
        Press(Forge.backBtn);
        Press(tab.buildingItems.Find(tile => tile.Data!.equipmentId == SpikeTower)!.button);

        Assert.Equal(promised, page.atkBuilding.Text);
    }

    /// <summary>
    /// Two different towers of one role can feed each other, or a material can stand in. The
    /// warning is due when a building would be lost, not when a material is spent.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheForgeWarnsOnlyOfABuildingThatItTakes(bool byMaterial)
    {
        StartAtLoadout(player =>
        {
            Give(player, Rarity.Excellent, BuildingItemId.LightningTower, BuildingItemId.DeathRayTower);
            // The one of their role.
            player.Inventory.Materials[ItemIds.FirstBuildingMaterial + 1] = 1;
        });
        Press(Lobby.buildingPanel.unifyBtn);
        Press(Forge.unifyItems[0]);
        Press(byMaterial ? Forge.unifyMaterials[0] : Forge.unifyItems[1]);
        // Any answer may bring a new profile, with new records of the same items.
        Protocol_Set.CatchUp(Lobby, () => { });
        RunFor(1);
        Press(Forge.mergeBtn);
        Assert.Equal(!byMaterial, Shows("your only building of its kind"));
    }

    [Fact]
    public void ABuildingCanStillBeLevelledWhenEnergyHasBeenBoughtBesideIt()
    {
        StartAtLoadout(player =>
        {
            player.Inventory.Fragments[BuildingItemId.ArrowTower] = 99;
            player.Wallet[Currency.Gem] = 500;
        });
        Press(Lobby.header.addEnergyBtn);
        Press(Scene.Find<EnergyPanel>()!.gemBtn);
        var tower = Lobby.buildingPanel.equipedItems.Find(tile => tile.Data?.equipmentId == BuildingItemId.ArrowTower)!;
        // Copied as a number before the upgrade, since the tile's data may be changed or replaced
        // by it.
        var level = tower.Data!.currentLevel;
        Press(tower.button);
        Press(Lobby.buildingInfoPopup.upgradeBuildingBtn);
        Assert.Equal(level + 1, tower.Data!.currentLevel);
    }

    [Fact]
    public void ThePowersBannerHidesNoPopupsTitleAndNoBuilding()
    {
        StartAtLoadout(_ => { });
        var tab = Lobby.buildingPanel;
        // The array is built before the loop changes the window, so its second entry is the
        // starting size, and the popup check below runs in that size again.
        foreach (var window in (Vector2[])[new(1920, 1080), Viewport.Pixels])
        {
            Viewport.Pixels = window;
            RunFor(1);
            Node[] news = [tab.equipmentGroupPanel, .. tab.equipedItems.Select(tile => tile.Node)];
            // Banner runs once, here, and the check is bound to the rectangle that it returns. The
            // pieces are measured after that, while the banner is up.
            Assert.DoesNotContain(news.Select(piece => piece.Box().ScreenBounds), Banner().Overlaps);
        }

        Press(tab.buildingItems[0].button);
        Assert.False(Banner().Overlaps(Lobby.buildingInfoPopup.nameBuilding.Node.Box().ScreenBounds));

        Rect Banner()
        {
            // A power above the saved one makes the banner appear, and half a second brings it
            // into view before it is measured.
            Lobby.ShowCombatPowerEffect(SaveSystem.data.combat_power + 1250);
            RunFor(0.5f);
            return Scene.Find<EffectLevelUp>()!.Node.Box().ScreenBounds;
        }
    }

    /// <summary>Nobody has the spike or the acid tower's role, and the equipped tower goes into no other.</summary>
    [Fact]
    public void TheForgeMarksWhatHasItsIngredientsAnEquippedBuildingTooWhichTakesItsLastTwoSparesByHand()
    {
        StartAtLoadout(player =>
        {
            Give(player, Rarity.Excellent, SpikeTower, BuildingItemId.AcidTower);
            Give(player, Rarity.Excellent, BuildingItemId.LightningTower, BuildingItemId.DeathRayTower);
            // Two spares and the equipped tower make the three copies that a merge takes.
            Give(player, Rarity.Normal, BuildingItemId.ArrowTower, BuildingItemId.ArrowTower);
        });
        Press(Lobby.buildingPanel.unifyBtn);
        Assert.Equal(
            [BuildingItemId.LightningTower, BuildingItemId.DeathRayTower, BuildingItemId.ArrowTower],
            Forge.unifyItems.Where(tile => tile.noti.IsActive).Select(tile => tile.Data!.equipmentId)
        );

        // Merging all must not use up the last two spares for the worn tower unasked. It explains
        // the way by hand instead.
        Press(Forge.mergeAllBtn);
        Assert.True(Shows("Pick it first, and then its two spares"));
    }

    /// <summary>
    /// Three spares are enough to merge without a pick by hand. The tower built before that must
    /// remain the same object and gain a tenth in health, so 100 becomes 110.
    /// </summary>
    [Fact]
    public void MergingAllRaisesTheTowerThatStands()
    {
        StartAtLoadout(player => Give(player, Rarity.Normal, [.. Enumerable.Repeat(BuildingItemId.ArrowTower, 3)]));
        var tower = BuildPlot<BuildingTower>(skillId: BuildingSkillId.ArrowTower);
        var health = tower.health.maxHP;
        Press(Lobby.buildingPanel.unifyBtn);
        Press(Forge.mergeAllBtn);
        // Time for the answer and the result screen, which the tap then dismisses so that the back
        // button can be reached.
        RunFor(4);
        TapAway();
        Press(Forge.backBtn);
        GoHomeWithNewLoadout();
        Assert.Equal(
            (tower, 1.1f * health),
            (Level.listBuilding.Find(building => building == tower), tower.health.maxHP)
        );
    }

    [Fact]
    public void MergingAllBuildingsShowsTheResultAndThenTheRefund()
    {
        StartAtLoadout(player =>
        {
            Give(player, Rarity.Normal, SpikeTower, SpikeTower, SpikeTower);
            player.Inventory.Items[^3..].ForEach(copy => copy.Level = 2);
        });
        Press(Lobby.buildingPanel.unifyBtn);
        Press(Forge.mergeAllBtn);
        RunFor(4);
        TapAway();
        RunFor(1);
        // The refund for the copies' levels must come after the result has been tapped away, not
        // on top of it.
        Assert.True(Shows("x10"));
        TapAway();
        Press(Forge.backBtn);
        GoHomeWithNewLoadout();
        var setting = BuildingConfigs.ShareInstance.buildingDictionary[
            BuildingHelper.GetSkillIDFromEquipmentID(SpikeTower)
        ];
        // Looked up after the new loadout has been applied, so it shows the merged tower's damage:
        // 22 raised by a tenth is 24.2.
        Assert.Equal(22 * 1.1f, setting.statHolder[BuildingStatType.Damage].Bvalue(), 0.01f);
    }

    [Fact]
    public void APlotWhoseKindWasMergedAwayStandsOnAsAnotherKind()
    {
        StartAtLoadout(player => Give(player, Rarity.Normal, SpikeTower));
        var plot = Level.listBuilding.IndexOf(
            BuildPlot<BuildingTower>(skillId: BuildingHelper.GetSkillIDFromEquipmentID(SpikeTower))
        );
        Assert.Equal(1, Level.listBuilding[plot].current_buildding_level);
        // Takes the last copy away on the server alone. The client learns of it through the
        // CatchUp that follows.
        Server.EditPlayer(player => player.Inventory.Remove(player.Inventory.Items[^1]));
        Protocol_Set.CatchUp(Lobby, Lobby.buildingPanel.Refresh);
        RunFor(1);

        GoHomeWithNewLoadout();

        // Looked up by place again, as the building on the plot may be a new object. Its level
        // stays at 1 while its kind changes to the arrow tower.
        var rebuilt = Level.listBuilding[plot];
        Assert.Equal((1, BuildingSkillId.ArrowTower), (rebuilt.current_buildding_level, rebuilt.currentSkill?.id));
    }

    [Theory]
    [InlineData(Rarity.Good, 7)]
    [InlineData(Rarity.Excellent_1, 43)]
    public void ARefundPaysWhatItShowedAndClosesItsPopups(Rarity rarity, int level)
    {
        StartAtGear(player => Wear(player, Amulet, rarity, level));
        Press(OpenItem(Amulet).downBtn);
        var page = Scene.Find<kwb.UI.RestoreEquipment.RefundPage>()!;
        // Both are read before the press, because the refund closes the page and changes the
        // holdings.
        var (shown, before) = (page.refunds.Items.ConvertAll(tile => tile.Data!.value), Holdings());

        Press(page.levelDownBtn);

        // Gains of zero are dropped, as the page has no tile for them. Gains of 0, 120 and 3 must
        // match tiles of 120 and 3, in the order of Holdings.
        Assert.Equal(shown, Holdings().Zip(before, (now, then) => now - then).Where(gain => gain != 0));
        Assert.False(page.Node.IsActive || Lobby.equipmentLevelUpPopup.active);

        // The pattern always matches and serves to name the player within one expression, so the
        // three sums come from a single read.
        int[] Holdings() =>
            Server.ReadPlayer() is var player
                ?
                [
                    player.Inventory.Materials.Values.Sum(),
                    player.Wallet[Currency.Gold],
                    player.Inventory.Designs.Values.Sum(),
                ]
                : [];
    }

    [Fact]
    public void ABuildingsRefundShowsTheLevelThatItHasAndTheOneThatItGoesBackTo()
    {
        StartAtGear(player => player.Inventory.Items.Find(item => item.ItemId == BuildingItemId.ArrowTower)!.Level = 7);
        Press(Gear.BuildingButton);
        Press(OpenItem(BuildingItemId.ArrowTower).downBtn);
        var page = Lobby.restoreEquipmentPopup._levelDown;
        Assert.Equal(("Lv.7", "Lv.1"), (page.mainItem.levelTxt.Text, page.downItem.levelTxt.Text));
    }

    [Fact]
    public void ThePopupKeepsItsItemAsTheGridIsSortedAndSendsNothingThatCannotBePaid()
    {
        StartAtGear(player =>
        {
            Give(player, Rarity.Normal, Pendant, Amulet);
            // The first two levels cost 45 and 60, which leaves 74, one gold short of the third.
            player.Wallet[Currency.Gold] = 45 + 60 + 74;
        });
        var popup = OpenItem(Amulet);
        for (var i = 0; i < 3; i++)
            Press(popup.levelUpBtn);

        // Levelling sorts the grid anew under the open popup. The pendant must stay at level 1 and
        // all the presses go to the amulet.
        Assert.Equal([1, 3], Server.ReadPlayer().Inventory.Items[^2..].Select(item => item.Level));
        // Three presses but two requests: the client itself turns down the one that cannot be
        // paid.
        Assert.Equal(2, RequestsTo("level_up_equipment"));
        Assert.True(Shows("1 more gold"));
        Press(Lobby.shopInsufficientPopup.goNowBtn);
        Assert.False(Gear.active || Lobby.buildingPanel.active);
    }

    [Fact]
    public void BuildingsKeepToTheirSlotsAndAnEquipThatNeverArrivesIsTakenBack()
    {
        StartAtGear(player => Give(player, Rarity.Good, SpikeTower));
        Press(Gear.BuildingButton);
        var slots = Slots();
        Press(OpenItem(SpikeTower).equipBtn);
        // A bare tap on a place, since this slot does not take a tower. The choice must stay open
        // for the next press.
        Tap(Gear.equipedItems[(int)EquipmentEquipSlot.Dojo1].Position);
        // Each request now fails with a timeout, so the slots must return to the snapshot and the
        // loading cover must go.
        Http.Intercept = _ => throw new TimeoutException();
        Press(Gear.equipedItems[(int)EquipmentEquipSlot.Tower2]);
        RunUntil(() => !Changes.AreUnderWay);
        Assert.Equal((slots, false), (Slots(), Lobby.loadingPanel.active));

        Http.Intercept = null;
        Tap("closeBtn");
        // This choice is left half made by going back. The equip in the loadout tab must then
        // place the spike tower and not the arrow tower.
        Press(OpenItem(BuildingItemId.ArrowTower).equipBtn);
        Press(Gear.backButton);
        var tab = Lobby.buildingPanel;
        Assert.Equal([false, true, true, true, true, true], tab.equipedItems.Select(tile => tile.Node.IsActive));
        Press(tab.buildingItems[0].equipBtn!);
        var owned = Server.ReadPlayer().Inventory;
        Assert.Equal(SpikeTower, owned.Get(owned.Slots[EquipmentEquipSlot.Tower1]).ItemId);

        // An empty slot adds an empty entry, so a change in any position alters the text.
        string Slots() => string.Join(',', Gear.equipedItems.Select(tile => tile.Data?.dataId));
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void TheGearOpensInTheFourthChapterWithItsGiftsAndWhatCratesHeld(int chapter, bool isOpen)
    {
        SkipToChapter(3);
        // Must come before Boot, as it sets up the player that the game creates when it starts.
        Server.EditNewPlayers(player =>
        {
            player.Campaign.Current = player.Campaign.Selected = StageIds.First + chapter - 1;
            player.Wallet[Currency.GoldKey] = 1;
        });
        PlayerDataPrefabs.NumberTutBattle = 999;
        Boot();
        AwaitFirstDay();
        SelectTab(BottomTabGroup.Shop);
        Press(Lobby.shopPanel._supplyCratePack.supplyCrateItems[1].keyBtn);
        // The crate's rewards may need several taps, so it goes on until nothing covers the tab
        // bar.
        while (!IsUncovered(Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Home).Node))
        {
            Tap(new Vector2(0, -690));
            RunFor(1);
        }
        OpenGear();

        Assert.Equal((isOpen, !isOpen), (Gear.active, Shows("Reach chapter 4")));
        if (isOpen)
            Assert.True(Gear._equipmentItems.Count(tile => tile.Node.IsActive) > 2);
    }

    /// <summary>
    /// The letter is the kind of necklace and the number its rarity. Four A2 are marked, as three
    /// make a merge, but two B2 are not. A lone A4 needs one material. With one material both A5
    /// and B4 are marked, since the A5 can take the B4 and the material together.
    /// </summary>
    [Theory]
    [InlineData("A2 A2 A2 A2 B2 B2", 0, 4, true)]
    [InlineData("A4", 0, 0, false)]
    [InlineData("A4", 1, 1, false)]
    [InlineData("A5 B4", 0, 0, false)]
    [InlineData("A5 B4", 1, 2, false)]
    [InlineData("A6 B6", 9, 0, false)]
    [InlineData("A10 A10 B11 B11", 0, 2, false)]
    public void TheHintMarksWhatCanBeMerged(string necklaces, int materials, int hinted, bool canMergeAll)
    {
        StartAtGear(player =>
        {
            // Everything after the letter is parsed, so rarities of two digits such as A10 work.
            foreach (var item in necklaces.Split(' '))
                Give(player, (Rarity)int.Parse(item[1..]), item[0] == 'A' ? Amulet : Pendant);
            player.Inventory.Materials[ItemIds.Of(ResourceType.Material, Rarity.Excellent, EquipmentType.Necklace)] =
                materials;
        });
        Press(Gear.unifyBtn);
        Assert.Equal(
            (hinted, canMergeAll),
            (Forge.unifyItems.Count(tile => tile.noti.IsActive), Forge.mergeAllBtn.Interactable)
        );
    }

    /// <summary>
    /// Adds a copy for each id, so repeated ids give duplicates, at the end of the inventory, where
    /// the tests look for them.
    /// </summary>
    private static void Give(Player player, Rarity rarity, params int[] items)
    {
        foreach (var item in items)
            player.Inventory.Add(item, rarity);
        // Sets, not adds, enough designs to level necklaces and armour, so that gold is what
        // limits them.
        player.Inventory.Designs[EquipmentType.Necklace] = player.Inventory.Designs[EquipmentType.Armor] = 50;
    }

    private void OpenGear()
    {
        OpenLoadout();
        Press(Lobby.buildingPanel.equipmentBtn);
    }

    /// <summary>
    /// Needs the gear panel to be filled, as it parses the text that the player sees.
    /// </summary>
    private (int Attack, int Health) OnScreenStats() => (int.Parse(Gear.atkTxt.Text), int.Parse(Gear.hpTxt.Text));

    /// <summary>
    /// Leaves the night running so that the caller can look at the hero's stats. The caller has to
    /// retreat.
    /// </summary>
    private float HeroHitTonight()
    {
        StartNight();
        return LeastHitBeside(Hero.Position);
    }

    /// <summary>The least that one blow takes from an enemy: the others were critical.</summary>
    private float LeastHitBeside(Vector2 place)
    {
        // The main building's summon would strike the dummy too and spoil the measure.
        Level.mainBuilding.skillAttackingSummon?.Hide();
        // Near enough to be attacked, and without damage of its own, so that the hero's health can
        // be checked afterwards.
        var dummy = SpawnDummy(place + new Vector2(3, 0), damage: 0);
        return Enumerable
            .Range(0, 4)
            .Min(_ =>
            {
                // Waits for the loss to grow and takes the difference: from 40 to 52 is a blow of
                // 12. Over blows of 24, 12, 12 and 24 the result is 12; four criticals in a row
                // would give too high a figure.
                var before = Lost(dummy);
                RunUntil(() => Lost(dummy) > before);
                return Lost(dummy) - before;
            });
    }
}
