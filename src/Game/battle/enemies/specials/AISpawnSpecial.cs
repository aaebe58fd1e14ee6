/*
 * Runs a routine on the enemy that waits, spawns and plays a sound in turn, while `Use` returns at
 * once.
 */
namespace kwb.AISpecials;

/// <summary>Works the enemy's spawner a number of times.</summary>
public sealed record AISpawnSpecial(float spawnWinduptime, int numSpawns) : AISpecial
{
    public override void Use(AIComponent enemy, Node target)
    {
        enemy.Run(SpawnAll(enemy, enemy.Node.GetInChildren<Spawner>()));
        enemy.animator.SetTrigger(ANIM_FIELD.Special);
    }

    private IEnumerator<Wait> SpawnAll(AIComponent enemy, Spawner? spawner)
    {
        for (var i = 0; i < numSpawns; i++)
        {
            // The wait comes first: with 0.6 and 2, the spawns fall at about 0.6 and 1.2 seconds.
            yield return Wait.Seconds(spawnWinduptime);
            spawner?.Spawn();
            Town.PlayAt(SoundName.Monster_Bullet_Multi, enemy.Position);
        }
    }
}
