namespace kwb.Pickups;

// TODO(battle/hero): a stand-in.
public class Pickup : Component
{
    public CrateType typePickUp;
}
