/*
 * Runs the callback synchronously, so it has finished before OnCheckUnlockFeature returns.
 */
namespace kwb.Tutorials;

// TODO(battle/screens): a stand-in.
public class TutorialManager : Component
{
    public static TutorialManager Instance { get; } = new();

    public void OnCheckUnlockFeature(Action endUnlockCB) => endUnlockCB();
}
