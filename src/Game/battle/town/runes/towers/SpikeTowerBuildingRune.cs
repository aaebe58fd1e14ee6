namespace kwb.RuneSystem;

/// <summary>The spike tower's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class SpikeTowerBuildingRune : BuildingRune
{
    public float SPIKE_TOWER_Stun_Rate,
        SPIKE_TOWER_Stun_Timer;

    protected override void Init() =>
        (Bonus.SPIKE_TOWER_Stun_Rate, Bonus.SPIKE_TOWER_Stun_Timer) = (SPIKE_TOWER_Stun_Rate, SPIKE_TOWER_Stun_Timer);
}
