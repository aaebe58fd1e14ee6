namespace kwb.Core;

/// <summary>The pause menu's options page. It does not pause by itself.</summary>
public sealed class OptionsState : GameState
{
    // Nothing in the game calls what follows.

    public void OnBack() => owner.ChangeState<PauseState>();
}
