/*
 * Hangs one child node per enemy service under the battle's systems node; the horde spawner comes
 * first because the unit register is handed it on creation.
 */
namespace kwb;

/// <summary>Puts the enemies' single instances into the battle scene.</summary>
public static class EnemySystems
{
    public static void Build(Node systems, PlayerController hero)
    {
        var spawner = systems.AddChild("Horde Spawner").Add<HordeSpawner>();
        systems.AddChild("Unit Register").With(new AIController { hordeSpawner = spawner, followTarget = hero.Node });
        systems
            .AddChild("Enemy Pools")
            .With(
                new AIPooling
                {
                    designPickupObject = Templates.Get("Prefab/PF_Design"),
                    equipmentChestObject = Templates.Get("Prefab/PF_ChestEquipment"),
                }
            );
        systems.AddChild("Enemy Skills").Add<SkillEnemySummon>();
        systems.AddChild("Impact Observer").Add<IG_ObserverRegister>();
        // Needs a Factories component under the systems node before this call, since the popup
        // factory joins its list of pools.
        systems
            .GetInChildren<Factories>()!
            .factoryPools.Add(systems.AddChild("Damage Popups").Add<DamagePopupFactory>());
    }
}
