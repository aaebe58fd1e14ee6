namespace kwb.Core;

/// <summary>Holds the battle paused until the map is placed, then begins the first day.</summary>
public sealed class InitState : GameState
{
    public override void Enter()
    {
        Pauser.Pause();
        Run(Begin());
        Audio.SetLowPassFilter(true);
        Audio.PlayMusic(SoundName.Stage_1_BGM);
        Audio.FadeInMusic(0.5f);
    }

    public override void Exit()
    {
        if (!MapInitializer.instance.isShowNewSkill)
            Audio.SetLowPassFilter(false);
    }

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.RealSeconds(0.5f);
        owner.hud.Show();
        yield return Wait.Until(() => MapInitializer.instance.Init);
        // Resumed before the day begins, so that a tutorial which opens with the day keeps its pause.
        Pauser.UnPause();
        Level.ShowMainBuilding();
        Scene.Sole<MountController>()?.SetupMount();
        owner.ChangeState<CombatState>();
    }
}
