namespace kwb.Core;

/// <summary>The pause menu's synergies page. It does not pause by itself.</summary>
public sealed class SynergyUIState : GameState
{
    public void OnBack() => owner.ChangeState<PauseState>();
}
