/*
 * Ranks canvases by number; UIUtils gives five of these to its popup parents, so Rewards at 70
 * covers BuildingInfo at 50.
 */
namespace kwb;

/// <summary>What covers what on the screen, lowest first.</summary>
public static class CanvasOrder
{
    public const int Battle = 0,
        Lobby = 10,
        BelowHeader = 20,
        Header = 30,
        BattleMenus = 35,
        EndScreen = 38,
        PagePopups = 39,
        AboveHeader = 40,
        BuildingInfo = 50,
        Campaigns = 60,
        Rewards = 70,
        Tutorial = 80,
        Transition = 90,
        Connection = 100,
        Gamepad = 110;
}
