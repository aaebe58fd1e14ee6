namespace kwb.Equipment;

/// <summary>The healthier an enemy, the harder the hero hits it.</summary>
public class DamageUpOnHP : Rune
{
    /// <summary>The extra share against an unhurt enemy.</summary>
    public float maxDamageUpPercentage = 0.4f;

    protected override void Init()
    {
        Set(() => ref player.item_tweakDamageOnEnemyHP, true);
        Set(() => ref player.item_maxDamageUpEnemyOnHP, maxDamageUpPercentage);
    }
}
