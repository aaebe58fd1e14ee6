/*
 * Runs the three mounts through real battles and measures their skills from outside, by damage
 * dealt, time passed and stats changed. Ride starts a battle on a given mount and evolution step,
 * and Dummy sets up harmless targets around the same spot. A skill is then started by its button
 * or by OnButtonSkillClicked, and simulated time is advanced to points before and after its
 * phases. The checks on isInvincible.flips, isShooting and the buff bonus make sure that a
 * finished skill leaves no hold on the hero.
 */
using System.Text.RegularExpressions;

namespace Duskmere.Game.Tests;

public sealed class MountTests : DrivenGame
{
    private static readonly Vector2 Field = new(0, 28);

    /// <summary>
    /// Looked up through Hero at each use, so it is not tied to the hero of an earlier battle.
    /// </summary>
    private StatMod Speed => Hero.stats[StatType.MoveSpeed];

    private void Ride(int mount, int evolution = 0)
    {
        StartRiding(mount, evolution);
        Hero.Position = Field;
        // The gun is frozen so that health lost by a dummy comes from the mount's skill.
        Hero.gun.freezeGun = true;
        RunFor(1);
    }

    /// <summary>
    /// The place is given as an angle and a distance from Field, with 0 degrees to the right. The
    /// large health keeps a dummy alive through a whole skill. Call it after Ride, which starts the
    /// battle.
    /// </summary>
    private AIComponent Dummy(float degrees, float distance) =>
        SpawnDummy(Field + Maths.Direction(degrees) * distance, hp: 100_000, damage: 0);

    [Fact]
    public void WithoutTheFeatureTheHeroStaysOnFoot()
    {
        StartQuietNight();
        Assert.Null(Mount.mount_skill);
        Assert.False(Mount.skill_button.Node.IsActive);
    }

    [Fact]
    public void TheHorsesSprintFadesLeavesOtherBuffsAloneAndCoolsDown()
    {
        Ride(MountId.Horse);
        Input.Tap(Mount.skill_button.Node.Box().ScreenBounds.Center);
        RunFor(2);
        // The sprint begins at 0.9 and has lost half of it after 2 seconds.
        Assert.Equal(0.45f, Speed.GetBuffBonus(), 0.03f);
        Speed.AddBuffBonus(0.2f);
        RunFor(2.5f);
        // The sprint is over and the button is cooling down, so this click must do nothing: only
        // the foreign 0.2 is left. After ten more seconds the same click works, giving 0.2 + 0.9 =
        // 1.1.
        Mount.OnButtonSkillClicked();
        Assert.Equal(0.2f, Speed.GetBuffBonus(), 0.001f);
        Assert.Equal("10", Mount.skill_button.txt_skill_cooldown.Text);
        RunFor(10);
        Mount.OnButtonSkillClicked();
        Assert.Equal(1.1f, Speed.GetBuffBonus(), 0.001f);
        StartNextBattle();
        Assert.Equal((0, false), (Speed.GetBuffBonus(), Mount.skill_button.Node.IsActive));
    }

    [Fact]
    public void TheSprintCountsUpToTheHerosTopSpeed()
    {
        const float Seconds = 0.2f;
        Ride(MountId.Horse);
        var usual = Pace();
        Mount.OnButtonSkillClicked();
        // With a fresh buff close to 0.9, an unlimited pace would be nearly 1.9 times the usual
        // one. The lower ratio shows the top speed of 10 at work, and the further bonus below
        // cannot lift it.
        Assert.InRange(Pace() / usual, 1.6f, 1.7f);
        Speed.AddPassiveBonus(1);
        Assert.Equal(10, Pace(), 0.1f);

        float Pace()
        {
            var start = Hero.Position;
            Hold(Key.D, Seconds);
            // Dividing by 1.25 takes out the sideways walking factor, which leaves a figure in the
            // units of the MoveSpeed stat.
            return Hero.Position.DistanceTo(start) / Seconds / 1.25f;
        }
    }

    [Fact]
    public void TheHeroGainsTheHealthThatTheStableShowsOnceInEveryBattle()
    {
        StartQuietNight();
        var onFoot = Hero.playerHealth.maxHP;
        Ride(MountId.Bear, evolution: 2);
        // The second step adds a tenth of his own.
        var health = onFoot * 11 / 10 + MountsManager.ShareInstance.GetMountEquipedConfig()!.GetHPValue();
        Assert.Equal((health, health), (Hero.playerHealth.maxHP, Hero.playerHealth.HP));
        // The next battle must reach the same figure again, neither adding the mount's health a
        // second time nor losing it.
        StartNextBattle();
        Assert.Equal((health, health), (Hero.playerHealth.maxHP, Hero.playerHealth.HP));
    }

    [Fact]
    public void TheBearSwipesAheadAndItsEvolvedSlamThrowsAndStuns()
    {
        Ride(MountId.Bear, evolution: 3);
        // The hero will face right: 25 degrees lies within the swipe, while -95 and -120 lie
        // outside it and are left for the slam. The rooted one cannot be pushed, which shows that
        // the stun does not depend on the throw.
        var (ahead, aside, rooted) = (Dummy(25, 5), Dummy(-95, 4), Dummy(-120, 4));
        rooted.moveComponent!.knockbackImmune = true;
        Mount.OnButtonSkillClicked();
        Input.Feed(Input.Latest with { Keys = Key.D });
        // By now one swipe has landed, so the dummy ahead has lost the skill's damage exactly
        // once.
        RunFor(0.6f);
        Assert.Equal((Mount.skill_damage, 0), (Lost(ahead), Lost(aside)));
        Assert.Equal(
            1.5f * MountsManager.ShareInstance.global_stats[StatType.BulletDamage].Modify(0),
            Mount.skill_damage
        );
        // As its page says.
        Assert.Equal(Maths.Round(Mount.skill_damage), Mount.mount_selected.GetAtkValue());
        Assert.True(Hero.playerHealth.isInvincible.value);
        Assert.False(Hero.Node.GetInChildren<ShadowClonePassive>()!.IsReady);
        Input.Feed(Input.Latest with { Keys = Key.None });
        // At 4.6 seconds the slam has not come yet and the hero is still protected; at 6 seconds
        // it has landed and everything is released.
        RunFor(4);
        Assert.Equal((false, true), (aside.isStun, Hero.playerHealth.isInvincible.value));
        RunFor(1.4f);
        Assert.True(aside.isStun && rooted.isStun && aside.Position.DistanceTo(Hero.Position) > 9);
        // A flips value of 0 means that no hold on the invincibility is left over.
        Assert.Equal((0, 0, true), (Speed.GetBuffBonus(), Hero.playerHealth.isInvincible.flips, Hero.gun.isShooting));
    }

    [Fact]
    public void EveryJetpackMissileFindsTheEnemyAndTheHeroIsSafeUntilItLands()
    {
        Ride(MountId.Jetpack);
        var enemy = Dummy(170, 2);
        Mount.OnButtonSkillClicked();
        RunFor(4.5f);
        // The enemy stands almost behind the hero, so sixteen full hits show that the missiles
        // seek it out.
        Assert.Equal(16 * Mount.skill_damage, Lost(enemy));
        Assert.True(enemy.Position.DistanceTo(Hero.Position) > 6);
        Assert.True(Hero.playerHealth.isInvincible.value);
        RunFor(0.7f);
        Assert.Equal((0, true), (Hero.playerHealth.isInvincible.flips, Hero.gun.isShooting));
    }

    [Fact]
    public void AResetCancelsTheCountSoThatItCannotFreeTheButtonDuringALaterUse()
    {
        Ride(MountId.Bear);
        Mount.OnButtonSkillClicked();
        RunFor(1);
        Mount.ResetSkill();
        // If the reset left the old count running, it would end one second into the second use.
        // The third click comes two seconds in and must be refused, which leaves a single hold on
        // the invincibility instead of two.
        RunFor(Mount.skill_coolown - 1);
        Mount.OnButtonSkillClicked();
        RunFor(2);
        Mount.OnButtonSkillClicked();
        Assert.Equal(1, Hero.playerHealth.isInvincible.flips);
        // Death in the middle of the skill must give back that hold as well, even once the time of
        // the slam has passed.
        Hero.playerHealth.AutoKill();
        RunFor(BearActiveSkill.SlamDelay + 0.1f);
        Assert.Equal((0, false), (Hero.playerHealth.isInvincible.flips, Mount.skill_button.Node.IsActive));
    }

    [Fact]
    public void ADefeatTakesTheButtonAwayThoughTheHeroStillRides()
    {
        Ride(MountId.Bear);
        Level.mainBuilding.health.AutoKill();
        RunFor(1);
        Assert.Equal((false, false), (Hero.playerHealth.isDead, Mount.skill_button.Node.IsActive));
    }

    [Fact]
    public void JumpPadsCutNeitherTheSkillNorItsCoolDownShort()
    {
        Ride(MountId.Bear);
        Mount.OnButtonSkillClicked();
        Templates.Get("Hazards/JumpPadEast").Copy(Hero.Position);
        // One pad touches the hero during the skill and another during the cool-down; both phases
        // must still end on time.
        RunFor(Mount.skill_duration + 2);
        Assert.False(Hero.playerHealth.isInvincible.value);
        Templates.Get("Hazards/JumpPadNorth").Copy(Hero.Position);
        RunFor(Mount.skill_coolown);
        Assert.False(Mount.active_skill);
    }

    [Theory]
    [InlineData(MountId.Horse, 1, "speed")]
    [InlineData(MountId.Horse, 2, "health")]
    [InlineData(MountId.Horse, 3, "duration")]
    [InlineData(MountId.Horse, 5, "rest")]
    [InlineData(MountId.Horse, 6, "attack")]
    [InlineData(MountId.Bear, 1, "blow")]
    [InlineData(MountId.Bear, 5, "gap")]
    [InlineData(MountId.Bear, 6, "rest")]
    [InlineData(MountId.Jetpack, 1, "blows")]
    [InlineData(MountId.Jetpack, 3, "blow")]
    [InlineData(MountId.Jetpack, 5, "rest")]
    public void AnEvolutionStepAddsWhatItsTextSays(int mount, int step, string effect)
    {
        var isLess = effect is "rest" or "gap";
        // Two separate battles are played, one a step below and one at the step, so the difference
        // is what this step adds.
        var (before, after) = (Gauge(step - 1), Gauge(step));
        var figure = float.Parse(Regex.Match(LOCHelper.GetLOCText($"Mount_{mount}_{step}"), @"\d+").Value);
        // The first number in the text is read as a percentage: with 20, a rest of 10 seconds
        // should become 8, and a blow of 10 should become 12. Measuring in whole frames is allowed
        // an error of 3 percent.
        Assert.Equal(before * (1 + (isLess ? -figure : figure) / 100), after, 0.03 * after);

        float Gauge(int evolution)
        {
            Ride(mount, evolution);
            List<(float Time, float Lost)> blows = [];
            // A hurt arrives as a negative change, so it is turned round to record a loss.
            Dummy(0, 2).enemyHealth.onHurt.Add(change => blows.Add((Clock.Time, -change)));
            var start = Clock.Time;
            Mount.OnButtonSkillClicked();
            // The first wait ends with the skill and the second with the cool-down, so "rest" is
            // the time between the two.
            RunUntil(() => !Mount.mount_skill!.isUsing, 10);
            var end = Clock.Time;
            RunUntil(() => !Mount.active_skill, 30);
            return effect switch
            {
                "speed" => Speed.Modify(0),
                // His own, beside what the mount brings.
                "health" => Hero.playerHealth.maxHP - Mount.mount_selected.GetHPValue(),
                "attack" => Hero.GetOwnerBaseDamage(),
                "duration" => end - start,
                "rest" => Clock.Time - end,
                "blow" => blows[0].Lost,
                "gap" => (blows[7].Time - blows[0].Time) / 7,
                _ => blows.Count,
            };
        }
    }
}
