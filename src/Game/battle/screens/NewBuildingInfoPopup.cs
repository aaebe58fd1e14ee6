/*
 * Runs the callback before SetData returns, so the caller's flow continues without waiting for the
 * player.
 */
namespace kwb.UI;

// TODO(battle/screens): a stand-in.
public class NewBuildingInfoPopup : Panel
{
    public void SetData(int chapter, Action callback) => callback();
}
