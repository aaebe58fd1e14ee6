namespace kwb.Core;

/// <summary>The pause menu's options page. It does not pause by itself.</summary>
public sealed class OptionsState : GameState
{
    public void OnBack() => owner.ChangeState<PauseState>();
}
