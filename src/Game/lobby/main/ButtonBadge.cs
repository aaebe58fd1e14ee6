namespace kwb.UI;

/// <summary>The news mark of a lobby button, whose icon wiggles now and then while a gift waits.</summary>
public sealed class ButtonBadge : Component
{
    /// <summary>Degrees each way.</summary>
    private const float Wiggle = 9;

    /// <summary>Seconds of the game's clock: a pause by day leaves the picture still.</summary>
    private const float WiggleTime = 0.5f,
        ShortestRound = 2;

    public Node mark = null!,
        icon = null!;

    public bool IsOn => News != News.None;

    [Transient]
    public News News
    {
        get;
        set
        {
            if (field != value)
                mark.Tell(field = value);
        }
    }

    /// <summary>Its place among the badges that wiggle one after another, and their number.</summary>
    [Transient]
    public (int Place, int Count) Turn { get; set; } = (0, 1);

    protected override void OnFrame()
    {
        var time = Clock.Time % MathF.Max(ShortestRound, Turn.Count * WiggleTime) - Turn.Place * WiggleTime;
        icon.LocalRotation =
            News == News.Gift && time is >= 0 and < WiggleTime ? Wiggle * MathF.Sin(time * 4 * MathF.Tau) : 0;
    }
}
