/*
 * Checks powerup effects that harm enemies or feed on hits, kills, thunder and time. A test
 * freezes the hero's gun so that its shots don't blur the result, attaches an effect or takes a
 * powerup, sets off the trigger by hand or lets time run, and compares the health lost by dummies.
 * Where an effect needs a real hit or shot, the test posts the matching event instead. Most waits
 * are chosen to fall just before or after a timed step, so changing them can change the expected
 * numbers.
 */
namespace Duskmere.Game.Tests;

public sealed class PowerupAttackTests : PowerupTest
{
    [Fact]
    public void EachAttackHurtsAnEnemyThatWouldOtherwiseBeUntouchedUntilItIsDestroyed()
    {
        Hero.gun.freezeGun = true;
        // Hurts assigns this before it runs a trigger. The hit action captures the variable and
        // not its value, so it strikes whichever dummy is current.
        AIComponent enemy = null!;
        var dart = ShotBuilder.Build("Dart", null);
        dart.damage = 5;
        Action shoot = Hero.gun.OnShoot.Invoke,
            hit = () => ProjectileImpactEvents.SharedInstance.PostHitEnemyNotification(dart, enemy);
        Action lastBullet = () => Hero.ammo.GainAmmo(-99);
        // Three rows take a blast of their own while the table is built within one frame, so the
        // frame number alone would give them the same name; Chance.Value is added to tell them
        // apart.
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
                    // The dummy stands at x = 3, so aiming left puts it behind the hero, where
                    // these bullets go.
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
                    // The freeze has to come before the kill, because the effect under test
                    // answers the death of a frozen enemy.
                    var frozen = Dummy(20, 0);
                    FreezeSystem.SharedInstance.Freeze(frozen, 5);
                    frozen.enemyHealth.AutoKill(Hero);
                }
            ),
            (
                new ExplosionOnBurningThunder { explosionPrefab = Blast() },
                () =>
                {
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
            // The same trigger runs again after the effect is destroyed and must now leave a new
            // dummy unhurt. That shows the first loss came from the effect and not from the
            // trigger. The type name sits on both sides so that a failure tells which row broke.
            Assert.Equal((effect.GetType().Name, true, false), (effect.GetType().Name, whileAttached, Hurts(trigger)));
        }

        bool Hurts(Action trigger)
        {
            enemy = Dummy(3, 0);
            trigger();
            // Two seconds let bullets arrive and let the row with an empty trigger act by itself,
            // as its thunder comes on a 0.5 second cooldown.
            RunFor(2);
            var hurt = Lost(enemy) > 0;
            enemy.Node.Hide();
            // With the dummy hidden, this second wait lets shots still in flight run out. Without
            // it they could hit the next dummy and spoil the check that nothing hurts it.
            RunFor(2);
            return hurt;
        }
    }

    [Theory, InlineData("storm"), InlineData("embers")]
    public void WhatTheHeroFindsHurtsABossToo(string name)
    {
        Hero.gun.freezeGun = true;
        var boss = SpawnEnemy(Field + new Vector2(2, 0), GameDataManager.enemy.listBoss[0].id, hp: 1e6f);
        boss.agent!.Enabled = false;
        Take(PowerupGenerator.Instance.powerupPool.Find(boon => boon.nameStringID.key.Contains(name))!);
        // Six holds of half a second give three seconds of walking, for effects that count time or
        // distance, while up and down cancel out and keep the hero near the boss.
        for (var turn = 0; turn < 3; turn++)
        {
            Hold(Key.W, 0.5f);
            Hold(Key.S, 0.5f);
        }
        Assert.True(Lost(boss) > 0);
    }

    [Fact]
    public void ElementsHealRefillFreezeAndWound()
    {
        Hero.gun.freezeGun = true;
        var enemy = Dummy(20, 0, hp: 95);
        // Room is made in the magazine and both healths are set below their maximum, so that a
        // refill or a heal isn't lost at the cap.
        Hero.stats[StatType.MaxAmmo].AddFlatBonus(9);
        (enemy.enemyHealth.HP, Hero.playerHealth.HP) = (50, 10);
        var rounds = Hero.ammo.amount;
        Attach(new FreezeOnHit { chanceToHit = 1, freezeDuration = 1 });
        Attach(new DamageOnFreeze { percentDamage = 0.1f });
        Attach(new HealOnBurn { chanceToHeal = 1 });
        Attach(new ExtraDamageEveryNthThunder { activationThreshold = 3, damageBonus = 1 });
        Attach(new AmmoOnXP { chanceToActivate = 1, ammoRefillAmount = 2 });
        ProjectileImpactEvents.SharedInstance.PostHitEnemyNotification(ShotBuilder.Build("Dart", null), enemy);
        // A tenth of the maximum of 95 is 9.5, which costs 9 and leaves 41. A tenth of the current
        // 50 would have left 45. This is read before the burn below adds its own harm.
        Assert.Equal(41, enemy.enemyHealth.HP);
        Burns.Burn(enemy.Node, 1, 1);
        this.PostNotification(XPPickup.XPPickupEvent);
        // Nothing runs until ToList in the assertion walks the sequence, and walking it twice
        // would throw six thunders. With a threshold of 3, the second thunder leaves the bonus set
        // for the third, and the third takes it away again: 0, 1, 0.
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
        Assert.False(dragon.Node.IsActive);
        RunFor(0.5f);
        ProjectileImpactEvents.SharedInstance.PostHitEnemyNotification(ShotBuilder.Build("Dart", null), enemy);
        // In 1.7 seconds the one-second buffs act once, so the dragon's damage is 10 + 4 = 14 and
        // the half lent to the hit is 7. A second buff would make it 9. The dragon itself is
        // disabled, so it adds no shots of its own.
        Assert.Equal((true, 0.5f, 7), (dragon.Node.IsActive, dragon.attackCooldown, Lost(enemy)));
    }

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
        // Both dummies start 15 away, outside the circle of 9, and the near one is brought in
        // after a first short run, so it has to enter the vision while the battle is running. One
        // harm of 10 raised by half costs it 15; the far one loses nothing.
        near.Position = far.Position;
        RunFor(0.1f);
        near.Position = Field + new Vector2(5, 0);
        RunFor(1.2f);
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
        RunFor(0.9f);
        Assert.Equal(0, Lost(near));
        RunFor(0.6f);
        Assert.True(Lost(near) > 0 && !glyph.Node.IsActive);

        RunFor(2);
        near.Node.Hide();
        // The glyph's bullets may have reached the far dummy too, so its loss so far is the base
        // to which the seeker's 7 is added.
        var lost = Lost(far);
        // The seeker steers this very move component, so the same object has to be put on its node
        // below.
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

    [Fact]
    public void BurstsCutOffByTheBattlesEndLeaveRoomForTheNextBattles()
    {
        for (var battle = 0; battle < 2; battle++)
        {
            Hero.gun.freezeGun = true;
            Attach(new ShootBulletsOnDeath { numOfBullets = 4 });
            AIComponent[] victims = [Dummy(9, 0), Dummy(-9, 0), Dummy(0, 9)];
            Array.ForEach(victims, victim => victim.enemyHealth.AutoKill(Hero));
            RunFrames(2);
            // Three deaths with four bullets each make 12. In the second battle, bullets left over
            // from the first would raise the count, and places not given back would lower it. The
            // battle ends two frames after the burst, while they are still flying.
            Assert.Equal(12, Scene.FindAll<Projectile>().Count);
            StartNextBattle();
            StartNight();
        }
    }

    [Fact]
    public void WhatBurstsFromTheDeadOpensNoBlackHoles()
    {
        EquipGun(GunId.NightsVeil);
        Hero.gun.freezeGun = true;
        Attach(new ShootBulletsOnDeath { numOfBullets = 8, damageMultiplier = 0.35f });
        var witness = Dummy(3, 0);
        Dummy(5, 0).enemyHealth.AutoKill(Hero);
        // Waiting for the witness to be hurt proves that a bullet landed; without that, finding no
        // black hole would prove nothing.
        RunUntil(() => Lost(witness) > 0, 3);
        RunFor(2);
        Assert.Empty(Scene.FindAll<BlackHole>());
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
        var recipe = GunUtility.GetProjectileRecipe(Hero.gun) with { damage = 10, bounce = 0, projectileSpeed = 1 };
        var shot = Factory.SpawnProjectile(recipe, Vector2.UnitX, Hero.Position)!;
        RunFor(0.1f);
        // At speed 1 the shot stays well inside the lens's radius of 3 for several frames. A lens
        // that worked on it again each frame would push the bounces past 1.
        Assert.Equal((30, 1, 4), (shot.damage, shot.bounce, shot.Get<BurnOnCollision>()?.burnDamage));
        shot.Node.Hide();
        // Hiding ends the flight, and the burn must come off with it, or a later flight of the
        // same node would still carry it.
        Assert.Null(shot.Get<BurnOnCollision>());
    }
}
