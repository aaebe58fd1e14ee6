namespace kwb.Pickups;

// TODO(battle/hero): a stand-in.
public class WoodPickup : Pickup
{
    public void SetValueRewardWood(int amount) { }
}
