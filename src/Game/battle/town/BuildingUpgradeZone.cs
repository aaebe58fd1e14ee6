/*
 * A component with a public lock flag; calling SetPrice changes nothing.
 */
namespace KWB.Building;

// TODO(battle/town): a stand-in.
public class BuildingUpgradeZone : Component
{
    public bool isLockedbyTutorial;

    public void SetPrice() { }
}
