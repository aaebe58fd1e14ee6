namespace kwb.PowerupSystem;

/// <summary>Fire-rate and reload bonuses for a while after the hero is hurt.</summary>
public sealed class FireRateOnHurt : RefreshingBoost
{
    public float fireRateBoost;
    public float reloadRateBoost;

    protected override void OnFirstFrame() => Hero.playerHealth.onHurt.Add(Trigger, this);

    protected override void Add(int sign)
    {
        Boost(StatType.FireRate, sign * fireRateBoost);
        Boost(StatType.ReloadRate, sign * reloadRateBoost);
    }
}
