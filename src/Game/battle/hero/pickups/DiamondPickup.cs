namespace kwb.Pickups;

// TODO(battle/hero): a stand-in.
public class DiamondPickup : Pickup
{
    public void SetValueRewardWood(int amount) { }
}
