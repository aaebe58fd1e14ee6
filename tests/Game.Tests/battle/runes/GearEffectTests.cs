/*
 * Checks, in a running battle, that runes and worn gear change the hero's stats, blows, health and
 * surroundings by set amounts. The usual path is to take a baseline, put the effect on with Attach
 * or Wear, raise its trigger through Kill, Hit, healing or shots, let game time pass, and compare.
 * A baseline has to be read before the effect goes on, because gauges are compared as factors in
 * which 1 means unchanged. The theories choose their case by the rune's type name, and the last
 * switch arm takes whatever is not listed, so a new InlineData row needs an arm of its own.
 */
using static kwb.StatType;

namespace Duskmere.Game.Tests;

public sealed class GearEffectTests : RuneTest
{
    /// <summary>
    /// Factors from separate runes multiply rather than add: 1.3 and 1.4 give 1.82 on the ordinary
    /// enemy, and the elite's extra change of 1 doubles that to 3.64.
    /// </summary>
    [Fact]
    public void DamageEffectsMultiplyTheHerosBlows()
    {
        var (mob, elite) = (Dummy(3, 0, hp: 10_000), Dummy(-3, 0));
        elite.enemyType = EnemyType.Elite;
        // The reference blow lands on a third dummy before any rune is attached, so each later
        // strike divided by it leaves only the runes' factor.
        var plain = Strike(Dummy(0, 3));
        Attach(new DamageUpOnHP());
        Attach(new DamageUpOnMaxHP());
        Attach(new StatBaseOnEnemy { statChanges = Change(DamageOnElite, 1) });

        Near(1.3 * 1.4, Strike(mob) / plain);
        Near(1.3 * 1.4 * 2, Strike(elite) / plain);
        // Half of the 10,000 health is gone now, and the combined factor must drop from 1.82 to
        // 1.2, which shows that it follows the target's current health.
        mob.enemyHealth.HP = 5_000;
        Near(1.2, Strike(mob) / plain);

        // The crit rate is raised by a full 1 so that the burn does not hang on a lucky roll.
        Attach(new CritBurnOnHit { statChanges = Change(CritRate, 1) });
        Strike(mob);
        Assert.True(BurnSystem.SharedInstance.IsBurning(mob.Node));
    }

    /// <summary>
    /// Counts kills in groups of two and checks both the carry between groups and the ceilings. The
    /// gauges are taken first so that they start from the bare stats.
    /// </summary>
    [Fact]
    public void KillCountersCountOnlyTheHeroAndStopAtTheirTotals()
    {
        var (attack, reload, rest) = (Gauge(BulletDamage), Gauge(ReloadRate), Gauge(Player_ReloadRate));
        Attach(new GainDamageOnKill { baseKillThreshold = 2 });
        Attach(new ReduceCDOnKill { baseKillThreshold = 2 });
        Attach(
            new SingleStatChangeOnKill
            {
                stat_change = Player_ReloadRate,
                types = [EnemyType.Elite],
                percentage_reduce = 0.25f,
                maxPercentageCD = 0.5f,
            }
        );

        // These four kills belong to the main building and must not count. With the hero's three
        // kills there is one full pair, hence 1.03; counting all seven would make three pairs and
        // 1.09.
        Kill(4, killer: Level.mainBuilding);
        Kill(3);
        Near(1.03, attack());
        // None of the kills so far was an elite, so the rune limited to that type has not moved
        // its stat.
        Near(1, rest());

        Jump();
        // The hero's kills now come to 28, or 14 pairs. At 0.03 a pair that would be 0.42, yet the
        // damage bonus must stop at 0.3. Three elites at 0.25 each would take off 0.75, but
        // maxPercentageCD holds the cut at 0.5.
        Kill(22);
        Kill(3, EnemyType.Elite);
        Jump();
        Near(1.3, attack());
        Near(0.89, reload());
        Near(0.5, rest());
    }

    /// <summary>
    /// Follows the bonus through its whole life: an ordinary kill does not start it, elite kills
    /// do, and being hurt ends both the damage and the healing.
    /// </summary>
    [Fact]
    public void TrophiesLastFromAnEliteKillToTheNextHurt()
    {
        var attack = Gauge(BulletDamage);
        Wear(GearId.TrophyTorc, 2, 3);
        Attach(new RegenHPOnKill());
        Jump();
        Kill();
        Near(1, attack());

        // The elite kills happen inside the measured action, so healing that starts at the moment
        // of the kill is counted along with the six seconds after it.
        Near(
            0.06,
            Healed(() =>
            {
                Kill(2, EnemyType.Elite);
                RunFor(6);
            })
        );
        Near(1.6, attack());

        Hit(2);
        Near(1, attack());
        // Healing is measured again after the hit, because the attack gauge alone would not show a
        // regeneration that kept running.
        Near(0, Healed(() => RunFor(6)));
    }

    /// <summary>
    /// The enemy is placed 3 to the side and must end at X 5 once the hero is hit after an elite
    /// kill. Damage is doubled at that point and back to its starting value five seconds later.
    /// </summary>
    [Fact]
    public void TheShockwaveThrowsEnemiesBackAndItsFrenzyEnds()
    {
        var attack = Gauge(BulletDamage);
        var enemy = Dummy(3, 0);
        Wear(GearId.ThunderGirdle, 2, 3);
        Kill(1, EnemyType.Elite);
        Hit();
        Jump();
        Near(2, attack());
        Near(5, enemy.Position.X);
        RunFor(5);
        Near(1, attack());
    }

    /// <summary>
    /// Runs each boon through the same two rounds. The second round matters as much as the first:
    /// it catches a boon that never ends, one that cannot start again, and one that leaves part of
    /// its bonus behind.
    /// </summary>
    [Theory]
    [InlineData(nameof(GainSpeedOnKill))]
    [InlineData(nameof(StatUpTimerOnKill))]
    [InlineData(nameof(InvicibleOnPlayer))]
    [InlineData(nameof(ReduceDamageOnPlayer))]
    [InlineData(nameof(ElementalShieldRune))]
    [InlineData(nameof(ElementalBarrageRune))]
    [InlineData(nameof(EtherealRune))]
    [InlineData(nameof(MomentumRune))]
    public void ATimedBoonEndsThroughAJumpAndComesAgain(string kind)
    {
        var (speed, attack, taken) = (Gauge(MoveSpeed), Gauge(BulletDamage), Gauge(ReduceDamage));
        // Read before the rune is attached, because the barrage case compares the live cooldown
        // with half of this value.
        var gap = Hero.gun.shotCooldown;
        // Each call burns a newly made dummy, so adding the delegate to itself below yields two
        // separate inflictions, as many as the shield case asks for.
        Action burn = () => BurnSystem.SharedInstance.Burn(Dummy(9, 9).Node, 1, 1);
        (Rune? Rune, Action Trigger, Func<bool> IsOn) boon = kind switch
        {
            nameof(GainSpeedOnKill) => (
                null,
                () => Kill(20),
                () => Hit(2, contact: false) == 0 && speed() is > 1.29f and < 1.31f
            ),
            nameof(StatUpTimerOnKill) => (
                new StatUpTimerOnKill { statChanges = Change(BulletDamage, 1), duration = 0 },
                () => Kill(2),
                () => attack() == 2
            ),
            nameof(InvicibleOnPlayer) => (
                new InvicibleOnPlayer { duration = 2, timerCoolDown = 4 },
                () => Hit(),
                () => IsInvincible
            ),
            nameof(ReduceDamageOnPlayer) => (
                new ReduceDamageOnPlayer { duration = 2, percenDamageReduce = 0.5f },
                () => Hit(),
                () => taken() == 0.5f
            ),
            nameof(ElementalShieldRune) => (
                new ElementalShieldRune
                {
                    secondsPerLevel = 2,
                    cooldown = 1,
                    inflictsToActivate = 2,
                },
                burn + burn,
                () => IsInvincible
            ),
            nameof(ElementalBarrageRune) => (
                new ElementalBarrageRune
                {
                    secondsPerLevel = 2,
                    inflictsToActivate = 1,
                    bonusStatMulti = 0.5f,
                },
                burn,
                () => Hero.gun.shotCooldown == gap / 2
            ),
            nameof(EtherealRune) => (
                new EtherealRune { durationPerLevel = 2, killsToActivate = 2 },
                () => Kill(4),
                () => Hero.ammo.infiniteAmmo.value
            ),
            _ => (
                new MomentumRune { duration = 2, moveSpeedBoostPerLevel = 1 },
                () => this.PostNotification(XPPickup.XPPickupEvent),
                () => Hero.stats[MoveSpeed]._multiplierBonus == 1
            ),
        };
        // The speed case carries no rune because its effect comes from the worn boots. Its check
        // also strikes the hero with two shots, so asking whether it is on is itself an action,
        // and speed is compared within a range since 1.3 has no exact float.
        if (boon.Rune is null)
            Wear(GearId.WindrunnerBoots, 2, 3);
        else
            Attach(boon.Rune);

        for (var round = 0; round < 2; round++)
        {
            // In the second round this line proves that the five seconds at the end of the first
            // were enough for the boon to run out.
            Assert.False(boon.IsOn());
            boon.Trigger();
            Jump();
            Assert.True(boon.IsOn());
            RunFor(5);
        }
        // Asked once more after the last round, so that no case may leave the hero immune to
        // bullets.
        Assert.False(Hero.immuneBulletDamage);
    }

    /// <summary>
    /// Each action attaches its own effect, so Healed also sees whatever the effect restores at the
    /// moment it is put on. The shares are parts of the hero's full health.
    /// </summary>
    [Theory]
    [InlineData(nameof(GainHPOnKill), 0.08)]
    [InlineData(nameof(GainPlayerHPOnKill), 0.05)]
    [InlineData(nameof(GainHPOnMove), 0.05)]
    [InlineData(nameof(RegenPlayerHPOvertime), 0.3)]
    [InlineData(nameof(RegenHPBonus), 0.5)]
    public void HealsRestoreTheirShare(string kind, double share)
    {
        Action act = kind switch
        {
            // The excellent tier would add its own heal at the 25th kill.
            nameof(GainHPOnKill) => () =>
            {
                Wear(GearId.HunterSash, 2, 3);
                Kill(25);
            },
            nameof(GainPlayerHPOnKill) => () =>
            {
                Attach(new GainPlayerHPOnKill { baseKillThreshold = 2 });
                // A third kill on a threshold of two leaves one over, so a single heal is
                // expected.
                Kill(3);
            },
            nameof(GainHPOnMove) => () =>
            {
                Attach(new GainHPOnMove { duration = 1 });
                // Only the last hold lasts a full second. If the holds added up across the pauses,
                // their 2.6 seconds would contain two full seconds, so the single share shows that
                // standing still starts the count again.
                foreach (var seconds in (float[])[0.7f, 0.7f, 1.2f])
                {
                    Hold(Key.Down, seconds);
                    RunFor(0.2f);
                }
            },
            nameof(RegenPlayerHPOvertime) => () =>
            {
                Attach(new RegenPlayerHPOvertime { timeToRegen = 1, regenRate = 0.1f });
                // Three heals of 0.1 are expected in 2.5 seconds, so one of them comes before the
                // first full second has passed.
                RunFor(2.5f);
            },
            _ => () =>
            {
                Attach(new RegenHPBonus());
                // Healing 0.4 of full health must restore 0.5, which is a quarter more than was
                // asked for.
                Life.HealingHP(Life.maxHP * 0.4f);
            },
        };
        Near(share, Healed(act));
    }

    /// <summary>
    /// Lost adds up from the start of the test, so the expected values grow from one pulse to two.
    /// </summary>
    [Fact]
    public void PulsesHurtTheEnemiesAroundAndTheHurtPulseCoolsDown()
    {
        var (near, far) = (Dummy(2.5f, 0), Dummy(-5, 0));
        Attach(new GainRadiationRingBuff());
        Attach(new GainRadiationRingOnDamage());
        var pulse = Stat(BulletDamage) * 10 * 2;
        // Two hits in a row must give one pulse only, as the second falls within the cooldown.
        // After the jump and three more seconds the next hit sets off another.
        Hit();
        Hit();
        Near(pulse, Lost(near));
        Jump();
        RunFor(3);
        Hit();
        Near(2 * pulse, Lost(near));
        Near(0, Lost(far));

        // Until now the dummy at distance 5 was out of reach. The range rune has to be on before
        // the heal, since the pulse of that heal is what must reach it.
        Attach(new GainRadiationRingBuffRange());
        Attach(new GainRadiationRingOnHeal());
        Jump();
        Life.HealingHP(50);
        Near(1600, Lost(far));
    }

    /// <summary>
    /// Each case creates its area first and stores in at a spot that the area should cover. Only
    /// then is a dummy put there, while the one at -8 stands from the start and must lose nothing.
    /// </summary>
    [Theory]
    [InlineData(nameof(GainRadiationRingOnKill))]
    [InlineData(nameof(GainRadiationRingOnMove))]
    [InlineData(nameof(EquipActiveSkill))]
    [InlineData(nameof(TrailOnMove))]
    [InlineData(nameof(TrailOnBulletMove))]
    [InlineData(nameof(ActivateGameObjOnLastAmmoRune))]
    public void AreasBurnTheEnemyInThemAndNoOther(string kind)
    {
        var (at, outside) = (Vector2.Zero, Dummy(-8, 0));
        switch (kind)
        {
            case nameof(GainRadiationRingOnKill):
                Attach(new GainRadiationRingOnKill());
                Kill(20);
                Assert.Equal(3, Scene.FindAll<MolotovBurn>().Count);
                at = new(12, 1);
                break;
            case nameof(GainRadiationRingOnMove):
                var speed = Stat(MoveSpeed);
                Wear(GearId.GlowstoneTreads, 2, 3);
                Hold(Key.Down, 3.1f);
                // Dummy takes offsets from Field, so the area's world position is turned into an
                // offset before it is used.
                at = Assert.Single(Scene.FindAll<MolotovBurn>()).Position - Field;
                Near(speed + 1.111, Stat(MoveSpeed));
                RunFor(2);
                Near(speed, Stat(MoveSpeed));
                // The walk has carried the hero away, so he is put back at the field's centre
                // before the damage is checked.
                Hero.Position = Field;
                Level.mainBuilding.Node.Hide();
                break;
            case nameof(EquipActiveSkill):
                Wear(GearId.GlowstoneAmulet, 2, 3);
                Near(2 * Stat(BulletDamage), Assert.Single(Scene.FindAll<DamageBurn>()).damage);
                Jump();
                at = new(2, 0);
                break;
            case nameof(ActivateGameObjOnLastAmmoRune):
                var harm = AreaTemplates.HarmfulBlast(Color.White).Hidden().Require<Harmful>();
                // The rune and its blast are built under one node, with the blast hidden until the
                // rune needs it.
                new Node()
                    .With(
                        new ActivateGameObjOnLastAmmoRune
                        {
                            harm = harm,
                            percentBulletDamagePerLevel = 1,
                            delayAfterLastAmmo = 0.3f,
                        },
                        out var rune
                    )
                    .With(harm.Node);
                Attach(rune);
                // Spending the whole magazine at once reaches the last round without firing. The
                // delay of 0.3 seconds fits within the second that runs below.
                Hero.ammo.UseAmmo(Hero.ammo.amount);
                break;
            default:
                Attach(kind == nameof(TrailOnMove) ? new TrailOnMove() : new TrailOnBulletMove());
                at = new(0, -0.25f);
                break;
        }
        var inside = Dummy(at.X, at.Y);
        RunFor(1);
        Assert.True(Lost(inside) > 0);
        Assert.Equal(0, Lost(outside));
    }

    /// <summary>
    /// The dummy with 1 health dies from the first explosion and sets off its own. Both neighbours
    /// must lose exactly one blast, so an explosion for each worn tier would fail the check.
    /// </summary>
    [Fact]
    public void AKillExplodesOnceForTheHighestTierAndTheBlastsChain()
    {
        var (frail, beside, behind) = (Dummy(10, 0, hp: 1), Dummy(14, 0), Dummy(8, 0));
        Wear(GearId.PowderMitts, 2, 3);
        // The strike picks up whatever factor the hero's damage has. Its dummy stands at -9, well
        // apart from the three that are checked.
        var blast = 3 * Stat(BulletDamage) * Strike(Dummy(-9, 0)) / 100;
        Kill();
        Assert.True(frail.enemyHealth.isDead);
        Near(blast, Lost(beside));
        Near(blast, Lost(behind));
    }

    /// <summary>
    /// The dummies at 3.5 and 6 lie on either side of the aura's edge, so a change of its radius
    /// past either of them breaks the test.
    /// </summary>
    [Fact]
    public void TheFrostAuraSlowsOnlyThoseWithinIt()
    {
        var (near, far) = (Dummy(3.5f, 0), Dummy(-6, 0));
        Wear(GearId.FrostCharm, 2, 3);
        RunFor(0.2f);
        Assert.True(SlowSystem.SharedInstance.IsSlowing(near));
        Assert.False(SlowSystem.SharedInstance.IsSlowing(far));
    }

    /// <summary>
    /// The first hit must cost nothing and the second must hurt, so the test covers both the
    /// raising of the shield and its end.
    /// </summary>
    [Fact]
    public void TheShieldStopsAHitAndLiftsThroughAJump()
    {
        Wear(GearId.WardenPlate, 2, 3);
        Kill(25);
        RunFor(1);
        Assert.Equal(0, Hit());
        Jump();
        RunFor(1);
        Assert.True(Hit() > 0);
    }

    [Fact]
    public void TheFirstShotsAreSoftenedAndClearTheAir()
    {
        var enemy = Dummy(3, 0);
        var shot = Scene.Add(ShotBuilder.Build("Spit", null).Hostile().Node.At(Field.X - 3, Field.Y));
        Attach(new ReduceProjectileDamageOnPlayer());
        RunFor(0.05f);
        // ToList makes all eleven hits land here. A lazy sequence would not have struck the hero
        // before the checks that follow.
        var losses = Enumerable.Range(0, 11).Select(_ => Hit(20, contact: false)).ToList();
        Assert.False(shot.IsActive);
        Assert.Equal(1, losses[0]);
        // The first shot is cut from 20 to 1, and the eleventh costs 2 more than the tenth, so the
        // protection wears off in steps.
        Near(2, losses[10] - losses[9]);
        RunFor(0.5f);
        Near(6.2, enemy.Position.X);
    }

    /// <summary>
    /// The rows run in order on the same hero, so each starts from the stacks the last one left.
    /// Falling to 0.35 gives five stacks and a factor of 1.6, and healing to 0.75 brings it down to
    /// two and 1.24.
    /// </summary>
    [Fact]
    public void LostHealthStacksRiseWithHitsAndFallOnlyWithHeals()
    {
        var attack = Gauge(BulletDamage);
        Wear(GearId.BrawlerWraps, 2, 3);
        foreach (
            var (health, stacks) in new[] { (0.95f, 0), (0.89f, 2), (0.88f, 2), (0.35f, 5), (0.75f, 2), (0.92f, 0) }
        )
        {
            SetHealth(Life.maxHP * health);
            Near(1 + 0.12 * stacks, attack());
        }
    }

    /// <summary>
    /// A change of 0.25 at level 2 gives 1.5. At exactly half health the bonus is off, so the
    /// health has to be above the threshold, not merely equal to it.
    /// </summary>
    [Fact]
    public void AThresholdBuffFollowsTheHealthAndGoesWithItsRune()
    {
        var attack = Gauge(BulletDamage);
        var rune = Attach(
            new HPThresholdStatRune { statChanges = Change(BulletDamage, 0.25f), hpThreadhold = 0.5f },
            level: 2
        );
        foreach (var (health, factor) in new[] { (0.9f, 1.5), (0.5f, 1), (0.6f, 1.5) })
        {
            SetHealth(Life.maxHP * health);
            Near(factor, attack());
        }
        // The bonus is active when the rune is destroyed, so this checks that the rune takes back
        // what it gave.
        rune.Node.Destroy();
        RunFrames();
        Near(1, attack());
    }

    /// <summary>
    /// The free revival is spent when numberRevive reads 0 and is there again, as 1, on the next
    /// night. The damage bonus outlasts the night, while the speed bonus is dropped because of
    /// reset_on_newwave.
    /// </summary>
    [Fact]
    public void OneRevivalANightIsFreeAndRevivalsBringTheirBonuses()
    {
        var (attack, speed) = (Gauge(BulletDamage), Gauge(MoveSpeed));
        var countdown = Battle.playerReviveChecking.GetRevivalTime();
        Wear(GearId.WardenPlate, 4);
        Attach(new StatUpOnPlayerRevive { reset_on_newwave = true, statChanges = Change(MoveSpeed, 0.2f) });
        Attach(new ReduceReviveTime());
        Assert.Equal(countdown - 2, Battle.playerReviveChecking.GetRevivalTime());

        KillHero();
        RunUntil(() => !Life.isDead);
        Near(0.5, Life.HP / Life.maxHP);
        Near(1.1, attack());
        Near(1.2, speed());
        Assert.Equal(0, Life.numberRevive);

        NextNight(wood: 0);
        Assert.Equal(1, Life.numberRevive);
        Near(1.1, attack());
        Near(1, speed());
    }

    [Fact]
    public void HeartsDropOnKillsAndLevelsAndEachOneEatenBuffs()
    {
        var attack = Gauge(BulletDamage);
        // Two levels lower the threshold from 5 to 3, so seven kills drop two hearts. At 0.03 for
        // each one eaten that makes 1.06.
        Attach(new DropHPOnKillRune { baseKillThreshold = 5, thresholdReductionPerLevel = 1 }, level: 2);
        Attach(new GrowthRune { levelPerHPDrop = 5 });
        Attach(new StatUpOnPickup { statType = BulletDamage });
        Battle.playerHealth.HP /= 2;
        Kill(7);
        RunFor(3);
        Near(1.06, attack());

        // The level event is raised directly, without earning experience. With a heart every five
        // levels, only level 5 drops one, which takes the factor to 1.09.
        Hero.playerXP.OnLevelChanged.Invoke(4);
        Hero.playerXP.OnLevelChanged.Invoke(5);
        var end = Clock.Time + 3;
        PlayUntil(() => Clock.Time > end);
        Near(1.09, attack());
    }

    /// <summary>
    /// Fires the gun twice, first without the rune as a control and then with it, so a sign that
    /// the bare weapon shows by itself cannot pass for the rune's work.
    /// </summary>
    [Theory]
    [InlineData(nameof(AutoKillRune), GunId.Revolver)]
    [InlineData(nameof(BurnFreezeOnHitRune), GunId.Revolver)]
    [InlineData(nameof(BurnOnHit), GunId.Whip)]
    [InlineData(nameof(PierceOnKill), GunId.Revolver)]
    [InlineData(nameof(CadenceRune), GunId.Revolver)]
    [InlineData(nameof(TriggerBows), GunId.Crossbow)]
    [InlineData(nameof(TriggerKatana), GunId.Machete)]
    [InlineData(nameof(TriggerKatana), GunId.BloodThirster)]
    [InlineData(nameof(TriggerOnAttacks), GunId.Revolver)]
    public void TheHerosShotsGainTheEffect(string kind, int gun)
    {
        EquipGun(gun);
        var (target, behind, aside) = (Dummy(3, 0), Dummy(7, 0), Dummy(-3.5f, -3.5f));
        Hero.gun.weaponLevel = kind == nameof(TriggerOnAttacks) ? 2 : 1;
        bool Flies(string name) => Scene.FindAll<Projectile>().Exists(shot => shot.Node.Name.Contains(name));
        (Rune Rune, Func<bool> Shows) effect = kind switch
        {
            nameof(AutoKillRune) => (new AutoKillRune { autoKillPercent = 1 }, () => target.enemyHealth.isDead),
            nameof(BurnFreezeOnHitRune) => (
                new BurnFreezeOnHitRune
                {
                    chancePerLevel = 1,
                    burnDamge = 1,
                    freezeDuration = 1,
                },
                () => BurnSystem.SharedInstance.IsBurning(target.Node) && FreezeSystem.SharedInstance.IsFrozen(target)
            ),
            nameof(BurnOnHit) => (
                new BurnOnHit
                {
                    chanceToHit = 1,
                    burnDamge = 1,
                    interval = 0.2f,
                },
                () => BurnSystem.SharedInstance.IsBurning(target.Node)
            ),
            nameof(PierceOnKill) => (new PierceOnKill(), () => Lost(behind) > 0),
            nameof(CadenceRune) => (new CadenceRune { shotsPerBuff = 3 }, () => Lost(behind) > 0),
            nameof(TriggerBows) => (new TriggerBows(), () => Scene.Find<TrailBurn>() is not null),
            nameof(TriggerKatana) => (
                new TriggerKatana(),
                () => Flies(gun == GunId.Machete ? "KiBlast" : "KiBlastEvo")
            ),
            _ => (new TriggerOnAttacks { numOfBullets = 4, shotsPerBuff = 3 }, () => Lost(aside) > 0),
        };
        OpenFire();
        RunFor(2);
        Assert.False(effect.Shows());

        Attach(effect.Rune);
        // For this rune the target is left at 1 health so that the next shot kills it, and the
        // third dummy is moved next to the one behind.
        if (effect.Rune is PierceOnKill)
            (target.enemyHealth.HP, aside.Position) = (1, behind.Position + Vector2.UnitY * -3);
        RunUntil(effect.Shows, 3);
    }

    /// <summary>
    /// Waiting until the boss has lost health makes the check meaningful, because both runes act on
    /// hits and have had at least one by then.
    /// </summary>
    [Fact]
    public void NoShotKillsABossOutrightAndOnlyTheWhipBurns()
    {
        var boss = Dummy(3, 0);
        boss.enemyType = EnemyType.Boss;
        Attach(new AutoKillRune { autoKillPercent = 1 });
        Attach(
            new BurnOnHit
            {
                chanceToHit = 1,
                burnDamge = 1,
                interval = 0.2f,
            }
        );
        OpenFire();
        RunUntil(() => Lost(boss) > 0);
        Assert.False(boss.enemyHealth.isDead || BurnSystem.SharedInstance.IsBurning(boss.Node));
    }

    /// <summary>
    /// The enhancing runes go on before the skill and the research are given. Each doubles its
    /// share, so a listed value of 10 becomes 20 percent, and the boots' value is divided by 50
    /// instead of 100.
    /// </summary>
    [Fact]
    public void ASlotsPassiveTheResearchAndTheNextBlackHoleGrow()
    {
        var (speed, attack) = (Gauge(MoveSpeed), Gauge(BulletDamage));
        Attach(new PassiveSlotUp { UpEffect = 1 });
        Attach(new ResearchCenterBonus { percent = 1 });
        var boots = (PassiveEffects)GiveSkill(SkillId.LastPoolPassive);
        Near(1 + boots.listLevelUp[0] / 50f, speed());
        var research = Templates.Get(SummonBuilder.PathOf(BuildingSkillId.ResearchDamage)).Copy(Hero.Node);
        research
            .Require<SkillPassiveSummon>()
            .UpgradeSkill(new PassiveEffects { listLevelUp = [10] }, research_center: true);
        Near(1.2, attack());

        EquipGun(GunId.BlackHoleCannon);
        Attach(new ApplySizeBlackHoleOnHit { size_per_last_one_enemy = 1 });
        Dummy(5, 0);
        OpenFire();
        RunUntil(() => Scene.Find<BlackHole>() is not null);
        // The first hole's size is stored because the second is judged against it: the rune must
        // make a later hole exactly twice as large.
        var first = Scene.Find<BlackHole>()!.Node.LocalScale.X;
        RunUntil(() => Scene.FindAll<BlackHole>().Exists(hole => hole.Node.LocalScale.X == 2 * first), 10);
    }

    /// <summary>
    /// Several runes are created here without settings, so the expected numbers also pin their
    /// default values.
    /// </summary>
    [Fact]
    public void TheHeroStartsWithSkillsLevelsAndStrongerPassives()
    {
        var held = SkillGenerator.Instance.skillSelecteds;
        var damage = GunUtility.GetDamage(Hero.gun);
        // The whip's level of 5 must not reach the first held skill, which ends at the 2 that is
        // given for the revolver.
        Attach(new StartOffWithLevel { skillID = GunId.Whip, levelStart = 5 });
        Attach(new StartOffWithLevel { skillID = GunId.Revolver, levelStart = 2 });
        Assert.Equal((2, 2), (held[0].currentLevel, Hero.gun.weaponLevel));
        Assert.True(GunUtility.GetDamage(Hero.gun) > damage);

        Attach(new StartWithRandomSkill());
        Assert.Equal(2, held.Count(skill => skill.powerupType == PowerupType.Evo));

        Attach(new PassiveSlotUp { slot = 1 });
        Attach(new ResearchCenterBonus());
        Attach(new ApplySizeBlackHoleOnHit());
        Assert.Equal([1, 1.3f, 1], Hero.passiveUpRate[..3]);
        Near(1.15, Stat(Research_Bonus));
        Assert.Equal((0.01f, 2), (Hero.gun.blackHole_area_size_addition, Hero.gun.blackHole_max_area_size_addition));
    }
}
