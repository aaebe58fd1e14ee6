namespace kwb;

/// <summary>Heals the allies around her in pulses, and the hero wherever he is.</summary>
public sealed class SideKickLadySkill : SideKickAreaHealer
{
    protected override void CastStep()
    {
        if (!IsOnDuty)
            return;
        Town.PlayAt(SoundName.Lady_Attack, Position);
        HealGroupArea();
        PlayerFinder.ActionOnActivePlayer(HealHero);
    }
}
