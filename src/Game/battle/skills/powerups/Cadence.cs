namespace kwb;

/// <summary>Counts game time for something that happens every so many seconds, once a frame at most.</summary>
public struct Cadence
{
    private float elapsed;

    /// <summary>Adds this frame's time; true when a period is over.</summary>
    public bool Tick(float period)
    {
        elapsed += Clock.Delta;
        if (elapsed < period)
            return false;
        elapsed -= period;
        return true;
    }
}
