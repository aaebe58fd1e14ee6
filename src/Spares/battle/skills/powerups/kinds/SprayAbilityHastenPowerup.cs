namespace kwb;

/// <summary>Halves the pause between the volleys of the magazine dump.</summary>
public sealed class SprayAbilityHastenPowerup : Powerup
{
    protected override void Apply(Node target) => target.GetInChildren<DumpAmmoPassive>()?.shotCDMultiplier *= 0.5f;
}
