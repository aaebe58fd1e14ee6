namespace kwb.PowerupSystem;

/// <summary>A fire-rate bonus for a while after each experience pickup.</summary>
public sealed class BuffOnXP : RefreshingBoost
{
    public float fireRateBoost;

    protected override void OnFirstFrame() => When(XPPickup.XPPickupEvent, (_, _) => Trigger());

    protected override void Add(int sign) => Boost(StatType.FireRate, sign * fireRateBoost);
}
