namespace kwb.Pickups;

// TODO(battle/hero): a stand-in.
public class XPPickup : Pickup
{
    public void setExp(int kind) { }
}
