/*
 * Fires one projectile of a kind at dummies around a fixed spot and checks what they lose and
 * when. Tests adapt the common recipe, and the helper builds a template, pools it under the type's
 * name and spawns a shot from it. The times run are chosen just before and after the expected
 * moment, so changing a speed, lifetime or interval shifts the sums as well.
 */
namespace Duskmere.Game.Tests;

public class ProjectileKindTests : FieldTest
{
    private const string Blast = TownEffects.RocketBlastPool;

    public ProjectileKindTests() => Hero.gun.freezeGun = true;

    /// <summary>
    /// Built anew at each read, so a tag written into it by one shot does not reach the next test
    /// step.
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
        // Writes the tag into the given recipe, which ties recipe and pool together. Wiring has to
        // come before pooling, since the shots are taken from the pool and not from this template.
        var template = ShotBuilder.Build<T>(recipe.objectPoolTag = typeof(T).Name, "Shots/Bullet");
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
        hostile.lifeTime.SetLifeTime(99);
        hostile.Node.Show();
        Factory.targetenemy = enemy.Position;
        // Fired away from the enemy on purpose: the target position decides where it lands.
        // Nothing is lost before its 2 seconds are up, and the 25 afterwards is 10 and then 10
        // raised by half.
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
        Assert.Equal((25, false), (Lost(enemy), hostile.Node.IsActive));
        RunFor(2);
        Assert.Equal(0, enemy.addonDamageReceivebyAcid);
    }

    [Fact]
    public void AMissileExplodesOnItsTargetUnlessItIsClearedAwayFirst()
    {
        var enemy = Dummy(7, 2);
        Factory.targetenemy = Field + new Vector2(7, 0);
        // Hiding the missile in flight is how it is cleared away, and that must not set off its
        // blast.
        Fire<MissileProjectile>(Recipe, Vector2.UnitX, shot => shot.explosionOPTag = Blast).Node.Hide();
        RunFor(1);
        Assert.Equal(0, Lost(enemy));
        Fire<MissileProjectile>(Recipe, Vector2.UnitX);
        RunFor(1);
        Assert.InRange(Lost(enemy), 10, 11);
    }

    [Fact]
    public void ASharkRocketPiercesOnlyWhatItCanFinish()
    {
        var (weak, strong, behind) = (Dummy(4, 0, hp: 5), Dummy(8, 0), Dummy(16, 0));
        Fire<SharkRocketProjectile>(Recipe with { piercing = 9 }, Vector2.UnitX, shot => shot.explosionOPTag = Blast);
        RunFor(2);
        // The weak one has 5 health against 10 damage, so the rocket goes on. The strong one
        // survives and stops it, although piercing is 9.
        Assert.Equal((true, 20, 0), (weak.enemyHealth.isDead, Lost(strong), Lost(behind)));
    }

    [Fact]
    public void BouncingShotsStayInView()
    {
        RunFor(2);
        var recipe = Recipe with { projectileSpeed = 40, lifeTimeDuration = 9 };
        var direction = new Vector2(1, 0.7f);
        Projectile[] shots =
        [
            Fire<CaltropsProjectile>(recipe, direction),
            Fire<CaptainShieldProjectile>(recipe, direction),
            Fire<PineappleProjectile>(recipe, direction),
        ];
        RunFor(5);
        // At speed 40 a shot covers 200 in this time, far more than the view, so it must have
        // bounced and kept its speed.
        Assert.All(shots, shot => Assert.True(Camera.Main!.Sees(shot.Position, 2) && shot.vector.Length() > 39));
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
        // The near dummy may be hit on both ways, hence at least 10. The one at 12 is out of
        // reach, and the one at -9 is met once, on the way back.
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
        // The edge is 5 away and is reached in half a second at speed 10. The speed after turning
        // is the reflecting component's 10, not the recipe's 12.
        RunFor(0.7f);
        Assert.Equal(new Vector2(-10, 0), shot.vector);
    }

    [Fact]
    public void AChiliBreathesAsManyFlamesAsItHasShots()
    {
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
        // The direction holds the whole way to the target, not a unit vector. The burst must fall
        // between 2.8 and 3.1 seconds.
        Fire<NuclearProjectile>(Recipe, new Vector2(10, 0));
        RunFor(2.8f);
        Assert.Equal(0, Lost(target));
        RunFor(0.3f);
        Assert.Equal((0, 10), (Lost(under), Lost(target)));
    }

    [Fact]
    public void AnAuraTicksWithinItsCircleAndASpeakerAlsoSlows()
    {
        // Size 8 means a radius of 4. The corner dummy is 4.95 away, inside the square around the
        // circle but outside the circle itself.
        var (inside, corner) = (Dummy(3, 0), Dummy(3.5f, 3.5f));
        var recipe = Recipe with { size = 8, projectileSpeed = 0, lifeTimeDuration = 1.2f };
        Fire<RadiatorNecklaceExcellentSkill>(recipe, Vector2.UnitX, aura => Quiet(aura, new DamageBurn()));
        RunFor(2);
        // Ticks at 0, 0.5 and 1 second fit into the 1.2 of lifetime, which makes 30.
        Assert.Equal((30, 0), (Lost(inside), Lost(corner)));

        Fire<SupersonicSpeakerProjectile>(recipe, Vector2.UnitX, aura => Quiet(aura, new SupersonicSpeaker()));
        RunFor(0.8f);
        Assert.Equal((20, true), (Lost(corner), SlowSystem.SharedInstance.IsSlowing(corner)));

        // Takes away the projectile's own trigger radius, so the losses come from the added
        // component's ticks.
        static void Quiet(Projectile aura, DamageBurn burn) => (aura.radiusTrigger, _) = (0, aura.Node.Add(burn));
    }
}
