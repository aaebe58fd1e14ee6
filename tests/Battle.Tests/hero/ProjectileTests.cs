/*
 * Fires pooled shots at dummies on a live field and checks the damage they deal, how they turn and
 * when they end. A typical test builds a template with ShotBuilder, passes it to Pooled for a
 * recipe, launches it with Fire and advances the game with RunFor, RunFrames or RunUntil before
 * measuring. The recipe names its pool by the template's node name, so pooling has to come before
 * firing. Several tests fire the same pooled copy again, because state left over from one flight
 * would show up in the next. Others cover shooters, explosions and burning areas.
 */
namespace Duskmere.Game.Tests;

public class ProjectileTests : FieldTest
{
    /// <summary>
    /// xUnit builds the class anew for each test, so the hero's gun is frozen before every one.
    /// Shots of its own would spoil the exact damage sums and the counts of projectiles in the
    /// scene.
    /// </summary>
    public ProjectileTests() => Hero.gun.freezeGun = true;

    /// <summary>Pools one usable copy, so that every flight is the same projectile's.</summary>
    private ProjectileRecipe Pooled(Projectile template)
    {
        Factory.AddProjectileToPool(template, null, 2);
        // At speed 20 for 2 seconds a shot can cover 40 units, far beyond the last dummy of the
        // row at 12.5. With these defaults a flight therefore ends on what it hits, and tests that
        // need another limit override it using "with".
        return new()
        {
            objectPoolTag = template.Node.Name,
            ai_owner = Hero,
            damage = 10,
            projectileSpeed = 20,
            size = 1,
            lifeTimeDuration = 2,
        };
    }

    /// <summary>
    /// For a straight shot the vector gives the direction from Field. The arcing test passes the
    /// offset of the landing point instead, so there its length matters too.
    /// </summary>
    private static Projectile Fire(ProjectileRecipe recipe, float x = 1, float y = 0) =>
        Factory.SpawnProjectile(recipe, new Vector2(x, y), Field)!;

    /// <summary>
    /// The enemy starts 3 units from Field and is pushed with force 4, so an ordinary one ends at 3
    /// + 4 = 7 while a boss is still at 3.
    /// </summary>
    [Theory]
    [InlineData(Gloomling, 7)]
    [InlineData(1230006, 3)]
    public void APushThrowsMobsAndLeavesBossesStanding(int id, float distance)
    {
        var enemy = SpawnEnemy(Field + new Vector2(3, 0), id, hp: 1e6f);
        // Without this the enemy's own walking would be mixed into the measured distance.
        enemy.agent!.Speed = 0;
        enemy.PushFrom(Field, force: 4);
        RunFor(0.45f);
        Assert.Equal(distance, enemy.Position.DistanceTo(Field), tolerance: 0.3f);
    }

    [Fact]
    public void AStraightShotToldInFlightToFollowTheHeroTurns()
    {
        // Slow and long-lived, so the shot is just about 1.5 units out when the hero moves and has
        // time left to turn.
        var shot = Fire(Pooled(ShotBuilder.Build("Test", null)) with { projectileSpeed = 3, lifeTimeDuration = 9 });
        RunFor(0.5f);
        Hero.Position = Field + new Vector2(0, 5);
        shot.followerPlayer = true;
        RunFor(1);
        // The shot leaves along X with no Y part, so a Y above 1 can come only from turning
        // towards the hero's new place.
        Assert.True(shot.vector.Y > 1);
    }

    [Fact]
    public void AVolleyHurtsWithEveryShotButItsSparksAreBoundedEachFrame()
    {
        // Three times the limit, so the damage and spark counts must differ: all shots hurt, but a
        // third of them leave a spark.
        const int volley = 3 * ImpactSparks.MostInAFrame;
        var enemy = Dummy(0, 0);
        var recipe = Pooled(ShotBuilder.Build("Test", null));
        for (var round = 1; round <= 2; round++)
        {
            // No frame runs between these launches and the dummy stands on the firing point, so
            // the hits crowd together and put the spark limit to the test.
            for (var i = 0; i < volley; i++)
                Fire(recipe);
            RunFrames(3);
            var sparks = ObjectPooler.SharedInstance.GetAllPooledObjects(ImpactSparks.Tag)!;
            Assert.Equal(round * volley * recipe.damage, Lost(enemy));
            // Sparks of the first round are still active in the second, so the count doubles. This
            // also shows that the limit starts afresh with a later frame rather than being used up
            // for good.
            Assert.Equal(round * ImpactSparks.MostInAFrame, sparks.Count(spark => spark.IsActive));
        }
    }

    [Fact]
    public void AReusedShotPiercesBouncesAndExpiresLikeANewOne()
    {
        // Dummies stand at 2.5, 5, 7.5, 10 and 12.5. A flight hits 1 + piercing + bounce of them,
        // so 2 and 1 give 4. Piercing -1 sets no such limit and leaves it to the lifetime: 0.22
        // seconds at speed 20 is 4.4 units, enough to touch the body at 5 but not the one at 7.5.
        var row = Enumerable.Range(1, 5).Select(i => Dummy(2.5f * i, 0)).ToArray();
        var recipe = Pooled(ShotBuilder.Build("Test", null));
        HashSet<Projectile> used = [];
        // The first flight ends on the enemy that the second one meets first.
        (int Piercing, int Bounce, float Life, int Hits)[] flights =
        [
            (0, 0, 2, 1),
            (0, 0, 2, 1),
            (2, 1, 2, 4),
            (-1, 0, 0.22f, 2),
            (-1, 0, 1, 5),
            (0, 1, 2, 2),
        ];
        foreach (var (piercing, bounce, life, hits) in flights)
        {
            // Damage adds up over the flights, so each is judged by the difference from this
            // snapshot.
            var before = Array.ConvertAll(row, Lost);
            var shot = Fire(recipe with { piercing = piercing, bounce = bounce, lifeTimeDuration = life });
            used.Add(shot);
            RunUntil(() => !shot.Node.IsActive, life + 0.05f);
            Assert.Equal(row.Select((_, i) => i < hits ? 10f : 0), row.Select((enemy, i) => Lost(enemy) - before[i]));
        }
        // One instance flew all six times, which is what makes the hit counts above a test of
        // reuse.
        Assert.Single(used);
    }

    [Fact]
    public void AnArcFollowsItsTargetAndForgetsItAfterwards()
    {
        var enemy = Dummy(8, 0);
        var recipe = Pooled(ShotBuilder.Build("Test", null, 0.2f).Arcing()) with { piercing = 5, projectileSpeed = 60 };
        var shot = Fire(recipe, 8, 0);
        // The target is given after launch and then moves 4 units, so damage shows that the
        // landing point follows it. The hit counts once although the recipe pierces 5.
        shot.targetEnemy = enemy.Node;
        enemy.Position += new Vector2(0, 4);
        RunFor(0.5f);
        Assert.Equal(10, Lost(enemy));

        // The same copy flies again without a target. Had it kept the old one, it would not come
        // down exactly 6 units to the left.
        Assert.Same(shot, Fire(recipe, -6, 0));
        RunFor(0.5f);
        Assert.Equal(Field - new Vector2(6, 0), shot.Position);

        // An arc of no length during a pause: the shot must have left its last landing point for
        // Field and be inactive two frames later.
        PauseController.SharedInstance.Pause();
        Fire(recipe, 0, 0);
        RunFrames(2);
        Assert.Equal((Field, false), (shot.Position, shot.Node.IsActive));
    }

    [Fact]
    public void AReusedExplosionHurtsTheSameEnemyAgain()
    {
        // The rocket flies along X into the first dummy. The second stands 2 units aside, within
        // the area size of 3, so its loss comes from the blast alone.
        var (struck, beside) = (Dummy(5, 0), Dummy(5, 2));
        var rocket = ShotBuilder.Build<ExplosiveProjectile>("Test", null);
        rocket.explosionOPTag = "Blast";
        ObjectPooler.SharedInstance.AddObject("Blast", AreaTemplates.HarmfulBlast(Color.Red));
        var recipe = Pooled(rocket) with { areaSize = 3, idSkill = GunId.Revolver };
        for (var i = 1; i <= 2; i++)
        {
            Fire(recipe);
            RunFor(2);
            Assert.Equal(10 * i, Lost(beside));
        }
        // Both rounds were served from the same two pooled blasts, so the second 10 on the
        // bystander shows that a reused blast can hurt an enemy it has hurt before.
        Assert.Equal(2, ObjectPooler.SharedInstance.GetAllPooledObjects("Blast")!.Count);
        // 2 blasts x 2 enemies x 10 damage, credited to the skill named in the recipe.
        Assert.Equal(40, SkillGenerator.Instance.totalSkillDamages[GunId.Revolver]);
        Assert.True(Lost(struck) > 0);
    }

    [Fact]
    public void AShotWithoutAnOwnerIsEnemyFire()
    {
        var bystander = Dummy(3, 0);
        var hostile = Pooled(ShotBuilder.Build("Hostile", null).Hostile()) with { ai_owner = null };
        // Fired from 6 units out back towards the hero, the shot has to pass the dummy at 3
        // without hurting it.
        Factory.SpawnProjectile(hostile, -Vector2.UnitX, Field + new Vector2(6, 0));
        RunFor(1);
        Assert.True(Hero.playerHealth.isDamaged);
        Assert.Equal(0, Lost(bystander));

        var (theirs, ours) = (Fire(hostile), Fire(Pooled(ShotBuilder.Build("Ours", null))));
        Factory.DisableEnemyProjectiles();
        Assert.Equal((false, true), (theirs.Node.IsActive, ours.Node.IsActive));
    }

    [Fact]
    public void AKatanaHealsOnlyALivingHero()
    {
        Dummy(3, 0);
        var recipe = Pooled(ShotBuilder.Build<KatanaProjectile>("Test", null));
        // Starting from 1 leaves room for the whole 3 percent of maximum health, which is cut to a
        // whole number.
        Hero.playerHealth.HP = 1;
        Fire(recipe);
        RunFor(0.3f);
        Assert.Equal(1 + (int)(Hero.playerHealth.maxHP * 0.03f), Hero.playerHealth.HP, tolerance: 1);
        // The hero dies while the blade is in flight, so the heal arrives too late and must not
        // revive him.
        Fire(recipe);
        KillHero();
        RunFor(0.3f);
        Assert.True(Hero.playerHealth.isDead);
    }

    /// <summary>
    /// The ring of seven starts at 90 degrees and steps by 360 / 7 cut to 51: 90, 141, 192 (-168),
    /// 243 (-117), 294 (-66), 345 (-15) and 396 (36). The three shots of WeaponShooter share a fan
    /// of 40 degrees centred on the aim.
    /// </summary>
    [Theory]
    [InlineData(typeof(Shooter), 2, 10, new[] { -15, 0 })]
    [InlineData(typeof(WeaponShooter), 3, 40, new[] { -20, 0, 20 })]
    [InlineData(typeof(ShooterAllProjectileImediate), 7, 0, new[] { -168, -117, -66, -15, 36, 90, 141 })]
    [InlineData(typeof(MolotovShooter), 0, 0, new int[0])]
    [InlineData(typeof(BadgeShooter), 3, 0, new int[0])]
    public void ShootersFireTheirPatterns(Type kind, int count, float spread, int[] angles)
    {
        var recipe = Pooled(ShotBuilder.Build("Test", null)) with { numOfProjectiles = count };
        var shooter = Place((Shooter)Activator.CreateInstance(kind)!, Field);
        shooter.Shoot(recipe, Vector2.UnitX, count, spread, 0, WireJson.Blank<Weapon>(it => it.id = GunId.Shotgun));
        Assert.Equal(angles, Scene.FindAll<Projectile>().Select(shot => Maths.Round(shot.vector.Angle)).Order());
    }

    /// <summary>
    /// With every = 2, two of the four shots are mega rockets with 10 x 3 = 30 damage; with 0 there
    /// are none. The damages are sorted, so the order of firing is not checked.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 10f, 10, 10, 10 })]
    [InlineData(2, new[] { 10f, 10, 30, 30 })]
    public void MegaRocketsComeOnlyWithTheirRune(int every, float[] damages)
    {
        var bonus = Battle.battle_bonus_modifier;
        bonus.RocketModify = new MegaRocketModify(every, 3, 1);
        var recipe = Pooled(ShotBuilder.Build("Test", null));
        var shooter = Place(new RocketShooter { prefab_projectitle = ShotBuilder.Build("Mega", null) }, Field);
        RunFrames();
        for (var i = 0; i < 4; i++)
            shooter.Shoot(recipe, Vector2.UnitX, 1, 0);
        Assert.Equal(damages, Scene.FindAll<Projectile>().Select(shot => shot.damage).Order());
    }

    [Fact]
    public void ClosestModeHitsEveryStepWithinItsScaledRadius()
    {
        var enemy = Dummy(3.5f, 0);
        // Radius 1 times size 4 reaches the dummy at 3.5, which the unscaled radius would miss.
        // The shot stands still, and piercing 2 allows three hits, all on the same enemy: 30.
        var template = ShotBuilder.Build("Test", null, hitRadius: 1);
        template.isTriggerClosest = true;
        Fire(Pooled(template) with { size = 4, projectileSpeed = 0, piercing = 2 });
        RunFor(0.2f);
        Assert.Equal(30, Lost(enemy));
    }

    [Fact]
    public void AHomingShotSeeksAroundItselfFarFromTheOrigin()
    {
        var enemy = Dummy(0, 5);
        var template = ShotBuilder.Build("Test", null);
        template.Node.Add(new HomingProjectile { moveComponent = template.move!, acceleration = 40 });
        Fire(Pooled(template) with { projectileSpeed = 1 });
        // There is no assert, so the verdict rests on RunUntil and its limit of 1 second. The shot
        // sets off along X, at right angles to the enemy, and must be bent round to hit.
        RunUntil(() => Lost(enemy) > 0, 1);
    }

    [Fact]
    public void ABurningAreaPulsesUntilItsTimeIsUpAndAnUnknownOneIsSkipped()
    {
        var enemy = Dummy(1, 0);
        HarmfulHelper.Spawn_AOEIntervalHarmful(Field, 10, 2, 1.7f, 0.5f, null, "PF_OnDeath_FlameThrower_Molotov");
        HarmfulHelper.Spawn_AOEIntervalHarmful(Field, 10, 2, 1.7f, 0.5f, null, "Nothing");
        HarmfulHelper.Spawn_Explosion_HurtEnemies(10, Field, 2, "Nothing");
        HarmfulHelper.Spawn_TimeBomb_HurtEnemies(1, 100, Field, 2, AreaTemplates.TimeBombPool);
        RunFor(3);
        // The bomb gives 100 and the fire three pulses of 10, as 1.7 seconds hold the intervals
        // ending at 0.5, 1 and 1.5. The two spawns named "Nothing" add no damage.
        Assert.Equal(130, Lost(enemy));
    }

    [Fact]
    public void ADiscOfNoKnownWaveEndsWithoutSplitting()
    {
        var template = ShotBuilder.Build<QuantumDiscProjectile>("Test", null);
        template.evoIDQuantumDisc = [SkillId.QuantumDisc];
        // The recipe's skill is not in the disc's list of waves, so touching an ally finds no next
        // wave to split into.
        var disc = (QuantumDiscProjectile)Fire(Pooled(template) with { idSkill = GunId.Revolver });
        disc.OnTriggerAlly(new Node());
        Assert.Empty(Scene.FindAll<Projectile>());
    }

    [Fact]
    public void AGuitarWithoutABuildingPlaysByItsRecipeAndStopsListeningWhenDestroyed()
    {
        // With no building to read from, the size comes from this record, whose first entry of 3
        // is the scale expected below.
        var record = new ActiveSkill
        {
            id = 1,
            listBulletSize = [3],
            listDamageMultiplier = [1],
            listInterval = [0.5f],
        };
        var template = ShotBuilder.Build<ElectricGuitar>("Test", null);
        template.Node.Add<DamageBurn>();
        var guitar = Fire(Pooled(template) with { originalData = record, projectileSpeed = 0 });
        RunFor(0.5f);
        Assert.Equal(3, guitar.Node.LocalScale.X, tolerance: 0.01f);

        guitar.Node.Destroy();
        RunFrames();
        // A guitar still listening to the stat would rescale its destroyed node here.
        Hero.stats[StatType.ProjectileSize].AddPassiveBonus(1);
        Assert.Equal(3, guitar.Node.LocalScale.X, tolerance: 0.01f);
    }
}
