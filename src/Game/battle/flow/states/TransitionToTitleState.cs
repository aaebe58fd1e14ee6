namespace kwb.Core;

/// <summary>Closes the end screen and goes back to the lobby, with a fresh profile if the server gives one.</summary>
public sealed class TransitionToTitleState : GameState
{
    public override void Enter() => Run(FetchProfile());

    private static IEnumerator<Wait> FetchProfile()
    {
        UIUtils.SharedInstance.HidePopup<EndScreenUIC>();
        TitleScreenController.Instance.loadingScenePanel.Show();
        yield return Wait.RealSeconds(1.5f);
        Protocol_Set.Protocol_GetProfile_Request(
            GameDataManager.LoginData.token,
            profile =>
            {
                GameDataManager.ReloadLoginData(profile);
                Leave();
            },
            () =>
            {
                Log.Warning("Error to Get Profile user ");
                Leave();
            }
        );
    }

    private static void Leave()
    {
        Pauser.UnPause();
        ControlMoveScene.MoveToTitleScreen();
    }
}
