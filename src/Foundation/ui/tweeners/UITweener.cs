namespace kwb;

/// <summary>A motion that the <see cref="Panel"/> above it plays when it is shown or hidden.</summary>
public abstract class UITweener : Component
{
    /// <summary>Seconds.</summary>
    public float duration = 0.1f;

    private Tween? motion;

    public abstract void Show();

    public abstract void Hide();

    /// <summary>Goes to the hidden pose.</summary>
    public abstract void SetOff();

    /// <summary>Plays a motion in real time, in place of the last one.</summary>
    protected void Play(Tween tween)
    {
        motion?.Cancel();
        motion = tween.InRealTime();
    }
}
