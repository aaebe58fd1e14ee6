namespace kwb.RuneSystem;

/// <summary>Lets a wrestler's slam stun. The slam reads the chance and the seconds from two layers of the dojo's stun stat.</summary>
public sealed class StunAoeOnHit : BuildingRune
{
    public float stun_rate,
        stun_duration;

    protected override void Init()
    {
        if (!IsOn(BuildingSkillId.WrestlerDojo))
            return;
        var stun = buildingBase.buildingStats[BuildingStatType.Stun];
        stun.UpdateTalentTreeValue(stun_duration);
        stun.UpdateFlatBonus(stun_rate);
    }
}
