namespace kwb.Core;

/// <summary>Defeat: the main base has fallen.</summary>
public sealed class PlayerDeadState : EndState
{
    protected override IEnumerator<Wait> Sequence()
    {
        Audio.FadeOutMusic(0.5f);
        yield return Wait.Seconds(0.5f);
        ClearHud();
        Level.PlayFanfare(SoundName.Stage_Lose);
        yield return Wait.Seconds(1.5f);
        ShowEndScreen(survived: false);
        Pauser.Pause();
    }

    // Nothing in the game calls what follows.

    public void OnClickRetry() => owner.ChangeState<TransitionToRetryState>();
}
