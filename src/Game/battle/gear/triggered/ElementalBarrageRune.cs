namespace kwb.RuneSystem;

/// <summary>Burns and freezes quicken the hero's fire for a moment.</summary>
public class ElementalBarrageRune : ElementalRune
{
    /// <summary>Half of the bonus.</summary>
    public float bonusStatMulti;

    protected override void ActivateBonus() => Add(StatLayer.Multiplier, StatType.FireRate, 2 * bonusStatMulti);

    protected override void DeactivateBonus() => Add(StatLayer.Multiplier, StatType.FireRate, -2 * bonusStatMulti);
}
