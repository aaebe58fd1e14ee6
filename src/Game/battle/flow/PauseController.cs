namespace kwb.Core;

/// <summary>Freezes and resumes the battle. It is one switch, not a count: any resume resumes, whoever paused.</summary>
public sealed class PauseController : Component
{
    /// <summary>Stays set when a screen restarts the clock by itself, as the victory screen does.</summary>
    public static bool isPaused;

    /// <summary>The speed that <see cref="UnPause"/> restores.</summary>
    public float timeScale = 1;

    private Routine? timedPause;

    public static PauseController SharedInstance => Scene.Sole<PauseController>()!;

    public void Pause()
    {
        Clock.Scale = 0;
        isPaused = true;
    }

    public void UnPause()
    {
        Clock.Scale = timeScale;
        isPaused = false;
    }

    /// <summary>Pauses for some seconds of real time, in place of a timed pause under way.</summary>
    public void Pause(float duration)
    {
        timedPause?.Stop();
        timedPause = Run(PauseFor(duration));
    }

    protected override void OnCreate() => isPaused = false;

    private IEnumerator<Wait> PauseFor(float duration)
    {
        Pause();
        yield return Wait.RealSeconds(duration);
        UnPause();
    }
}
