namespace kwb.TitleScreen;

/// <summary>Has no screen: it passes on by itself.</summary>
public sealed class TitleMainMenuState : TitleScreenState
{
    public override void Enter() => this.StartDelayMethod(0.3f, OnPlayClick);

    public void OnPlayClick() => owner.ChangeState<LoadoutSelectState>();
}
