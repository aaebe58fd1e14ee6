/*
 * Attaches the scene nodes that make and move shots, ground fires, thunder, power-ups, pickups,
 * chests and skills. Build runs once over a given parent and registers the pools for projectiles,
 * burning ground and thunder with one shared Factories.
 */
namespace kwb;

/// <summary>The battle's share of scene-wide machinery for shots and their effects.</summary>
public static class HeroSystems
{
    public static void Build(Node systems)
    {
        // Kept in a local so that each pool can join factoryPools once its node exists.
        var factories = new Factories();
        var node = systems
            .AddChild("Shots")
            .With(factories)
            .With(new MoveSystem2D())
            .With(new ProjectileImpactEvents())
            .With(new ImpactSparks());
        factories.factoryPools.Add(node.AddChild("Projectiles").Add<ProjectileFactory>());
        node.AddChild("Impacts").Add<ImpactSystem>();
        factories.factoryPools.Add(node.AddChild("Burning Ground").Add<MolotovFactory>());
        factories.factoryPools.Add(node.AddChild("Thunder").Add<ThunderGenerator>());
        systems.AddChild("Powerups").Add(new PowerupGenerator { profile = Boons.Pool });
        systems.AddChild("Pickups").Add<ExpAutoSpawner>();
        systems.AddChild(ChestDropController.Build());
        systems.AddChild("Skills").Add<SkillGenerator>();
    }
}
