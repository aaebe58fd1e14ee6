namespace kwb.Core;

/// <summary>
/// Freezes and resumes the battle, which runs while the switch is off and nobody holds it. The switch is no count: any
/// <see cref="UnPause"/> turns it off, whoever paused. A hold is ended by its holder alone, so screens need not know
/// of each other.
/// </summary>
public sealed class PauseController : Component
{
    /// <summary>Stays set when a screen restarts the clock by itself, as the victory screen does.</summary>
    public static bool isPaused;

    /// <summary>The speed at which the battle runs.</summary>
    public float timeScale = 1;

    /// <summary>Nobody is left to end a pause: the game is closing.</summary>
    [Transient]
    public bool IsPlayerGone { get; set; }

    private readonly List<Component> holders = [];
    private bool isSwitchedOn;

    public static PauseController SharedInstance => Scene.Sole<PauseController>()!;

    private bool IsWanted =>
        !IsPlayerGone && (isSwitchedOn || holders.Exists(static holder => holder.IsAlive() && holder.Node.IsActive));

    public void Pause()
    {
        isSwitchedOn = true;
        Apply();
    }

    public void UnPause()
    {
        isSwitchedOn = false;
        Apply();
    }

    /// <summary>Keeps the battle still until <see cref="Release"/>. The hold of something hidden does not count.</summary>
    public void Hold(Component holder)
    {
        if (!holders.Contains(holder))
            holders.Add(holder);
        Apply();
    }

    public void Release(Component holder)
    {
        if (holders.Remove(holder))
            Apply();
    }

    protected override void OnCreate() => isPaused = false;

    protected override void OnLateFrame()
    {
        if (isPaused != IsWanted)
            Apply();
    }

    private void Apply()
    {
        isPaused = IsWanted;
        Clock.Scale = isPaused ? 0 : timeScale;
    }

    // Nothing in the game calls what follows.

    private Routine? timedPause;

    /// <summary>Pauses for some seconds of real time, in place of a timed pause under way.</summary>
    public void Pause(float duration)
    {
        timedPause?.Stop();
        timedPause = Run(PauseFor(duration));
    }

    private IEnumerator<Wait> PauseFor(float duration)
    {
        Pause();
        yield return Wait.RealSeconds(duration);
        UnPause();
    }
}
