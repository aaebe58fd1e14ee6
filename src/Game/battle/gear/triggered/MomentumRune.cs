namespace kwb.RuneSystem;

/// <summary>Collecting experience quickens the hero's steps for a while.</summary>
public class MomentumRune : LingeringRune
{
    public float moveSpeedBoostPerLevel;

    protected override void Init() => Listen(XPPickup.XPPickupEvent, OnXPPickup);

    protected override void Apply(int sign) =>
        Add(StatLayer.Buff, StatType.MoveSpeed, sign * moveSpeedBoostPerLevel * level);

    private void OnXPPickup() => Prolong(duration);
}
