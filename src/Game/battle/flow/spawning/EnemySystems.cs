/*
 * Hangs the enemies' controller, pools, spawner and damage popups on one node in a single chain.
 */
namespace kwb;

// TODO(battle/enemies): a stand-in.
public static class EnemySystems
{
    public static void Build(Node systems, PlayerController hero) =>
        systems.With(new AIController()).With(new AIPooling()).With(new HordeSpawner()).With(new DamagePopupFactory());
}
