namespace kwb;

/// <summary>A change of the damage that a unit takes, for a while. The newest takes the place of the one before.</summary>
public struct Exposure
{
    private float share,
        until;

    /// <summary>On the damage taken.</summary>
    public readonly float Factor => Clock.Time < until ? 1 + share : 1;

    /// <param name="change">The share added to the damage, or taken off it if negative.</param>
    public void Set(float change, float seconds) => (share, until) = (change, Clock.Time + seconds);
}
