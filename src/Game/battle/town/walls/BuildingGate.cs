namespace KWB.Building;

// TODO(battle/town): a stand-in.
public class BuildingGate : Component
{
    public Health health = null!;
}
