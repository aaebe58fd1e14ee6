namespace kwb;

/// <summary>A swordsman; with its rune, each hit heals it.</summary>
public sealed class MacheteCrew : CrewController
{
    public override void ProjectileImpactEnemyEvent(AIComponent target)
    {
        var bonus = Town.Bonus;
        GainCrewHpOnHit(
            bonus.MACHETTE_CREW_OnHit_PercentageHPGain,
            bonus.MACHETTE_CREW_OnHit_HP_Check,
            bonus.MACHETTE_CREW_OnHit_PercentageHPGain_With_hp_check
        );
    }
}
