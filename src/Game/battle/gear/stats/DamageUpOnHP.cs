namespace kwb.Equipment;

/// <summary>The healthier an enemy, the harder the hero hits it.</summary>
public class DamageUpOnHP : Rune
{
    /// <summary>The extra share against an unhurt enemy.</summary>
    public float maxDamageUpPercentage = 0.4f;

    protected override void Init() =>
        (player.item_tweakDamageOnEnemyHP, player.item_maxDamageUpEnemyOnHP) = (true, maxDamageUpPercentage);
}
