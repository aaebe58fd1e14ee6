/*
 * Sets single hazards on the field and checks whom they hurt, slow or throw, and for how long. Put
 * copies a hazard's template to an offset from Field, units are placed with Rooted or taken from
 * the crews, and game time then runs through one or more of the hazard's cycles. The expected
 * amounts depend on the stage multiplier, which the constructor sets to 2 before each test.
 * Several tests move the hero or a unit in and out of reach, so the order of moving and waiting is
 * part of what they check.
 */
namespace Duskmere.Game.Tests;

/// <summary>The hazards, built from the templates that map files name.</summary>
public class HazardTests : EnemyTest
{
    /// <summary>
    /// Doubles what a hazard deals, so a hazard that ignores the stage fails the amounts below: a
    /// generator with a base of 1, for instance, must cost 2.
    /// </summary>
    public HazardTests() => SelectedMap.Stage.stageStatsmultiplier = 2;

    private static Node Put(string kind, float x = 0) =>
        Templates.Get($"Hazards/{kind}").Copy(Field + new Vector2(x, 0));

    [Theory]
    [InlineData("Spikes", 2, 4 * 8)]
    [InlineData("FallingIce", 13, 40)]
    [InlineData("Generator", 19, 5 * 16)]
    public void ItHurtsFriendAndFoeInReachByTheStagesMeasure(string kind, float seconds, float damage)
    {
        var (near, far) = (Rooted(1220000, 1.5f), Rooted(1220000, -9));
        RunFrames();
        Put(kind, 0.5f);
        RunFor(0.1f);
        // Fills both up once the hazard stands, so the count starts from a known value.
        near.enemyHealth.HP = Hero.playerHealth.HP = Sturdy;
        RunFor(seconds);
        Assert.Equal((damage, damage, 0), (HeroDamage, Lost(near), Lost(far)));
    }

    [Theory, InlineData("FallingIce", 13), InlineData("Generator", 19)]
    public void ByDayItStrikesOnButSparesTheHero(string kind, float seconds)
    {
        SkipToDawn();
        var crew = CrewsAt(Field)[0];
        Hero.Position = Field;
        Put(kind);
        var hurts = 0;
        crew.health.onHurt.Add(() => hurts++);
        RunFor(seconds);
        // The crew's wounds prove that the hazard did strike, so an unharmed hero means that he
        // was spared.
        Assert.True(hurts > 0);
        Assert.Equal((false, 1), (Hero.playerHealth.isDamaged, Hero.percentSlow));
    }

    /// <summary>
    /// The first death hides the whole crew while the spikes are still dealing with those in reach.
    /// They must cope with victims that vanish in the middle of a strike.
    /// </summary>
    [Fact]
    public void SpikesGoOnWhenOneDeathTakesOthersAlong()
    {
        var crews = CrewsAt(Field);
        foreach (var crew in crews)
        {
            crew.health.HP = 1;
            crew.health.onDeath.Add(() => crews.ForEach(fellow => fellow.Node.Hide()));
        }
        Hero.Position = Field + new Vector2(15, 0);
        Put("Spikes");
        RunFor(2);
        Assert.DoesNotContain(crews, crew => crew.IsActive);
    }

    [Fact]
    public void ACrystalBurnsOnlyTheEnemiesInItsSquare()
    {
        var flash = Put("Crystal").Require<EHCrystal>().flashSprite;
        var brute = Rooted(1220000, 9);
        for (var frame = 0; frame < 30; frame++)
        {
            RunFrames();
            Assert.False(flash.isFlashing);
        }
        // A corner position, about 4.2 from the crystal: it lies within a square of half-width 3
        // although a circle of radius 4 would miss it.
        brute.Position = Field + new Vector2(3, 3);
        RunUntil(() => flash.isFlashing, 0.2f);
        RunFor(3);
        Assert.Equal((4 * 6, 0), (Lost(brute), HeroDamage));
        brute.Position = Field + new Vector2(9, 0);
        // Gives a burn already under way time to end; from then on the loss must stand still.
        RunFor(3);
        var burnt = Lost(brute);
        RunFor(2);
        Assert.Equal(burnt, Lost(brute));
    }

    [Fact]
    public void FallingIceSlowsFriendAndFoeForAWhile()
    {
        var brute = Rooted(1220000, 3);
        Put("FallingIce");
        RunUntil(() => Hero.percentSlow < 1);
        // A slow of 0.4 leaves the hero 0.6 of his speed, and the enemy must be cut by the same
        // share.
        Assert.Equal((0.6f, brute.SlowedSpeed(0.4f)), (Hero.percentSlow, brute.agent!.Speed));
        RunFor(2.1f);
        Assert.Equal((1, brute.SlowedSpeed(0)), (Hero.percentSlow, brute.agent.Speed));
    }

    /// <summary>
    /// The hero's node is switched off during a jump, which could cut short whatever counts down on
    /// it. So four effects are started first, and after 11 seconds each must have returned to its
    /// neutral value.
    /// </summary>
    [Fact]
    public void WhatWasRunningAtAJumpStillEnds()
    {
        Hero.ActiveMoveSlow(0.5f, 2, false);
        Hero.ActiveMushroom();
        Hero.ApplyIncreaseReciveDamage(1, 2, false);
        UltimateSkillController.Instance.ActiveUltimateSkill();
        Put("JumpPadEast");
        RunFor(11);
        Assert.Equal(
            (1, 1, -1, false),
            (
                Hero.percentSlow,
                Hero.mushroomBonus,
                Hero.ModifyReciveDamage(-1),
                UltimateSkillController.Instance.activeUltimateSkill
            )
        );
    }

    [Fact]
    public void EachGeneratorStrikesWithItsOwnDamage()
    {
        var (left, right) = (Rooted(1220000, -9), Rooted(1220000, 9));
        Put("Generator", -9);
        Put("Generator", 9).Require<EHPowerGenerator>().base_damage = 1;
        // Time for one strike each: 16 from the untouched generator, 2 from the one with a base of
        // 1. The second setting must not spill over to the first.
        RunFor(11.5f);
        Assert.Equal((16, 2), (Lost(left), Lost(right)));
    }

    [Fact]
    public void MudSlowsTheHeroWhileHeIsInItButNotForASideKick()
    {
        var mud = Put("Mud", 8);
        // Something with a body stands in the mud, but under the side-kick's tag, so the hero's
        // slow must stay off.
        Scene.Add(new Node("Dog") { Tag = GAME_TAGE.SideKick, LocalPosition = mud.Position }.With(Layers.Stand()));
        RunFor(0.2f);
        Assert.False(Hero.slowVfx.IsActive);
        Hero.Position = mud.Position;
        RunFor(5);
        Assert.True(Hero.slowVfx.IsActive);
        Hero.Position = Field;
        RunFor(0.1f);
        Assert.False(Hero.slowVfx.IsActive);

        // What slowed him before he came goes on.
        Hero.ActiveMoveSlow(0.5f, 2, false);
        Hero.Position = mud.Position;
        // One second in the mud and half a second outside stay within the two seconds of the
        // earlier slow. Leaving the mud may end only the mud's own.
        RunFor(1);
        Hero.Position = Field;
        RunFor(0.5f);
        Assert.Equal(0.5f, Hero.percentSlow);
    }

    [Fact]
    public void MudReachesAsFarAsItsRim()
    {
        // The right edge of the mud's picture at the height of its middle. The hero is then tried
        // 0.2 outside and 0.2 inside it.
        var rim = Put("Mud", 8).Position + Art.Get("Hazard/Mud").WorldBox.Max with { Y = 0 };
        Hero.Position = rim + new Vector2(0.2f, 0);
        RunFor(0.2f);
        Assert.False(Hero.slowVfx.IsActive);
        Hero.Position = rim - new Vector2(0.2f, 0);
        RunFor(0.2f);
        Assert.True(Hero.slowVfx.IsActive);
    }

    [Fact]
    public void APadThrowsTheHeroWhoLandsAsHurtAsHeWasAndHealsAndShootsOn()
    {
        GameDataManager.LoginData.evolve.currentEvolveID = 10;
        // Leaves a wound, so that a landing that refills him would show, and so that there is
        // something to heal afterwards.
        Hero.playerHealth.TakeDamage(50);
        var hp = Hero.playerHealth.HP;
        Hero.Position = Field - new Vector2(0, 2);
        Put("JumpPadEast");
        RunFor(0.6f);
        Assert.True(Hero.Node.IsActive, "Only his head was over it.");
        Hero.Position = Field;
        RunFor(0.6f);
        // In mid-flight he is hidden and well above the ground line, so he travels in an arc and
        // does not simply reappear.
        Assert.True(!Hero.Node.IsActive && Hero.Position.Y > Field.Y + 0.5f);
        RunFor(0.6f);
        Assert.Equal((true, hp), (Hero.Node.IsActive, Hero.playerHealth.HP));
        Assert.InRange(Hero.Position.DistanceTo(Field + new Vector2(12, 0)), 0, 0.01f);
        // Healing, shooting and walking are tried one after another, since each could have stopped
        // for good when his node was switched off.
        RunUntil(() => Hero.playerHealth.HP > hp, 3.5f);

        Hero.gun.freezeGun = false;
        var mob = Rooted(Gloomling, 6);
        RunUntil(() => Lost(mob) > 0, 6);
        Hold(Key.A, 0.3f);
        Assert.True(Hero.Position.X < Field.X + 11);
    }
}
