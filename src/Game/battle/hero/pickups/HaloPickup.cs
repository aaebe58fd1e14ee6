namespace kwb.Pickups;

/// <summary>Opens the halo's screen when the hero touches it.</summary>
public class HaloPickup : Component
{
    public const string HaloPickupEvent = "HaloPickup.HaloPickupEvent";

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Tag != GAME_TAGE.Player)
            return;
        this.PostNotification(HaloPickupEvent);
        Node.Destroy();
    }
}
