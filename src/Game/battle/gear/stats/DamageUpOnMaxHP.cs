namespace kwb.Equipment;

/// <summary>The hero hits unhurt enemies harder.</summary>
public class DamageUpOnMaxHP : Rune
{
    public float damageUpPercenate = 0.3f;

    protected override void Init() =>
        (player.item_tweakDamageOnEnemyMaxHP, player.item_damageUpEnemyOnMaxHP) = (true, damageUpPercenate);
}
