/*
 * Gives the battle scene one place to find the node that holds its end screens.
 */
namespace kwb.UI;

// TODO(battle/screens): a stand-in.
public class GameUI : Component
{
    public static GameUI SharedInstance => Scene.Sole<GameUI>()!;
    public Node EndGameTransform = null!;
}
