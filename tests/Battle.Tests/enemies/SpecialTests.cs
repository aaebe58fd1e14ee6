/*
 * Gives one rooted enemy, placed six units from the hero by the constructor, attacks that are not
 * rows of the skill table. The tests call Use on a special, place a turret or drive an
 * AISkillHandler by hand, then advance the clock past each wind-up or cooldown and compare the
 * state before and after.
 */
using kwb.AISpecials;

namespace Duskmere.Game.Tests;

/// <summary>The attacks that an enemy can be given outside the skill table.</summary>
public class SpecialTests : EnemyTest
{
    private readonly AIComponent enemy;

    public SpecialTests() => enemy = Rooted(1220000, distance: 6);

    [Fact]
    public void WoundUpSpecialsActOnlyAfterTheirWindUp()
    {
        var (glow, laser) = (Hidden("Glow"), Hidden("Laser"));
        var egg = new Node("Egg") { Tag = "Egg" };
        enemy.Node.Add(new Spawner { spawnedObject = egg, spawnPoints = [enemy.Node] });
        AISpecial[] specials =
        [
            new AILasersSpecial(1, "Glow", "Laser"),
            new AIRunAtSpecial(1, 4),
            new AISpawnSpecial(0.9f, 2),
            new AISuicideSpecial(2),
        ];
        Array.ForEach(specials, special => special.Use(enemy, Hero.Node));
        RunFor(0.8f);
        // After 0.8 seconds no wind-up is over: the glow warns, but there is no laser, no movement
        // and no egg.
        Assert.Equal((true, false, Vector2.Zero, 0), State());
        RunFor(1.1f);
        // At 1.9 seconds all but the suicide have acted. The run heads for the hero at speed 4,
        // and two eggs are out.
        Assert.Equal((true, true, new Vector2(-4, 0), 2), State());
        RunFor(0.2f);
        Assert.True(enemy.enemyHealth.isDead);

        Node Hidden(string tag) => enemy.Node.AddChild(new Node { Tag = tag }.Hidden());
        (bool, bool, Vector2, int) State() =>
            (glow.IsActive, laser.IsActive, enemy.moveComponent!.vector, Scene.FindAllByTag("Egg").Count());
    }

    [Fact]
    public void AShotAndATurretReachTheHero()
    {
        var hits = 0;
        Hero.playerHealth.onHurt.Add(() => hits++);
        new AIShootSpecial("bullet_000", 20).Use(enemy, Hero.Node);
        RunFor(1);
        Assert.Equal(1, hits);

        // The pool's key is the skill's id as text, and it has to exist before the turret fires.
        ProjectileFactory.SharedInstance.AddProjectileToPool(Templates.Get("Prefabs/bullet_000"), "7", 2);
        var skill = new EnemySkill
        {
            id = 7,
            damage = 10,
            speed = 20,
            size = 1,
            duration = 1,
        };
        Place(new EnemyShot { thisSkill = skill, shotCooldown = 1 }, Field + new Vector2(0, 5));
        RunFor(2.6f);
        // One hit came from the special; the turret adds two in 2.6 seconds with a cooldown of 1.
        Assert.Equal(3, hits);
    }

    [Fact]
    public void AHandlerWaitsForItsCoolDownAndATwoPhaseBossChangesSkillAtHalfHealth()
    {
        var handler = new AISkillHandler(enemy, [Ring(2), Ring(5)]);
        (enemy.id, enemy.skill_range) = (AISkillHandler.TwoPhaseBoss, 10);
        foreach (var (health, shots) in new[] { (Sturdy, 2), (Sturdy / 2, 5) })
        {
            enemy.enemyHealth.HP = health;
            handler.TryUseSkill();
            // The second call comes during the cooldown and must do nothing, or the number of
            // shots would double.
            handler.TryUseSkill();
            // Watching for 1.1 seconds also outlasts the cooldown of 1, so the next round can fire
            // at once.
            Assert.Equal(shots, Watch(enemy, 1.1f).Shots.Count);
        }

        static EnemySkill Ring(int shots) =>
            new()
            {
                id = 1320095,
                pool_str = "bullet_000",
                amount = shots,
                duration = 0.2f,
                size = 1,
                cooldown = 1,
            };
    }
}
