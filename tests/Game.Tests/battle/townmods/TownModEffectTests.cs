/*
 * Plays battles with town mods picked and checks what those mods do to live game values. A test
 * brings up a town or a night, picks mods by their number within the config, lets game time run
 * and compares readings from before and after. The broad test walks a table of gauges, one row per
 * effect, and undoes the pick after each row so that the next starts from the same town. The
 * others cover what one reading cannot show: reactions to events, effects that run out, saving and
 * resuming, enemies near and far, and zero numbers on a card.
 */
namespace Duskmere.Game.Tests;

public sealed class TownModEffectTests : TownModTest
{
    /// <summary>
    /// Null until a test builds its plots. The gauges read these fields when called, so a test that
    /// replaces a building also changes what they measure.
    /// </summary>
    private BuildingTower tower = null!;
    private BuildingDojo dojo = null!;

    /// <summary>What a gauge should read, from its reading before the pick and the two numbers on the mod's card.</summary>
    private delegate double Expected(double before, double x, double y);

    /// <summary>
    /// Looked up anew on each use, so it follows the list if the dojo's first crew member is
    /// replaced.
    /// </summary>
    private CrewController Crew => dojo.crewList[0];

    /// <summary>
    /// Tower, dojo and house all stand before any mod is picked, and the half second lets the town
    /// settle so that the first readings are steady.
    /// </summary>
    private void StartTown()
    {
        StartEmptyTown();
        (tower, dojo) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingDojo>());
        BuildPlot<BuildingHouse>();
        RunFor(0.5f);
    }

    /// <summary>
    /// Call this after StartTown, because it reads the current battle's bonus objects straight
    /// away. The gauges themselves are delegates and give a fresh reading whenever they are called.
    /// A mod with two effects has two rows and is picked once for each.
    /// </summary>
    private (int Mod, Func<double> Gauge, Expected Expected)[] Effects()
    {
        // Card numbers are percentages: with x = 20, a reading of 100 should become 120 under
        // moreX and 80 under lessX.
        Expected moreX = (v, x, _) => v * (1 + x / 100),
            lessX = (v, x, _) => v * (1 - x / 100);
        Expected moreY = (v, _, y) => v * (1 + y / 100),
            lessY = (v, _, y) => v * (1 - y / 100);
        Expected plusX = (v, x, _) => v + x,
            minusX = (v, x, _) => v - x,
            plusY = (v, _, y) => v + y;
        // The first two ignore the old reading, for values the mod sets outright: x = 25 should
        // read 0.25 as a share. The third suits flags turned into 0 or 1, and counters that go up
        // by one.
        Expected shareX = (_, x, _) => x / 100,
            isX = (_, x, _) => x,
            on = (v, _, _) => v + 1;
        Func<double> heroDamage = () => Hero.stats[StatType.BulletDamage].Core,
            heroHealth = () => Hero.playerHealth.maxHP;
        // Damage is measured by sending a base of 100 through the building's modifiers, so a
        // reading of 115 means 15% more.
        Func<double> towerDamage = () => tower.ModifySendDamage(100),
            towerHealth = () => tower.GetMaxBuildingHP();
        Func<double> crewDamage = () => Crew.ModifySendDamage(100),
            crewHealth = () => BuildingDojoUtils.GetCrewHP(dojo);
        Func<double> crews = () => dojo.crewList.Count,
            wood = () => Wood,
            shots = () => tower.ModifyNumberOfProjectiles(1);
        Func<double> waveWood = () => LevelHelper.GetNextWaveWoodNormal(Level, 1),
            price = () => tower.GetCurrentPrice();
        // A count and not a yes or no, so a mod that adds its own flip shows as one more.
        Func<double> shielded = () => Hero.playerHealth.isInvincible.flips;
        var bonus = Battle.battle_bonus_modifier;
        // Captured once and shared by the gauges below, so an effect is seen when it changes these
        // objects, not if the battle swaps them for others.
        var (plague, chill, mark) = (bonus.plagueBonus, bonus.chillBonus, bonus.silverMarkBonus);
        // Gauges that test an active flag read 0 while it is off, so such a row passes when the
        // mod both switches the effect on and sets its number. The row for mod 12 counts the crews
        // when its expectation is worked out: x = 5 with 3 crews gives 1.15 times the health.
        return
        [
            (1, crewHealth, moreX),
            (2, crewDamage, moreX),
            (3, crews, plusX),
            (4, crews, plusX),
            (5, () => Battle.respawnFaster, moreX),
            (6, towerDamage, moreX),
            (7, towerHealth, moreX),
            (8, () => tower.ModifyAttackSkillCooldown(1), lessX),
            (9, shots, plusX),
            (10, () => tower.ModifyAttackRange(10), moreX),
            (11, heroDamage, moreX),
            (12, towerHealth, (v, x, _) => v * (1 + x / 100 * crews())),
            (13, () => Hero.stats[StatType.MoveSpeed].Modify(0), moreX),
            (16, () => Battle.playerReviveChecking.percent_reduce, plusX),
            (17, waveWood, moreX),
            (18, () => Battle.addHPforEachWaveClear, shareX),
            (19, waveWood, plusX),
            (20, price, (_, _, _) => 0),
            (21, waveWood, lessY),
            (22, wood, plusX),
            (23, price, minusX),
            (24, () => Battle.addonWoodByTownMod, plusX),
            (26, crews, plusY),
            (26, crewHealth, lessX),
            (27, towerDamage, moreX),
            (27, heroDamage, lessY),
            (28, heroDamage, moreX),
            (28, crewDamage, lessY),
            (29, crewDamage, moreX),
            (29, towerDamage, lessY),
            (30, crewHealth, lessX),
            (30, () => Battle.respawnRate, lessY),
            (31, heroDamage, moreX),
            (31, heroHealth, moreX),
            (32, () => Battle.buildingReviveRate, shareX),
            (33, wood, plusX),
            (34, () => plague.global_add_damage, moreX),
            (34, () => plague.global_duration, plusY),
            (35, () => plague.explosion_damage, isX),
            (35, () => plague.explosion_percent, (_, _, _) => 0.5),
            (36, () => plague.die_immediately, shareX),
            (37, Flag(() => plague.active_range), on),
            (38, () => plague.active_projectile ? plague.percent_projectile : 0, shareX),
            (39, () => plague.weakness, shareX),
            (40, () => plague.stack, isX),
            (41, Flag(() => chill.active_chill_on_tower && tower.chillVFXGO.IsActive), on),
            (42, () => chill.active_on_player_projectile ? chill.percent_active_on_player_projectile : 0, shareX),
            (43, () => chill.active_icy_strike ? chill.global_stack : 0, isX),
            (44, () => chill.global_duration, moreX),
            (45, () => chill.active_frost_counter ? chill.percent_active_frost_counter : 0, shareX),
            (46, () => chill.global_stack, minusX),
            (47, Flag(() => chill.active_icy_blast), on),
            (48, Flag(() => mark.active_on_tower_dojo), on),
            (49, () => mark.active_on_player_kill ? mark.percent_on_player_kill : 0, shareX),
            (50, () => mark.active_resonant_mark ? mark.percent_resonant_mark : 0, shareX),
            (51, () => mark.active_mark_x3 ? mark.percent_mark_x3 : 0, shareX),
            (52, () => mark.global_stack, plusX),
            (52, () => mark.modify_silver_blast_damage, (_, _, y) => y / 100),
            (53, () => mark.global_stack, minusX),
            (53, () => mark.modify_silver_blast_damage, (_, _, _) => 0.8),
            (54, crewDamage, moreX),
            (54, () => Battle.respawnRate, moreY),
            (55, crews, plusX),
            (56, () => Battle.addonWoodPerTroopKill, plusX),
            (57, () => bonus.ModifyAtkCrewByRangeWithPlayer(Hero.Position.X + 9, Hero.Position.Y), moreX),
            (58, () => Battle.moreDamageOnSlowedEnemyByCrew, moreX),
            (59, () => MapInitializer.instance.hordeSpawner.eliteSpeedMultiplier, lessX),
            (60, towerDamage, moreX),
            (60, towerHealth, lessY),
            (61, towerHealth, moreX),
            (61, towerDamage, lessY),
            (63, Flag(() => Battle.towerCritDamageWithElite), on),
            (65, () => Hero.stats[StatType.Wood_Up].Fvalue(), moreX),
            (66, () => Battle.addMoreDamageOnBoss, moreX),
            (67, () => Battle.rateDropX2Exp, shareX),
            (68, () => bonus.ModifyAtkTowerNearestWithPlayer(Hero.towerIDNearest), moreX),
            (89, shielded, on),
            (90, () => Crew.agent.Speed, moreY),
            (90, () => Battle.respawnFaster, moreX),
            (91, heroDamage, moreX),
            (91, shielded, on),
            (92, Flag(() => tower.Get<BuildingCollider>()!.isInvincible), on),
            (93, shots, (v, _, _) => 2 * v),
        ];

        // Lets a boolean share the numeric table: off reads 0, and the expectation of one more
        // then demands 1.
        static Func<double> Flag(Func<bool> flag) => () => flag() ? 1 : 0;
    }

    [Fact]
    public void EveryModDoesWhatItsCardSaysUntilTheVictory()
    {
        StartTown();
        var effects = Effects();
        Assert.All(
            effects,
            effect =>
            {
                // The old reading has to be taken before the pick, since the expectation is worked
                // out from it.
                var (mod, before) = (Mod(effect.Mod), effect.Gauge());
                Pick(effect.Mod);
                // Worked out while the mod is still active, because an expectation may itself read
                // a gauge, as the crew count of mod 12 does.
                var (picked, expected) = (effect.Gauge(), effect.Expected(before, mod.stat_x, mod.stat_y));
                // Comes before the assertions so that a failing row still leaves a clean town.
                // Assert.All goes on to the remaining rows after a failure, and they share this
                // town.
                Mods.ClearModOnEndBattle();
                // Catches a row whose expectation happens to equal the old reading, which the
                // comparison below would accept even if the mod did nothing.
                Assert.NotEqual(before, picked);
                // Hit points and wood are rounded to whole numbers.
                Assert.Equal(expected, picked, tolerance: before > 20 ? 1.5 : 0.001);
                Assert.Equal(before, effect.Gauge(), 0.001);
            }
        );
        // These mods answer to events and have no gauge to read right after the pick; two other
        // tests cover them. Together with the table they must match the config's ids exactly and
        // in ascending order, so a mod added to the config fails here until it is tested. Union
        // drops the repeats of mods with two rows.
        int[] reacting = [14, 15, 25, 62];
        Assert.Equal(
            Mods.dataConfigs.townModConfig.Select(mod => mod.id - FirstId),
            effects.Select(effect => effect.Mod).Union(reacting).Order()
        );
    }

    [Fact]
    public void ModsReactToWoundsUpgradesAndSpending()
    {
        StartTown();
        var (damage, health) = (Hero.stats[StatType.BulletDamage], Hero.playerHealth);
        Pick(14, 15, 25);
        // At 60% and 50% of full health the damage buff is 0.5, and at 80% it is gone. Ending on 0
        // matters, because the upgrade check below reads the same buff total.
        foreach (var (share, buff) in ((float, float)[])[(0.6f, 0.5f), (0.5f, 0.5f), (0.8f, 0)])
        {
            health.HP = health.maxHP * share;
            health.Announce();
            Assert.Equal(buff, damage.GetBuffBonus(), 0.001f);
        }

        // Two upgrades give 0.06 in total, so 0.03 each, and the card text must show the running
        // sum.
        tower.PostNotification(Notifications.BuildingLevelUp, tower);
        tower.PostNotification(Notifications.BuildingLevelUp, tower);
        Assert.Equal(0.06f, damage.GetBuffBonus(), 0.001f);
        Assert.Contains("now 6%", RichText.Plain(Mod(15).CardEffect()));

        // Makes sure there is enough to spend, and comes before the reading so that it does not
        // count.
        Hero.playerWood.GainWood(1000);
        var before = Wood;
        // Of the 250 spent, 40 come back, so the stock falls by 210. After the wave ends, a
        // further 60 is paid in full, which makes 270.
        Hero.playerWood.GainWood(-250);
        Assert.Equal(before - 210, Wood);
        Level.PostNotification(Notifications.EndWave);
        Hero.playerWood.GainWood(-60);
        Assert.Equal(before - 270, Wood);
    }

    [Theory]
    [InlineData(false, 12)]
    [InlineData(true, 0)]
    public void StandingTowersPayAtDawnUnlessTheOldOakWasFelled(bool felled, int pay)
    {
        StartTown();
        Pick(felled ? [62, 33] : [62]);
        // Read after the pick, because mod 33 hands out wood of its own at once and that must not
        // count as pay.
        var before = Wood;
        Level.PostNotification(Notifications.EndWave);
        RunFor(1);
        Assert.Equal(before + pay, Wood);
    }

    [Fact]
    public void TimedModsEndWithoutTouchingWhatTheyDidNotGive()
    {
        StartTown();
        (Mod(89).stat_x, var flag) = (2, Hero.playerHealth.isInvincible);
        // Mods 89 and 91 both flip the same invincibility counter. With 89 cut to 2, three seconds
        // see its flip taken back while the one from 91 stays, hence the count of 1 below.
        Pick(89, 91, 90);
        // Built after the pick, so this crew member shows the normal speed and size. When the wave
        // ends it must keep them, and the crew that was there at the pick must return to them.
        var latecomer = BuildPlot<BuildingDojo>().crewList[0];
        var (speed, size) = (latecomer.agent.Speed, latecomer.Node.LocalScale);
        RunFor(3);
        Assert.Equal(1, flag.flips);
        Level.PostNotification(Notifications.EndWave);
        Assert.Equal(
            (speed, size, speed, size),
            (latecomer.agent.Speed, latecomer.Node.LocalScale, Crew.agent.Speed, Crew.Node.LocalScale)
        );
        // Ends what was still running: the last flip goes and the respawn factor is back at 1.
        Mods.ClearModOnEndBattle();
        Assert.Equal((0, 1f), (flag.flips, Battle.respawnFaster));
    }

    [Fact]
    public void AResumedBattleHasEachModOnceAndTheNextBattleHasNone()
    {
        StartBattle(SecondStage, Row(1), Row(2), Row(3));
        // Taken before anything is built or picked, as the state a battle started afresh must
        // match at the end.
        var untouched = Describe();
        (tower, dojo) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingDojo>());
        BuildPlot<BuildingHouse>();
        WinNight();
        // Picks the whole config below number 89 in one go, so the save has to carry all of them
        // together.
        Pick([.. Mods.dataConfigs.townModConfig.Select(mod => mod.id - FirstId).Where(number => number < 89)]);
        tower.PostNotification(Notifications.BuildingLevelUp, tower);
        Level.SaveBattleData();
        // The list is copied, so the comparison after the reload is with the stock as it was at
        // the save.
        var (saved, stock) = (Describe(), Mods.listTownModThisWave.ToList());

        Reload(resume: true);
        Assert.Equal(saved, Describe());
        Assert.Equal(stock, Mods.listTownModThisWave.ToList());

        Reload(resume: false);
        // Events that mods respond to: a listener left over from the old battle would change the
        // description compared next.
        Level.PostNotification(Notifications.BuildingLevelUp);
        Level.PostNotification(Notifications.AddTower);
        Assert.Equal(untouched, Describe());
        Assert.Empty(Scene.FindAll<TownModRune>());

        void Reload(bool resume)
        {
            // Kept because Battle gives the new battle once the scene has changed. Waiting for the
            // old one to be destroyed keeps the later waits from being met by the battle that is
            // going away.
            var old = Battle;
            GameDataManager.Instance.isLoadStageProgress = resume;
            ControlMoveScene.MoveToBattle();
            RunUntil(() => old.IsDestroyed);
            AwaitFirstDay();
            RunFor(3);
        }

        // Puts picks, stock, hero, crews and towers into one string, so a single comparison covers
        // them and a failure shows which figure differs.
        string Describe() =>
            $"{Mods.pickedDict.Count} mods, pity {Mods.countLegend}, wood {Wood} + {LevelHelper.GetNextWaveWoodNormal(Level, 2)}, "
            + $"free {Town.IsNextBuildFree}, upgrades {TownModGlobalDmgPerUpgradeRune.upgradeCount}, "
            + $"hero {Hero.stats[StatType.BulletDamage].Core:F3} {Hero.playerHealth.maxHP}, crews {AIController.SharedInstance.listCrews.Count} {Battle.addCrewPerTower}, "
            + $"towers {string.Join(' ', TownCensus.BuiltTowers.Select(built => $"{built.ModifySendDamage(100):F1} {built.health.maxHP}"))}";
    }

    [Fact]
    public void BadAirPlaguesOnlyWhatIsNearTheHero()
    {
        StartQuietNight();
        Hero.Position = new Vector2(0, -22);
        // With the hero's actions disabled, harm to the near enemy points to the mod and not to
        // his own shots.
        Hero.disableAction.Flip();
        Pick(37);
        // The enemies appear at 3.8 seconds, shortly before the pulse. At 4.1 the aura is on at
        // the hero's place, and at 6.1 it is off again, with the enemy 5 away hurt and the one 14
        // away unhurt. Their 9999 hit points keep them alive to be checked.
        RunFor(3.8f);
        AIComponent near = SpawnEnemy(Hero.Position + new Vector2(5, 0), hp: 9999),
            far = SpawnEnemy(Hero.Position + new Vector2(-14, 0), hp: 9999);
        RunFor(0.3f);
        var aura = Scene.Find<TownModPlagueInfrastructure>()!.go_ura;
        Assert.Equal((true, Hero.Position), (aura.IsActive, aura.Position));
        RunFor(2);
        Assert.Equal((true, false, false), (near.GetHealth().isDamaged, far.GetHealth().isDamaged, aura.IsActive));
    }

    [Theory]
    [InlineData(38, "plague")]
    [InlineData(41, "chill")]
    [InlineData(42, "chill")]
    [InlineData(48, "mark")]
    public void TheFirstModOfAFamilyAfflictsRealEnemies(int number, string status)
    {
        StartEmptyTown();
        tower = BuildPlot<BuildingTower>();
        StartNight();
        // Puts hero and tower both close to the enemy, since the families tested start from
        // different attackers.
        Hero.Position = tower.Position + new Vector2(4, 0);
        Hero.playerHealth.isInvincible.Flip();
        var enemy = SpawnEnemy(tower.Position + new Vector2(2, -4), hp: 99999, damage: 0);
        // Three seconds of fighting without the mod must leave no status, so whatever appears
        // afterwards comes from the pick.
        RunFor(3);
        Assert.False(IsAfflicted());
        Pick(number);
        RunUntil(IsAfflicted, 20);

        bool IsAfflicted() =>
            status switch
            {
                "plague" => enemy.is_plague,
                "chill" => enemy.is_chill,
                _ => SilverMarkSystem.SharedInstance.IsSilverMark(enemy),
            };
    }

    [Fact]
    public void RowsWithUnusableNumbersDoNothing()
    {
        StartEmptyTown();
        (Mod(25).stat_y, Mod(37).stat_x) = (0, 0);
        // The zeros are written into the rows before the pick. Spending 50 must then cost the full
        // 50, and the aura must stay off once night has begun.
        Pick(25, 37);
        var before = Wood;
        Hero.playerWood.GainWood(-50);
        StartNight();
        RunFor(0.2f);
        Assert.Equal(before - 50, Wood);
        Assert.False(Scene.Find<TownModPlagueInfrastructure>()!.go_ura.IsActive);
    }
}
