namespace kwb;

/// <summary>The battle's share of scene-wide machinery for shots and their effects.</summary>
public static class HeroSystems
{
    public static void Build(Node systems)
    {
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
        var statuses = systems
            .AddChild("Statuses")
            .With(new BurnSystem())
            .With(new SlowSystem())
            .With(new SilentSystem())
            .With(new BurialSystem())
            .With(new SilverMarkSystem())
            .With(new FlameSystem())
            .With(new RegenHPSystem());
        factories.factoryPools.AddRange([
            statuses.Add<FreezeSystem>(),
            statuses.Add<ChillSystem>(),
            statuses.Add<PlagueSystem>(),
            statuses.Add<StunSystem>(),
            statuses.Add<ThunderGenerator>(),
        ]);
        systems.AddChild("Powerups").Add<PowerupGenerator>();
        systems.AddChild("Pickups").Add<ExpAutoSpawner>();
        systems.AddChild(ChestDropController.Build());
        systems.AddChild("Skills").Add<SkillGenerator>();
    }
}
