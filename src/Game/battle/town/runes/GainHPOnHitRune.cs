namespace kwb.RuneSystem;

/// <summary>Heals a swordsman with each hit, and more while it is at or below <see cref="hp_check"/> of its health.</summary>
public sealed class GainHPOnHitRune : BuildingRune
{
    public float percentageHPGain = 0.03f,
        percentageHPGain_with_hp_check = 0.06f,
        hp_check = 1;

    protected override void Init()
    {
        if (!IsOn(BuildingSkillId.MacheteDojo))
            return;
        Bonus.MACHETTE_CREW_OnHit_HP_Check = hp_check;
        Bonus.MACHETTE_CREW_OnHit_PercentageHPGain = percentageHPGain;
        Bonus.MACHETTE_CREW_OnHit_PercentageHPGain_With_hp_check = percentageHPGain_with_hp_check;
    }
}
