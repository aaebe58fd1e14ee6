namespace kwb.UI;

/// <summary>The news mark of a lobby button, whose icon wiggles now and then while the mark is on.</summary>
public sealed class ButtonBadge : Component
{
    /// <summary>Degrees each way.</summary>
    private const float Wiggle = 9;

    /// <summary>Real seconds.</summary>
    private const float WiggleTime = 0.5f,
        ShortestRound = 2;

    public Node mark = null!,
        icon = null!;

    [Transient]
    public bool IsOn
    {
        get => mark.ActiveSelf;
        set => mark.SetActive(value);
    }

    /// <summary>Its place among the badges that wiggle one after another, and their number.</summary>
    [Transient]
    public (int Place, int Count) Turn { get; set; } = (0, 1);

    protected override void OnFrame()
    {
        var time = Clock.RealTime % MathF.Max(ShortestRound, Turn.Count * WiggleTime) - Turn.Place * WiggleTime;
        icon.LocalRotation = IsOn && time is >= 0 and < WiggleTime ? Wiggle * MathF.Sin(time * 4 * MathF.Tau) : 0;
    }
}
