/*
 * Checks when mods begin, end, stack and survive, rather than how strong they are. Most tests
 * start a town, pick mods by number, and then drive nights, dawns or notifications before reading
 * the game's own state. Several give the same gift from two sources and take one away, to show
 * that the other still holds. The largest saves a battle with every configured mod, resumes it,
 * and then starts a fresh battle to show that nothing carries over.
 */
namespace Duskmere.Game.Tests;

public sealed class TownModEffectTests : TownModTest
{
    /// <summary>
    /// Filled by StartTown or by the test itself. In a test that does neither, they and Crew cannot
    /// be used.
    /// </summary>
    private BuildingTower tower = null!;
    private BuildingDojo dojo = null!;

    private CrewController Crew => dojo.crewList[0];

    private void StartTown()
    {
        StartEmptyTown();
        (tower, dojo) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingDojo>());
        BuildPlot<BuildingHouse>();
        RunFor(0.5f);
    }

    [Fact]
    public void RuinsCountForNothingUntilTheyStandAgain()
    {
        OwnEveryBuilding();
        StartEmptyTown();
        BuildPlot<BuildingTower>();
        BuildPlot<BuildingDojo>();
        BuildingBase[] falling = [BuildPlot<BuildingTower>(), AddPlot("dojo", new(12, -16))];
        falling[1].LoadData(1, BuildingSkillId.CrossbowDojo);
        StartNight();
        // Two towers and two dojos were built, and one of each lies in ruins when the mods are
        // picked.
        Array.ForEach(falling, building => building.health.AutoKill());
        Pick(3, 55);
        // One standing tower counts for 1 and one standing dojo for 2. At dawn all four stand, and
        // both numbers double.
        Assert.Equal((1, 2), (Battle.addCrewPerTower, Battle.addUnitDojo));
        SkipToDawn();
        Assert.Equal((2, 4), (Battle.addCrewPerTower, Battle.addUnitDojo));
    }

    [Fact]
    public void ThePauseListsATownModUntilItHasDoneAllThatItPromises()
    {
        StartTown();
        // For good, for a build, at once, for some seconds and for a night.
        Pick(11, 20, 22, 89, 90);
        StartNight();
        // Mod 22 gave its gift at the pick and is missing from the list already.
        Assert.Equal([11, 20, 89, 90], Listed());
        // Longer than mod 89 lasts, while mod 90 holds until the night is over.
        RunFor(46);
        Assert.Equal([11, 20, 90], Listed());
        LoseNight();
        Tap("Try again");
        RunUntil(() => IsDay, 60);
        RunFor(3);
        StartNight();
        // Trying the lost night again gives mod 89 its seconds back, so it has to be listed anew.
        Assert.Equal([11, 20, 89, 90], Listed());
        RunFor(46);
        SkipToDawn();
        StartNight();
        // Mod 20 stays because nothing has been built since the pick to use it up.
        Assert.Equal([11, 20], Listed());

        // Opens the pause, keeps the items that are shown and resumes, so the night can go on
        // after each look. The last part of an icon's sprite id is the mod's id, from which
        // FirstId is taken to get its number.
        List<int> Listed()
        {
            Press(Battle.topUI.btn_pause);
            var icons = Battle.pausePopup._modItemList.FindAll(item => item.Node.ActiveSelf);
            Press(Battle.pauseResumeButton);
            return icons.ConvertAll(item => int.Parse(item.icon.Sprite!.Id.Split('/')[^1]) - FirstId);
        }
    }

    [Fact]
    public void ModsReactToWoundsUpgradesAndSpending()
    {
        StartTown();
        var (damage, health) = (Hero.stats[StatType.BulletDamage], Hero.playerHealth);
        Pick(14, 15, 25);
        // The order matters: falling from 0.6 to 0.5 must not grant the buff a second time, and
        // recovering to 0.8 must take it away.
        foreach (var (share, buff) in ((float, float)[])[(0.6f, 0.5f), (0.5f, 0.5f), (0.8f, 0)])
        {
            health.HP = health.maxHP * share;
            // Writing HP directly is followed by an announcement, so that those who listen for
            // wounds take note.
            health.Announce();
            Assert.Equal(buff, damage.GetBuffBonus(), 0.001f);
        }

        tower.PostNotification(Notifications.BuildingLevelUp, tower);
        tower.PostNotification(Notifications.BuildingLevelUp, tower);
        // Two upgrades at 3% each. Health was left at 0.8, so mod 14 adds nothing to this sum.
        Assert.Equal(0.06f, damage.GetBuffBonus(), 0.001f);
        Assert.Contains("now 6%", RichText.Plain(Mod(15).CardEffect()));

        Hero.playerWood.GainWood(1000);
        var before = Wood;
        Hero.playerWood.GainWood(-250);
        // Of the 250 spent, 40 come back, so only 210 are gone.
        Assert.Equal(before - 210, Wood);
        Level.PostNotification(Notifications.EndWave);
        Hero.playerWood.GainWood(-60);
        // After the wave's end, spending 60 brings nothing back: 210 + 60 = 270.
        Assert.Equal(before - 270, Wood);
    }

    [Fact]
    public void BattleHardenedPromisesWhatItBringsAtOnce()
    {
        StartTown();
        // The wave is set before the card is read, as the promised share grows with the waves gone
        // by.
        Level.currentWave = 5;
        var health = Hero.playerHealth.maxHP;
        Assert.Contains("now 16%", RichText.Plain(Mod(18).CardEffect()));
        Pick(18);
        Assert.Equal(1.16f * health, Hero.playerHealth.maxHP, 1f);
        // The same 16% after the pick shows that the card does not count its own gift on top.
        Assert.Contains("now 16%", RichText.Plain(Mod(18).CardEffect()));
    }

    [Fact]
    public void ACardCountsTheStacksThatOthersHaveLeftItToNeed()
    {
        StartTown();
        Assert.Contains("At 7 stacks", RichText.Plain(Mod(43).CardEffect()));
        // Mods 46 and 53 lower what 43 and 48 need, so cards that are not yet picked must already
        // show the lower numbers.
        Pick(46, 53);
        Assert.Contains("At 5 stacks", RichText.Plain(Mod(43).CardEffect()));
        Assert.Contains("After 3 marks", RichText.Plain(Mod(48).CardEffect()));
        Pick(43);
        // Mod 43 comes after mod 46 here and must still end at 5, as its card promised, not at its
        // own 7.
        Assert.Equal(5, Town.Bonus.chillBonus.number_chill_stack_for_icy_strike);
        Assert.Contains("At 5 stacks", RichText.Plain(Mod(43).CardEffect()));
    }

    [Fact]
    public void WhatIsBuiltAfterTheyWereBoughtSharesTimedMods()
    {
        StartTown();
        Pick(89, 90, 92);
        var (laterTower, laterDojo) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingDojo>());
        // Picked last, so that the crews it adds also have to share the timed mods.
        Pick(4);
        StartNight();
        RunFor(1);
        Assert.All(
            dojo.crewList.Concat(laterDojo.crewList),
            crew => Assert.Equal((true, Crew.agent.Speed), (crew.health.isInvincible.value, crew.agent.Speed))
        );
        Assert.True(laterTower.Node.Require<BuildingCollider>().isInvincible);

        // A further card does not call the excited crews back to their door.
        var place = Crew.Position += new Vector2(0, 4);
        // No frame runs between the move and the check, so the pick itself must leave the crew
        // where it stands.
        Pick(1);
        Assert.Equal(place, Crew.Position);
    }

    [Fact]
    public void WhatSeveralGiveEndsWithTheLastOfThem()
    {
        StartTown();
        var feast = CacheConfig.Instance.avaliable_Traders.OfType<PlayerStatsChangeTrader>().First();
        // The feast and mod 91 both light the hero's power-up effect, which must last until both
        // are gone.
        feast.Apply(usegem: false);
        StartNight();
        Pick(89, 91);
        // Reviving makes the crew immortal for a while, on top of mod 89. The wait outlasts the
        // revival by a second, and the mod must still protect them.
        dojo.OnRevive();
        RunFor(Battle.buildingReviveChecking.GetImmortalTime() + 1);
        Assert.True(Crew.health.isInvincible.value);
        Mods.ClearModOnEndBattle();
        // Clearing the mods ends the crew's protection, yet the hero's effect stays because of the
        // feast.
        Assert.Equal((false, true), (Crew.health.isInvincible.value, Hero.go_power_up.IsActive));
        feast.Refund();
        Assert.False(Hero.go_power_up.IsActive);
    }

    [Fact]
    public void MuddyRoadsHoldThoseWhoAreOnThemAlreadyAfterASlowToo()
    {
        StartQuietNight();
        // The enemy is on the road before the pick, and its plain pace is read while nothing slows
        // it.
        var enemy = SpawnEnemy(new Vector2(0, 30), hp: 100_000);
        var pace = enemy.WalkingSpeed;
        Pick(59);
        // The slow lasts half a second and is over when the pace is read. Its end must bring the
        // enemy back to the mod's pace, not to the full one.
        SlowSystem.SharedInstance.ApplyImpact(enemy, 0.5f, 0.5f);
        RunFor(1);
        Assert.Equal((1 - Mod(59).stat_x / 100) * pace, enemy.WalkingSpeed, 0.001f);
    }

    [Fact]
    public void TimedModsEndWithoutTouchingWhatTheyDidNotGive()
    {
        StartTown();
        (Mod(89).stat_x, var flag) = (2, Hero.playerHealth.isInvincible);
        Pick(89, 91, 90);
        var latecomer = BuildPlot<BuildingDojo>().crewList[0];
        // Read by day from a crew that came after the picks. These must be the plain values, since
        // both crews are expected to return to them at the end.
        var (speed, size) = (latecomer.agent.Speed, latecomer.Node.LocalScale);
        RunFor(3);
        // Mods 89 and 91 each hold one flip. Three seconds by day have not used up the 2 seconds
        // of mod 89.
        Assert.Equal(2, flag.flips);
        StartNight();
        RunFor(3);
        // By night its time runs out and one flip goes, while mod 91 keeps the hero invincible and
        // the effect visible.
        Assert.Equal((1, true), (flag.flips, Hero.invicibleVFX.ActiveSelf));
        Level.PostNotification(Notifications.EndWave);
        // The wave's end takes mod 90 from both crews, whether they stood before the pick or came
        // later.
        Assert.Equal(
            (speed, size, speed, size),
            (latecomer.agent.Speed, latecomer.Node.LocalScale, Crew.agent.Speed, Crew.Node.LocalScale)
        );
        Mods.ClearModOnEndBattle();
        Assert.Equal((0, false), (flag.flips, Hero.invicibleVFX.ActiveSelf));
    }

    [Fact]
    public void AResumedBattleHasEachModOnceAndTheNextBattleHasNone()
    {
        StartBattle(SecondStage, Row(1), Row(2), Row(3));
        // Taken before anything is built or picked, as the measure for the fresh battle at the
        // end.
        var untouched = Describe();
        (tower, dojo) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingDojo>());
        BuildPlot<BuildingHouse>();
        WinNight();
        Pick([.. Mods.dataConfigs.townModConfig.Select(mod => mod.id - FirstId)]);
        // By the next morning, those that grow have grown.
        WinNight();
        // One upgrade gives the mod that counts them something to save.
        tower.PostNotification(Notifications.BuildingLevelUp, tower);
        Level.SaveBattleData();
        var (saved, stock) = (Describe(), Mods.listTownModThisWave.ToList());

        Reload(resume: true);
        // Lines that were saved but are missing after the resume. With one line per bonus, the
        // message names just what was lost.
        string[] lost = [.. saved.Except(Describe())];
        Assert.True(lost.Length == 0, $"Not kept, as by an effect's Memory:\n{string.Join('\n', lost)}");
        Assert.Equal(stock, Mods.listTownModThisWave.ToList());

        Reload(resume: false);
        // A mod that still listened from the old battle would react to these two notices and
        // change the description.
        Level.PostNotification(Notifications.BuildingLevelUp);
        Level.PostNotification(Notifications.AddTower);
        Assert.Equal(untouched, Describe());
        Assert.Empty(Scene.FindAll<TownModRune>());

        void Reload(bool resume)
        {
            var old = Battle;
            GameDataManager.Instance.isLoadStageProgress = resume;
            ControlMoveScene.MoveToBattle();
            // Until the old battle is destroyed, later reads could still find it instead of the
            // new one.
            RunUntil(() => old.IsDestroyed);
            AwaitFirstDay();
            RunFor(3);
        }

        // Sums up what mods can change, as text that can be compared line by line. Damage is
        // rounded, so tiny differences in floating point do not count as a loss.
        string[] Describe() =>
            [
                $"{Mods.pickedDict.Count} mods, pity {Mods.countLegend}, wood {Wood} + {LevelHelper.GetNextWaveWoodNormal(Level, 2)}, "
                    + $"free {Town.IsNextBuildFree}, upgrades {TownModGlobalDmgPerUpgradeRune.upgradeCount}, "
                    + $"hero {Hero.stats[StatType.BulletDamage].Core:F3} {Hero.playerHealth.maxHP}, crews {AIController.SharedInstance.listCrews.Count} {Battle.addCrewPerTower}, "
                    + $"towers {string.Join(' ', TownCensus.BuiltTowers.Select(built => $"{built.ModifySendDamage(100):F1} {built.health.maxHP}"))}",
                .. Bonuses,
            ];
    }

    [Fact]
    public void BadAirPlaguesOnlyWhatIsNearTheHero()
    {
        StartQuietNight();
        Hero.Position = new Vector2(0, -22);
        // The hero must not act, so that any wound can be put down to the aura.
        Hero.disableAction.Flip();
        Pick(37);
        // The enemies come shortly before the aura is due, about 4 seconds after the pick, one 5
        // away from the hero and one 14.
        RunFor(3.8f);
        AIComponent near = SpawnEnemy(Hero.Position + new Vector2(5, 0), hp: 9999),
            far = SpawnEnemy(Hero.Position + new Vector2(-14, 0), hp: 9999);
        RunFor(0.3f);
        var aura = Scene.Find<TownModPlagueInfrastructure>()!.go_ura;
        Assert.Equal((true, Hero.Position), (aura.IsActive, aura.Position));
        RunFor(2);
        // Two seconds later the aura is gone again, and only the near enemy bears a wound.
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
        Hero.Position = tower.Position + new Vector2(4, 0);
        Hero.playerHealth.isInvincible.Flip();
        var enemy = SpawnEnemy(tower.Position + new Vector2(2, -4), hp: 99999, damage: 0);
        // Three seconds of fighting without the mod must leave the enemy clean, or the later
        // affliction would prove nothing.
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
        // With a zero as one of their numbers both mods can still be picked, but 50 wood spent
        // costs the full 50 and no aura shows.
        Pick(25, 37);
        var before = Wood;
        Hero.playerWood.GainWood(-50);
        StartNight();
        RunFor(0.2f);
        Assert.Equal(before - 50, Wood);
        Assert.False(Scene.Find<TownModPlagueInfrastructure>()!.go_ura.IsActive);
    }
}
