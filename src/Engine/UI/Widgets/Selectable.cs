namespace Duskmere.Engine;

/// <summary>
/// A control. It swells under the pointer, dips when pressed and turns grey when it is not interactable; all that is only
/// drawn, so the node's own scale and colours stay free for tweens.
/// </summary>
public abstract class Selectable : Widget, IHoverListener, IPressListener
{
    /// <summary>Canvas units that the longer side grows by under the pointer; a press takes twice that away.</summary>
    private const float Swell = 9;
    private const float Brightening = 0.1f;

    /// <summary>The rate, per real second, at which the look follows the state.</summary>
    private const float Briskness = 28;

    /// <summary>Raised for the player's own clicks, before the control acts on them.</summary>
    public readonly Signal Activated = new();

    /// <summary>Answers a tap on the control while it is not interactable.</summary>
    [Transient]
    public Action? Refusal;

    private bool hovered,
        held;
    private float lift;

    public required Role Role { get; set; }
    public bool Interactable { get; set; } = true;

    /// <summary>Off for a control that takes no taps because it is the chosen one.</summary>
    public bool TurnsGrey { get; set; } = true;

    /// <summary>Off, the control looks the same in every state.</summary>
    public bool Reacts { get; set; } = true;

    /// <summary>Off, the direction pad passes it by.</summary>
    public bool TakesFocus { get; set; } = true;

    /// <summary>Names the currency that a press takes, if any.</summary>
    public string? Cost
    {
        get;
        set
        {
            if (field != null && field != value)
                Focus.Distrust(this);
            field = value;
        }
    }

    /// <summary>Where it says how much of that.</summary>
    public Label? Price { get; set; }

    /// <summary>The real time at which it appeared.</summary>
    internal float ShownAt { get; private set; }

    /// <summary>What a press takes. It may change while the control stays.</summary>
    internal string? Terms => Focus.IsPrice(this) ? Cost + Price?.Text : Cost;

    /// <summary>With another, it is another thing to press.</summary>
    internal (float ShownAt, string? Terms) Face => (ShownAt, Terms);

    /// <summary>Whether it is enabled, shown, interactable and not locked by a <see cref="Group"/>.</summary>
    public bool IsUsable => Interactable && IsRunning && Group.LetsControlsAct(Node);

    /// <summary>Whether it is usable and a tap on its centre would reach it.</summary>
    public bool IsReachable => IsUsable && Pointer.PressTargetAt(Box.ScreenBounds.Center) == Node;

    public void Select() => Focus.Current = this;

    /// <summary>For one that can be made out only some real seconds after it is shown.</summary>
    public void AppearsIn(float seconds) => ShownAt = Clock.RealTime + seconds;

    void IHoverListener.OnPointerEnter(PointerEvent e) => hovered = true;

    void IHoverListener.OnPointerExit(PointerEvent e) => hovered = false;

    void IPressListener.OnPointerUp(PointerEvent e) => held = false;

    public virtual void OnPointerDown(PointerEvent e) => hovered = held = true;

    void IPressListener.OnClick(PointerEvent e)
    {
        if (IsUsable)
            Activate();
        else if (!Interactable && IsRunning && Group.LetsControlsAct(Node))
            Refusal?.Invoke();
    }

    /// <summary>Does what a click does.</summary>
    public void Activate()
    {
        Activated.Invoke();
        Act();
    }

    private protected virtual void Act() { }

    protected override void OnEnable() => ShownAt = Clock.RealTime;

    protected override void OnDisable() => (hovered, held, lift) = (false, false, 0);

    protected internal override bool Catches(Vector2 point) => Box.Contains(point);

    protected internal override void Restyle(ref Brush brush)
    {
        if (!Reacts)
            return;
        brush.Grey |= TurnsGrey && !Interactable;
        bool singledOut = Focus.IsShown
            ? Focus.Current == this && (held || Focus.IsReady)
            : hovered && (held || Pointer.Works(this));
        float goal =
            !Interactable || !singledOut ? 0
            : held ? -2
            : 1;
        lift = float.Lerp(goal, lift, MathF.Exp(-Briskness * Clock.RealDelta));
        if (MathF.Abs(lift) < 0.01f)
            return;
        float scale = 1 + lift * Swell / MathF.Max(MathF.Max(Box.Width, Box.Height), 150);
        brush.View = Matrix3x2.CreateScale(scale, Box.ScreenBounds.Center) * brush.View;
        brush.Brightness = Brightening * Math.Max(lift, -1);
    }
}
