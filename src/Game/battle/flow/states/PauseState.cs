namespace kwb.Core;

/// <summary>The pause menu is open and the battle stands still.</summary>
public sealed partial class PauseState : GameState
{
    public override void Enter()
    {
        Pauser.Hold(this);
        Audio.SetLowPassFilter(true);
        // A hint would lie over the menu.
        Scene.FindAll<Toast>().ForEach(hint => hint.Close());
        owner.pauseMenu.Show();
        Input.Pause.Pressed.Add(PressResume);
    }

    public override void Exit()
    {
        Input.Pause.Pressed.Remove(PressResume);
        owner.pauseMenu.Hide();
        Pauser.Release(this);
    }

    public void OnResume()
    {
        owner.ChangeState<CombatState>();
        if (owner.IsChoosingTownMod)
            return;
        Audio.SetLowPassFilter(false);
        Level.CheckWinGameWhenPaugame();
    }

    protected override void OnFirstFrame() => owner.pauseResumeButton.AddListener(OnResume);

    /// <summary>The key that opens the menu also presses its button, unless a question or a report lies over that.</summary>
    private void PressResume()
    {
        if (owner.pauseResumeButton.IsReachable)
            owner.pauseResumeButton.Activate();
    }
}
