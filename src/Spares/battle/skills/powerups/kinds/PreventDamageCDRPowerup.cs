namespace kwb.PowerupSystem;

/// <summary>Shortens the shield's cool-down, if the shield is showing.</summary>
public sealed class PreventDamageCDRPowerup : Powerup
{
    /// <summary>Seconds.</summary>
    public float cdr;

    protected override void Apply(Node target) => target.GetInChildren<PreventDamage>()?.cooldownTime -= cdr;
}
