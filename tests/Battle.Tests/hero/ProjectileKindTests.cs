/*
 * Fires one kind of projectile at a time across an open field and checks its path, its hits and
 * what it leaves behind. Fire builds a template, lets the test adjust it, puts it in the pool
 * under its type's name and spawns a copy from Field, with Recipe as the common starting point.
 * Dummies placed along or beside the path record the damage, and each test advances time to
 * moments where a wrong path or timing would show in those figures. The constructor freezes the
 * hero's gun so that his own shots do not blur the counts.
 */
namespace Duskmere.Game.Tests;

public class ProjectileKindTests : FieldTest
{
    private const string Blast = TownEffects.RocketBlastPool;

    public ProjectileKindTests() => Hero.gun.freezeGun = true;

    /// <summary>
    /// Builds a new recipe at each read, so a test can vary it without touching another one. With
    /// 10 damage, losses can be read as numbers of hits.
    /// </summary>
    private ProjectileRecipe Recipe =>
        new()
        {
            damage = 10,
            size = 1,
            areaSize = 3,
            projectileSpeed = 12,
            lifeTimeDuration = 2,
            interval = 0.5f,
            ai_owner = Hero,
        };

    private static T Fire<T>(ProjectileRecipe recipe, Vector2 direction, Action<T>? wire = null)
        where T : Projectile, new()
    {
        var template = ShotBuilder.Build<T>(recipe.objectPoolTag = typeof(T).Name, "Shots/Bullet");
        // The template is adjusted before it goes into the pool, since the shots fired are copies
        // of it.
        wire?.Invoke(template);
        Factory.AddProjectileToPool(template, null, 2);
        return (T)Factory.SpawnProjectile(recipe, direction, Field)!;
    }

    [Fact]
    public void AMolotovLeavesAcidThatWeakensEnemiesAndPutsOutTheirFire()
    {
        var enemy = Dummy(7, 0);
        var hostile = MolotovFactory.SharedInstance.GetPooledMolotovBurnObject(EnemyEffects.BurningGround)!;
        (hostile.ai_owner, hostile.Position) = (enemy, enemy.Position);
        // A long life, so that only the acid can put this fire out within the test.
        hostile.lifeTime.SetLifeTime(99);
        hostile.Node.Show();
        Factory.targetenemy = enemy.Position;
        Fire<MolotovProjectile>(
            Recipe with
            {
                addonDamageReceivebyAcid = 0.5f,
            },
            -Vector2.UnitX,
            shot => shot.explosionOPTag = GroundTemplates.Molotov
        );
        RunFor(1.9f);
        Assert.Equal((0, true), (Lost(enemy), hostile.Node.IsActive));
        RunFor(0.8f);
        // 25 fits a tick of 10 followed by one raised by half to 15. After two more seconds the
        // weakness itself must have worn off.
        Assert.Equal((25, false), (Lost(enemy), hostile.Node.IsActive));
        RunFor(2);
        Assert.Equal(0, enemy.addonDamageReceivebyAcid);
    }

    [Fact]
    public void AMissileExplodesOnItsTargetUnlessItIsClearedAwayFirst()
    {
        var enemy = Dummy(7, 2);
        // The enemy stands 2 units beside this point, within the area of 3, so it is the explosion
        // that must reach it.
        Factory.targetenemy = Field + new Vector2(7, 0);
        // On its way it touches nobody.
        Fire<MissileProjectile>(Recipe, Vector2.UnitX, shot => (shot.explosionOPTag, shot.radiusTrigger) = (Blast, 0))
            .Node.Hide();
        RunFor(1);
        Assert.Equal(0, Lost(enemy));
        Fire<MissileProjectile>(Recipe, Vector2.UnitX);
        RunFor(1);
        Assert.InRange(Lost(enemy), 10, 11);
    }

    [Fact]
    public void AMissilesMarkerFadesBeforeItLandsAndIsWholeForTheNext()
    {
        const string Marker = "TestMarker";
        ObjectPooler.SharedInstance.AddObject(Marker, new Node().With(Fx.Zone(Color.White, 1)));
        // The same pooled marker is watched through both shots; if its fade were not undone, the
        // second would start at 0.25.
        var look = ObjectPooler.SharedInstance.GetAllPooledObjects(Marker)![1].GetInChildren<IFadeable>(true)!;
        for (var shot = 0; shot < 2; shot++)
        {
            Fire<MissileProjectile>(Recipe, Vector2.UnitX, template => template.missileTargetTag = Marker);
            Assert.Equal(1, look.Alpha);
            RunFor(0.2f);
            Assert.Equal(0.25f, look.Alpha);
            RunFor(0.3f);
        }
    }

    [Fact]
    public void ASharkRocketPiercesOnlyWhatItCanFinish()
    {
        var (weak, strong, behind) = (Dummy(4, 0, hp: 5), Dummy(8, 0), Dummy(16, 0));
        Fire<SharkRocketProjectile>(Recipe with { piercing = 9 }, Vector2.UnitX, shot => shot.explosionOPTag = Blast);
        RunFor(2);
        // 20 fits a direct hit of 10 and a blast of 10. The rocket ends at the strong one in spite
        // of its piercing of 9, and the last dummy is too far off for the blast.
        Assert.Equal((true, 20, 0), (weak.enemyHealth.isDead, Lost(strong), Lost(behind)));
    }

    [Fact]
    public void BouncingShotsStayAsNearInAWideWindow()
    {
        Viewport.Pixels = new(2560, 1080);
        RunFor(2);
        // At 40 a second the shots travel some 200 units in five seconds, many times the width of
        // the screen, so they stay near only by bouncing.
        var recipe = Recipe with { projectileSpeed = 40, lifeTimeDuration = 9 };
        var direction = new Vector2(1, 0.7f);
        Projectile[] shots =
        [
            Fire<CaltropsProjectile>(recipe, direction),
            Fire<CaptainShieldProjectile>(recipe, direction),
            Fire<PineappleProjectile>(recipe, direction),
        ];
        RunFor(5);
        Assert.Equal(34, Battlefield.Screen.Width, 1f);
        Assert.All(
            shots,
            shot => Assert.True(Battlefield.Screen.Grown(2).Contains(shot.Position) && shot.vector.Length() > 39)
        );
    }

    [Fact]
    public void ABoomerangGoesOutAndComesBackPastItsStart()
    {
        var (ahead, behind, beyond) = (Dummy(7, 0), Dummy(-9, 0), Dummy(12, 0));
        Fire<BoomerangProjectile>(
            Recipe with
            {
                projectileSpeed = 8,
                projectileSpeed2 = 3,
                piercing = -1,
                lifeTimeDuration = 4.5f,
            },
            Vector2.UnitX
        );
        RunFor(4.5f);
        // The one behind the start can only be reached on the way back. The one ahead may be hit
        // both ways, hence at least 10, and the one at 12 lies beyond the turning point.
        Assert.Equal((true, 10, 0), (Lost(ahead) >= 10, Lost(behind), Lost(beyond)));
    }

    [Fact]
    public void AnEnemyShotTurnsBackAtTheArenasEdge()
    {
        SelectedMap.Stage.stageType = MapType.square;
        (Hero.limitBottomLeftRange, Hero.limitTopRightRange) = (Field - new Vector2(5), Field + new Vector2(5));
        var shot = Fire<Projectile>(
            Recipe,
            Vector2.UnitX,
            template =>
                template.Node.Add(
                    new ReflectBullet
                    {
                        eIsBounce = true,
                        directionStart = Vector2.UnitX,
                        speed = 10,
                    }
                )
        );
        RunFor(0.7f);
        Assert.Equal(new Vector2(-10, 0), shot.vector);
    }

    [Fact]
    public void AChiliBreathesAsManyFlamesAsItHasShots()
    {
        // Placed 5 units away in the direction the hero faces, because the flames go that way.
        var enemy = Dummy(Hero.lastDirection.Normalized.X * 5, Hero.lastDirection.Normalized.Y * 5);
        var hits = 0;
        enemy.enemyHealth.onHurt.Add(() => hits++);
        Templates.Spawn("Skills/ChiliPepper", Hero.Node).Require<ChiliPepperSkill>().numberShot = 3;
        RunFor(2);
        Assert.Equal(3, hits);
    }

    [Fact]
    public void AShellPassesOverEverythingAndBurstsOnItsTarget()
    {
        var (under, target) = (Dummy(0, 4), Dummy(10, 0));
        // The direction here carries the whole offset to the target, not just a heading.
        Fire<NuclearProjectile>(Recipe, new Vector2(10, 0));
        RunFor(2.8f);
        Assert.Equal(0, Lost(target));
        RunFor(0.3f);
        Assert.Equal((0, 10), (Lost(under), Lost(target)));
    }

    [Fact]
    public void AnAuraTicksWithinItsCircleAndASpeakerAlsoSlows()
    {
        // A size of 8 means a radius of 4. The corner lies about 4.9 away, outside the circle
        // though inside the square around it.
        var (inside, corner) = (Dummy(3, 0), Dummy(3.5f, 3.5f));
        var recipe = Recipe with { size = 8, projectileSpeed = 0, lifeTimeDuration = 1.2f };
        Fire<RadiatorNecklaceExcellentSkill>(recipe, Vector2.UnitX, aura => Quiet(aura, new DamageBurn()));
        RunFor(2);
        // 30 is three ticks of 10, at intervals of 0.5 within a life of 1.2 seconds.
        Assert.Equal((30, 0), (Lost(inside), Lost(corner)));

        Fire<SupersonicSpeakerProjectile>(recipe, Vector2.UnitX, aura => Quiet(aura, new SupersonicSpeaker()));
        RunFor(0.8f);
        Assert.Equal((20, true), (Lost(corner), SlowSystem.SharedInstance.IsSlowing(corner)));

        // With no trigger radius the projectile itself hits nothing, so all damage comes from the
        // burn. The tuple only packs both steps into one expression.
        static void Quiet(Projectile aura, DamageBurn burn) => (aura.radiusTrigger, _) = (0, aura.Node.Add(burn));
    }

    [Fact]
    public void AGuitarFollowsTheHerosStatsOnlyUntilItIsDestroyed()
    {
        var enemy = Dummy(3, 0);
        var record = new ActiveSkill
        {
            listBulletSize = [4],
            listDamageMultiplier = [1],
            listInterval = [0.5f],
        };
        var guitar = Fire<ElectricGuitar>(
            Recipe with
            {
                projectileSpeed = 0,
                lifeTimeDuration = 9,
                originalData = record,
            },
            Vector2.UnitX,
            aura => (aura.radiusTrigger, _) = (0, aura.Node.Add<DamageBurn>())
        );
        RunFor(0.7f);
        // A size of 4 reaches 2 units, short of the enemy at 3. The bonus of 1 doubles it, so the
        // reach becomes 4 and the next tick hits with the new damage of 70.
        Assert.Equal(0, Lost(enemy));
        Hero.stats[StatType.ProjectileSize].AddBuffBonus(1);
        Hero.stats[StatType.BulletDamage].UpdateBaseValue(70);
        RunFor(0.3f);
        Assert.Equal(70, Lost(enemy));

        guitar.Node.Destroy();
        RunFrames(2);
        Hero.stats[StatType.BulletDamage].UpdateBaseValue(5);
        // The damage stays at 70 because the destroyed guitar no longer follows the stat down to
        // 5.
        Assert.Equal(70, guitar.Node.Require<DamageBurn>().damage);
    }

    [Fact]
    public void ADiscSplitsIntoItsNextWaveUntilTheLastAndLeavesTheTableAlone()
    {
        Factory.AddProjectileToPool(HeroSkillShots.QuantumDisc(), null, 2);
        var table = GameDataManager.skill.evoSkillsDict;
        foreach (
            var (id, splinters) in new[]
            {
                (SkillId.FirstDiscWave, 2),
                (SkillId.SecondDiscWave, 2),
                (SkillId.QuantumDisc, 0),
                (SkillId.Drill, 0),
            }
        )
        {
            var recipe = Recipe with { objectPoolTag = "PF_QuantumDisc", idSkill = id, isGadgetSkill = true };
            // Touching any node makes the disc split; the new Node stands for nothing in
            // particular.
            Factory.SpawnProjectile(recipe, Vector2.UnitX, Field)!.OnTriggerAlly(new Node());
            var wave = Scene.FindAll<QuantumDiscProjectile>();
            Assert.Equal(splinters, wave.Count);
            Assert.All(
                wave,
                disc =>
                    Assert.Equal(1.3f * ProjectileHelper.HeroDamage(table[id + 1].damageMultiplier), disc.damage, 0.01f)
            );
            // Cleared away so that the next round counts only its own splinters.
            wave.ForEach(disc => disc.Node.Hide());
        }
        // The gadget flag was set on the recipe and must not have found its way into the shared
        // records.
        Assert.DoesNotContain(table.Values, record => record.isGadgetSkill);
    }

    [Fact]
    public void ABouncerJumpsToTheNextEnemyAndSpendsTwoBouncesAHit()
    {
        AIComponent[] chain = [Dummy(4, 0), Dummy(4, 4), Dummy(7, 4)];
        Fire<BouncerProjectile>(Recipe with { bounce = 3 }, Vector2.UnitX);
        RunFor(2);
        // Three bounces are 1 after the first hit and used up by the second, so the third enemy is
        // spared.
        Assert.Equal([10, 10, 0], chain.Select(Lost));
    }

    [Fact]
    public void ASpiralBladeCirclesClockwiseEverWider()
    {
        var blade = Fire<SpiralBladeProjectile>(
            Recipe with
            {
                lifeTimeDuration = 9,
            },
            Vector2.UnitY,
            shot => shot.circleGrowSpeed = 0.1f
        );
        RunFor(0.25f);
        var (heading, speed) = (blade.vector.Angle, blade.vector.Length());
        RunFor(1);
        // From straight up to heading right in a quarter of a second is a quarter turn clockwise.
        // A further second is a full circle, so the heading repeats while the speed has grown by
        // 5.
        Assert.Equal(0, heading, 10f);
        Assert.Equal(heading, blade.vector.Angle, 10f);
        Assert.Equal(speed + 5, blade.vector.Length(), 0.2f);
    }

    [Fact]
    public void TheGoldLaserSweepsToAndFroAndTheEvolvedOneClosesIn()
    {
        var (shooter, recipe) = (Place(new Shooter(), Field), Recipe with { lifeTimeDuration = 9 });
        // These two shots only fill the pools and are hidden at once; the ones measured are
        // spawned by the shooter.
        Fire<LaserGoldProjectile>(recipe, Vector2.UnitX).Node.Hide();
        Fire<LaserEvoProjectile>(recipe, Vector2.UnitX).Node.Hide();
        shooter.LogicLaserGold(recipe with { objectPoolTag = nameof(LaserGoldProjectile) });
        shooter.LogicLaserEvo(recipe with { objectPoolTag = nameof(LaserEvoProjectile), areaSize = 10 });
        var (gold, evolved) = (Scene.Find<LaserGoldProjectile>()!, Scene.Find<LaserEvoProjectile>()!);
        List<float> sweep = [];
        for (var frame = 0; frame < 120; frame++)
        {
            RunFrames();
            sweep.Add(gold.Position.X);
        }
        // The lowest value is sought in the second half only, so the beam must swing to the far
        // side again after the first 60 frames.
        Assert.Equal(-3.2f, sweep[60..].Min(), 0.4f);
        Assert.Equal(3.2f, sweep.Max(), 0.4f);
        // The evolved beam starts 11 away and has closed in by 6, which leaves 5.
        Assert.Equal(11 - 2 * 3, evolved.Position.DistanceTo(Field), 0.2f);
    }
}
