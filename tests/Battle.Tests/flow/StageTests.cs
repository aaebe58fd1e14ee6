/*
 * Plays whole stages from StartBattle to victory, defeat or retry and checks what each ending
 * leaves behind. The driver methods inherited from DrivenGame build, start nights and move game
 * time on; the tests then read Level, Battle, Hero and Server. An action may need frames to take
 * effect, so a run or a wait often stands between a step and its check. FightAndDescribe folds a
 * night's outcome into one string, which lets several battles be compared for leftovers of the one
 * before.
 */
namespace Duskmere.Game.Tests;

/// <summary>Whole stages against the real server: how they end, and what the next one inherits.</summary>
public class StageTests : DrivenGame
{
    [Fact]
    public void AStageRunsThroughAllItsWavesToTheVictory()
    {
        StartBattle();
        for (var wave = 1; wave <= Level.totalWave; wave++)
        {
            // The wave counts from 1 and has moved on by the time WinNight returns, so it is
            // checked before each night.
            Assert.Equal(wave, Level.currentWave);
            WinNight();
        }
        Assert.IsType<PlayerSurvivedState>(Battle.CurrentState);
        Assert.False(Battle.startWaveButton.Node.IsActive);
        // The server's best wave is one less than the number of waves: a stage of 10 leaves 9 in
        // the record.
        Assert.Equal(Level.totalWave - 1, Server.ReadPlayer().Campaign.RecordOf(SecondStage).BestWave);
        Assert.True(MapInitializer.instance.bossKilled > 0);
        PlayUntil(UIUtils.SharedInstance.isPopupActive<EndScreenUIC>, 5);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TheLastChapterKeepsTheDaylightThatItsVictoryBrought(int wins)
    {
        var last = StageIds.OfChapter(PackagedTables.Stages.Count);
        // The wins must be in place before StartBattle, since the map follows from them: none
        // gives the night map, one gives the day map.
        Server.EditNewPlayers(player => player.Campaign.RecordOf(last).Wins = wins);
        StartBattle(last);
        RunFor(1);
        Assert.Equal(wins == 0, Level.isNightMap);
        // Exactly one child of the level may hold more than ten polygon renderers, so a second map
        // left beside the chosen one would fail here.
        Assert.Single(Level.Node.Children, part => part.GetAllInChildren<PolygonRenderer>().Count > 10);
    }

    [Fact]
    public void HeroAndTownFightTheFirstNightOffByThemselves()
    {
        StartBattle();
        BuildPlot<BuildingTower>();
        BuildPlot<BuildingDojo>();
        Hero.Position = new Vector2(0, 13);
        StartNight();
        PlayUntil(() => IsDay);
        // The expected kills come from the stage's own table. Rows of wave 1 with a totalSpawn of
        // 3 and 4 would ask for 7.
        Assert.Equal(
            Level.levelData.listDataSpawn.Where(row => row.wave == 1).Sum(row => row.totalSpawn),
            MapInitializer.instance.EnemyKilled
        );
    }

    [Fact]
    public void EnemiesThatReachTheMainBaseBringItDownAndTheLastKillComesTooLate()
    {
        // Health of 100,000 keeps the five alive on their way to the base, and 1000 damage a blow
        // brings it down.
        var brutes = Row(1, count: 5);
        (brutes.hp, brutes.damage) = (100_000, 1000);
        StartBattle(SecondStage, brutes, Row(2));
        Hero.Position = new Vector2(15, -28);
        StartNight();
        PlayUntil(() => Battle.CurrentState is PlayerDeadState);
        Assert.True(Level.mainBuilding.health.isDead);

        // The enemies die after the defeat is decided. The eight seconds that follow give a
        // belated victory time to show itself as a finish_wave request, which must not come.
        StrikeEnemiesDown();
        RunFor(8);
        Assert.True(UIUtils.SharedInstance.isPopupActive<EndScreenUIC>());
        Assert.DoesNotContain(Requests, call => call.Url.ToString().EndsWith("finish_wave"));
    }

    [Fact]
    public void ARetryAfterTheFallListensToTheHeroOnlyOnce()
    {
        StartQuietNight();
        // The counts before the fall are the baseline, so the test holds however many listeners a
        // battle normally has.
        var listeners = (Hero.playerHealth.onDeath.Count, Hero.playerXP.OnLevelChanged.Count);
        Level.mainBuilding.health.AutoKill();
        RunUntil(() => Battle.CurrentState is PlayerDeadState);
        Level.RetryWave();
        // Combat is entered a second time within the same battle. A subscription that the defeat
        // or the retry had not taken back would now be doubled and raise one of the counts.
        Battle.ChangeState<CombatState>();
        Assert.Equal(listeners, (Hero.playerHealth.onDeath.Count, Hero.playerXP.OnLevelChanged.Count));
        Assert.False(Level.mainBuilding.health.isDead);
    }

    [Fact]
    public void TheLairThatABossBurstOutOfStandsAgainForTheNextTry()
    {
        StartQuietNight(StageIds.OfChapter(6));
        var lair = Level.decoHide!;
        // The boss appears on the lair's own spot, and the lair must be gone once the spawn is
        // done.
        SpawnEnemy(lair.Position, EnemyIds.RisingBoss);
        Assert.False(lair.IsActive);

        Level.RetryWave();
        Assert.True(lair.IsActive);
    }

    [Fact]
    public void ARowAboveSevenAtOnceKeepsItsRateInSmallerBatchesUpToTheCrowdLimit()
    {
        var horde = Row(1, count: 200);
        (horde.limitSpawn, horde.intervalTime, horde.hp, horde.damage) = (20, 2, 100_000, 0);
        StartBattle(SecondStage, horde, Row(2));
        StartNight();
        // Twenty every 2 seconds is 10 a second, so batches of 7 come 0.7 seconds apart. With the
        // first at 1.5 seconds and two more after it, three batches make 21; the last 0.2 is
        // margin.
        RunFor(1.5f + 2 * 0.7f + 0.2f);
        Assert.Equal(21, Enemies.Count);
        // At 10 a second, twelve seconds would add about 120 of the 200, so the crowd limit ends
        // the growth, not the row.
        RunFor(12);
        Assert.Equal(GameDataManager.MAX_MOB_IN_BATTLE, Enemies.Count);
    }

    [Fact]
    public void APackThatAFullFieldHoldsBackIsAnnouncedOnce()
    {
        // The first row crowds the field with 7 every 0.1 seconds; the second is due after 20
        // seconds in another zone and finds no room.
        var (horde, held) = (Row(1, count: 100), Row(1, delay: 20));
        (horde.limitSpawn, horde.intervalTime, horde.hp, horde.damage) = (7, 0.1f, 100_000, 0);
        (held.spawnZone, held.intervalTime) = (1, 8);
        StartBattle(SecondStage, horde, held, Row(2));
        // An invincible hero cannot fall to the crowd and end the wait early.
        Battle.hero.playerHealth.isInvincible.Flip();
        StartNight();
        var sign = Level.spawn_zones[1].Node.Children[0];
        RunUntil(() => sign.IsActive, 30);
        RunUntil(() => !sign.IsActive, 5);
        // Looking once a second catches a sign that comes back for a while. Ten seconds also
        // outlast the held row's interval of 8, when a repeated announcement would be due.
        for (var second = 0; second < 10; second++)
        {
            RunFor(1);
            Assert.False(sign.IsActive);
        }
    }

    [Fact]
    public void ANoticeGivesTheBannerBackToTheCountdownOfTheHerosRevival()
    {
        StartQuietNight();
        Hero.playerHealth.AutoKill();
        Battle.playerReviveChecking.stack = 5;
        RunFor(1);
        Level.ShowNotice("A word");
        // The notice still holds the banner 1.5 seconds after it was shown, so the countdown's
        // circle must be hidden until the notice is over.
        RunFor(1.5f);
        Assert.False(Battle.WaveNotiUI.circleLoading.Node.IsActive);
        RunUntil(() => Battle.WaveNotiUI.circleLoading.Node.IsActive, 5);
        Assert.True(Shows(LOCHelper.GetLOCText("INGAME_REVIVE_IN")));
        RunUntil(() => !Hero.playerHealth.isDead, 30);
        Assert.False(Battle.WaveNotiUI.Node.IsActive);
    }

    [Fact]
    public void ALongNoticeStaysUntilItIsRead()
    {
        StartBattle();
        // Forty words joined by spaces make 199 characters. The checks below put the end of the
        // notice between 9 and 13 seconds.
        Level.ShowNotice("Gifts", string.Join(' ', Enumerable.Repeat("wood", 40)));
        RunFor(9);
        Assert.True(Battle.WaveNotiUI.IsSeen);
        RunFor(4);
        Assert.False(Battle.WaveNotiUI.IsSeen);
    }

    [Fact]
    public void ANoticeThatFollowsAnotherComesUpFromNothing()
    {
        StartBattle();
        RunFrame += static () => Canvas.DrawAll(new());
        Level.ShowNotice("One");
        // One second lets the first notice fade in. If the second kept that opacity instead of
        // starting over, it would be above 0.3 after its first frame.
        RunFor(1);
        Level.ShowNotice("Two");
        RunFrames(1);
        Assert.InRange(Battle.WaveNotiUI.body.Require<Group>().Opacity, 0, 0.3f);
    }

    [Fact]
    public void ThreeBattlesInOneRunBehaveLikeTheFirst()
    {
        StartBattle();
        var outcomes = new List<string>();
        for (var battle = 0; battle < 3; battle++)
        {
            // The same seed before each battle makes the nights comparable: what still differs was
            // carried over.
            Chance.Seed(7);
            GameDataManager.Instance.isLoadStageProgress = false;
            // The outgoing battle is held so that the wait ends with its destruction; otherwise
            // AwaitFirstDay could take the old battle's day for the new one's.
            var old = Battle;
            ControlMoveScene.MoveToBattle();
            RunUntil(() => old.IsDestroyed);
            AwaitFirstDay();
            outcomes.Add(FightAndDescribe(this));

            // What a battle leaves behind must not reach the next.
            (Battle.woodReward, Battle.percentIncreaseHurt) = (3, 5);
            BuildPlot<BuildingBase>();
            // The second night is left six seconds in, so the next change of scene happens in the
            // middle of a fight.
            StartNight();
            RunFor(6);
        }
        Assert.All(outcomes, outcome => Assert.Equal(outcomes[0], outcome));
    }

    /// <summary>Fights the first night with a tower, a dojo and a house, and sums up how it went.</summary>
    internal static string FightAndDescribe(DrivenGame game)
    {
        game.BuildPlot<BuildingTower>();
        game.BuildPlot<BuildingDojo>();
        game.BuildPlot<BuildingHouse>();
        game.Hero.Position = new Vector2(0, 13);
        game.StartNight();
        game.PlayUntil(() => game.IsDay);
        var hero = game.Hero;
        // The listener count is part of the outcome because subscriptions that pile up from battle
        // to battle would show there first.
        return $"kills {MapInitializer.instance.EnemyKilled}, wave wood {LevelHelper.GetNextWaveWoodNormal(game.Level, 2)}, "
            + $"hp {hero.playerHealth.maxHP}, damage {hero.GetOwnerBaseDamage()}, listeners {hero.playerHealth.onDeath.Count}";
    }

    [Fact]
    public void TheHeroHasTheChaptersHealthAndHisMountsFromTheFirstDay()
    {
        StartBattle(StageIds.OfChapter(10));
        // If the chapter's health equalled that of a blank row, the checks below could pass
        // without the table being read.
        Assert.NotEqual(WireJson.Blank<LevelDataStage>().mcHp, Level.levelData.mcHp);
        // Modify(0) gives what the mounts add to a base of nothing, which is then added to the
        // chapter's health.
        var health = Level.levelData.mcHp + MountsManager.ShareInstance.global_stats[StatType.MaxHP].Modify(0);
        Assert.Equal(health, Hero.playerHealth.maxHP);
        Assert.Equal(health, Hero.playerHealth.HP);
    }
}
