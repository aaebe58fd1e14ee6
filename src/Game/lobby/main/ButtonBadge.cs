namespace kwb.UI;

/// <summary>The news mark of a lobby button, whose icon wiggles while the mark is on.</summary>
public sealed class ButtonBadge : Component
{
    /// <summary>Degrees each way.</summary>
    private const float Wiggle = 9;

    public Node mark = null!,
        icon = null!;

    [Transient]
    public bool IsOn
    {
        get => mark.ActiveSelf;
        set => mark.SetActive(value);
    }

    protected override void OnFrame() =>
        icon.LocalRotation = IsOn && Clock.RealTime % 2 < 0.5f ? Wiggle * MathF.Sin(Clock.RealTime * 4 * MathF.Tau) : 0;
}
