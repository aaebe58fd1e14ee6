namespace kwb.Pickups;

/// <summary>Draws in the gold as well.</summary>
public class MagnetGoldPickup : MagnetPickup
{
    protected override void UsePickup(Node pickupper) =>
        Attract(pickupper, static pickup => pickup is XPPickup or GoldPickup);
}
