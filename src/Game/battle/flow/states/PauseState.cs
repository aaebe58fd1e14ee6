namespace kwb.Core;

/// <summary>The pause menu is open and the battle stands still.</summary>
public sealed class PauseState : GameState
{
    public override void Enter()
    {
        Pauser.Pause();
        owner.pauseMenu.Show();
    }

    public override void Exit()
    {
        owner.pauseMenu.Hide();
        if (owner.IsChoosingTownMod)
            Audio.SetLowPassFilter(true);
        else
            Pauser.UnPause();
    }

    public void OnResume()
    {
        owner.ChangeState<CombatState>();
        if (owner.IsChoosingTownMod)
            return;
        Audio.SetLowPassFilter(false);
        Level.CheckWinGameWhenPaugame();
    }

    public void OnOptions() => owner.ChangeState<OptionsState>();

    public void OnSynergies() => owner.ChangeState<SynergyUIState>();

    /// <summary>Costs the hero a life or a revive countdown, not the battle.</summary>
    public void OnGiveUp()
    {
        owner.ChangeState<CombatState>();
        owner.playerHealth.AutoKill();
        Pauser.UnPause();
        Audio.SetLowPassFilter(false);
    }

    protected override void OnFirstFrame() => owner.pauseResumeButton.AddListener(OnResume);
}
