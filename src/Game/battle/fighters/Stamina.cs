namespace kwb;

/// <summary>Bounds how fast health can be beaten out of somebody, however many strike at once.</summary>
/// <param name="seconds">Those that all of the health lasts at least, but for what is beaten out ahead.</param>
/// <param name="ahead">The seconds whose share a sudden blow may take at once, after as long a rest.</param>
public struct Stamina(float seconds, float ahead)
{
    private float lastHit,
        room;

    /// <summary>What is left of a hit, which is negative.</summary>
    public float Withstand(float change, float maxHP)
    {
        var perSecond = maxHP / seconds;
        room = MathF.Min(room + (Clock.Time - lastHit) * perSecond, ahead * perSecond);
        lastHit = Clock.Time;
        var loss = MathF.Min(-change, room);
        room -= loss;
        return -loss;
    }
}
