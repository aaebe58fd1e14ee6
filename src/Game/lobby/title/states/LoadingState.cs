/*
 * Puts up the loading panel and fades the music, then a frame later stores a reset count of
 * continues and moves to the battle.
 */
namespace kwb.TitleScreen;

/// <summary>Covers the lobby and reloads into the selected chapter.</summary>
public sealed class LoadingState : TitleScreenState
{
    private const int ContinuesPerBattle = 2;

    public override void Enter()
    {
        GameDataManager.Instance.playMode = PlayMode.Normal;
        owner.loadingScenePanel.Show();
        AudioManager.Instance.FadeOutMusic(1);
        Run(Leave());
    }

    private static IEnumerator<Wait> Leave()
    {
        yield return Wait.Frame;
        // Set before the save, so that the stored data holds the new count.
        SaveSystem.data.countContinueCP = ContinuesPerBattle;
        SaveSystem.Save();
        ControlMoveScene.MoveToBattle();
    }
}
