/*
 * Registers the prefab in a pool under its name, then on each frame runs a timer that takes a copy
 * out and places it at the hero.
 */
namespace kwb.RuneSystem;

/// <summary>Leaves an object at the hero's feet at a steady rate, by day and by night.</summary>
public class SpawnerRune : Rune
{
    private const int PoolSize = 10;

    public Node spawnPrefab = null!;
    public float cooldownReductionPerLevel;

    /// <summary>Seconds.</summary>
    public float baseCooldown;

    private float _timer;

    public float cooldown =>
        stats[StatType.SummonAttackSpeed].ModifyInverse(baseCooldown - cooldownReductionPerLevel * level);

    protected override void Init() => OP.AddObject(spawnPrefab.Name, spawnPrefab, PoolSize);

    protected override void OnFrame()
    {
        // The timer stands still while the rune is detached or the hero is dead, since the earlier
        // conditions skip the addition.
        if (!is_attached || playerHealth.isDead || (_timer += Clock.Delta) <= cooldown)
            return;
        // Subtracting keeps the overshoot, so the average rate holds: 2.03 against a cooldown of 2
        // leaves 0.03.
        _timer -= cooldown;
        var copy = OP.GetPooledObject(spawnPrefab.Name)!;
        copy.Position = Position;
        copy.Get<Spawn>()?.player = player;
        copy.Show();
    }
}
