/*
 * Puts runes and worn gear on a hero in a running night and checks what they do to his stats, his
 * health, his summons and the things around him. A test takes its baseline first, then brings in
 * the effect with Attach or Wear, drives the scene with calls such as Hit, RunFor or NextNight,
 * and compares. That order matters, because a baseline read after the rune is on would already
 * hold the bonus. Several tests go on from the state their earlier steps left, so their steps
 * can't be reordered freely.
 */
using static kwb.StatType;

namespace Duskmere.Game.Tests;

public sealed class BattleRuneTests : RuneTest
{
    [Fact]
    public void WoodHeldAtNightfallBuffsHealsAndEarnsInterest()
    {
        // Taken before the locket is worn, so attack() reads as a factor of the bare stat.
        var attack = Gauge(BulletDamage);
        Wear(GearId.AcornLocket, 2, 3);
        Attach(
            new RegenHPByWood
            {
                wood_condition = 20,
                regenRate = 0.02f,
                timeToRegen = 1,
            }
        );
        Attach(new BonusWoodOnNextWave());
        NextNight(wood: 70);
        Near(1.12, attack());
        // Half a second first keeps the measured window, 0.5 to 2.5 seconds, clear of the
        // one-second ticks at its edges. It holds two of them, and 70 wood has three whole steps
        // of 20, so the share is 2 x 3 x 0.02 = 0.12.
        RunFor(0.5f);
        Near(0.12, Healed(() => RunFor(2)));

        var wood = Hero.playerWood.totalWood;
        Level.on_start_daily_mode_action.Invoke();
        // The interest is a tenth of the 70 wood held.
        Near(wood + 7, Hero.playerWood.totalWood);

        // 5000 wood would give 250 steps, so the 1.4 and 0.5 below show where both bonuses stop.
        // The night event has to follow, since the wood counts as it is at nightfall.
        Hero.playerWood.SetWood(5000);
        Level.on_start_night_mode_action.Invoke();
        Near(1.4, attack());
        Near(0.5, Healed(() => RunFor(0.9f)));
    }

    [Fact]
    public void TheTownNearTheHeroHitsHarderMendsAndOutlastsABlow()
    {
        var tower = BuildPlot<BuildingTower>();
        // Both are read before the gear is worn and while the hero stands away from the tower. The
        // check after the two Wear calls shows that the gear alone changes nothing at that
        // distance.
        var (damage, cooldown) = (tower.ModifySendDamage(100), tower.ModifyAttackSkillCooldown(1));
        Wear(GearId.CaptainGauntlets, 2, 3, 4);
        Wear(GearId.MenderRobe, 2, 3);
        Near(damage, tower.ModifySendDamage(100));

        Hero.Position = tower.Position + new Vector2(0, -3);
        Near(1.2, tower.ModifySendDamage(100) / damage);
        Near(0.85, tower.ModifyAttackSkillCooldown(1) / cooldown);

        // Hurt takes its loss as a negative number. The blow far exceeds the tower's health, yet
        // one point must remain.
        tower.health.Hurt(-1e6f);
        Assert.Equal(1, tower.health.HP);
        RunFor(1);
        // The last argument is a tolerance of one hit point around the mended 2% of full health.
        Assert.Equal(1 + tower.health.maxHP * 0.02, tower.health.HP, 1.0);
    }

    [Fact]
    public void CursesHurtAnIdleHeroAndOnlyByNight()
    {
        var hurts = 0;
        Life.onHurt.Add(() => hurts++);
        var idle = Attach(new GetDamageOnIdle());
        // The 1.5 seconds of walking must not count. Only the 2.5 idle seconds after it do, which
        // gives two hurts.
        Hold(Key.Down, 1.5f);
        RunFor(2.5f);
        Assert.Equal(2, hurts);

        Level.Phase = RunPhase.Day;
        RunFor(2.5f);
        // Night is put back because the second curse below is tested by night as well.
        Level.Phase = RunPhase.Night;
        Assert.Equal(2, hurts);

        // With the idle curse gone, the next two hurts can only come from the haunting one: 2 + 2
        // = 4.
        idle.Node.Destroy();
        Attach(new HauntingShadowsDebuff { duration = 1 });
        NextNight(wood: 0);
        RunFor(2.5f);
        Assert.Equal(4, hurts);
        Level.on_start_daily_mode_action.Invoke();
        RunFor(3);
        Assert.Equal(4, hurts);
    }

    [Fact]
    public void TheGuardianHoldsOneInvincibilityAndPaysWithSummons()
    {
        // Summons already in the scene are counted in, so the later checks can subtract what the
        // guardian takes.
        var summons = Scene.FindAll<Summon>().Count + 2;
        AddSummons(2);
        Attach(new GuardianRune { knockbackObj = Look(), summonDeathFXObj = Look() }, level: 2);

        Hit(1e9f);
        // Healing before a frame has run cancels the guard, so no invincibility may be held after
        // the wait.
        SetHealth(5);
        Assert.Equal(0, Life.isInvincible.flips);
        RunFor(0.2f);
        Assert.Equal(0, Life.isInvincible.flips);

        // Reaching one hit point twice in a row must still take a single hold on the shared flips
        // counter. A second one would be left over when the first is released.
        SetHealth(1);
        SetHealth(1);
        RunFor(0.2f);
        Assert.Equal(1, Life.isInvincible.flips);
        Assert.Equal(0, Hit());
        RunUntil(() => !PauseController.isPaused);
        Assert.Equal(summons - 1, Scene.FindAll<Summon>().Count);

        // A heal ends the guard, not what the summons still owe.
        SetHealth(5);
        Hit(1e9f);
        RunUntil(() => !PauseController.isPaused);
        // The second deadly blow again leaves one hit point and costs the second summon.
        Assert.Equal((1, summons - 2), (Life.HP, Scene.FindAll<Summon>().Count));
        RunFor(0.2f);
        Hit();
        Assert.True(Life.isDead);
        // Death must leave no hold on the invincibility behind.
        Assert.Equal(0, Life.isInvincible.flips);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARescueAtTheLastHitPointWorksOnce(bool heals)
    {
        var sparks = Scene.Add(Fx.Spark(Color.White)).Require<Particles>();
        sparks.RealTime = true;
        Rune rescue = heals
            ? new SecondWindRune
            {
                amountHealed = 50,
                knockbackObj = Look(),
                particleFX = sparks,
            }
            : new LastStandRune { invulnDurationPerLevel = 1, knockbackObj = Look() };
        Attach(rescue, level: 2);

        Hit(1e9f);
        // Struck again at once, the hero loses nothing, because the rescue has made him
        // invincible.
        Assert.Equal(0, Hit());
        RunUntil(() => !IsInvincible, 5);
        // The blow leaves one hit point. The healing rune adds 50 to make 51, the other adds none,
        // and neither may leave a hold or a pause behind.
        Assert.Equal((heals ? 51 : 1, 0, false), (Life.HP, Life.isInvincible.flips, PauseController.isPaused));
        Hit(1e9f);
        Assert.True(Life.isDead);
    }

    [Fact]
    public void EachBlowSpendsOneRescue()
    {
        AddSummons(1);
        // The guardian leaves the hero standing, then gives up a summon, and lets the third blow fall.
        Attach(new GuardianRune { knockbackObj = Look(), summonDeathFXObj = Look() });
        Wear(GearId.WatchmanCoat, 2);
        Wear(GearId.BuilderBelt, 1);
        // Four blows are survived: two through the guardian, as told above, and two through the
        // coat and the belt.
        for (var blow = 1; blow <= 4; blow++)
        {
            // Two that land together count as one.
            Hit(1e9f);
            // If this second hit spent a rescue of its own, the four would run out before the loop
            // ends.
            Hit(1e9f);
            Assert.False(Life.isDead);
            // Seven seconds let the protection of one rescue run out, so that the next blow really
            // lands.
            RunFor(7);
        }
        Hit(1e9f);
        Assert.True(Life.isDead);
    }

    [Fact]
    public void DedicationBuffsOnlyALoneSummon()
    {
        // Summons already there are hidden, so that the one added next counts as alone.
        Scene.FindAll<Summon>().ForEach(summon => summon.Node.Hide());
        AddSummons(1);
        Attach(new DedicationRune { summonStatBuffPerLevel = 0.5f }, level: 2);
        // Level 2 gives 2 x 0.5 = 1, and the inverse of a doubled speed is 1 / (1 + 1) = 0.5.
        Near(0.5, Hero.stats[SummonAttackSpeed].ModifyInverse(1));
        AddSummons(1);
        // The rune looks at the number of summons again on this notification, and with two of them
        // the buff is gone.
        this.PostNotification(Powerup.AppliedNotifcation);
        Near(1, Hero.stats[SummonAttackSpeed].ModifyInverse(1));
    }

    [Fact]
    public void CompanionsArePlacedAroundTheHero()
    {
        Attach(
            new AttachObjectRune
            {
                prefab = new Node().With(new Orbital()),
                amountToAttach = 3,
                posOffset = Vector2.UnitX,
            }
        );
        // Three companions stand 360 / 3 = 120 degrees apart, starting on the X axis. The third,
        // at 240, reads as -120.
        Assert.Equal(
            [0, 120, -120],
            Hero.Node.GetAllInChildren<Orbital>().Select(orbital => Maths.Round(orbital.Node.LocalPosition.Angle))
        );

        Attach(
            new SeismicWardRune
            {
                seismicWardPrefab = new Node().With(new Ward()),
                baseCooldown = 2,
                cdrPerLevel = 0.5f,
            },
            level: 2
        );
        Attach(new SpawnerRune { spawnPrefab = new Node("Egg").With(new Spawn()), baseCooldown = 1 });
        // The wards' cooldown is 2 - 2 x 0.5 = 1 second, so each strikes twice in 2.5 seconds. At
        // the base cooldown it would strike once.
        RunFor(2.5f);
        Assert.Equal([2, 2], Scene.FindAll<Ward>().Select(ward => ward.Attacks));
        Assert.Equal([Hero, Hero], Scene.FindAll<Spawn>().Select(spawn => spawn.player));
    }

    [Fact]
    public void EnemiesInSightTakeMoreDamage()
    {
        var enemy = Dummy(3, 0);
        // Struck before the rune is attached, as the measure for the boosted blow.
        var plain = Strike(enemy);
        var sight = new Node()
            .With(new CircleCollider { Radius = 5, Mask = Layers.Enemy })
            .With(new DamageBoostInRange());
        Attach(new AttachDamageBoostToVisionRune { damageBoostPrefab = sight, damageBoostPerLevel = 0.25f }, level: 2);
        // The collider needs some frames to find the enemy, who stands 3 away within its radius of
        // 5.
        RunFor(0.1f);
        Near(1.5, Strike(enemy) / plain);
    }

    [Fact]
    public void TheBlessingBringsTheShieldWithAShorterCooldown()
    {
        var cooldown = Templates.Get(HolyShield.TemplatePath).Require<PreventDamage>().cooldownTime;
        Attach(new BlessingRune { cdrPerLevel = 2 }, level: 2);
        RunFor(0.3f);
        // Two levels of 2 seconds take 4 off the template's cooldown. Inactive nodes are searched
        // too, so the shield is found whether or not it is up.
        Assert.Equal(cooldown - 4, Hero.Node.GetInChildren<PreventDamage>(includeInactive: true)!.cooldownTime);
    }

    [Fact]
    public void ABurningVictimSpreadsItsFireAlone()
    {
        Attach(
            new SpreadStatusRune
            {
                spreadChancePerLevel = 1,
                burnSpreadPrefab = new Node("Fire") { Tag = "Spread" },
                freezeSpreadPrefab = new Node("Ice") { Tag = "Spread" },
            }
        );
        var victim = Dummy(5, 0);
        BurnSystem.SharedInstance.Burn(victim.Node, 1, 1);
        victim.enemyHealth.AutoKill(Hero);
        // This second enemy isn't burning and must spread nothing, or Assert.Single would find
        // more than one node.
        Kill();
        var spread = Assert.Single(Scene.FindAllByTag("Spread"));
        Assert.Equal(("Fire", victim.Position), (spread.Name, spread.Position));
    }

    /// <summary>
    /// A hidden node already in the scene, for the rune fields that want an object to show.
    /// </summary>
    private static Node Look() => Scene.Add(new Node().Hidden());

    private static void AddSummons(int count)
    {
        for (var i = 0; i < count; i++)
            Scene.Add(new Node().With(new Summon()));
    }

    private sealed class Ward : AttackingSummon
    {
        public int Attacks;

        /// <summary>
        /// Counts the call and returns true, since the count is at least 1 once raised.
        /// </summary>
        protected override bool Attack() => ++Attacks > 0;
    }
}
