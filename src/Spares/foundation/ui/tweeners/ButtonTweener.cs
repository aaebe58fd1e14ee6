namespace kwb;

/// <summary>Squeezes its button while it is touched, in game time. A mouse touches only while its button is down.</summary>
public sealed class ButtonTweener : Component, IPressListener
{
    /// <summary>Seconds to squeeze, and to spring back.</summary>
    public float pressDown_duration = 0.1f,
        onClick_duration = 0.3f;
    public float pressDown_scaleRatio = 0.8f;
    public Curve onClick_Curve = Theme.Pop;

    private Vector2 startSize;
    private Tween? motion;

    public void SetScale(Vector2 size) => startSize = size;

    void IPressListener.OnPointerDown(PointerEvent e) => ScaleTo(startSize * pressDown_scaleRatio, pressDown_duration);

    void IPressListener.OnPointerUp(PointerEvent e) => ScaleTo(startSize, onClick_duration).Eased(onClick_Curve);

    protected override void OnCreate() => startSize = Node.LocalScale;

    protected override void OnEnable() => ScaleTo(startSize, pressDown_duration);

    private Tween ScaleTo(Vector2 scale, float seconds)
    {
        motion?.Cancel();
        return motion = Node.ScaleTo(scale, seconds);
    }
}
