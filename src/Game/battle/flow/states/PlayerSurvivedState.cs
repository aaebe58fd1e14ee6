namespace kwb.Core;

/// <summary>Victory: the day after the last wave has begun.</summary>
public sealed class PlayerSurvivedState : EndState
{
    protected override IEnumerator<Wait> Sequence()
    {
        yield return Wait.Seconds(0.3f);
        AIController.SharedInstance.KillAll();
        yield return Wait.Seconds(1.5f);
        Pauser.Pause();
        Audio.FadeOutMusic(0.5f);
        yield return Wait.RealSeconds(0.5f);
        Level.PlayFanfare(SoundName.Stage_Win);
        ClearHud();
        // The end screen restarts the clock, so the town lives on behind it while the pause flag keeps the hero still.
        ShowEndScreen(survived: true);
    }

    // Nothing in the game calls what follows.

    public void OnClickRetry() => OnClickQuit();
}
