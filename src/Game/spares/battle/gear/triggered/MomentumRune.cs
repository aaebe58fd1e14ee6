namespace kwb.RuneSystem;

/// <summary>Collecting experience adds to the multiplier layer of the hero's move speed for a while.</summary>
public class MomentumRune : LingeringRune
{
    public float moveSpeedBoostPerLevel;

    protected override void Init() => Listen(XPPickup.XPPickupEvent, OnXPPickup);

    protected override void Apply(int sign) =>
        Add(StatLayer.Multiplier, StatType.MoveSpeed, sign * moveSpeedBoostPerLevel * level);

    private void OnXPPickup() => Prolong(duration);
}
