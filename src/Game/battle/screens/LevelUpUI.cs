/*
 * Carries the level-up flag, close callback and town mod node for other code; calling its methods
 * changes nothing.
 */
namespace kwb.UI;

// TODO(battle/screens): a stand-in.
public class LevelUpUI : Component
{
    public bool isLevelUp;
    public Action? closeCallback;
    public Node townModMenuPanel = null!;

    public void EnableSetArrowTut() { }

    public void DisableSetArrowTut() { }

    public void OnLevelUp() { }

    public void RefreshLevelInfo() { }
}
