namespace kwb.Core;

/// <summary>Closes the end screen and reloads the battle, always in the normal mode.</summary>
public sealed class TransitionToRetryState : GameState
{
    public override void Enter() => Run(Retry());

    private static IEnumerator<Wait> Retry()
    {
        GameDataManager.Instance.playMode = PlayMode.Normal;
        UIUtils.SharedInstance.HidePopup<EndScreenUIC>();
        yield return Wait.RealSeconds(1.5f);
        Pauser.UnPause();
        ControlMoveScene.MoveToBattle();
    }
}
