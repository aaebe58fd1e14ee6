namespace KWB.Building;

// TODO(battle/town): a stand-in.
public class BuildingGate : Component
{
    public bool active,
        allowEnemyFind;
    public Health health = null!;
}
