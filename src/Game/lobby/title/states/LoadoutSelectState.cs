namespace kwb.TitleScreen;

/// <summary>Has no screen, as the loadout follows from the profile: it passes on by itself.</summary>
public sealed class LoadoutSelectState : TitleScreenState
{
    public override void Enter() => this.StartDelayMethod(0.2f, OnClickPlay);

    public void OnClickPlay() => owner.ChangeState<ModeSelectState>();

    // Nothing in the game calls what follows.

    public void OnClickBack() => owner.ChangeState<TitleMainMenuState>();
}
