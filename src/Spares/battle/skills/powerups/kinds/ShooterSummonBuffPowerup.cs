/*
 * Applies the base stat changes, then searches the whole scene, not just the target, for summons
 * with the same type ID.
 */
namespace kwb.PowerupSystem;

/// <summary>Strengthens every shooting summon of one type, wherever it is and also while hidden.</summary>
public sealed class ShooterSummonBuffPowerup : StatPowerup
{
    public string SummonTypeID = "";
    public bool targetMouse;
    public int projectileMod;
    public bool modifyCooldown;
    public float cooldownMultiplier;

    public static List<T> FindObjectsOfTypeAll<T>()
        where T : Component => Scene.FindAll<T>(includeInactive: true);

    protected override void Apply(Node target)
    {
        base.Apply(target);
        foreach (
            var summon in FindObjectsOfTypeAll<ShootingSummon>().Where(summon => summon.SummonTypeID == SummonTypeID)
        )
        {
            // Once mouse aiming is on, a power-up without it leaves it on.
            summon.targetMouse |= targetMouse;
            summon.numProjectiles += projectileMod;
            // The flag keeps an unset multiplier of 0 from wiping out the cool-down.
            if (modifyCooldown)
                summon.attackCooldown *= cooldownMultiplier;
        }
    }
}
