namespace kwb.Pickups;

// TODO(battle/hero): a stand-in.
public class GoldPickup : Pickup
{
    public void setGold(int index, int amount) { }
}
