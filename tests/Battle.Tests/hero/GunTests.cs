/*
 * Holds the hero's gun to its rhythm, its aim and its reach, and the ultimate to its cooldown.
 * Dummies on the empty field serve as targets, RecordShots notes when the gun fires, and Cadence
 * gives the longest beat to expect from the gun's present stats. AssertSteadyFire joins these into
 * ten seconds of fire under movement, which several tests repeat after a death or a change of
 * stats. Tests that edit stats, tables or the frozen flag do so before the shots they measure.
 */
namespace Duskmere.Game.Tests;

public class GunTests : FieldTest
{
    /// <summary>
    /// Worked out on each reading, so a change to the hero's stats moves the expected beat too.
    /// </summary>
    private float Cadence => GunUtility.GetShotCooldown(Hero.gun) + GunUtility.GetReloadDuration(Hero.gun);

    /// <summary>Plays ten seconds, running to and fro and stopping, and wants a shot at every beat.</summary>
    private void AssertSteadyFire(int framesPerMove, params Key[] moves)
    {
        var (shots, start) = (RecordShots(), Clock.Time);
        for (var move = 0; Clock.Time < start + 10; move++)
        {
            Press(moves[move % moves.Length]);
            RunFrames(framesPerMove);
        }
        Press(Key.None);
        // The start and the end count as beats, so a late first shot or an early stop is caught
        // like a gap in the middle.
        float[] beats = [start, .. shots, Clock.Time];
        Assert.All(beats.Zip(beats.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 0, Cadence + 0.15f));
        // With a cadence of 0.5 seconds, ten seconds must bring 18 to 21 shots.
        Assert.InRange(shots.Count, 10 / Cadence * 0.9f, 10 / Cadence + 1);
    }

    [Theory]
    [InlineData(30, Key.None, Key.None)]
    [InlineData(20, Key.A, Key.D)]
    [InlineData(1, Key.A, Key.None, Key.D, Key.None)]
    [InlineData(7, Key.Left, Key.None, Key.Right, Key.None)]
    [InlineData(17, Key.W, Key.None, Key.S, Key.None)]
    public void FiresWithoutAGap(int framesPerMove, params Key[] moves)
    {
        var enemy = Dummy(3, 4);
        AssertSteadyFire(framesPerMove, moves);
        // Every shot lands, also those fired on the run.
        Assert.InRange(Lost(enemy) / GunUtility.GetDamage(Hero.gun), 10 / Cadence * 0.85f, 10 / Cadence + 1);
        // The damage booked to the gun for the statistics has to match what the enemy really lost.
        Assert.Equal(Lost(enemy), SkillGenerator.Instance.totalSkillDamages[GunId.Revolver], tolerance: 30);
    }

    [Fact]
    public void FiresAndWalksAgainAfterEveryDeath()
    {
        Dummy(3, 4);
        for (var death = 0; death < 2; death++)
        {
            // The hero is killed in the middle of a shot, when an interrupted cast could leave the
            // gun or the legs locked.
            RunUntil(() => Hero.gun.isCastSkill);
            KillHero();
            // Recording begins after the death, so the list stays empty unless the dead hero
            // fires.
            var shots = RecordShots();
            PlayUntil(() => !Hero.playerHealth.isDead);
            Assert.Empty(shots);
            AssertSteadyFire(11, Key.A, Key.None, Key.D, Key.None);
            // These switches count their flips, so zero means that each lock set by the shot or
            // the death was released once.
            Assert.Equal((0, 0), (Hero.disableMove.flips, Hero.disableAction.flips));
            // The invincibility after the revival must be over, or the next round could not kill
            // the hero.
            RunUntil(() => !Hero.playerHealth.isInvincible.value);
        }
    }

    [Fact]
    public void AGunFasterThanItsAnimationKeepsItsPaceWhetherTheHeroStandsOrRuns()
    {
        Dummy(3, 4);
        // The waits shrink by 60 percent, which makes the gun due again before its animation is
        // done.
        Hero.stats[StatType.ReloadRate].AddPassiveBonus(-0.6f);
        RunFor(1);
        AssertSteadyFire(30, Key.None);
        AssertSteadyFire(11, Key.A, Key.None, Key.D, Key.None);

        StrikeEnemiesDown();
        RunFor(1);
        // With no enemy left, the gun must also leave its casting state.
        Assert.False(Hero.gun.isCastSkill);
    }

    /// <summary>A bow, a machete and a Gatling never reload.</summary>
    [Theory]
    [InlineData(GunId.Shotgun), InlineData(GunId.Machete), InlineData(GunId.Crossbow), InlineData(GunId.Gatling)]
    public void WhatHurriesTheReloadHurriesEveryGun(int gun)
    {
        EquipGun(gun);
        Dummy(3, 0);
        var shots = RecordShots();
        RunFor(10);
        var plain = shots.Count;
        // Halving the waits should double the shots. If the first ten seconds gave 20, the next
        // ten must give 35 to 45.
        Hero.stats[StatType.ReloadRate].AddPassiveBonus(-0.5f);
        RunFor(10);
        // To the frame: a Gatling waits three.
        Assert.Equal(2 * plain, shots.Count - plain, 0.25 * plain);
    }

    [Theory]
    [InlineData(GunId.Shotgun), InlineData(GunId.Whip), InlineData(GunId.Machete), InlineData(GunId.BlackHoleCannon)]
    public void AShotGoesAsFarAsALongerReachAims(int gun)
    {
        EquipGun(gun);
        Hero.stats[StatType.Player_Range].AddPassiveBonus(0.32f);
        // The distance of 11.3 counts on the added 32 percent of range: the gun has to aim that
        // far and its shot has to arrive.
        var enemy = Dummy(11.3f, 0);
        RunUntil(() => Lost(enemy) > 0, 5);
    }

    [Theory]
    [InlineData(GunId.LightSavior), InlineData(GunId.BlackHoleCannon), InlineData(GunId.NightsVeil)]
    public void AWeaponThatWindsUpStaysOnItsTargetMeanwhile(int gun)
    {
        EquipGun(gun);
        Dummy(0, 6);
        RunUntil(() => Scene.Find<Projectile>() is not null, 5);
        // The enemy stands straight along Y from the hero, so a shot that strays in X was not kept
        // on its target.
        Assert.Equal(Field.X, Scene.Find<Projectile>()!.Position.X, 0.1f);
    }

    [Fact]
    public void AnEnemyAtTheWorldsOriginIsATarget()
    {
        Hero.Position = new Vector2(8, -1);
        // The offset cancels the field's centre, and the position is then set to exactly zero, the
        // value that an unset vector would also have.
        Dummy(-Field.X, -Field.Y).Position = Vector2.Zero;
        var shots = RecordShots();
        RunFor(1);
        Assert.NotEmpty(shots);
    }

    [Fact]
    public void AnEvolvedGunKeepsFiringWhenItsLevelPassesItsOneEntry()
    {
        var evolved = new EvoSkill
        {
            id = GunId.Revolver,
            damageMultiplier = 7,
            fireRate = 0.5f,
            projectilesFlightSpeed = 30,
            bulletSize = 1,
            duration = 1,
        };
        Hero.gun.LoadGun(evolved.GetNewWeapon(), Hero);
        // Six upgrades take the level to 5, past the single entry of the evolved weapon. The
        // damage must stay at seven times the base.
        for (var i = 0; i < 6; i++)
            GameDataManager.skill.activeSkillsDict[GunId.Revolver].ApplyAndNotify(Hero.Node);
        var enemy = Dummy(3, 0);
        RunUntil(() => Lost(enemy) > 0);
        Assert.Equal(5, Hero.gun.weaponLevel);
        Assert.Equal(7 * Hero.GetOwnerBaseDamage(), GunUtility.GetDamage(Hero.gun));
    }

    [Fact]
    public void EachPairOfSwingsIsAimedAfresh()
    {
        EquipGun(GunId.Machete);
        var (first, second) = (Dummy(3, 0), Dummy(0, 6));
        RunUntil(() => Lost(first) > 0);
        // The first target vanishes after a hit, so the swings that follow must turn by a quarter
        // to the second within 2 seconds.
        first.Node.Hide();
        RunUntil(() => Lost(second) > 0, 2);
    }

    [Fact]
    public void SpaceFiresTheUltimateInPlaceOfTheGunOncePerCoolDown()
    {
        // Three enemies are within the ultimate's reach; the fourth, 12 away, must not take more
        // than eight times its damage.
        AIComponent[] enemies = [Dummy(4, 0), Dummy(-5, 0), Dummy(0, 6), Dummy(0, -12)];
        var ultimate = UltimateSkillController.Instance;
        Press(Key.Space);
        RunFor(0.2f);
        // Recording starts once the ultimate is under way, so the list shows whether the gun fires
        // beside it.
        var shots = RecordShots();
        RunFor(3);
        Assert.Empty(shots);
        Assert.Equal([true, true, true, false], enemies.Select(enemy => Lost(enemy) > 8 * ultimate.GetDamage()));

        RunFor(2);
        Assert.NotEmpty(shots);
        // The gun is back, but the ultimate is still cooling down, so this call must do nothing.
        ultimate.ActiveUltimateSkill();
        Assert.False(ultimate.activeUltimateSkill);
        RunUntil(() => ultimate.IsReady, 25);
        ultimate.ActiveUltimateSkill();
        Assert.True(ultimate.activeUltimateSkill);
    }

    [Fact]
    public void EachEnemyTakesOneShotOfAnUltimatesVolleyWhoeverStandsInItsWay()
    {
        // An interval of zero limits the ultimate to one volley, so each enemy's loss can be
        // compared with the damage of one shot.
        GameDataManager.skill.UltimateSkills.Find(record => record.id == GunId.Revolver)!.listFireRate[0] = 0;
        Hero.gun.freezeGun = true;
        // The enemies stand in one line, where the front one would catch the shots meant for those
        // behind if they were not aimed individually.
        AIComponent[] column = [Dummy(0, 4), Dummy(0, 5), Dummy(0, 6)];
        UltimateSkillController.Instance.ActiveUltimateSkill();
        RunFor(1);
        Assert.All(column, enemy => Assert.Equal(UltimateSkillController.Instance.GetDamage(), Lost(enemy), 0.1f));
    }

    [Fact]
    public void AnUltimateWithoutAnIntervalFiresOneVolleyAndFreesTheGun()
    {
        GameDataManager.skill.UltimateSkills.Find(record => record.id == GunId.Revolver)!.listFireRate[0] = 0;
        Dummy(4, 0);
        UltimateSkillController.Instance.ActiveUltimateSkill();
        // With no interval the volley is over before the call returns, so the flag must be down
        // without a frame being run.
        Assert.False(UltimateSkillController.Instance.activeUltimateSkill);
        Assert.Single(Scene.FindAll<Projectile>(), shot => shot.isCurve);
    }
}
