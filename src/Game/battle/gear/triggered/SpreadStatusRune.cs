/*
 * Pools two spread effects, then on a kill by the hero makes one chance roll and spawns the effect
 * of whichever status the enemy had.
 */
namespace kwb.RuneSystem;

/// <summary>A burning or frozen enemy that the hero kills may pass its status on.</summary>
public class SpreadStatusRune : Rune
{
    private const int PoolSize = 30;

    public float spreadChancePerLevel;
    public Node burnSpreadPrefab = null!;
    public Node freezeSpreadPrefab = null!;

    protected override void Init()
    {
        OP.AddObject(burnSpreadPrefab.Name, burnSpreadPrefab, PoolSize);
        OP.AddObject(freezeSpreadPrefab.Name, freezeSpreadPrefab, PoolSize);
        WhenHeroKills(OnKillEnemy);
    }

    private void OnKillEnemy(AIComponent enemy)
    {
        // The single roll covers both statuses, so an enemy both burning and frozen spawns both
        // effects or neither.
        if (!Chance.Roll(spreadChancePerLevel * level))
            return;
        if (BurnSystem.SharedInstance.IsBurning(enemy.Node))
            OP.Spawn(burnSpreadPrefab.Name, enemy.Position);
        if (FreezeSystem.SharedInstance.IsFrozen(enemy))
            OP.Spawn(freezeSpreadPrefab.Name, enemy.Position);
    }
}
