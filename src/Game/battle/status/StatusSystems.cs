/*
 * Hangs the status systems on one child node, where each SharedInstance finds its own in the
 * scene.
 */
namespace kwb;

/// <summary>Puts the single instance of each status into the battle scene.</summary>
public static class StatusSystems
{
    public static void Build(Node systems)
    {
        var statuses = systems
            .AddChild("Statuses")
            .With(new BurnSystem())
            .With(new SlowSystem())
            .With(new SilentSystem())
            .With(new BurialSystem())
            .With(new SilverMarkSystem())
            .With(new FlameSystem())
            .With(new RegenHPSystem());
        // Factories must already be under the node. Freeze, Plague and Stun preload their effects
        // in the pool methods they override, so they are listed here.
        systems
            .GetInChildren<Factories>()!
            .factoryPools.AddRange([
                statuses.Add<FreezeSystem>(),
                statuses.Add<ChillSystem>(),
                statuses.Add<PlagueSystem>(),
                statuses.Add<StunSystem>(),
            ]);
    }
}
