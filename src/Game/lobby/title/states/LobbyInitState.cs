namespace kwb.TitleScreen;

/// <summary>Starts the lobby's music and reads what the device keeps.</summary>
public sealed class LobbyInitState : TitleScreenState
{
    public override void Enter()
    {
        this.StartDelayMethod(0.5f, owner.ChangeState<TitleMainMenuState>);
        AudioManager.Instance.PlayMusic(SoundName.Lobby_BGM);
        AudioManager.Instance.FadeInMusic(5);
        SaveSystem.Load();
        owner.checkPoints.LoadFromLocal();
    }
}
