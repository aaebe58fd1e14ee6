namespace kwb;

// TODO(battle/skills): a stand-in.
public class ChestDropPickup : Pickup
{
    public ChestDropType chestType;

    protected override void UsePickup(Node pickupper) { }
}

public enum ChestDropType
{
    None,
    Silver,
    Gold,
    Platinum,
}
