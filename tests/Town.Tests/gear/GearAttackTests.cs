/*
 * Checks gear that strikes enemies: pulses, burning areas, explosions, slowing auras and effects
 * on the hero's shots. Dummies are set up at offsets from Field, some within reach of the effect
 * and some outside, and Lost tells how much health each has lost. The dummy outside matters as
 * much as the one inside, since it shows where the effect ends. Effects that start by themselves
 * or by a shot need time to run before they are checked.
 */
using static kwb.StatType;

namespace Duskmere.Game.Tests;

public sealed class GearAttackTests : RuneTest
{
    [Fact]
    public void PulsesHurtTheEnemiesAroundAndTheHurtPulseCoolsDown()
    {
        // One enemy stands within the ring's first reach and one beyond it.
        var (near, far) = (Dummy(2.5f, 0), Dummy(-5, 0));
        Attach(new GainRadiationRingBuff());
        Attach(new GainRadiationRingOnDamage());
        var pulse = Stat(BulletDamage) * 10 * 2;
        Hit();
        Hit();
        // Two hits in a row give only one pulse, because the second falls within the cooldown.
        // After the three seconds below, another hit adds the second pulse.
        Near(pulse, Lost(near));
        Jump();
        RunFor(3);
        Hit();
        Near(2 * pulse, Lost(near));
        Near(0, Lost(far));

        Attach(new GainRadiationRingBuffRange());
        Attach(new GainRadiationRingOnHeal());
        Jump();
        Life.HealingHP(50);
        // With the range buff the enemy 5 away is reached for the first time, and loses 32 times
        // the 50 points healed.
        Near(1600, Lost(far));
    }

    [Theory]
    [InlineData(nameof(GainRadiationRingOnKill))]
    [InlineData(nameof(GainRadiationRingOnMove))]
    [InlineData(nameof(EquipActiveSkill))]
    [InlineData(nameof(TrailOnMove))]
    [InlineData(nameof(TrailOnBulletMove))]
    [InlineData(nameof(ActivateGameObjOnLastAmmoRune))]
    public void AreasBurnTheEnemyInThemAndNoOther(string kind)
    {
        // Each case sets off its area and leaves in "at" the offset where the area should burn.
        // The shared check at the end puts an enemy there.
        var (at, outside) = (Vector2.Zero, Dummy(-8, 0));
        switch (kind)
        {
            case nameof(GainRadiationRingOnKill):
                Attach(new GainRadiationRingOnKill());
                Kill(20);
                Assert.Equal(3, Scene.FindAll<MolotovBurn>().Count);
                // Near the place where Kill lets its enemies die, and so where their fires burn.
                at = new(12, 1);
                break;
            case nameof(GainRadiationRingOnMove):
                var speed = Stat(MoveSpeed);
                Wear(GearId.GlowstoneTreads, 2, 3);
                Hold(Key.Down, 3.1f);
                // Dummy takes offsets from Field, so the fire's position in the world is turned
                // into one.
                at = Assert.Single(Scene.FindAll<MolotovBurn>()).Position - Field;
                // The boots' extra speed is there right after the walk and gone two seconds later.
                Near(speed + 1.111, Stat(MoveSpeed));
                RunFor(2);
                Near(speed, Stat(MoveSpeed));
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
                // The rune and the blast it switches on share one node, so attaching the rune
                // brings the blast along.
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
                // Spends the whole magazine at once, so the last round is gone. The delay of 0.3
                // seconds ends well within the second that follows.
                Hero.ammo.UseAmmo(Hero.ammo.amount);
                break;
            default:
                Attach(kind == nameof(TrailOnMove) ? new TrailOnMove() : new TrailOnBulletMove());
                at = new(0, -0.25f);
                break;
        }
        // This enemy comes after the trigger, so what it loses is the work of the area and not of
        // the blow or kill that set it off.
        var inside = Dummy(at.X, at.Y);
        RunFor(1);
        Assert.True(Lost(inside) > 0);
        Assert.Equal(0, Lost(outside));
    }

    [Fact]
    public void AKillExplodesOnceForTheHighestTierAndTheBlastsChain()
    {
        // The enemy killed below falls between the first two, at about 12. The third, at 8, is out
        // of reach of that blast and can be hurt only by the frail one's own explosion.
        var (frail, beside, behind) = (Dummy(10, 0, hp: 1), Dummy(14, 0), Dummy(8, 0));
        Wear(GearId.PowderMitts, 2, 3);
        // Three times the bullet damage, scaled by what a struck dummy loses of 100. The dummy at
        // -9 stands clear of the explosions.
        var blast = 3 * Stat(BulletDamage) * Strike(Dummy(-9, 0)) / 100;
        Kill();
        Assert.True(frail.enemyHealth.isDead);
        // Two tiers are worn, but the loss is that of one blast. A blast from each would exceed
        // it.
        Near(blast, Lost(beside));
        Near(blast, Lost(behind));
    }

    [Fact]
    public void TheFrostAuraSlowsOnlyThoseWithinIt()
    {
        var (near, far) = (Dummy(3.5f, 0), Dummy(-6, 0));
        Wear(GearId.FrostCharm, 2, 3);
        // The aura needs some frames to find who is within it.
        RunFor(0.2f);
        Assert.True(SlowSystem.SharedInstance.IsSlowing(near));
        Assert.False(SlowSystem.SharedInstance.IsSlowing(far));
    }

    [Theory]
    [InlineData(nameof(AutoKillRune), GunId.Revolver)]
    [InlineData(nameof(BurnFreezeOnHitRune), GunId.Revolver)]
    [InlineData(nameof(BurnOnHit), GunId.Whip)]
    [InlineData(nameof(PierceOnKill), GunId.Revolver)]
    [InlineData(nameof(CadenceRune), GunId.Revolver)]
    [InlineData(nameof(TriggerBows), GunId.Crossbow)]
    [InlineData(nameof(TriggerBows), GunId.Ultrabow)]
    [InlineData(nameof(TriggerKatana), GunId.Machete)]
    [InlineData(nameof(TriggerKatana), GunId.BloodThirster)]
    [InlineData(nameof(TriggerOnAttacks), GunId.Revolver)]
    public void TheHerosShotsGainTheEffect(string kind, int gun)
    {
        EquipGun(gun);
        // The second stands in line behind the target, to be hit only by a shot that goes through.
        // The third stands off the line of fire, for shots in other directions.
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
        // Two seconds of fire without the rune must not show the sign, or its later appearance
        // would prove nothing.
        Assert.False(effect.Shows());

        Attach(effect.Rune);
        // Piercing needs a kill, so the target is left with one hit point. The enemy aside is
        // moved near the one behind.
        if (effect.Rune is PierceOnKill)
            (target.enemyHealth.HP, aside.Position) = (1, behind.Position + Vector2.UnitY * -3);
        RunUntil(effect.Shows, 3);
    }

    /// <summary>A flame on every patch would hide the hero and his enemies behind a wheel of fire.</summary>
    [Fact]
    public void ABoltsTrailBurnsAllAlongAndFlamesHereAndThere()
    {
        EquipGun(GunId.Crossbow);
        Attach(new TriggerBows());
        Dummy(3, 0);
        OpenFire();
        // Waits for more than 20 burning patches, so that the upper bound of 12 flames means
        // clearly fewer flames than patches.
        RunUntil(() => Scene.FindAll<TrailBurn>().Count > 20, 5);
        var flames = Scene
            .FindAll<SpriteRenderer>()
            .Count(picture => picture.Node.IsActive && picture.Sprite?.Id == "Status/Embers");
        Assert.InRange(flames, 1, 12);
    }

    [Fact]
    public void NoShotKillsABossOutrightAndOnlyTheWhipBurns()
    {
        var boss = Dummy(3, 0);
        // The type is set before the first shot, since the kill chance of 1 would otherwise fell
        // the enemy at once.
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
        // Waits until a shot has landed, for before that the boss would be alive and unburnt
        // anyway.
        RunUntil(() => Lost(boss) > 0);
        Assert.False(boss.enemyHealth.isDead || BurnSystem.SharedInstance.IsBurning(boss.Node));
    }
}
