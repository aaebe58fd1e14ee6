namespace kwb.Core;

public sealed partial class PauseState
{
    public void OnOptions() => owner.ChangeState<OptionsState>();

    public void OnSynergies() => owner.ChangeState<SynergyUIState>();

    /// <summary>Costs the hero a life or a revive countdown, not the battle.</summary>
    public void OnGiveUp()
    {
        owner.ChangeState<CombatState>();
        owner.playerHealth.AutoKill();
        Audio.SetLowPassFilter(false);
    }
}
