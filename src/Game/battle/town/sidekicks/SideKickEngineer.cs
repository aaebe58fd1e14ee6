/*
 * Adds an id and two public fields to what SideKickController does.
 */
namespace kwb;

// TODO(battle/town/sidekicks): a stand-in.
public class SideKickEngineer : SideKickController
{
    public const int Id = 3300009;
    public bool isBonus;
    public BuildingBase? buildingBaseWasChoose;
}
