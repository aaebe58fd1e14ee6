namespace kwb.Core;

/// <summary>What defeat and victory share: the clock stops, the music is muffled, and a short sequence leads to the end screen.</summary>
public abstract class EndState : GameState
{
    public override void Enter()
    {
        GameTimer.SharedInstance.Stop();
        Level.DecideNight(this is PlayerDeadState ? RunPhase.Lost : RunPhase.Victory);
        ExpAutoSpawner.CollectAll();
        owner.topUI.HideBtnPause();
        if (GameDataManager.Instance.playMode == PlayMode.GoldMine)
            MinesController.Instance.GetRewardMine();
        EndScreen().Settle(this is PlayerSurvivedState);
        Run(Sequence());
        Audio.SetLowPassFilter(true);
    }

    public override void Exit()
    {
        // A report that fails may be given up before the end screen comes, which then stays away.
        StopAllRoutines();
        Audio.SetLowPassFilter(false);
    }

    /// <summary>The buttons of the hero's skills hang on a canvas of their own.</summary>
    protected void ClearHud()
    {
        owner.hud.Hide();
        Scene.Sole<UltimateSkillController>()?.HideBtnUltimateSkill();
        Scene.Sole<MountController>()?.HideButton();
    }

    protected static void ShowEndScreen(bool survived)
    {
        GameUI.SharedInstance.EndGameTransform.Show();
        EndScreen(show: true).Show(survived);
    }

    protected abstract IEnumerator<Wait> Sequence();

    private static EndScreenUIC EndScreen(bool show = false) =>
        UIUtils.SharedInstance.GetPopup<EndScreenUIC>(show: show);

    // Nothing in the game calls what follows.

    public void OnClickQuit() => owner.ChangeState<TransitionToTitleState>();
}
