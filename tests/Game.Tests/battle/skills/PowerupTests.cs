/*
 * Checks powerups and the components they put on the hero, from single stat changes to attacks,
 * summons, shields and the drawing of powerups from a pool. Take applies a powerup as the game
 * would and Attach hangs a bare component on the hero; both let two frames pass so that the effect
 * is in place before it is read. Larger tests walk a table of effects and put the type's name into
 * the compared tuples, so that a failure tells which row broke. Burns, Thunder and the pool belong
 * to shared instances, which is why some tests start another battle and check that nothing was
 * carried over.
 */
namespace Duskmere.Game.Tests;

public sealed class PowerupTests : FieldTest
{
    private static BurnSystem Burns => BurnSystem.SharedInstance;
    private static ThunderGenerator Thunder => ThunderGenerator.SharedInstance;

    private void Take(Powerup powerup)
    {
        powerup.ApplyAndNotify(Hero.Node);
        RunFrames(2);
    }

    /// <summary>
    /// The component gets a node of its own under the hero, so a test can destroy that one effect
    /// through its Node without touching the hero or the other effects.
    /// </summary>
    private T Attach<T>(T component)
        where T : Component
    {
        Hero.Node.AddChild(new Node().With(component));
        RunFrames(2);
        return component;
    }

    private static StatChange Flat(StatType type, int amount) =>
        new()
        {
            type = type,
            isFlatMod = true,
            flatValue = amount,
        };

    /// <summary>
    /// Each row holds a powerup, a way to read what it changes, and the expected difference. All
    /// rows act on the same hero, so the old value is read anew just before each one is applied.
    /// </summary>
    [Fact]
    public void EachKindChangesWhatItNamesAndNothingIsLeftInTheNextBattle()
    {
        // These three must exist before the table is used, since later rows strengthen a summon or
        // vision damage that the hero already has.
        var lens = Attach(new BulletEnhanceSummon { SummonTypeID = "Lens" });
        var dragon = Attach(new ShootingSummon { SummonTypeID = "Dragon", Enabled = false });
        var vision = Attach(
            new AttachVisionDamage { visionDamagePrefab = new Node().Add(new PersistentHarm { damageAmount = 5 }) }
        );
        (Powerup Kind, Func<float> Read, float Change)[] table =
        [
            (new StatPowerup { statChanges = [Flat(StatType.MaxHP, 30)] }, () => Hero.playerHealth.maxHP, 30),
            (
                new StatPowerup { statChanges = [Flat(StatType.CharacterSize, 1)] },
                () => Hero.playerSprite.Node.LocalScale.Y,
                1
            ),
            (
                new StatPowerup { statChanges = [new() { type = StatType.FireRate, value = -0.5f }] },
                () => Hero.gun.shotCooldown,
                Hero.gun.shotCooldown
            ),
            (new DoubleBaseProjectilePowerup(), () => Hero.stats[StatType.Projectiles].Fvalue(), 1),
            (new TripleBaseAmmoPowerup(), () => Hero.gun.maxAmmo, 2 * Hero.gun.gunData.numberOfProjectiles[0]),
            (
                new ElementStatPowerup { freezeDurationMutli = 0.5f },
                () => FreezeSystem.SharedInstance.durationMod._multiplierBonus,
                0.5f
            ),
            (new BurnDamageUp { burnDamageMulti = 0.25f }, () => Burns.burnDamageMultiplier._multiplierBonus, 0.25f),
            (new ThunderDamageUp(), () => Thunder.sizeMultiplier, 0.75f),
            (new XPUpPowerup { xpMultiplier = 0.5f }, () => Hero.playerXP.xpMultiplier._multiplierBonus, 0.5f),
            (
                new AdrenalinePowerup { duration = 99, statChanges = [new(StatType.Spread, 1)] },
                () => Hero.stats[StatType.Spread]._multiplierBonus,
                1
            ),
            (
                new AddToPUPoolPowerup { powerupsToAdd = [HolyShield.Powerup] },
                () => PowerupGenerator.Instance.powerupPool.Count,
                1
            ),
            (
                new AttachPrefabPowerup
                {
                    prefab = new Node().With(new Orbital()),
                    amountToAttach = 3,
                    posOffset = Vector2.UnitX,
                },
                () => Hero.Node.GetAllInChildren<Orbital>().DistinctBy(orbital => orbital.Position).Count(),
                3
            ),
            (
                new BulletEnhanceSummonPowerup { SummonTypeID = "Lens", additionalBounces = 2 },
                () => lens.IsAlive() ? lens.additionalBounces : 0,
                2
            ),
            (
                new ShooterSummonBuffPowerup { SummonTypeID = "Dragon", projectileMod = 2 },
                () => dragon.IsAlive() ? dragon.numProjectiles : 1,
                2
            ),
            (
                new VisionPowerup { visionDamageMultiplierBonus = 0.5f },
                () => vision.IsAlive() ? vision.visionDamage!.damageAmount : 5,
                2
            ),
        ];
        // These readings come before any powerup is taken and are compared again after the next
        // battle starts. The lens, dragon and vision rows fall back to their starting values 0, 1
        // and 5 when the component is gone, so its removal counts as a reset.
        var before = Array.ConvertAll(table, row => row.Read());
        foreach (var (kind, read, change) in table)
        {
            var old = read();
            Take(kind);
            // Rounding to three places hides float error. A fire rate of -0.5 doubles the
            // cooldown, so its difference equals the old cooldown, and 5 vision damage raised by
            // half is read as 7, a difference of 2.
            Assert.Equal(
                (kind.GetType().Name, MathF.Round(change, 3)),
                (kind.GetType().Name, MathF.Round(read() - old, 3))
            );
        }
        StartNextBattle();
        Assert.Equal(before, table.Select(row => row.Read()));
    }

    /// <summary>
    /// Each row is triggered twice and read at its peak, then ended and read again. AfterTwo tells
    /// the kinds apart: a boost that only refreshes stays at 0.5 after two triggers, while one that
    /// stacks reaches 1.
    /// </summary>
    [Fact]
    public void EachTimedBoostIsGivenOnceByItsTriggerAndTakenBack()
    {
        Action hurt = () => Hero.playerHealth.Hurt(-1),
            reload = Hero.ammo.Reload;
        // Slightly longer than the one-second durations, so a single wait is enough for a timed
        // boost to run out.
        Action wait = () => RunFor(1.1f);
        var refreshing = new TemporaryRefreshingBuff
        {
            duration = 1,
            statChanges = [new() { type = StatType.Bounce, value = 0.5f }],
        };
        var stacking = new TemporaryStackingBuff { duration = 1, statChanges = refreshing.statChanges };
        (Component Effect, StatType Stat, Action Trigger, float AfterTwo, Action End)[] table =
        [
            (new DamageUpOnReload { damageBonus = 0.5f, duration = 1 }, StatType.BulletDamage, reload, 0.5f, wait),
            (new FireRateOnHurt { fireRateBoost = 0.5f, duration = 1 }, StatType.FireRate, hurt, 0.5f, wait),
            (
                new BuffOnXP { fireRateBoost = 0.5f, duration = 1 },
                StatType.FireRate,
                () => this.PostNotification(XPPickup.XPPickupEvent),
                0.5f,
                wait
            ),
            (
                new ReloadRateUpOnKill { bonusPerStack = 0.5f },
                StatType.ReloadRate,
                () => Dummy(20, 0).enemyHealth.AutoKill(Hero),
                1,
                reload
            ),
            (
                new BuffWhenStanding
                {
                    damageBoostPerTick = 0.5f,
                    secsPerTick = 0.2f,
                    maxTicks = 3,
                },
                StatType.BulletDamage,
                wait,
                1.5f,
                () =>
                {
                    Hero.Position += Vector2.UnitX;
                    RunFrames();
                }
            ),
            (
                new DmgAndMSOnNotHurt
                {
                    movespeedBoostPerTick = 0.5f,
                    secsPerTick = 0.2f,
                    maxTicks = 3,
                },
                StatType.MoveSpeed,
                wait,
                1.5f,
                hurt
            ),
            (refreshing, StatType.Bounce, refreshing.Activate, 0.5f, wait),
            (stacking, StatType.Bounce, stacking.Activate, 1, wait),
        ];
        // For the two effects that grow over time the trigger is the wait itself. Two waits give
        // 2.2 seconds, or about eleven ticks of 0.2, but maxTicks stops them at three, and three
        // times 0.5 is the expected 1.5.
        foreach (var (effect, type, trigger, afterTwo, end) in table)
        {
            var stat = Hero.stats[type];
            Attach(effect);
            trigger();
            trigger();
            // The peak has to be stored before end() runs, because the same field is expected to
            // be back at 0 afterwards.
            var peak = stat._multiplierBonus;
            end();
            effect.Node.Destroy();
            Assert.Equal((effect.GetType().Name, afterTwo, 0), (effect.GetType().Name, peak, stat._multiplierBonus));
        }
    }

    /// <summary>
    /// Every effect is tried twice with the same trigger, once attached and once destroyed. The
    /// second run must leave the enemy unhurt, which shows that the damage came from the effect and
    /// that it stops listening when its node goes.
    /// </summary>
    [Fact]
    public void EachAttackHurtsAnEnemyThatWouldOtherwiseBeUntouchedUntilItIsDestroyed()
    {
        // The hero's own gun is held still; its shots would otherwise hurt the enemy and spoil the
        // second run.
        Hero.gun.freezeGun = true;
        // The hit lambda captures this variable, not its value, so it sees the new dummy that
        // Hurts stores here before each trigger.
        AIComponent enemy = null!;
        var dart = ShotBuilder.Build("Dart", null);
        dart.damage = 5;
        Action shoot = Hero.gun.OnShoot.Invoke,
            hit = () => ProjectileImpactEvents.SharedInstance.PostHitEnemyNotification(dart, enemy);
        // Taking away far more rounds than needed empties the magazine without a shot being fired.
        Action lastBullet = () => Hero.ammo.GainAmmo(-99);
        // Each call builds a separate blast, and the frame and a random draw in its name keep the
        // templates from sharing one name.
        Node Blast() =>
            AreaTemplates
                .HarmfulBlast(Color.White)
                .Scaled(5)
                .Set<Harmful>(harm => harm.damageAmount = 5)
                .Named($"Blast{Clock.Frame}{Chance.Value}");
        (Component Effect, Action Trigger)[] table =
        [
            (new FlatDamageUp { damage = 5 }, hit),
            (new ThunderOnHit { chanceToHit = 1, baseDamage = 5 }, hit),
            (new ThunderOnAttack { shotsPerAttack = 1, baseDamage = 5 }, shoot),
            (
                new ProjectileOnShoot
                {
                    shotsPerAttack = 1,
                    projectilePrefab = dart.Node,
                    inaccuracy = 0,
                },
                shoot
            ),
            (
                new ShootBulletsBehind { numOfBullets = 1, damageMultiplier = 1 },
                () =>
                {
                    // The enemy stands to the right, so the gun is aimed left to put it behind the
                    // hero.
                    Hero.gun.aim = -Vector2.UnitX;
                    shoot();
                }
            ),
            (
                new ThunderOverTime
                {
                    cooldown = 0.5f,
                    thundersPerWave = 1,
                    baseDamage = 5,
                    rangeX = 4,
                    rangeY = 1,
                },
                () => { }
            ),
            (new SprayOnLastAmmo { numOfBullets = 24, damageMultiplier = 1 }, lastBullet),
            (new IcicleOnLastAmmo { numIcicles = 1, iciclePrefab = Blast() }, lastBullet),
            (
                new ShootBulletsOnDeath { numOfBullets = 36, damageMultiplier = 1 },
                () => Dummy(3, 1.2f).enemyHealth.AutoKill(Hero)
            ),
            (
                new IceShatterOnDeath { shatterPrefab = Blast(), shatterPercentDamage = 0.1f },
                () =>
                {
                    var frozen = Dummy(20, 0);
                    FreezeSystem.SharedInstance.Freeze(frozen, 5);
                    frozen.enemyHealth.AutoKill(Hero);
                }
            ),
            (
                new ExplosionOnBurningThunder { explosionPrefab = Blast() },
                () =>
                {
                    // The burning dummy stands near the enemy and is hidden at once, so it does
                    // not remain as a target in the runs that follow.
                    var burning = Dummy(5, 0);
                    Burns.Burn(burning.Node, 1, 1);
                    this.PostNotification(ThunderGenerator.ThunderHitEvent, burning.Node);
                    burning.Node.Hide();
                }
            ),
            (
                new BurnOnWalk
                {
                    range = 5,
                    distanceToCast = 0.5f,
                    burnDamage = 5,
                },
                () => Hero.Position += new Vector2(0, 0.6f)
            ),
        ];
        foreach (var (effect, trigger) in table)
        {
            Attach(effect);
            var whileAttached = Hurts(trigger);
            effect.Node.Destroy();
            Assert.Equal((effect.GetType().Name, true, false), (effect.GetType().Name, whileAttached, Hurts(trigger)));
        }

        bool Hurts(Action trigger)
        {
            // The enemy is new for each run, so earlier damage cannot count. After it is hidden,
            // two more seconds let leftover shots and areas die out before the next run begins.
            enemy = Dummy(3, 0);
            trigger();
            RunFor(2);
            var hurt = Lost(enemy) > 0;
            enemy.Node.Hide();
            RunFor(2);
            return hurt;
        }
    }

    /// <summary>
    /// Fires one event for each element and compares exact totals. Enemy and hero start well below
    /// full health, and the magazine is enlarged, so that neither healing nor refilling is cut off
    /// by a maximum.
    /// </summary>
    [Fact]
    public void ElementsHealRefillFreezeAndWound()
    {
        Hero.gun.freezeGun = true;
        var enemy = Dummy(20, 0, hp: 95);
        Hero.stats[StatType.MaxAmmo].AddFlatBonus(9);
        (enemy.enemyHealth.HP, Hero.playerHealth.HP) = (50, 10);
        var rounds = Hero.ammo.amount;
        Attach(new FreezeOnHit { chanceToHit = 1, freezeDuration = 1 });
        Attach(new DamageOnFreeze { percentDamage = 0.1f });
        Attach(new HealOnBurn { chanceToHeal = 1 });
        Attach(new ExtraDamageEveryNthThunder { activationThreshold = 3, damageBonus = 1 });
        Attach(new AmmoOnXP { chanceToActivate = 1, ammoRefillAmount = 2 });
        ProjectileImpactEvents.SharedInstance.PostHitEnemyNotification(ShotBuilder.Build("Dart", null), enemy);
        // A tenth of the 95 maximum health is 9.5, and the enemy goes from 50 to 41, so the
        // fraction is dropped and 9 is dealt.
        Assert.Equal(41, enemy.enemyHealth.HP);
        Burns.Burn(enemy.Node, 1, 1);
        this.PostNotification(XPPickup.XPPickupEvent);
        // The bonus is read after each strike. It is there after the second, ready for the third,
        // and gone once the third has used it. Select is lazy, so the strikes happen only when
        // ToList runs in the check below.
        var bonuses = Enumerable
            .Range(0, 3)
            .Select(_ =>
            {
                Thunder.GenerateAt(enemy.Node, 1);
                return Thunder.damageMod._multiplierBonus;
            });
        Assert.Equal([0, 1, 0], bonuses.ToList());
        Assert.Equal((11, rounds + 3), (Hero.playerHealth.HP, Hero.ammo.amount));
    }

    /// <summary>
    /// The dragon is disabled so that it does not attack by itself, which leaves the bonus on the
    /// hero's shot as the source of the enemy's loss.
    /// </summary>
    [Fact]
    public void SummonsHatchTrainAndLendTheirDamage()
    {
        Hero.gun.freezeGun = true;
        var enemy = Dummy(20, 0);
        var dragon = Attach(
            new ShootingSummon
            {
                SummonTypeID = "Dragon",
                baseDamage = 10,
                Enabled = false,
            }
        );
        Attach(
            new SummonEgg
            {
                summon = dragon,
                secondsToHatch = 1,
                hatchParticles = Attach(new Particles()),
                hatchFlasher = Attach(new FlashSprite()),
            }
        );
        Attach(
            new BuffSummonDamageOverTime
            {
                SummonTypeID = "Dragon",
                damageBuff = 4,
                secondsPerBuff = 1,
            }
        );
        Attach(
            new BuffSummonAttackSpeedOverTime
            {
                SummonTypeID = "Dragon",
                attackSpeedBuff = 1,
                secondsPerBuff = 1,
            }
        );
        Attach(new DragonBonusDamage { percentOfDragonsDamage = 0.5f });
        RunFor(1.2f);
        // At 1.2 seconds the hatching time of one second is over, but the dragon must still be
        // inactive; it appears within the next half second.
        Assert.False(dragon.Node.IsActive);
        RunFor(0.5f);
        ProjectileImpactEvents.SharedInstance.PostHitEnemyNotification(ShotBuilder.Build("Dart", null), enemy);
        // One training step has passed after 1.7 seconds, so the dragon's damage is 10 + 4. Half
        // of 14 is the 7 that the enemy loses.
        Assert.Equal((true, 0.5f, 7), (dragon.Node.IsActive, dragon.attackCooldown, Lost(enemy)));
    }

    /// <summary>
    /// The near dummy is first moved out to the far one and then back in, so that it enters the
    /// hero's vision after both effects are in place.
    /// </summary>
    [Fact]
    public void EnemiesInTheHerosVisionAreHarmedAndTakeMoreDamage()
    {
        Hero.gun.freezeGun = true;
        var (near, far) = (Dummy(5, 0), Dummy(15, 0));
        Attach(
            new AttachVisionDamage
            {
                visionDamagePrefab = new Node()
                    .With(new CircleCollider { Radius = 9 })
                    .Add(new PersistentHarm { damageAmount = 10 }),
            }
        );
        Hero.Vision.Add(new DamageBoostInRange { damageBoost = 0.5f });
        near.Position = far.Position;
        RunFor(0.1f);
        near.Position = Field + new Vector2(5, 0);
        RunFor(1.2f);
        // One hit of 10 raised by half gives 15. The dummy at 15 lies beyond the radius of 9 and
        // loses nothing.
        Assert.Equal((15, 0), (Lost(near), Lost(far)));
    }

    [Fact]
    public void AGlyphBurstsIntoBulletsAndASeekerChasesItsEnemy()
    {
        Hero.gun.freezeGun = true;
        var (near, far) = (Dummy(3, 0), Dummy(0, 12));
        var glyph = Attach(
            new BulletGlyph
            {
                player = Hero,
                timeToActivate = 1,
                numOfBullets = 36,
                knockbackObject = new Node(),
            }
        );
        // The two waits bracket the activation time of one second: nothing has happened at 0.9,
        // and at 1.5 the burst has struck and the glyph is inactive.
        RunFor(0.9f);
        Assert.Equal(0, Lost(near));
        RunFor(0.6f);
        Assert.True(Lost(near) > 0 && !glyph.Node.IsActive);

        RunFor(2);
        // With the near dummy hidden, the far one is left as the seeker's target. Its loss so far
        // is stored because bullets of the burst may have reached it, and the seeker must add
        // exactly its 7.
        near.Node.Hide();
        var lost = Lost(far);
        var seeker = new SeekEnemy { moveComponent = new() { drag = 2 } };
        Place(
            new SeekerWeapon
            {
                seeker = seeker,
                baseAcceleration = 30,
                pureDamage = 7,
                ai_owner = Hero,
            },
            Field
        )
            .Node.With(seeker.moveComponent)
            .With(seeker);
        RunUntil(() => Lost(far) == lost + 7, 3);
    }

    /// <summary>
    /// The second pass is the real check. The first battle ends with its bullets still in the air,
    /// and the next must again produce all of them: three victims with four bullets each make 12.
    /// </summary>
    [Fact]
    public void BurstsCutOffByTheBattlesEndLeaveRoomForTheNextBattles()
    {
        for (var battle = 0; battle < 2; battle++)
        {
            // Set again in each pass, because the battle has been started anew by then.
            Hero.gun.freezeGun = true;
            Attach(new ShootBulletsOnDeath { numOfBullets = 4 });
            AIComponent[] victims = [Dummy(9, 0), Dummy(-9, 0), Dummy(0, 9)];
            Array.ForEach(victims, victim => victim.enemyHealth.AutoKill(Hero));
            RunFrames(2);
            Assert.Equal(12, Scene.FindAll<Projectile>().Count);
            StartNextBattle();
            StartNight();
        }
    }

    [Fact]
    public void TheLensStrengthensAShotOnceAndOnlyForThatFlight()
    {
        Hero.gun.freezeGun = true;
        Attach(
            new BulletEnhanceSummon
            {
                radius = 3,
                overallMultiplier = 1.5f,
                additionalBounces = 1,
                addBurn = true,
            }
        );
        // The low speed of 1 keeps the shot inside the lens's radius of 3 for the whole 0.1
        // seconds. Several frames pass in that time, yet the bounce rises from 0 to 1 and no
        // further.
        var recipe = GunUtility.GetProjectileRecipe(Hero.gun) with { damage = 10, bounce = 0, projectileSpeed = 1 };
        var shot = Factory.SpawnProjectile(recipe, Vector2.UnitX, Hero.Position)!;
        RunFor(0.1f);
        Assert.Equal((30, 1, 4), (shot.damage, shot.bounce, shot.Get<BurnOnCollision>()?.burnDamage));
        // Hiding ends the flight, and the added burn must go with it, or a later flight of the
        // same projectile would still carry it.
        shot.Node.Hide();
        Assert.Null(shot.Get<BurnOnCollision>());
    }

    /// <summary>
    /// Invincibility is kept as a number of flips, so several sources can hold it together. The
    /// shield may take back only its own flip, and the speed bonus must last just as long as the
    /// shield.
    /// </summary>
    [Fact]
    public void TheShieldBreaksAtALateHitAndNeverEndsAnotherInvincibility()
    {
        var invincible = Hero.playerHealth.isInvincible;
        Take(HolyShield.Powerup);
        var shield = Hero.Node.GetInChildren<PreventDamage>(includeInactive: true)!;
        // Updating twice and then applying again must still leave a single flip, as the first
        // check below shows.
        shield.OnUpdatePlayer(Hero);
        shield.OnUpdatePlayer(Hero);
        Attach(new BuffDuringHolyShield { movespeedMulti = 1 });
        shield.ApplyInvincibility();
        Assert.Equal((1, 1), HitAfter(0.4f));
        // The hit at 0.4 seconds left flip and bonus standing. After this later one both must be
        // gone within the 0.6 seconds that HitAfter waits.
        Assert.Equal((0, 0), HitAfter(60));
        // This flip stands for another source of invincibility. It has to survive the shield's
        // end, so the last check expects one flip but no speed bonus.
        invincible.Flip();
        shield.ApplyInvincibility(Assert.False);
        Assert.Equal((1, 0), HitAfter(3));

        (int, float) HitAfter(float seconds)
        {
            RunFor(seconds);
            Hero.playerHealth.Hurt(-1);
            RunFor(0.6f);
            return (invincible.flips, Hero.stats[StatType.MoveSpeed]._multiplierBonus);
        }
    }

    /// <summary>
    /// The notification sent by a SkillData must not use up the tripling. The first piece then
    /// counts three times and completes the halo, and the second counts once, which makes the
    /// counter 4.
    /// </summary>
    [Fact]
    public void TriplingIgnoresSkillsAndCountsOnePowerupThreeTimes()
    {
        var piece = new HaloPiecePowereup
        {
            haloManagerPrefab = new Node().With(
                new HaloHolder
                {
                    piecesRequired = 3,
                    haloPrefab = new Node("Halo") { Tag = "Halo" },
                }
            ),
        };
        Attach(new TripleNextPowerup());
        new SkillData().PostNotification(Powerup.AppliedNotifcation);
        Take(piece);
        Assert.Single(Scene.FindAllByTag("Halo"));
        Take(piece);
        Assert.Equal(4, Hero.Node.GetInChildren<HaloHolder>()!.counter);
    }

    /// <summary>
    /// Six entries are added and five requested, but two come back: the repeated one is drawn once,
    /// and the level 5, the passive and the locked entry are left out.
    /// </summary>
    [Fact]
    public void ADrawReturnsOnlyWhatQualifiesEvenWhenThatIsTooLittle()
    {
        var generator = PowerupGenerator.Instance;
        StatPowerup first = new(),
            second = new() { level = 4 };
        var needsFirst = new StatPowerup { anyPrereqFulfill = true, prereqs = [first, second] };
        generator.AddToPool([
            first,
            second,
            second,
            needsFirst,
            new StatPowerup { level = 5 },
            new StatPowerup { powerupType = PowerupType.Passive },
        ]);
        Assert.True(
            generator.GetRandomCharacterProfile(5) is { Count: 2 } drawn
                && drawn.Contains(first)
                && drawn.Contains(second)
        );
        generator.RemoveFromPool(second);
        // At most five entries are left and five are requested, so a missing entry is missing
        // because it does not qualify, not by chance. Removing first is what unlocks needsFirst,
        // while removing one entry of second does not.
        Assert.DoesNotContain(needsFirst, generator.GetRandom(5));
        generator.RemoveFromPool(first);
        Assert.Contains(needsFirst, generator.GetRandom(5));
    }

    /// <summary>
    /// The battle's own generator is destroyed, and frames are run, before another takes its place.
    /// The repeated shield gets one level entry and is drawn once, while the nameless powerup gets
    /// no level entry but can still be drawn.
    /// </summary>
    [Fact]
    public void APoolMayHoldNamelessAndRepeatedPowerups()
    {
        PowerupGenerator.Instance.Node.Destroy();
        RunFrames();
        var generator = Place(
            new PowerupGenerator
            {
                profile = new() { powerupPool = [HolyShield.Powerup, HolyShield.Powerup, new StatPowerup()] },
            }
        );
        Assert.Equal((1, 2), (generator.powerUpLevels.Count, generator.GetRandom(3).Count));
    }

    [Fact]
    public void AProfileIsExportedWithItsReferencesAsNames()
    {
        using var folder = new TemporaryFolder();
        Assert.True(DataFolder.TryOpen(folder.Location));
        var ring = new StatPowerup { nameStringID = new("ring"), icon = Art.Get("Icons/Star") };
        // The powerup requires itself, so writing references out in full would never end. Writing
        // them as names breaks the circle.
        ring.prereqs.Add(ring);
        new PowerupPoolProfile { powerupPool = [ring] }.LoadJson();
        // The folder is closed before the exported file is read back. The file takes its name from
        // nameStringID.
        DataFolder.Close();
        Assert.Contains("\"prereqs\":[\"ring\"]", File.ReadAllText(folder["Resources/Json/ring.txt"]));
    }

    /// <summary>
    /// A relative change is shown as a percentage and a flat one as a plain number, each with its
    /// sign, and a loss has a different colour from a gain. Armor has no label, so its line is left
    /// out entirely.
    /// </summary>
    [Fact]
    public void ACardListsItsChangesAndSkipsStatsWithoutALabel()
    {
        var card = new StatPowerup
        {
            statChanges =
            [
                new() { type = StatType.BulletDamage, value = 0.15f },
                Flat(StatType.Armor, 1),
                Flat(StatType.MaxAmmo, -2),
            ],
        };
        Assert.Equal(
            "Bullet damage <color=#f5d6c1>+15%</color><br>Max ammo <color=#fd5161>-2</color><br>",
            card.description
        );
    }
}
