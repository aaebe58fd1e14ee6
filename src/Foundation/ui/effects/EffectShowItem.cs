namespace kwb;

/// <summary>The way a reward icon pops in.</summary>
public sealed class EffectShowItem : Component
{
    public float startAlpha,
        endAlpha = 1;
    public Vector2 startSize = new(0.3f),
        endSize = Vector2.One;

    /// <summary>Seconds.</summary>
    public float timeEffect = 0.25f;
    public Curve Curve = Theme.Pop;

    private Routine? thisEffectRoutine;
    private Tween? growth,
        fade;

    /// <param name="timeShow">Game seconds to wait first; 0 leaves the item as it is.</param>
    public void CallEffectShow(float timeShow, Group canvasGroup)
    {
        // A hidden item could not run the wait, and would stay faded out for good.
        if (timeShow == 0 || !Node.IsActive)
            return;
        thisEffectRoutine?.Stop();
        growth?.Cancel();
        fade?.Cancel();
        (Node.LocalScale, canvasGroup.Alpha) = (startSize, startAlpha);
        thisEffectRoutine = this.StartDelayMethod(
            timeShow,
            () =>
            {
                growth = Node.ScaleTo(endSize, timeEffect).Eased(Curve);
                fade = canvasGroup.FadeTo(endAlpha, timeEffect).InRealTime();
            }
        );
    }
}
