namespace kwb;

/// <summary>Shakes the look of a building that is hit, and nothing else of it.</summary>
public sealed class Shudder : Component
{
    private const float Seconds = 0.3f;

    /// <summary>From one to the next, since some buildings are hit all night long.</summary>
    private const float Interval = 1.2f;

    /// <summary>World units to each side, at first.</summary>
    private const float Reach = 0.14f;
    private const int Swings = 3;

    /// <summary>By level; one is shown.</summary>
    public List<Node> looks = [];

    private Node? shaken;
    private Vector2 rest;
    private float start = float.MinValue;

    public void Begin()
    {
        if (Clock.Time < start + Interval || looks.Find(static look => look.IsActive) is not { } look)
            return;
        (shaken, rest, start) = (look, look.LocalPosition, Clock.Time);
        WantFrames(true);
    }

    protected override void OnEnable() => WantFrames(false);

    protected override void OnFrame()
    {
        var share = (Clock.Time - start) / Seconds;
        if (share < 1)
            shaken?.LocalPosition = rest + new Vector2(Reach * (1 - share) * MathF.Sin(share * Swings * MathF.Tau), 0);
        else
            Settle();
    }

    protected override void OnDisable() => Settle();

    private void Settle()
    {
        shaken?.LocalPosition = rest;
        shaken = null;
        WantFrames(false);
    }
}
