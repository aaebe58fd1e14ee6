/*
 * Checks that powerups change the values they name by the right amount and that temporary or
 * battle-long changes are undone. Instant kinds go through Take, while lasting effects are
 * attached as components and set off by calls, events or elapsed time. Results are read from the
 * hero's stats, mostly as the multiplier bonus, before and after a trigger. Readers look up the
 * hero when they run, so they also work after a move to the next battle.
 */
namespace Duskmere.Game.Tests;

public sealed class PowerupEffectTests : PowerupTest
{
    [Fact]
    public void EachKindChangesWhatItNamesAndNothingIsLeftInTheNextBattle()
    {
        // These receivers must exist before the powerups that strengthen them are taken, and the
        // summon ids must match. They die with the battle, so their readers then fall back to 0, 1
        // and 5, the values they had at the start.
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
        // Read before anything is taken, as the final comparison needs the untouched values. Some
        // expected changes are less plain: half the fire rate doubles the cooldown, so it grows by
        // its own length; tripling adds twice the base; and 5 raised by half is 7.5, which counts
        // as 7, a change of 2.
        var before = Array.ConvertAll(table, row => row.Read());
        foreach (var (kind, read, change) in table)
        {
            // Read again for each row, because an earlier powerup may already have moved the same
            // value.
            var old = read();
            Take(kind);
            Assert.Equal(
                (kind.GetType().Name, MathF.Round(change, 3)),
                (kind.GetType().Name, MathF.Round(read() - old, 3))
            );
        }
        StartNextBattle();
        Assert.Equal(before, table.Select(row => row.Read()));
    }

    [Fact]
    public void AShareOfAStatIsWhatLands()
    {
        Hero.gun.freezeGun = true;
        var before = (Blow: GunUtility.GetDamage(Hero.gun), Pause: GunUtility.GetReloadDuration(Hero.gun), Way: Walk());
        Take(new StatPowerup { statChanges = [Share(StatType.BulletDamage, 0.5f), Share(StatType.MoveSpeed, 0.3f)] });
        Attach(new ReloadRateUpOnKill { bonusPerStack = 0.2f });
        Dummy(20, 0).enemyHealth.AutoKill(Hero);
        Assert.Equal(1.5f, GunUtility.GetDamage(Hero.gun) / before.Blow, 0.01f);
        Assert.Equal(0.8f, GunUtility.GetReloadDuration(Hero.gun) / before.Pause, 0.01f);
        Assert.Equal(1.3f, Walk() / before.Way, 0.02f);
        Take(new StatPowerup { statChanges = [Share(StatType.BulletDamage, -0.5f)] });
        // Shares multiply: 1.5 × 0.5 = 0.75 of the first damage. If they were added, +0.5 and -0.5
        // would cancel and give 1.
        Assert.Equal(0.75f, GunUtility.GetDamage(Hero.gun) / before.Blow, 0.01f);

        static StatChange Share(StatType type, float share) => new() { type = type, value = share };

        float Walk()
        {
            // Both walks start from the same spot and last equally long, so the ratio of the
            // distances is the ratio of the speeds.
            Hero.Position = Field;
            Press(Key.D);
            RunFor(0.5f);
            Press(Key.None);
            return Hero.Position.DistanceTo(Field);
        }
    }

    [Fact]
    public void EachTimedBoostIsGivenOnceByItsTriggerAndTakenBack()
    {
        Action hurt = () => Hero.playerHealth.Hurt(-1),
            reload = Hero.ammo.Reload;
        Action wait = () => RunFor(1.1f);
        var refreshing = new TemporaryRefreshingBuff
        {
            duration = 1,
            statChanges = [new() { type = StatType.Bounce, value = 0.5f }],
        };
        // Shares the changes of the refreshing buff, so the two rows differ in kind alone:
        // activated twice, that one stays at 0.5 and this one reaches 1.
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
                -1,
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
                    // Moving the hero is not enough by itself; frames must run for the effect to
                    // notice that he no longer stands still.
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
        foreach (var (effect, type, trigger, afterTwo, end) in table)
        {
            var stat = Hero.stats[type];
            Attach(effect);
            // The trigger runs twice to tell boosts that renew from those that pile up. Two
            // reloads leave 0.5, while two kills give 2 × -0.5 = -1. Standing for 2.2 seconds
            // covers eleven ticks of 0.2, but the limit of 3 holds the bonus at 1.5. The peak is
            // read before the end action, after which the stat must be back at 0.
            trigger();
            trigger();
            var peak = stat._multiplierBonus;
            end();
            effect.Node.Destroy();
            Assert.Equal((effect.GetType().Name, afterTwo, 0), (effect.GetType().Name, peak, stat._multiplierBonus));
        }
    }

    [Fact]
    public void TheShieldBreaksAtALateHitAndNeverEndsAnotherInvincibility()
    {
        var invincible = Hero.playerHealth.isInvincible;
        Take(HolyShield.Powerup);
        var shield = Hero.Node.GetInChildren<PreventDamage>(includeInactive: true)!;
        // Called twice on purpose: a repeated update must not add a second invincibility, so the
        // first hit below still expects one flip.
        shield.OnUpdatePlayer(Hero);
        shield.OnUpdatePlayer(Hero);
        Attach(new BuffDuringHolyShield { movespeedMulti = 1 });
        shield.ApplyInvincibility();
        // At scale 0 no game time passes, so these 60 seconds must not age the shield. If they
        // did, the hit that follows would count as late and break it.
        Clock.Scale = 0;
        RunFor(60);
        Clock.Scale = 1;
        Assert.Equal((1, 1), HitAfter(0.4f));
        Assert.Equal((0, 0), HitAfter(60));
        // This flip stands for an invincibility from elsewhere. The shield must then report false
        // to its callback, and the later hit must leave the flip in place and give no speed bonus.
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
        // A skill posts the same notification as a powerup. It must not use up the tripling, or
        // the piece taken next would count once and no halo would appear.
        new SkillData().PostNotification(Powerup.AppliedNotifcation);
        Take(piece);
        Assert.Single(Scene.FindAllByTag("Halo"));
        Take(piece);
        // The first piece counted three times and the second once: 3 + 1 = 4. If the tripling had
        // stayed on, the counter would show 6.
        Assert.Equal(4, Hero.Node.GetInChildren<HaloHolder>()!.counter);
    }
}
