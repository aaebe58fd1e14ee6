/*
 * Works through the player alone: Init sets a flag there and, beside it, the extra share.
 */
namespace kwb.Equipment;

/// <summary>The hero hits unhurt enemies harder.</summary>
public class DamageUpOnMaxHP : Rune
{
    public float damageUpPercenate = 0.3f;

    protected override void Init()
    {
        Set(() => ref player.item_tweakDamageOnEnemyMaxHP, true);
        Set(() => ref player.item_damageUpEnemyOnMaxHP, damageUpPercenate);
    }
}
