namespace kwb.PowerupSystem;

/// <summary>Lights the halo whose pieces the hero has collected.</summary>
public sealed class HaloActivatePowerup : StatPowerup
{
    protected override void Apply(Node target)
    {
        base.Apply(target);
        target.GetInChildren<HaloHolder>()?.ActivateSprite();
    }
}
