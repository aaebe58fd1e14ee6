/*
 * Counts the gun's shots round a cycle, adding the bonus at one OnShoot and taking the same
 * amounts back at the next.
 */
namespace kwb.RuneSystem;

/// <summary>The last shot of every cycle pierces everything.</summary>
public class CadenceRune : Rune
{
    private const int Pierces = 99;

    public float bonusStatsPerLevel;

    /// <summary>At least 2.</summary>
    public int shotsPerBuff = 2;

    private int _counter;

    protected override void Init() => Listen(player.gun.OnShoot, IncrementCounter);

    private void IncrementCounter()
    {
        // A cycle of 1 would add the bonus at each shot and never take it back; 0 would divide by
        // zero.
        if (shotsPerBuff < 2)
            return;
        // For 3 shots the count runs 1, 2, 0: given at 2, taken at 0.
        _counter = (_counter + 1) % shotsPerBuff;
        if (_counter == shotsPerBuff - 1)
            Apply(1);
        else if (_counter == 0)
            Apply(-1);
    }

    private void Apply(int sign)
    {
        Add(StatLayer.Flat, StatType.Piercing, sign * Pierces);
        Add(StatLayer.Multiplier, StatType.ProjectileSize, sign * bonusStatsPerLevel * level);
        Add(StatLayer.Multiplier, StatType.BulletDamage, sign * bonusStatsPerLevel * level);
    }
}
