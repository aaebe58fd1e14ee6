namespace kwb;

/// <summary>Lets a control quit the game.</summary>
public sealed class ExitGame : Component
{
    /// <summary>Asks the player first, where he would lose anything by it.</summary>
    public void Exit()
    {
        if (ConfirmQuitGamePopup.IsAnythingAtStake)
            UIUtils.SharedInstance.ShowPopup<ConfirmQuitGamePopup>(question => question.SetUp(quitsGame: true));
        else
            Loop.Quit();
    }
}
