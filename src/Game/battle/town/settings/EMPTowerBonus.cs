namespace kwb;

/// <summary>What an enemy suffers besides, while it is silenced.</summary>
public sealed class EMPTowerBonus
{
    public float slow_percent,
        slow_timer;
    public float vulnerable_damage_percent,
        vulnerable_timer;
}
