namespace kwb.PowerupSystem;

/// <summary>Opens further power-ups to the draw.</summary>
public sealed class AddToPUPoolPowerup : Powerup
{
    public List<Powerup> powerupsToAdd = [];

    protected override void Apply(Node target) => PowerupGenerator.Instance.AddToPool(powerupsToAdd);
}
