/*
 * Plays short scenes in a running town and compares numbers, signs and pictures with what the
 * rules of building promise. A test first starts a town with the helpers inherited from TownTest,
 * then buys through Choose or loads levels directly with LoadData, lets frames, nights and dawns
 * pass, and asserts at the end. Time moves only when a helper runs it, so checks made before
 * RunFrames or RunFor see the state as it stood. The tests of resuming describe the town as text,
 * reload the battle through Resume and compare the two descriptions.
 */
namespace Duskmere.Game.Tests;

/// <summary>The keep, houses and the research center, and a town that is resumed.</summary>
public class PlainBuildingTests : TownTest
{
    /// <summary>
    /// The keep starts at level 1, so a plot that asks for level 2 must be hidden before the
    /// purchase and open for sale after it. The gun's level follows the keep to 2.
    /// </summary>
    [Fact]
    public void RaisingTheKeepOpensPlotsAndRaisesTheGunAndIsAnnouncedOnce()
    {
        StartTown(keepLevel: 1);
        var later = Level.listBuilding.First(plot => plot.requireUnlockMainbaseLevel == 2);
        // Both are functions, set up before the purchase and read only in the last assertion,
        // where 1 and 1 prove that neither announcement was missed or doubled.
        var (upgrades, builds) = (Count(Notifications.BuildingLevelUp), Count(Notifications.BuildingBuilt));
        Assert.False(later.Node.IsActive);

        Choose(Level.mainBuilding);

        Assert.True(later.CheckUpgrade());
        Assert.Equal((2, 1, 1), (Hero.gun.weaponLevel, upgrades(), builds()));
    }

    [Fact]
    public void EnemiesThatReachTheKeepBringItDownAndTheBattleIsLost()
    {
        StartTown(keepLevel: 1);
        StartNight();
        // Attackers stand on three sides with enough health to outlive the defence, so the keep
        // falls well within the 30 seconds allowed below.
        foreach (var side in (Vector2[])[new(0, 12), new(-11, 0), new(0, -11)])
            SpawnEnemy(Level.mainBuilding.Position + side, hp: 100_000, damage: 1000);

        RunUntil(() => Battle.CurrentState is PlayerDeadState, 30);

        Assert.False(Level.mainBuilding.Look.IsActive);
    }

    [Fact]
    public void WhatFallsLeavesNothingButItsRuin()
    {
        StartTown();
        BuildPlot<BuildingTower>();
        AddWall(new(0, -30), halfWidth: 8);
        BuildPlot<BuildingWall>();
        StartNight();
        // The count includes inactive renderers, so a picture that is merely hidden after the fall
        // would still be found as a leftover. It is taken after nightfall, when the buildings
        // still stand.
        var before = Pictures();

        // The list also holds plots on which nothing is built yet, hence the check for IsActive.
        foreach (var building in Level.listBuilding.Where(building => building is BuildingTower { IsActive: true }))
            building.health.AutoKill();
        Level.listWalls.ForEach(tile => tile.health.AutoKill());
        // Two frames after the fall there must be more pictures than before, which shows that
        // something did appear; one second later the count must be back exactly where it was.
        RunFrames(2);
        Assert.True(Pictures() > before);
        RunFor(1);
        Assert.Equal(before, Pictures());

        int Pictures() => Level.Node.GetAllInChildren<SpriteRenderer>(includeInactive: true).Count;
    }

    [Fact]
    public void AShieldCoversTheWholeOfABuilding()
    {
        StartTown();
        BuildingBase[] town =
        [
            Level.mainBuilding,
            BuildPlot<BuildingTower>(level: 3),
            BuildPlot<BuildingDojo>(level: 3),
            BuildPlot<BuildingHouse>(),
        ];
        StartNight();
        foreach (var building in town)
        {
            // Two ways to a shield are used on the same building: invincibility brings one, the
            // skill's effect the other, hence the two expected below. The effect is given a size
            // of one, yet has to cover the whole building.
            building.Node.Require<BuildingCollider>().SetInvincible(true);
            NanoShieldSkill.ShowShieldEffect(building.Node, Vector2.Zero, Vector2.One, lifetime: 9);
        }
        RunFrames(2);

        foreach (var building in town)
            AssertCovered(building, shields: 2);
    }

    [Fact]
    public void AShieldGrowsWithItsBuilding()
    {
        StartTown();
        var tower = BuildPlot<BuildingTower>(skillId: BuildingSkillId.ArrowTower);
        // The shield goes up while the tower is small and stays up through two purchases, so it
        // has to follow the new size. A count of one also proves that no second shield was added.
        tower.Node.Require<BuildingCollider>().SetInvincible(true);
        RunFrames(2);

        Choose(tower, BuildingSkillId.PlasmaTower, times: 2);

        AssertCovered(tower, shields: 1);
    }

    [Fact]
    public void AHouseRaisesTheWoodPaidAlsoFromItsRuin()
    {
        StartTown();
        // The income of a night without a house is the base line. A house of two levels then adds
        // 20 and 25, so 45 more than that.
        var plain = WoodOfANight();
        var house = Plot<BuildingHouse>();
        Choose(house, times: 2);

        Assert.Equal(plain + 20 + 25, WoodOfANight(house.health));

        // Returns what one night and its dawn add to the wood. The building passed in falls after
        // nightfall and before the dawn, so it is a ruin at the moment of payment.
        float WoodOfANight(Health? ruined = null)
        {
            var before = Wood;
            StartNight();
            ruined?.AutoKill();
            Dawn();
            return Wood - before;
        }
    }

    [Fact]
    public void AHouseIsForSaleWhileItCanStillPayForItself()
    {
        StartTown();
        var house = Plot<BuildingHouse>();
        // Two waves ahead are enough for the house to earn its price; taking one away leaves a
        // single wave, and the plot closes with a sign that gives the reason.
        Level.totalWave = Level.currentWave + 2;
        Assert.True(IsForSale());
        Level.totalWave--;
        Assert.False(IsForSale());
        Assert.Equal(LOCHelper.GetLOCText("INGAME_PLOT_TOO_LATE"), house.closedSign!.Text);

        // A free build makes it worth having at once, and has it built.
        TownModManager.Instance.PickTownMod(TownModId.FreeBuild, Level.currentWave);
        Assert.True(house.CheckUpgrade());
        StepOnto(house);
        Menu.OnConfirmClicked();
        // The free build is used up by this one purchase: the house has level 1, the next build
        // costs again and the mod is no longer in force.
        Assert.Equal((1, false), (house.current_buildding_level, Town.IsNextBuildFree));
        Assert.Empty(TownModManager.Instance.InForce);
        StepOff();
        // It pays, and only another level would not.
        Assert.Equal((false, false), (house.CheckUpgrade(), house.closedSign.Node.IsActive));

        // Opens the upgrade zone again before asking, so that the answer and the sign's text
        // belong to the number of waves just set.
        bool IsForSale()
        {
            house.ActiveUpgradeZone(true);
            return house.CheckUpgrade();
        }
    }

    [Fact]
    public void AWallOrResearchCenterAsHighAsTheMainBaseSaysWhatItWaitsFor()
    {
        StartTown(keepLevel: 1);
        foreach (var building in (BuildingBase[])[AddPlot("research", Field), AddWall(new(0, 19), halfWidth: 10)])
        {
            // The main base's level is read afresh for each building, because the base is loaded
            // again at the end of the first round and the second building then has to reach
            // further.
            Choose(building, times: Level.mainBuilding.current_buildding_level);
            var sign = building.closedSign!;
            Assert.Equal((false, true), (building.CheckUpgrade(), sign.Node.IsActive));
            Assert.Equal(LOCHelper.GetLOCText("INGAME_NEEDS_MAIN_BASE"), sign.Text);
            // Hero and camera move to just below the sign, so that its place on the screen can be
            // tested against the areas that are to be kept free.
            Hero.Position = CameraMap.instance.Position = sign.Position - new Vector2(0, 5);
            RunFor(0.5f);
            List<Rect> keptFree = [];
            TownSights.AddTo(keptFree, Camera.Main!, margin: 0);
            Assert.Contains(keptFree, area => area.Contains(Camera.Main!.WorldToScreen(sign.Position)));
            // The sign belongs to the day: it goes at nightfall and returns at dawn, as long as
            // the main base has not risen.
            StartNight();
            Assert.False(sign.Node.IsActive);
            Dawn();
            Assert.True(sign.Node.IsActive);
            Level.mainBuilding.LoadData(1, 0);
            Assert.Equal((true, false), (building.CheckUpgrade(), sign.Node.IsActive));
        }
    }

    [Fact]
    public void ForestryIsNeitherDrawnNorRaisedWhenTooFewNightsAreLeftToPayForIt()
    {
        StartTown();
        var center = (BuildingResearchCenter)AddPlot("research", Field);
        // In the last wave no night is left to repay a wood bonus. Forty draws are made because a
        // single one could miss the forbidden passive by luck.
        Level.currentWave = Level.totalWave;
        for (var draw = 0; draw < 40; draw++)
        {
            center.OnConfirm(center.currentSkill!);
            Assert.NotEqual(BuildingSkillId.ResearchWood, center.currentSkill!.id);
            // Puts the center back to its unbuilt state, so that the next round draws again and
            // doesn't keep the passive it has.
            center.Reset();
            center.InitData();
        }

        center.LoadData(1, BuildingSkillId.ResearchWood);
        // The discount is subtracted from the price, so this leaves a cost of 10. Even that is too
        // much when no night remains.
        Battle.discountCostBuilding = center.GetCurrentPrice() - 10;
        Level.UpgradePriceValue();
        Assert.False(center.CheckUpgrade());
        Level.currentWave = 1;
        // The income of the coming waves has to be worked out again after the wave is changed,
        // before the center is asked once more.
        Level.UpdateWoodsNextWave();
        Assert.True(center.CheckUpgrade());
    }

    /// <summary>The game may be closed, or break off, at any moment of the day.</summary>
    [Fact]
    public void EachPurchaseIsStoredAtOnce()
    {
        StartTown();
        foreach (var plot in (BuildingBase[])[Plot<BuildingHouse>(), AddPlot("research", Field)])
        {
            Choose(plot);
            // Fetched after each purchase. A building's entry is found by its place in
            // listBuilding, so the stored list must keep the same order; the stored wood must
            // already have the price taken off.
            var stored = SaveSystem.data.battleSaveData!;
            Assert.Equal((1, Wood), (stored.listBuildingData[Level.listBuilding.IndexOf(plot)].level, stored.exp));
        }
    }

    [Fact]
    public void AResearchCenterDrawsOnePassiveAndKeepsToIt()
    {
        StartTown();
        var center = AddPlot("research", Field);

        Choose(center);
        // Kept to compare with the center's passive after the second purchase: it must still be
        // the same one, now at level 2 like the center itself.
        var drawn = center.currentSkill!;
        RunFor(0.1f);
        Assert.Equal(TableTexts.DescriptionOf(drawn, level: 1), Battle.WaveNotiUI.txt_title.Text);
        Choose(center);

        Assert.Contains(drawn.id, BuildingResearchCenter.avaiableSkill);
        Assert.Equal((drawn, 2, 2), (center.currentSkill, drawn.currentLevel, center.current_buildding_level));
        // Neither purchase may leave the game's clock slowed or stopped.
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>
    /// The shares are those of level 2. Reload is negative, since a better rate means less time
    /// between shots; undoing the center must bring the share back to zero.
    /// </summary>
    [Theory]
    [InlineData(BuildingSkillId.ResearchDamage, StatType.BulletDamage, 0.2f)]
    [InlineData(BuildingSkillId.ResearchHealth, StatType.MaxHP, 0.6f)]
    [InlineData(BuildingSkillId.ResearchRange, StatType.Tower_Range, 0.22f)]
    [InlineData(BuildingSkillId.ResearchWood, StatType.Wood_Up, 0.3f)]
    [InlineData(BuildingSkillId.ResearchReload, StatType.ReloadRate, -0.18f)]
    public void ResearchGrantsItsPassiveUntilItIsUndone(int skillId, StatType stat, float share)
    {
        StartTown();
        var center = AddPlot("research", Field);

        center.LoadData(2, skillId);
        Assert.Equal(share, Hero.stats[stat].Pvalue(), 0.001f);
        center.Rollback();
        Assert.Equal(0, Hero.stats[stat].Pvalue(), 0.001f);
    }

    [Fact]
    public void AResumedTownIsTheSameTown()
    {
        StartTown(itemLevel: 20);
        // The purchases cover a tower raised with one skill, a tower that changes from one skill
        // to another, a dojo with crews and a house that raises the wood.
        Choose(Plot<BuildingTower>(0), BuildingSkillId.PlasmaTower, times: 3);
        Choose(Plot<BuildingTower>(1), BuildingSkillId.ArrowTower);
        Choose(Plot<BuildingTower>(1), BuildingSkillId.SpikeTower);
        Choose(Plot<BuildingDojo>(), BuildingSkillId.MacheteDojo, times: 2);
        Choose(Plot<BuildingHouse>(), times: 2);
        StartNight();
        Dawn();
        var before = Describe();

        // A static value outlives the battle. It is spoiled on purpose here, so that the
        // comparison fails if the resumed town still works with it.
        BuildingDojoUtils.valueChange = 1.5f;
        Resume();

        Assert.Equal(before, Describe());

        // Gives the town as lines of text, in the order of its lists. A difference in a level, a
        // bonus counted twice or a crew too many then shows up as a differing line.
        List<string> Describe() =>
            [
                $"wave {Level.currentWave}, gun {Hero.gun.weaponLevel}, wood {Wood} + {Hero.stats[StatType.Wood_Up].Fvalue()}",
                .. Level
                    .listBuilding.Append(Level.mainBuilding)
                    .Where(building => building.IsActive)
                    .Select(building =>
                        $"{building.currentSkill!.id} level {building.current_buildding_level}, {building.health.HP} hp, {building.GetArmor()} armour, {building.GetOwnerBaseDamage()} damage, "
                        + $"{building.Node.GetAllInChildren<BuildingRune>().Count} runes, summon level {building.Node.GetInChildren<SkillAttackingSummon>(true)?.OnGameCurrentLevel}"
                    ),
                .. AIController.SharedInstance.listCrews.Select(crew =>
                    $"{crew.dojo_type}, {crew.health.maxHP} hp, {crew.GetDamage()} damage, back in {crew.respawnTime}"
                ),
            ];
    }

    [Fact]
    public void OddNumbersDoNoHarm()
    {
        StartTown();
        var (house, tower) = (Plot<BuildingHouse>(), Plot<BuildingTower>());
        // A discount larger than the price gives a price of 0, not a negative one.
        Battle.discountCostBuilding = 9999;
        Assert.Equal(0, house.GetCurrentPrice());

        // Seven levels are asked for, but the tower stops at 3.
        tower.LoadData(7, BuildingSkillId.ArrowTower);
        Assert.Equal(3, tower.current_buildding_level);

        // Emptied last, so that the price and the level above are still worked out with the
        // configs in place. A house must load even without its entry.
        BuildingConfigs.ShareInstance.buildingDictionary.Clear();
        house.LoadData(1, 0);
        Assert.True(house.IsActive);
    }

    [Fact]
    public void WallsAndResearchComeBackInAResumedTown()
    {
        StartBattle(StageIds.OfChapter(8), Row(1, delay: 9999), Row(2, delay: 9999));
        Level.mainBuilding.LoadData(2, 0);
        BuildPlot<BuildingResearchCenter>(2, BuildingSkillId.ResearchHealth);
        BuildPlot<BuildingWall>(2);
        StartNight();
        // One gate falls in the night, so the description taken after dawn also tells what the
        // morning does with a fallen piece.
        Level.listGates.First(gate => gate.active).health.AutoKill();
        Dawn();
        var before = Describe();

        Resume();
        Assert.Equal(before, Describe());
        // The comparison alone would pass if the bonus were wrong both times; this holds it to the
        // share that level 2 of the research grants.
        Assert.Equal(0.6f, Hero.stats[StatType.MaxHP].Pvalue(), 0.001f);

        List<string> Describe() =>
            [
                $"hero {Hero.playerHealth.maxHP} hp",
                .. Level
                    .listBuilding.Where(building => building.IsActive)
                    .Select(building =>
                        $"{building.currentSkill!.id} level {building.current_buildding_level}, skill level {building.currentSkill.currentLevel}"
                    ),
                .. Level
                    .listGates.Concat<WallPiece>(Level.listWalls)
                    .Select(piece =>
                        $"level {piece.level}, {piece.health.HP} hp, {piece.active}, {piece.hitBox.Enabled}"
                    ),
            ];
    }

    [Fact]
    public void EachBuiltLevelIsATenthOfTheHeavenTalentHoweverItCame()
    {
        StartTown();
        Battle.percentHeavenTalent = 1;
        var dojo = Plot<BuildingDojo>();
        Choose(dojo, BuildingSkillId.MacheteDojo, times: 2);
        Choose(dojo, BuildingSkillId.CrossbowDojo);
        // Seven levels are asked for, but only those really built count. Dojo and wall together
        // come to five, so the talent goes from 1 to 1.5, whether a level was bought or loaded.
        AddWall(Field, halfWidth: 8).LoadData(7, BuildingSkillId.Wall);
        Assert.Equal(1.5f, Battle.percentHeavenTalent, 0.001f);
    }

    /// <summary>
    /// With the keep at level 1 one purchase brings the building level with it. Stepping onto the
    /// plot the next morning must then open no menu, until the keep has risen.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void AWallOrResearchCenterAtTheKeepsLevelIsNotForSaleUntilTheKeepRises(bool isWall)
    {
        StartTown(keepLevel: 1);
        var building = isWall ? AddWall(Field, halfWidth: 8) : AddPlot("research", Field);
        Choose(building);
        StartNight();
        Dawn();
        StepOnto(building);
        Assert.False(Battle.powerupMenuPanel.active);

        Choose(Level.mainBuilding);
        Choose(building);
        Assert.Equal(2, building.current_buildding_level);
    }

    /// <summary>
    /// Reloads the battle from its saved progress. The flag has to be set before the scene changes,
    /// and the old battle must be gone before waiting for the day, or the test would go on with the
    /// town it is leaving.
    /// </summary>
    private void Resume()
    {
        var old = Battle;
        GameDataManager.Instance.isLoadStageProgress = true;
        ControlMoveScene.MoveToBattle();
        RunUntil(() => old.IsDestroyed);
        AwaitFirstDay();
    }

    /// <summary>
    /// Checks each shield against each figure of the building. Joining a figure's bounds to the
    /// shield's leaves them unchanged only if the figure lies inside: a shield from 0 to 4 still
    /// ends at 4 with a torso from 1 to 3, but not with one that reaches 5.
    /// </summary>
    private static void AssertCovered(BuildingBase building, int shields)
    {
        var bubbles = building.Node.GetAllInChildren<Bubble>();
        Assert.Equal(shields, bubbles.Count);
        foreach (
            var (shield, part) in bubbles.SelectMany(_ => building.Node.GetAllInChildren<Figure>(), ValueTuple.Create)
        )
            Assert.Equal(shield.picture.Bounds, shield.picture.Bounds.Union(part.torso.Bounds));
    }
}
