/*
 * Holds one Multiplier for each rate or strength, beside plain additions for projectile count,
 * spread, bounce and pierce. The plain fields change silently, while writing ammoMod also raises
 * maxAmmoChanged.
 */
namespace kwb;

/// <summary>
/// A sheet of the hero's factors and additions. The battle itself reads the hero's <see cref="StatsHolder"/>.
/// </summary>
public sealed class PlayerStats : Component
{
    public int numProjectilesMod;
    public float spreadMod;
    public int bounceMod;
    public int pierceMod;
    public Signal maxAmmoChanged = new();

    public Multiplier fireRate { get; } = new();
    public Multiplier reloadRate { get; } = new();
    public Multiplier damageMulti { get; } = new();
    public Multiplier summonDamageMulti { get; } = new();
    public Multiplier summonAtkSpdMulti { get; } = new();
    public Multiplier projectileSpeedMulti { get; } = new();
    public Multiplier projectileSizeMulti { get; } = new();
    public Multiplier knockbackMulti { get; } = new();
    public Multiplier movespeedMulti { get; } = new();
    public Multiplier walkspeedMulti { get; } = new();

    /// <summary>
    /// The value is stored before the signal goes out, so listeners already read the new one.
    /// Assigning the same value again raises it too.
    /// </summary>
    [Transient]
    public int ammoMod
    {
        get;
        set
        {
            field = value;
            maxAmmoChanged.Invoke();
        }
    }
}
