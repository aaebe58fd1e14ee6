namespace kwb.Pickups;

/// <summary>Opens the devil's deal when the hero touches it.</summary>
public class DevilDealPickup : Component
{
    public const string DevilDealPickupEvent = "DevilDealPickup.DevilDealPickupEvent";

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Tag != GAME_TAGE.Player)
            return;
        this.PostNotification(DevilDealPickupEvent);
        Node.Hide();
    }
}
