/*
 * Covers two sources of loot: the gold mine, whose workers dig up finds, and the crates that
 * appear around the hero. Reward tables are narrowed or replaced first, so that a random draw has
 * a known outcome. The crate tests then follow a crate from its spawning place through opening to
 * its effect and its removal at dawn.
 */
namespace Duskmere.Game.Tests;

public sealed class MineAndCrateTests : FieldTest
{
    [Fact]
    public void EveryWorkerBringsUpARewardAndAWeightOfZeroNeverWins()
    {
        var mine = Templates.Get("Map/GoldMine").Copy(Field + new Vector2(0, 15)).Require<MinesController>();
        Level.mainBuilding.listWorker.AddRange([new Node(), new Node()]);
        // The first reward keeps weight 0 and must not be drawn, so the silver keys stay at 0.
        // Each of the two workers then brings the second one with its quality of 3, giving 6 gems.
        GameDataManager.buildingMysteryMineData.rewardMine.listItemRewardMine =
        [
            WireJson.Blank<ItemRewardMine>(it =>
            {
                it.idItemRewardMine = 18;
                it.quality = 1;
            }),
            WireJson.Blank<ItemRewardMine>(it =>
            {
                it.idItemRewardMine = 16;
                it.quality = 3;
                it.weight = 1;
            }),
        ];
        mine.RewardMining();
        mine.SetItemReward(
            WireJson.Blank<ItemRewardMine>(it =>
            {
                it.idItemRewardMine = 4;
                it.quality = 2;
            }),
            mine.Position
        );
        RunFor(1);
        Assert.Equal(
            (6, 0, 6),
            (mine.gemMine, mine.silverKeyMine, Scene.FindAll<RewardPickup>(includeInactive: true).Count)
        );
        var gold = Hero.playerGold.Gold;
        // Gold found in the mine reaches the hero with this call, so his balance is read just
        // before it.
        mine.GetRewardMine();
        Assert.Equal(60, Hero.playerGold.Gold - gold);
    }

    [Fact]
    public void InTheGoldMineTheWorkersDigAtThePitAndAWonWaveLaysOutTheirFinds()
    {
        // The mode and the reward table are set before the scene loads, so the new battle starts
        // with them in place.
        GameDataManager.Instance.playMode = PlayMode.GoldMine;
        GameDataManager.buildingMysteryMineData.rewardMine.listItemRewardMine =
        [
            WireJson.Blank<ItemRewardMine>(it =>
            {
                it.idItemRewardMine = 18;
                it.quality = 1;
                it.weight = 1;
            }),
        ];

        // The old battle is kept to wait for its end; otherwise the wait for the first day could
        // be met by the battle being left.
        var last = Battle;
        Scene.Load(BattleScene.Name);
        RunUntil(() => last.IsDestroyed);
        AwaitFirstDay();
        var (mine, workers) = (MinesController.Instance, Level.mainBuilding.listWorker);
        Assert.Equal((false, true), (PlayerDataPrefabs.TutBattleMysteryMine, Battle.npcTutorialPanel.Node.IsActive));
        new Bot(this).PlayUntil(() => IsNight);
        Assert.True(PlayerDataPrefabs.TutBattleMysteryMine);
        PlayUntil(() => workers.TrueForAll(worker => worker.Position.DistanceTo(mine.Position) < 4), 30);
        // Enemies keep arriving during the wave, so they are struck down again on each check until
        // the win brings the keys.
        PlayUntil(() =>
        {
            StrikeEnemiesDown();
            return mine.silverKeyMine > 0;
        });
        Assert.Equal(2, mine.silverKeyMine);
        // The two keys lie in one find of value 2 rather than in two finds.
        Assert.Equal((ResourceType.Key, 2), (Assert.Single(mine.finds).type, mine.finds[0].value));
    }

    [Fact]
    public void PickupsLeftLyingAreNotSweptInTheNextBattle()
    {
        // The list is reached through its type and not through a battle, so a pickup in it would
        // carry over unless it is cleared.
        ExpAutoSpawner.listResources.Add(
            ObjectPooler.SharedInstance.Spawn(PickupTags.Wood, Vector2.Zero)!.Require<Pickup>()
        );
        StartNextBattle();
        Assert.Empty(ExpAutoSpawner.listResources);
    }

    [Fact]
    public void AHigherDropRateEmptiesFewerCratesWithoutChangingTheTable()
    {
        var table = CrateSpawner.Instance.listCrateReward;
        table.Clear();
        // The first entry has a weight but no content and stands for an empty crate. With equal
        // weights a bomb would come half the time; a rate of 2 raises that to every time, hence 20
        // equal draws.
        table.AddRange([
            WireJson.Blank<CrateReward>(it => it.weight = 50),
            WireJson.Blank<CrateReward>(it =>
            {
                it.id = 1410004;
                it.crateType = CrateType.Bomb;
                it.value = 7;
                it.weight = 50;
            }),
        ]);
        Battle.crateItepDropRate = 2;
        var crate = CrateSpawner.Instance.SpawnCrate()!.Require<Crate>();
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Same(table[1], crate.GetRandomCrateItem()));
        // The rate has to act on the draw alone, as a weight changed in the shared table would
        // distort later draws.
        Assert.Equal(50, table[0].weight);
        crate.SpawnPickup();
        Assert.Equal(7, Scene.Find<BombPickup>()!.multiDamage);
    }

    [Theory]
    [InlineData(CrateType.Magnet)]
    [InlineData(CrateType.Bomb)]
    [InlineData(CrateType.Meat)]
    [InlineData(CrateType.ChiliPepper)]
    [InlineData(CrateType.PowerupShrom)]
    public void ANightLeavesCratesWithinReachAndEachThingInThemTakesEffect(CrateType type)
    {
        // The long delay holds the wave's enemies back, so they do not disturb the walk or the
        // health values compared below.
        StartBattle(SecondStage, Row(1, delay: 9999));
        CrateSpawner.Instance.listCrateReward.RemoveAll(reward => reward.crateType != type);
        StartNight();
        PlayUntil(() => Scene.Find<Crate>() is not null, 120);
        var crate = Scene.Find<Crate>()!;
        Assert.Equal(Crate.ShowState, crate.Node.GetInChildren<Animator>()!.State);
        Assert.InRange(crate.Position.DistanceTo(Hero.Position), 4, 20);
        var victim = SpawnDummy(Hero.Position + new Vector2(0, 9), hp: 100_000);
        // At half health the meat has something to heal.
        Hero.playerHealth.Hurt(-0.5f * Hero.playerHealth.maxHP, Color.Clear, false, null);
        var (health, victimHealth, xp) = (Hero.playerHealth.HP, victim.enemyHealth.HP, Hero.playerXP.totalXP);
        var legs = new Legs(this);
        // The condition also does the walking: each check steers the hero on, and it ends when the
        // crate is gone or there is no way left to go.
        PlayUntil(() => !crate.Node.IsActive || !legs.WalkTo(crate.Position, 0.2f), 30);
        legs.Stop();
        RunFor(2);
        Assert.False(crate.Node.IsActive);
        // The last arm serves the bomb, which must hurt the enemy placed 9 units away.
        Assert.True(
            type switch
            {
                CrateType.Magnet => Hero.playerXP.totalXP > xp,
                CrateType.Meat => Hero.playerHealth.HP > health,
                CrateType.PowerupShrom => Hero.playerSprite.Node.LocalScale.Y > 1.2f,
                CrateType.ChiliPepper => Hero.chiliPepperSkill is { numberShot: > 0 },
                _ => victim.enemyHealth.HP < victimHealth,
            }
        );
    }

    [Fact]
    public void AWideWindowHasNoMoreCratesInSight()
    {
        Viewport.Pixels = new(2560, 1080);
        var spawner = CrateSpawner.Instance;
        // With room for a single crate, the one 25 units off blocks new ones until it is taken
        // away. It is out of sight even in this wide window, so it has to go.
        spawner.maxCrate = 1;
        var far = spawner.SpawnCrate()!;
        far.Position = Hero.Position + new Vector2(25, 0);
        spawner.SpawnCrateSegment();
        Assert.DoesNotContain(far, Scene.FindAll<Crate>().Select(crate => crate.Node));
    }

    [Fact]
    public void CratesLieOnlyWhereTheHeroSeesAndReachesThem()
    {
        StartEmptyTown();
        Hero.Position = Level.mainBuilding.Position - new Vector2(0, 6);
        List<BuildingBase> town = [Level.mainBuilding, Level.listBuilding.OfType<BuildingDojo>().First()];
        town[1].LoadData(1, BuildingSkillId.MacheteDojo);
        RunFor(1);
        // For each building this keeps the height of its foot and the bounds of its torso. A crate
        // higher than the foot and within those bounds would be hidden behind the building.
        var roofs = town.ConvertAll(built => built.levelPrefabs[built.current_buildding_level].Node)
            .ConvertAll(look => (Foot: look.Position.Y, look.Require<Figure>().torso.Bounds));
        for (var i = 0; i < 200; i++)
        {
            // A try may find no place and return null, which is skipped; the many tries make up
            // for the random positions.
            if (CrateSpawner.Instance.SpawnCrate() is not { } crate)
                continue;
            Assert.DoesNotContain(roofs, roof => crate.Position.Y > roof.Foot && roof.Bounds.Contains(crate.Position));
            Assert.True(Navigation.CanWalk(Hero.Position, crate.Position));
            crate.Hide();
        }
    }

    [Fact]
    public void NothingFromACrateIsLeftToWasteOnTheMorning()
    {
        StartBattle(SecondStage, Row(1), Row(2));
        StartNight();
        var crate = CrateSpawner.Instance.SpawnCrate()!;
        // The content is drawn when a crate is opened, so cutting the table now is early enough to
        // make the next pickup a mushroom. The first crate stays closed, and dawn must remove
        // both.
        CrateSpawner.Instance.listCrateReward.RemoveAll(reward => reward.crateType != CrateType.PowerupShrom);
        CrateSpawner.Instance.SpawnCrate()!.Require<Crate>().SpawnPickup();
        Assert.NotNull(Scene.Find<MushroomPickup>());
        SkipToDawn();
        RunFor(0.3f);
        Assert.False(crate.IsActive);
        Assert.Null(Scene.Find<MushroomPickup>());
    }

    [Fact]
    public void TheGroundsTilesGatherAroundThePlayersCorner()
    {
        // Tiles are 32 apart and the player is right of and below the one at (0, 0). The two tiles
        // at Y 32 must therefore move to -32, while the other two already lie around that corner.
        var scroller = Place(
            new WorldScroller
            {
                player = new Node().At(10, -5),
                mapOpen = Hero.Node,
                tiles = [new Node(), new Node().At(32, 0), new Node().At(0, 32), new Node().At(32, 32)],
            }
        );
        RunFor(0.1f);
        Assert.Equal(
            [new(0, 0), new(32, 0), new(0, -32), new Vector2(32, -32)],
            scroller.tiles.Select(tile => tile.Position)
        );
    }
}
