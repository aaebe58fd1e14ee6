namespace kwb;

/// <summary>What a button does when it is clicked, and again and again while it is held.</summary>
public sealed class HeldAction : Component, IPressListener
{
    /// <summary>Real seconds.</summary>
    private const float Delay = 0.5f,
        Interval = 0.12f;

    private Button button = null!;
    private Action act = null!;
    private float next = float.PositiveInfinity;
    private bool hasRepeated;

    public static void Add(Button button, Action act)
    {
        var held = button.Node.GetOrAdd<HeldAction>();
        (held.button, held.act) = (button, act);
        button.AddListener(held.OnClicked);
    }

    void IPressListener.OnPointerDown(PointerEvent e) => (next, hasRepeated) = (Clock.RealTime + Delay, false);

    void IPressListener.OnPointerUp(PointerEvent e) => next = float.PositiveInfinity;

    protected override void OnFrame()
    {
        if (Clock.RealTime < next || !button.IsUsable)
            return;
        (next, hasRepeated) = (Clock.RealTime + Interval, true);
        act();
    }

    protected override void OnDisable() => next = float.PositiveInfinity;

    /// <summary>Letting go of a held button is a click too, which would be one too many.</summary>
    private void OnClicked()
    {
        if (!hasRepeated)
            act();
        hasRepeated = false;
    }
}
